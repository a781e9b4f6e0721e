#pragma once

#include "engine/canvas/CanvasContents.h"
#include "engine/drawing/Batch.h"
#include "engine/scene/GameObject.h"

#include <span>
#include <string>
#include <utility>
#include <vector>

#include <boost/describe.hpp>

namespace Engine {

/// Draws its object and everything below it as one layer of the screen. Canvases share one coordinate space (see
/// `Screen`) and are drawn by ascending sorting number; within one, later children lie in front. A nested canvas is
/// drawn after the one around it, sorted among its siblings.
class Canvas final : public Component {
public:
    /// Creates an object with a canvas at the top of the active scene.
    static Ref<Canvas> Create(std::string name, int sorting = 0);

    void SetSorting(int value);

    /// Returns the canvas' graphics, brought up to date.
    CanvasContents& Contents();
    /// Updates the batch that `Draw` draws, if anything has changed.
    void Refresh();
    /// Makes the next `Refresh` rebuild all graphics and request their pictures again.
    void MarkAllChanged() { shownScale = 0; }
    void AddTo(FrameChanges& changes) const { batch.AddTo(changes, ToClip()); }
    void Draw(const Rect& part) { batch.Draw(ToClip(), part); }
    bool Glows() const { return batch.Glows(); }
    /// The number of draw calls that the canvas takes.
    int DrawCalls() const { return batch.DrawCalls(); }

    /// All active canvases, from back to front.
    static std::span<const Ref<Canvas>> All();
    /// Returns the canvas that an object is on, or null.
    static Ref<Canvas> Of(const GameObject& object);

private:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnParentChanged() override;
    /// The sort key: `sorting` and `activationNumber` of the canvases around this one, outermost first, then its own.
    std::vector<std::pair<int, int>> SortKey() const;
    static void Sort();
    /// Gives a canvas that isn't nested the size of the screen.
    void FitToScreen();
    static glm::mat4 ToClip();
    /// The visible part, in canvas units.
    Rect VisibleArea() const;

    int sorting = 0;
    bool wholeWindow = false;  // also covers the areas beside the screen in a wide window
    int activationNumber = 0;  // of canvases with equal sorting numbers, the one enabled last lies in front
    CanvasContents contents;
    Batch batch;
    float shownScale = 0;

    BOOST_DESCRIBE_CLASS(Canvas, (Component), (), (), (sorting, wholeWindow))
};

}  // namespace Engine
