#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "ui/arenas/UIArenaProgress.h"
#include "ui/kit/forms/UnskippableForm.h"

namespace UI::Forms {

/// Celebrates that the player has reached a new arena: shows its name, its emblem and the cards that can now be found.
class NewArenaForm final : public UnskippableForm {
protected:
    void FormOpening() override;

private:
    Engine::Ref<Engine::Text> arenaNameLabel;
    Engine::Ref<Engine::Image> arenaArt;
    Engine::Ref<ArenaProgress::UIArenaAvailableRewardsPanel> newCards;

    BOOST_DESCRIBE_CLASS(NewArenaForm, (UnskippableForm), (), (), (arenaNameLabel, arenaArt, newCards))
};

}  // namespace UI::Forms
