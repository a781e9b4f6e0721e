#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "framework/core/CompositeDisposable.h"
#include "ui/battle/UIBossHealthbarSplit.h"

#include <vector>

namespace Contexts::Game {
class BossBot;
}

namespace UI {

/// Extends the `UIPlayerInfoPanel` on the same object for a boss: phase marks on the health bar, the turns until the
/// next attack, and its damage.
class UIBossPlayerInfoPanel final : public Engine::Component {
protected:
    void OnEnabled() override;
    void OnDisabled() override { disposables.Dispose(); }

private:
    void AddMarks();
    void ShowPhase() const;
    void ShowAttackTurns() const;
    void ShowAttack(bool isAttacking) const;

    Engine::Ref<Engine::Image> avatar;
    Engine::Ref<Engine::GameObject> checkmarksRoot;  // as wide as the health bar
    Engine::Ref<UIBossHealthbarSplit> checkmarkTemplate;
    Engine::Ref<Engine::Text> turnsCounterText;
    Engine::Ref<Engine::Text> attackText;
    Engine::Ref<Engine::Image> attackImage;  // replaces the number of turns during an attack

    Engine::Ref<const Contexts::Game::BossBot> boss;
    std::vector<Engine::Ref<UIBossHealthbarSplit>> checkmarks;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        UIBossPlayerInfoPanel, (Engine::Component), (), (),
        (avatar, checkmarksRoot, checkmarkTemplate, turnsCounterText, attackText, attackImage))
};

}  // namespace UI
