#pragma once

#include "framework/core/TextId.h"

namespace Orvex::MelodaneSystem {

/// The name of a sound or a tune, such as "Sounds/Click".
class AudioId : public Core::TextId {
public:
    using TextId::TextId;
};

}  // namespace Orvex::MelodaneSystem

template <>
struct std::hash<Orvex::MelodaneSystem::AudioId> : Orvex::Core::TextId::Hash {};
