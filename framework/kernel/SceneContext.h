#pragma once

#include "engine/objects/Ref.h"
#include "engine/scene/Component.h"
#include "framework/kernel/IInstaller.h"

#include <vector>

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

namespace Orvex::Kernel {

/// Which objects of a context's scene get `Awake` and `Start` once its installers have finished.
enum class ContextObjectsInitialization { None, RootSceneObjects, AllSceneObjects };
BOOST_DESCRIBE_ENUM(ContextObjectsInitialization, None, RootSceneObjects, AllSceneObjects)

class IContextAwakable {
public:
    virtual ~IContextAwakable() = default;
    virtual void Awake() = 0;
};

class IContextStartable {
public:
    virtual ~IContextStartable() = default;
    virtual void Start() = 0;
};

/// The root of a context: a scene on top of the kernel's, such as the lobby or a battle. Once its scene is loaded, it
/// has the kernel start it.
class SceneContext final : public Engine::Component {
public:
    using Installers = std::vector<Engine::Ref<InstallerBehaviour>>;

    ContextObjectsInitialization GetContextObjectsInitialization() const { return contextObjectsInitialization; }
    const Installers& GetInstallers() const { return installers; }

protected:
    void OnStart() override;

private:
    ContextObjectsInitialization contextObjectsInitialization = ContextObjectsInitialization::None;
    Installers installers;

    BOOST_DESCRIBE_CLASS(SceneContext, (Engine::Component), (), (), (contextObjectsInitialization, installers))
};

}  // namespace Orvex::Kernel
