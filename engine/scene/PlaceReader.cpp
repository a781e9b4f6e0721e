/*
 * Turns the "rect" and "place" members of an object's JSON into calls on its transform. `ReadRect`
 * applies its members in a fixed order, whatever their order in the file, because later ones build
 * on earlier ones: the anchor resets the pivot and perhaps the size, and the margin needs the
 * final anchors, pivot and size. Rotation and scale don't depend on these and are shared with
 * `ReadPlace`.
 */
#include "engine/scene/PlaceReader.h"

#include "engine/fields/Fields.h"
#include "engine/scene/RectTransform.h"

#include <optional>

namespace Engine {
namespace {

// Fractions of the parent's size, from 0 at the left and bottom to 1 at the right and top. An axis
// with equal values hangs on one point; otherwise it stretches between them.
struct Anchors {
    glm::vec2 min{0.5f}, max{0.5f};
};

/// Parses "top left", "bottom", "stretch", "top stretch" (as wide as the parent, at its top), "stretch left".
Anchors ParseAnchors(std::string_view text, const FieldPlace& place) {
    std::optional<float> x, y;
    bool stretch = false;
    for (auto rest = text; !rest.empty();) {
        const auto word = rest.substr(0, rest.find(' '));
        // The last word has no space after it, so the length is capped to what is left.
        rest.remove_prefix(std::min(word.size() + 1, rest.size()));
        if (word == "left")
            x = 0;
        else if (word == "center")
            x = 0.5f;
        else if (word == "right")
            x = 1;
        else if (word == "bottom")
            y = 0;
        else if (word == "middle")
            y = 0.5f;
        else if (word == "top")
            y = 1;
        else if (word == "stretch")
            stretch = true;
        else
            place.Fail("\"" + std::string(word) + "\" is no place: top, middle, bottom, left, center, right, stretch");
    }
    // A named edge wins over "stretch", which only fills axes without one. "top stretch" gives 1
    // to 1 vertically and 0 to 1 horizontally, while "top" alone gives 0.5 to 0.5 horizontally.
    const auto setAxis = [&](std::optional<float> at, int axis, Anchors& anchors) {
        anchors.min[axis] = at ? *at : stretch ? 0.0f : 0.5f;
        anchors.max[axis] = at ? *at : stretch ? 1.0f : 0.5f;
    };
    Anchors anchors;
    setAxis(x, 0, anchors);
    setAxis(y, 1, anchors);
    return anchors;
}

Anchors ReadAnchors(const JsonValue& json, const FieldPlace& place) {
    if (json.IsText()) return ParseAnchors(json.Text(), place);
    // Two numbers are a single point for both corners; four are the lower corner, then the upper
    // one.
    if (json.Count() == 2) {
        glm::vec2 both;
        ReadField(both, json, place);
        return {both, both};
    }
    glm::vec4 sides;
    ReadField(sides, json, place);
    return {{sides.x, sides.y}, {sides.z, sides.w}};
}

/// Reads distances from the parent's edges: one for all, or left, top, right, bottom. On an axis that doesn't stretch,
/// only the distance from the anchored edge counts; there, "position" overrides a single number.
void ReadMargin(RectTransform& rectangle, const JsonValue& json, bool hasPosition, const FieldPlace& place) {
    glm::vec4 sides;
    ReadField(sides, json, place);
    // The file goes left, top, right, bottom, but y points up, so the bottom belongs to the low
    // side and the top to the high one.
    const glm::vec2 low(sides.x, sides.w), high(sides.z, sides.y);
    auto min = rectangle.OffsetMin(), max = rectangle.OffsetMax();
    for (int axis = 0; axis < 2; ++axis) {
        const float anchor = rectangle.AnchorMin()[axis], size = max[axis] - min[axis];
        if (anchor != rectangle.AnchorMax()[axis]) {
            min[axis] = low[axis];
            // Offsets count upwards from the anchors, so an inset from the high edge is negative:
            // a margin of 10 gives 10 and -10.
            max[axis] = -high[axis];
            continue;
        }
        // Only a list is checked. A single number stands for all four sides, so it may well
        // include edges that don't apply.
        if (json.IsList() && ((low[axis] != 0 && anchor != 0) || (high[axis] != 0 && anchor != 1))) {
            place.Fail("has a distance from an edge that it neither follows nor hangs on");
        }
        const float distance = anchor == 0 ? low[axis] : anchor == 1 ? high[axis] : 0;
        // A distance of 0 leaves the axis as it is, so it never conflicts with "position".
        if (distance == 0 || (hasPosition && !json.IsList())) continue;
        if (hasPosition) place.Fail("says where it hangs, and \"position\" does too");
        // Keeps the size and moves the rectangle. With size 100 and distance 10, it spans 10 to
        // 110 from a low anchor and -110 to -10 from a high one.
        min[axis] = anchor == 0 ? distance : -distance - size;
        max[axis] = min[axis] + size;
    }
    rectangle.SetOffsets(min, max);
}

// Returns false for any other member, so that the caller can report it in its own words. A
// rotation given as a single number turns around z.
bool ReadRotationAndScale(Transform& transform, const JsonValue& member, const FieldPlace& place) {
    glm::vec3 value;
    if (member.Key() == "rotation" && member.Kind() == JsonKind::Number) {
        value = {0, 0, member.Real()};
    } else if (member.Key() == "rotation" || member.Key() == "scale") {
        ReadField(value, member, FieldPlace(place, member.Key()));
    }
    if (member.Key() == "rotation") {
        transform.SetLocalEulerAngles(value);
    } else if (member.Key() == "scale") {
        transform.SetLocalScale(value);
    } else {
        return false;
    }
    return true;
}

}  // namespace

void ReadRect(RectTransform& rectangle, const JsonValue& json, const FieldPlace& place) {
    if (!json.IsObject()) place.Fail("expected an object");
    const auto ifPresent = [&](std::string_view name, auto use) {
        if (const auto* member = json.Find(name)) use(*member, FieldPlace(place, name));
    };
    ifPresent("anchor", [&](const JsonValue& value, const FieldPlace& at) {
        const auto anchors = ReadAnchors(value, at);
        rectangle.SetAnchors(anchors.min, anchors.max);
        // The pivot follows the anchor, so that an object anchored to an edge touches it with its own edge.
        const auto pivot = glm::mix(glm::vec2(0.5f), anchors.min, glm::equal(anchors.min, anchors.max));
        // A stretched axis keeps its pivot in the middle: "top stretch" gives (0.5, 1).
        rectangle.SetPivot(pivot);
        // Without a "size", a stretched axis fills the space between its anchors exactly, while
        // the other keeps its size. With "top stretch", (100, 30) becomes (0, 30).
        if (!json.Find("size")) {
            rectangle.SetSizeDelta(glm::mix(glm::vec2(0), rectangle.SizeDelta(), glm::equal(anchors.min, anchors.max)));
        }
    });
    const auto readVector = [&](void (RectTransform::*set)(glm::vec2)) {
        // `set` is captured by value because it is a parameter of the outer lambda, which has
        // returned by the time this one runs.
        return [&rectangle, set](const JsonValue& value, const FieldPlace& at) {
            glm::vec2 read;
            ReadField(read, value, at);
            (rectangle.*set)(read);
        };
    };
    ifPresent("pivot", readVector(&RectTransform::SetPivot));
    ifPresent("size", readVector(&RectTransform::SetSizeDelta));
    ifPresent("position", readVector(&RectTransform::SetAnchoredPosition));
    ifPresent("margin", [&](const JsonValue& value, const FieldPlace& at) {
        ReadMargin(rectangle, value, json.Find("position") != nullptr, at);
    });
    constexpr std::string_view KnownMembers[] = {"anchor", "pivot", "size", "position", "margin"};
    // The members above were looked up by name, so this pass handles rotation and scale and
    // rejects what is left.
    for (const auto& member : json) {
        if (std::ranges::find(KnownMembers, member.Key()) != std::end(KnownMembers)) continue;
        if (!ReadRotationAndScale(rectangle, member, place)) {
            place.Fail("a rect has no \"" + std::string(member.Key()) + "\"");
        }
    }
}

void ReadPlace(Transform& transform, const JsonValue& json, const FieldPlace& place) {
    if (!json.IsObject()) place.Fail("expected an object");
    for (const auto& member : json) {
        if (member.Key() == "position") {
            glm::vec3 position;
            ReadField(position, member, FieldPlace(place, member.Key()));
            transform.SetLocalPosition(position);
        } else if (!ReadRotationAndScale(transform, member, place)) {
            place.Fail("a place has no \"" + std::string(member.Key()) + "\"");
        }
    }
}

}  // namespace Engine
