#include "game/app/demo/ValuableCounter.h"

#include "engine/motion/Tweens.h"
#include "framework/events/EventRouter.h"
#include "framework/wallet/WalletEvents.h"
#include "framework/wallet/WalletManager.h"
#include "framework/wallet/WalletManagerExtensions.h"

namespace Contexts::Demo {

using Orvex::Wallet::ValuableChangedEvent;
using Orvex::Wallet::WalletManager;

void ValuableCounter::OnStart() {
    Show(GetCount(*WalletManager::Singleton(), valuable));
    Orvex::EventRouting::EventRouter::Singleton()->Subscribe<ValuableChangedEvent>(
        this,
        [this](const ValuableChangedEvent& event) {
            if (event.ValuableId == valuable) Show(event.Count);
        },
        subscriptions);
    if (add) add->Clicked().Subscribe(this, [this] { AddCount(*WalletManager::Singleton(), valuable, step); });
    if (spend) spend->Clicked().Subscribe(this, [this] { Spend(); });
}

void ValuableCounter::Show(int count) {
    label->SetText(std::to_string(count));
    Engine::Tween::Complete(this);
    Engine::Tweens::PunchScale(label, glm::vec3(0.15f), 0.3f, 3).SetKey(this);
}

void ValuableCounter::Spend() {
    if (TrySpend(*WalletManager::Singleton(), valuable, step)) return;
    Engine::Tween::Complete(this);
    Engine::Tweens::PunchPosition(label, glm::vec3(14, 0, 0), 0.35f, 12).SetKey(this);
}

}  // namespace Contexts::Demo
