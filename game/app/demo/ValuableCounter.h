#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Text.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/wallet/ValuableId.h"

#include <boost/describe/class.hpp>

namespace Contexts::Demo {

/// Shows how much the player has of something, and may give and take it.
class ValuableCounter final : public Engine::Component {
protected:
    void OnStart() override;
    void OnDestroyed() override { subscriptions.Dispose(); }

private:
    void Show(int count);
    void Spend();

    Orvex::Wallet::ValuableId valuable;
    Engine::Ref<Engine::Text> label;
    Engine::OptionalRef<Engine::Button> add;
    Engine::OptionalRef<Engine::Button> spend;
    int step = 1;
    Orvex::Core::CompositeDisposable subscriptions;

    BOOST_DESCRIBE_CLASS(ValuableCounter, (Engine::Component), (), (), (valuable, label, add, spend, step))
};

}  // namespace Contexts::Demo
