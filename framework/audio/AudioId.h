#pragma once

#include "framework/core/TextId.h"

namespace Orvex::MelodaneSystem {

/// The id of a sound or a piece of music, such as "Sounds/Click".
class AudioId : public Core::TextId {
public:
    using TextId::TextId;

    /// Used by `tools/check-assets`, which loads all assets first. Returns an error message if there is no such sound,
    /// else an empty text.
    std::string FindProblem() const;
};

}  // namespace Orvex::MelodaneSystem

template <>
struct std::hash<Orvex::MelodaneSystem::AudioId> : Orvex::Core::TextId::Hash {};
