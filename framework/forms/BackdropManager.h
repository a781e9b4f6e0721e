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

/// Manages a canvas's only backdrop, which dims what lies behind forms marked with `FormBackdrop`. It lies right
/// beneath the marked form that was opened or moved last. When that closes, it moves to the latest one still open, or
/// fades out if there is none.
class BackdropManager {
public:
    void SetCanvas(Engine::Ref<Engine::GameObject> object) { canvas = object; }

    /// Call this when a marked form opens or changes its place among its siblings.
    void AddFormBackdrop(Form& form);
    /// Call this when a marked form closes.
    void RemoveFormBackdrop(Form& form);
    /// Like `RemoveFormBackdrop`, but a no-op if the form wasn't added.
    void RemoveIfAdded(Form& form);
    void Cleanup();

private:
    void CreateBackdrop();
    void MoveBeneath(Engine::Ref<Form> form);
    void Fade(bool fadeIn);

    Engine::Ref<Engine::GameObject> canvas;
    Engine::Ref<Engine::CanvasGroup> canvasGroup;  // on the backdrop's object
    std::vector<Engine::Ref<Form>> forms;          // open marked forms, in order of opening
    std::optional<Engine::CancellationSource> fade;
};

}  // namespace Orvex::FormManagement
