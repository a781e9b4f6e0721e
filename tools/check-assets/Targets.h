#pragma once

#include "engine/scene/Component.h"

#include <string>
#include <vector>

/// Checks the objects that tutorials point at. Tutorials refer to them by the name that an `Identity` gives them in a
/// template, a scene or the code.
class Targets {
public:
    /// Remembers the name if the component is an `Identity`.
    void Collect(const Engine::Component& component);
    /// Finds names that tutorials use but no object has.
    std::vector<std::string> FindMissing() const;

private:
    std::vector<std::string> names;
};
