#pragma once

#include "framework/core/PackageSettings.h"

#include <boost/describe.hpp>
#include <glm/vec4.hpp>

namespace Orvex::FormManagement {

class BackdropSettings {
public:
    glm::vec4 Color() const { return color; }
    // Durations of the fades, in seconds.
    float OpeningTime() const { return openingTime; }
    float ClosingTime() const { return closingTime; }

private:
    glm::vec4 color{0, 0, 0, 0.5f};
    float openingTime = 0.25f;
    float closingTime = 0.25f;

    BOOST_DESCRIBE_CLASS(BackdropSettings, (), (), (), (color, openingTime, closingTime))
};

class FormManagementSettings final : public Core::PackageSettings<FormManagementSettings> {
public:
    const BackdropSettings& Backdrop() const { return backdrop; }

private:
    BackdropSettings backdrop;

    BOOST_DESCRIBE_CLASS(FormManagementSettings, (Engine::Asset), (), (), (backdrop))
};

}  // namespace Orvex::FormManagement
