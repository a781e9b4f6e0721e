/*
 * Reacts to clicks on characters by moving every figure to one of its two anchors. The choice
 * arrives as an event while the view is enabled, and all the tweens it starts share one key, so
 * the next choice or the view's destruction can end them together.
 */
#include "ui/intro/CharactersSelectorView.h"

#include "engine/motion/Tweens.h"
#include "engine/scene/GameObject.h"
#include "engine/values/Format.h"
#include "framework/audio/Melodane.h"
#include "framework/core/Trace.h"
#include "framework/events/EventRouter.h"
#include "game/shared/Hierarchy.h"
#include "game/shared/Sounds.h"
#include "ui/lobby/IntroEvents.h"

namespace Tweens = Engine::Tweens;
using Configs::CharacterVariant;
using Engine::Tween;

void CharactersSelectorView::OnEnabled() {
    using Contexts::Intro::IntroEvents::CharacterClickedEvent;
    const auto choose = [this](const CharacterClickedEvent& event) { Choose(event.CharId); };
    Orvex::EventRouting::EventRouter::Singleton()->Subscribe<CharacterClickedEvent>(this, choose, disposables);
}

void CharactersSelectorView::OnDestroyed() { Tween::Kill(tweenTarget); }

void CharactersSelectorView::Choose(CharacterVariant charId) {
    // A repeated click on the chosen figure must not replay the sound and the movement.
    if (chosenCharId == charId) return;
    chosenCharId = charId;
    Orvex::MelodaneSystem::Melodane::Singleton()->Play(Sounds::LevelUp);
    Tween::Complete(tweenTarget);
    // Comes after the tweens are completed, so an effect started by their completion is cleared
    // too.
    if (chosenFx) chosenFx->Clear();
    for (int i = 0; const auto& info : characters) {
        if (info.Character && info.ChosenAnchor && info.UnchosenAnchor) {
            // Each figure moves on every choice, and those not chosen go to their unchosen anchor.
            Move(info, info.CharId == charId);
        } else {
            Orvex::Core::Logging::Trace::Fatal(
                Engine::Format("{0}: Invalid CharInfo #{1}", GameUtils::GetNamesInHierarchy(*this), i));
        }
        ++i;
    }
}

void CharactersSelectorView::Move(const CharInfo& info, bool isChosen) {
    const auto& character = info.Character;
    // Without a parent, the figure's local scale equals its world scale, which is what the
    // anchor's LossyScale gives.
    character->GetGameObject().SetParent({});
    const auto& target = isChosen ? *info.ChosenAnchor : *info.UnchosenAnchor;
    const auto position = target.Position();
    const auto scaling = Tweens::Scale(character, target.LossyScale(), moveDuration);
    scaling.SetEase(scaleEase).SetKey(tweenTarget);
    Tweens::PositionAxis(character, 0, position.x, moveDuration).SetEase(moveX).SetKey(tweenTarget);
    Tweens::PositionAxis(character, 1, position.y, moveDuration).SetEase(moveY).SetKey(tweenTarget);
    Tweens::PositionAxis(character, 2, position.z, moveDuration).SetEase(moveZ).SetKey(tweenTarget);
    // Hung on the scaling alone, so the effect plays once rather than once for each tween.
    if (isChosen && chosenFx) scaling.OnComplete([fx = chosenFx] { fx->Play(); });
}
