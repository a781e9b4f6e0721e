#pragma once

#include "engine/objects/Ref.h"

/// Events that forms publish.
namespace Orvex::FormManagement {

class Form;

/// Published before the form's animations play.
struct FormOpeningEvent {
    Engine::Ref<FormManagement::Form> Form;
};
struct FormOpenedEvent {
    Engine::Ref<FormManagement::Form> Form;
};
/// Published before the form's animations play.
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
