#pragma once

#include "engine/fields/ClassInfo.h"
#include "engine/fields/FieldPlace.h"
#include "engine/fields/JsonDocument.h"
#include "engine/scene/GameObject.h"

#include <string>
#include <utility>
#include <vector>

namespace Engine {

/// Builds sleeping objects from the JSON of a scene or a template. The format is described in Assets/Bundles/README.md.
///
/// All objects and components are created before any field is read, so a field may refer to anything in the file.
class ObjectReader final : public FieldSource {
public:
    explicit ObjectReader(std::string file) { this->file = std::move(file); }

    /// Creates the objects of a template. `ReadFields` reads their fields later.
    Own<GameObject> MakeTemplate(const JsonValue& json) { return Make(json, false); }
    void ReadFields();
    /// Reads a whole scene: a list of objects under "objects".
    std::vector<Own<GameObject>> ReadScene(const JsonValue& json);

    std::vector<Object*> Resolve(std::string_view reference) override;
    Object* MakeInlineObject(const JsonValue& value, const FieldPlace& place) override;

private:
    struct Pending {
        GameObject* object;
        const JsonValue* json;
    };
    struct PendingComponent {
        Component* component;
        const JsonValue* json;
        std::string object;
    };

    /// The target of a path such as "caption.text"; "caption.Text.color" names the component as well.
    struct Target {
        GameObject* object;
        const ClassInfo* component;
        std::string_view field;
    };

    Own<GameObject> Make(const JsonValue& json, bool belowRectangle);
    void Apply(GameObject& object, const JsonValue& json, const FieldPlace& place);
    void MakeChildren(GameObject& object, const JsonValue& json, const FieldPlace& place);
    void MakeComponents(GameObject& object, const JsonValue& json, const FieldPlace& place);
    void AddComponent(GameObject& object, const ClassInfo& info, const JsonValue& json, int index, const FieldPlace&);
    static Target FindTarget(GameObject& object, std::string_view path, const FieldPlace& place);
    static void Set(GameObject& object, const JsonValue& setting, const FieldPlace& set);
    GameObject* Find(std::string_view path) const;

    std::vector<Pending> pendingObjects;
    std::vector<PendingComponent> pendingComponents;
    std::vector<GameObject*> fileObjects;  // all objects that the file itself describes
};

}  // namespace Engine
