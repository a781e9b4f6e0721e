#pragma once

#include "engine/objects/Ref.h"

/// What forms tell everybody about themselves.
namespace Orvex::FormManagement {

class Form;

/// Before its animations.
struct FormOpeningEvent {
    Engine::Ref<FormManagement::Form> Form;
};
struct FormOpenedEvent {
    Engine::Ref<FormManagement::Form> Form;
};
/// Before its animations.
struct FormClosingEvent {
    Engine::Ref<FormManagement::Form> Form;
};
struct FormClosedEvent {
    Engine::Ref<FormManagement::Form> Form;
};
struct FormSiblingChangedEvent {
    Engine::Ref<FormManagement::Form> Form;
    bool BringToFront = false;
    bool SendToBack = false;
};

}  // namespace Orvex::FormManagement
