#pragma once

namespace Engine {

/// How contents move behind a window under a drag, a wheel and by themselves: inertia and elastic ends, on one axis.
/// It knows numbers only; who shows the contents reads `Offset` after each step.
class DragScroll {
public:
    /// How far the contents are from their beginning; between 0 and the range unless an end is stretched.
    float Offset() const { return offset; }
    /// Puts them there and ends all movement.
    void SetOffset(float value);
    /// The contents have grown before what is seen.
    void Shift(float distance);
    /// How much of the contents doesn't fit into the window, and how long the window is.
    void SetLengths(float range, float window);

    void Grab();
    /// Follows the pointer, further and further behind it beyond an end.
    void Drag(float distance);
    void LetGo();
    /// Goes on smoothly by a distance, never beyond an end.
    void Glide(float distance);

    /// False when it stands still.
    bool Step(float seconds);
    bool IsGrabbed() const { return grabbed; }

private:
    float Nearest(float value) const;

    float range = 0;
    float window = 1;
    float offset = 0;
    float velocity = 0;
    float pulled = 0;  // where the pointer would have it
    float last = 0;
    float goal = 0;
    bool grabbed = false;
    bool gliding = false;
};

}  // namespace Engine
