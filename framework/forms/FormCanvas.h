#pragma once

#include "engine/objects/Subscription.h"
#include "engine/scene/Component.h"
#include "framework/forms/BackdropManager.h"

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include <boost/describe/class.hpp>

namespace Orvex::FormManagement {

class Form;
class FormLayer;

/// The root of a set of form layers, with the one backdrop that their forms share.
class FormCanvas final : public Engine::Component {
public:
    using LayerMap = std::map<std::string, Engine::Ref<FormLayer>, std::less<>>;

    /// The id that was set or, if there is none, the object's name.
    const std::string& Id() const;
    bool IsIdOverrided() const { return !id.empty(); }
    bool IsInitialized() const { return isInitialized; }

    const LayerMap& Layers() const { return layers; }
    /// Null if there is none.
    Engine::Ref<FormLayer> GetLayer(std::string_view layerId) const;
    bool ContainsLayer(std::string_view layerId) const { return static_cast<bool>(GetLayer(layerId)); }

    // Called by this folder's classes only.
    void InitializeInternal();
    void UnInitializeInternal();
    void AddLayerInternal(FormLayer& layer);
    void RemoveLayerInternal(FormLayer& layer);
    void AddFormInternal(Form& form);
    void RemoveFormInternal(Form& form);

protected:
    void OnCreated() override { InitializeInternal(); }
    void OnDestroyed() override;

private:
    std::string id;
    LayerMap layers;
    std::map<Engine::Ref<Form>, std::vector<Engine::Subscription>> formHandlers;
    BackdropManager backdropManager;
    bool isInitialized = false;

    BOOST_DESCRIBE_CLASS(FormCanvas, (Engine::Component), (), (), (id))
};

}  // namespace Orvex::FormManagement
