#pragma once

#include "engine/objects/Ref.h"
#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Task.h"

#include <optional>
#include <vector>

namespace Engine {
class CanvasGroup;
class GameObject;
}  // namespace Engine

namespace Orvex::FormManagement {

class Form;

/// The one veil of a canvas. It lies right beneath the marked form that was opened or moved last, goes on to the next
/// one when that closes, and fades away with the last.
class BackdropManager {
public:
    void SetCanvas(Engine::Ref<Engine::GameObject> object) { canvas = object; }

    /// A marked form opens, or changes its place among its siblings.
    void AddFormBackdrop(Form& form);
    /// It closes.
    void RemoveFormBackdrop(Form& form);
    /// It has gone without closing.
    void Forget(Form& form);
    void Cleanup();

private:
    void CreateBackdrop();
    void PlaceBeneath(Engine::Ref<Form> form);
    void Fade(bool in);

    Engine::Ref<Engine::GameObject> canvas;
    Engine::Ref<Engine::CanvasGroup> canvasGroup;  // on the backdrop's object
    std::vector<Engine::Ref<Form>> forms;          // marked and open, in the order in which they came
    std::optional<Engine::CancellationSource> fade;
};

}  // namespace Orvex::FormManagement
