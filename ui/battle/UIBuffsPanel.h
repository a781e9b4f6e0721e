/*
 * Declares a panel that keeps one pooled item for each buff of its owner. Init binds it to a
 * player and can be called again for a new battle; Dispose stops the updates in between.
 */
#pragma once

#include "framework/core/CompositeDisposable.h"
#include "game/battle/PlayerType.h"
#include "game/shared/SimplePool.h"
#include "ui/battle/UIBuffItem.h"
#include "ui/kit/UITooltip.h"

#include <map>
#include <memory>
#include <optional>

namespace Contexts::Game {
class BuffProgress;
}

namespace UI {

/// The buffs on one player: helpful ones first, harmful ones last. A tap on a buff explains it.
class UIBuffsPanel final : public Engine::Component {
public:
    void Init(Contexts::Game::Controllers::PlayerType owner);
    void Dispose() { disposables.Dispose(); }
    void DisablePlaceholders() const;

private:
    using Progress = std::shared_ptr<Contexts::Game::BuffProgress>;

    void Add(const Progress& progress);
    void Remove(const Progress& progress);
    void Release(Engine::Ref<UIBuffItem> item);
    void Explain(const Progress& progress, const UIBuffItem& item) const;

    Engine::Ref<UIBuffItem> itemTemplate;
    Engine::Ref<Engine::GameObject> root;
    Engine::Ref<UITooltipWithHeader> tooltip;

    Contexts::Game::Controllers::PlayerType ownerType = Contexts::Game::Controllers::PlayerType::None;
    Orvex::Core::CompositeDisposable disposables;
    // Keyed by the pointer, so two buffs of the same kind have separate items.
    std::map<Progress, Engine::Ref<UIBuffItem>> items;
    // Empty until the first Init, since the pool needs `itemTemplate` and `root`, which aren't set
    // yet at construction.
    std::optional<SimplePool<UIBuffItem>> itemsPool;

    BOOST_DESCRIBE_CLASS(UIBuffsPanel, (Engine::Component), (), (), (itemTemplate, root, tooltip))
};

}  // namespace UI
