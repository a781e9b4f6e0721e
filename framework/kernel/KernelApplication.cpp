#include "framework/kernel/KernelApplication.h"

#include "engine/drawing/Drawing.h"
#include "engine/frame/Application.h"
#include "engine/objects/Finally.h"
#include "engine/scene/GameObject.h"
#include "engine/scene/Scene.h"
#include "engine/tasks/Waits.h"
#include "engine/values/Format.h"
#include "engine/values/TypeName.h"
#include "framework/assets/AssetManager.h"
#include "framework/assets/SceneLoader.h"
#include "framework/core/Trace.h"
#include "framework/kernel/KernelSettings.h"

#include <map>
#include <stdexcept>
#include <utility>

namespace Orvex::Kernel {
namespace {

namespace Trace = Core::Logging::Trace;
using AssetManagement::AssetManager;
using AssetManagement::SceneLoader;
using Engine::Format;
using Engine::GameObject;
using Engine::Ref;
using Engine::Task;

constexpr std::string_view Tag = "KernelApplication";

// The life cycle of a context. A switch to another context may be requested at any moment:
//
//   current ──▶ installing ──▶ running ──▶ leaving ──▶ gone
//               └── it has an `Installation` ───────┘
//
// After each wait, the start-up code asks `IsInstallingOrRunning` whether the context is still installing or running.
// `IsAbandoned` also covers a context that was left before it began to install, or that is gone: its errors no longer
// matter.

/// The installers that have been started for the kernel or for a context, and must be undone when it is left.
struct Installation {
    SceneContext::Installers started;
    bool isLeaving = false;
};

struct KernelState {
    bool isInitialized = false;
    Ref<SceneContext> currentContext;
    std::map<Ref<Engine::Component>, Installation> installations;
};

KernelState& State() {
    static auto& state = *new KernelState;
    return state;
}

std::string Describe(const Engine::Component& component) {
    return Format("{0} ({1})", component.GetGameObject().Name(), Engine::FullTypeName(typeid(component)));
}

bool IsInstallingOrRunning(const Ref<Engine::Component>& context) {
    const auto found = State().installations.find(context);
    return found != State().installations.end() && !found->second.isLeaving;
}

/// Whether the context has been left for another one. Whatever it was still waiting for may then fail, and that is no
/// error.
bool IsAbandoned(const Ref<SceneContext>& context) {
    if (!context || State().currentContext != context || context->GetGameObject().IsCondemned()) return true;
    const auto found = State().installations.find(context);
    return found != State().installations.end() && found->second.isLeaving;
}

bool IsInCatalogue(const std::string& scene) {
    return AssetManager::IsSingletonCreated() && AssetManager::Singleton()->IsInitialized() &&
           SceneLoader::Singleton()->ContainsScene(scene);
}

void LogFailure(const std::string& contextName, const std::exception& failure) {
    Trace::Fatal(Tag, Format("The \"{0}\" context could not be loaded: {1}", contextName, failure.what()));
}

template <class T, class Hook>
void CallFirst(const GameObject& object, Hook hook) {
    if (const auto component = object.GetComponent<T>()) ((*component).*hook)();
}

template <class T, class Hook>
void CallAll(const GameObject& object, Hook hook) {
    for (const auto& component : object.GetComponentsInChildren<T>()) {
        if (component) ((*component).*hook)();
    }
}

void InitializeContextObjects(const Engine::Scene& scene, ContextObjectsInitialization mode) {
    for (const Ref<GameObject>& root : std::vector<Ref<GameObject>>(scene.Roots().begin(), scene.Roots().end())) {
        if (!root) continue;
        if (mode == ContextObjectsInitialization::RootSceneObjects) {
            CallFirst<IContextAwakable>(*root, &IContextAwakable::Awake);
            CallFirst<IContextStartable>(*root, &IContextStartable::Start);
        } else if (mode == ContextObjectsInitialization::AllSceneObjects) {
            CallAll<IContextAwakable>(*root, &IContextAwakable::Awake);
            CallAll<IContextStartable>(*root, &IContextStartable::Start);
        }
    }
}

}  // namespace

bool KernelApplication::IsInitialized() { return State().isInitialized; }
Ref<SceneContext> KernelApplication::CurrentContext() { return State().currentContext; }

Task<> KernelApplication::LoadKernelSceneAsync() {
    const auto settings = KernelSettings::Singleton();
    const auto name = settings ? settings->KernelSceneName() : std::string();
    if (name.empty()) throw std::runtime_error("Kernel scene not found. Go to Project Settings and set it up.");
    if (Engine::Scenes::Find(name)) co_return;
    Trace::Info(Tag, Format("Loading \"{0}\" scene.", name));
    co_await Engine::Scenes::LoadAsync(name);
    Trace::Info(Tag, Format("Scene \"{0}\" is loaded.", name));
}

void KernelApplication::OnStart() {
    if (IsSingletonCreated()) {
        Trace::Fatal(Tag, "Cannot create KernelApplication because another instance already exists.");
        return Engine::Destroy(&GetGameObject());
    }
    Trace::Debug(Tag, "Successfully loaded.");
    Engine::Application::AtExit([] { State() = {}; });
    SetSingleton(this);
    for (const auto& loader : {KernelLoader(), ContextLoader()}) {
        if (loader) loader->GetGameObject().SetActive(false);
    }
    StartKernelAsync().Forget();
}

Task<> KernelApplication::StartKernelAsync() {
    if (kernelLoader) co_await kernelLoader->ShowAsync();
    try {
        co_await InstallInstallersAsync(installers, this);
    } catch (const std::exception&) {
        if (kernelLoader) kernelLoader->ShowFailure({});
        throw;
    }
    State().isInitialized = true;
}

void KernelApplication::OnDestroyed() {
    if (Singleton() == this) TearDownAsync(this).Forget();
}

Task<> KernelApplication::TearDownAsync(Context kernel) {
    co_await UninstallInstallersAsync(kernel);
    State().isInitialized = false;
}

Task<> KernelApplication::InstallInstallersAsync(SceneContext::Installers installers, Context context) {
    if (!State().installations.try_emplace(context).second) co_return;  // already begun, or being left
    for (const auto& installer : installers) {
        if (!installer) {
            throw std::runtime_error(
                Format("Installer not set to an instance of an object in ({0}).", Describe(*context)));
        }
        Trace::Verbose(Tag, Format("Install {0}.", Describe(*installer)));
        State().installations[context].started.push_back(installer);
        co_await installer->InstallAsync();
        if (!IsInstallingOrRunning(context)) co_return;
    }
}

/// Undoes the installers that were begun, in the same order. After a failure, the next call goes on with the rest.
Task<> KernelApplication::UninstallInstallersAsync(Context context) {
    auto& installation = State().installations[context];
    installation.isLeaving = true;
    while (!installation.started.empty()) {
        const auto installer = installation.started.front();
        installation.started.erase(installation.started.begin());
        if (!installer) continue;
        Trace::Verbose(Tag, Format("Uninstall {0}.", Describe(*installer)));
        co_await installer->UninstallAsync();
    }
    State().installations.erase(context);
}

Task<> KernelApplication::WaitInitializationAsync(Ref<SceneContext> sceneContext) {
    State().currentContext = sceneContext;
    if (!IsSingletonCreated()) co_await LoadKernelSceneAsync();
    co_await Engine::Until(IsInitialized);
    if (sceneContext && CurrentContext() == sceneContext) co_await Singleton()->RunContextAsync(sceneContext);
}

Task<> KernelApplication::RunContextAsync(Ref<SceneContext> context) {
    const auto name = context->GetGameObject().GetScene()->Name();
    try {
        co_await StartContextAsync(context);
    } catch (const std::exception& failure) {
        if (IsAbandoned(context)) co_return;
        LogFailure(name, failure);
        OfferRetry(name);
    }
}

Task<> KernelApplication::StartContextAsync(Ref<SceneContext> context) {
    if (contextLoader && !contextLoader->GetGameObject().IsActive()) co_await contextLoader->ShowAsync();
    if (kernelLoader) co_await kernelLoader->HideAsync();
    if (IsAbandoned(context)) co_return;
    Trace::Verbose(Tag, Format("Start context: {0}.", Describe(*context)));
    const auto scene = context->GetGameObject().GetScene();
    Engine::Scenes::SetActive(scene);
    co_await InstallInstallersAsync(context->GetInstallers(), context);
    if (!IsInstallingOrRunning(context)) co_return;
    InitializeContextObjects(*scene, context->GetContextObjectsInitialization());
    // The first frame draws all pictures of the context for the first time, and takes so long that the loader's fade
    // would be over before it is seen.
    for (int frame = 0; frame < 2; ++frame) co_await Engine::NextFrame();
    if (contextLoader && IsInstallingOrRunning(context)) co_await contextLoader->HideAsync();
}

Task<> KernelApplication::LoadSceneContextAsync(std::string contextName) {
    if (!IsInCatalogue(contextName) && !Engine::Scenes::Exists(contextName)) {
        const std::runtime_error failure(Format("There is no scene \"{0}\"", contextName));
        LogFailure(contextName, failure);
        throw failure;
    }
    if (contextLoader) co_await contextLoader->ShowAsync();
    co_await SwitchContextAsync(contextName, CurrentContext());
}

Task<> KernelApplication::SwitchContextAsync(std::string contextName, Ref<SceneContext> current) {
    if (!currentLoadingContextName.empty()) {
        Trace::Fatal(
            Tag, Format(
                     "The \"{0}\" context cannot be loaded because the \"{1}\" context is already loading", contextName,
                     currentLoadingContextName));
        co_return;
    }
    currentLoadingContextName = contextName;
    const Engine::Finally clearName([this] { currentLoadingContextName.clear(); });
    try {
        // The scene may already be loaded although its context hasn't begun to start.
        if (current || contextSceneHandle) co_await UnloadContextAsync(current);
        Engine::Drawing::ReleasePictures();
        co_await LoadContextSceneAsync(contextName);
    } catch (const std::exception& failure) {
        LogFailure(contextName, failure);
        OfferRetry(contextName);
        throw;
    }
}

Task<> KernelApplication::UnloadContextAsync(Ref<SceneContext> context) {
    co_await UninstallInstallersAsync(context);
    if (contextSceneHandle) {
        co_await SceneLoader::Singleton()->UnloadSceneAsync(std::exchange(contextSceneHandle, {}));
    } else {
        co_await Engine::Scenes::UnloadAsync(context->GetGameObject().GetScene());
    }
}

Task<> KernelApplication::LoadContextSceneAsync(std::string contextName) {
    if (IsInCatalogue(contextName)) {
        Trace::Debug(Tag, Format("(AssetManager) Loading a context \"{0}\".", contextName));
        contextSceneHandle =
            co_await SceneLoader::Singleton()->LoadSceneAsync(contextName, AssetManagement::LoadSceneMode::Additive);
    } else {
        Trace::Debug(Tag, Format("(SceneManager) Loading a context \"{0}\".", contextName));
        co_await Engine::Scenes::LoadAsync(contextName);
    }
}

void KernelApplication::OfferRetry(const std::string& contextName) {
    if (!contextLoader) return;
    // No retry before the kernel is initialised: contexts can't start yet.
    contextLoader->ShowFailure(
        IsInitialized() ? [this, contextName] { LoadSceneContextAsync(contextName).Forget(); }
                        : std::function<void()>());
}

}  // namespace Orvex::Kernel
