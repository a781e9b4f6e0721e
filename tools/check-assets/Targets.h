#pragma once

#include "engine/scene/Component.h"

#include <string>
#include <vector>

/// Lessons point at objects by the names that an `Identity` gives these, in a template, a scene or the code.
class Targets {
public:
    /// Remembers the name that a component gives its object.
    void Note(const Engine::Component& component);
    /// What lessons name and nothing bears.
    std::vector<std::string> FindMissing() const;

private:
    std::vector<std::string> names;
};
