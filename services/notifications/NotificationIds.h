#pragma once

#include "framework/core/TextId.h"

namespace Orvex::Notifications {

class NotificationGroupId : public Core::TextId {
public:
    using TextId::TextId;
};
class NotificationChannelId : public Core::TextId {
public:
    using TextId::TextId;
};
class NotificationId : public Core::TextId {
public:
    using TextId::TextId;
};

}  // namespace Orvex::Notifications

template <>
struct std::hash<Orvex::Notifications::NotificationGroupId> : Orvex::Core::TextId::Hash {};
template <>
struct std::hash<Orvex::Notifications::NotificationChannelId> : Orvex::Core::TextId::Hash {};
template <>
struct std::hash<Orvex::Notifications::NotificationId> : Orvex::Core::TextId::Hash {};
