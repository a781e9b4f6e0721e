#pragma once

#include "engine/objects/Ref.h"
#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"
#include "framework/core/SingletonInstance.h"
#include "framework/kernel/LoaderScreen.h"
#include "framework/kernel/SceneContext.h"

#include <string>

#include <boost/describe/class.hpp>

namespace Orvex::AssetManagement {
class SceneHandle;
}

namespace Orvex::Kernel {

/// The root of the running program: starts the kernel's installers and switches between contexts.
///
/// Its own scene stays loaded. On top of it there is one context at a time: a scene with a `SceneContext` at its root.
class KernelApplication final : public Engine::Component, public Core::SceneSingletonOf<KernelApplication> {
public:
    /// Whether all of the kernel's installers are done. Contexts start only then.
    static bool IsInitialized();
    /// The context that most recently began to start.
    static Engine::Ref<SceneContext> CurrentContext();

    Engine::Ref<LoaderScreen> KernelLoader() const { return kernelLoader; }
    Engine::Ref<LoaderScreen> ContextLoader() const { return contextLoader; }

    /// Leaves the current context and loads the scene of another one. Completes when that scene is loaded, before the
    /// new context has started. A call during another switch is refused and logged.
    Engine::Task<> LoadSceneContextAsync(std::string contextName);

    // Called only by the other classes in this folder.
    static Engine::Task<> LoadKernelSceneAsync();
    static Engine::Task<> WaitInitializationAsync(Engine::Ref<SceneContext> sceneContext);

protected:
    void OnStart() override;
    void OnDestroyed() override;

private:
    using Context = Engine::Ref<Engine::Component>;

    static Engine::Task<> InstallInstallersAsync(SceneContext::Installers installers, Context context);
    static Engine::Task<> UninstallInstallersAsync(Context context);
    static Engine::Task<> TearDownAsync(Context kernel);

    Engine::Task<> StartKernelAsync();
    Engine::Task<> StartContextAsync(Engine::Ref<SceneContext> context);
    Engine::Task<> RunContextAsync(Engine::Ref<SceneContext> context);
    Engine::Task<> SwitchContextAsync(std::string contextName, Engine::Ref<SceneContext> current);
    Engine::Task<> UnloadContextAsync(Engine::Ref<SceneContext> context);
    Engine::Task<> LoadContextSceneAsync(std::string contextName);
    /// Shows the failure on the loader screen, with a button to try again.
    void OfferRetry(const std::string& contextName);

    SceneContext::Installers installers;
    Engine::OptionalRef<LoaderScreen> kernelLoader;
    Engine::OptionalRef<LoaderScreen> contextLoader;
    std::string currentLoadingContextName;
    Engine::Ref<AssetManagement::SceneHandle> contextSceneHandle;

    BOOST_DESCRIBE_CLASS(KernelApplication, (Engine::Component), (), (), (installers, kernelLoader, contextLoader))
};

}  // namespace Orvex::Kernel
