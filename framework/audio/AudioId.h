#pragma once

#include "framework/core/TextId.h"

namespace Orvex::MelodaneSystem {

/// The name of a sound or a tune, such as "Sounds/Click".
class AudioId : public Core::TextId {
public:
    using TextId::TextId;

    /// What `tools/check-assets` says of it, with everything loaded: empty, or that there is no such sound.
    std::string FindProblem() const;
};

}  // namespace Orvex::MelodaneSystem

template <>
struct std::hash<Orvex::MelodaneSystem::AudioId> : Orvex::Core::TextId::Hash {};
