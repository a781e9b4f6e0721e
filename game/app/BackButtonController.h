#pragma once

#include "engine/canvas/Button.h"
#include "engine/objects/Ref.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/core/IDisposable.h"
#include "game/app/IController.h"

#include <functional>
#include <memory>
#include <vector>

namespace Contexts::Kernel::Controllers {

/// Passes the back key (Escape) to whatever is on top. Screens add a handler when they open and dispose it when they
/// close; only the newest one is called. While the key is locked, as by tutorials, none is.
class BackButtonController final : public Engine::Object,
                                   public ::Controllers::IController,
                                   public ::Controllers::IUpdatableController,
                                   public Orvex::IDisposable {
public:
    using Locker = Engine::Ref<Engine::Object>;

    Engine::Task<> InitializeAsync() override;
    void Update() override;
    void Dispose() override;

    /// Each lock needs its own unlock.
    void LockBy(Locker locker) { lockers.push_back(locker); }
    void UnlockBy(const Locker& locker);

    /// Whether a window is open. The first handler belongs to the screen behind all windows.
    bool IsWindowOpen() const { return handlers.size() > 1; }

    Orvex::Core::Disposable AddHandler(std::function<void()> action);
    void AddHandler(std::function<void()> action, Orvex::Core::CompositeDisposable& compositeDisposable);
    /// Lets the key click the button.
    void AddHandler(Engine::Ref<Engine::Button> button, Orvex::Core::CompositeDisposable& compositeDisposable);

private:
    class BackButtonHandler;

    std::vector<std::shared_ptr<BackButtonHandler>> handlers;  // the newest last
    std::vector<Locker> lockers;
    Orvex::Core::CompositeDisposable subscriptions;
};

}  // namespace Contexts::Kernel::Controllers
