#pragma once

namespace Engine {

/// Scrolling on one axis by drag and wheel, with inertia and elastic ends. Only computes numbers: the view that shows
/// the contents reads `Offset` after each step.
class DragScroll {
public:
    /// Scroll position from the beginning of the contents; between 0 and `range`, except while pulled beyond an end.
    float Offset() const { return offset; }
    /// Jumps to an offset and ends all movement.
    void SetOffset(float value);
    /// Moves the offset without ending the movement, after the contents have grown before the visible part.
    void Shift(float distance);
    /// Sets how much of the contents doesn't fit into the viewport, and the viewport's length.
    void SetLengths(float range, float viewport);

    void Grab();
    /// Follows the pointer, with growing resistance beyond an end.
    void Drag(float distance);
    void Release();
    /// Scrolls smoothly by a distance, never beyond an end.
    void Glide(float distance);

    /// Advances the movement. Returns false when at rest.
    bool Step(float seconds);
    bool IsGrabbed() const { return grabbed; }

private:
    float Clamped(float value) const;

    float range = 0;
    float viewport = 1;
    float offset = 0;
    float velocity = 0;
    float rawOffset = 0;  // the offset as dragged, without resistance at the ends
    float lastOffset = 0;
    float target = 0;
    bool grabbed = false;
    bool gliding = false;
};

}  // namespace Engine
