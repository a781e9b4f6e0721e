#pragma once

#include "engine/canvas/Selectable.h"
#include "engine/input/PointerHandlers.h"
#include "engine/objects/Ref.h"
#include "framework/audio/AudioId.h"

#include <boost/describe.hpp>

namespace Orvex::MelodaneSystem {

/// Which pointer event plays the sound.
enum class PlayAudioEvent { PointerDown = 0, PointerUp = 1, PointerClick = 2, PointerEnter = 3, PointerExit = 4 };
BOOST_DESCRIBE_ENUM(PlayAudioEvent, PointerDown, PointerUp, PointerClick, PointerEnter, PointerExit)

/// Plays a sound on a pointer event of its object.
class MelodanePlayAudio final : public Engine::Component,
                                public Engine::IPressHandler,
                                public Engine::IClickHandler,
                                public Engine::IHoverHandler {
public:
    using Event = PlayAudioEvent;

    void OnPress(const Engine::PointerEvent&) override { Play(Event::PointerDown); }
    void OnRelease(const Engine::PointerEvent&) override { Play(Event::PointerUp); }
    void OnClick(const Engine::PointerEvent&) override { Play(Event::PointerClick); }
    void OnHoverBegin(const Engine::PointerEvent&) override { Play(Event::PointerEnter); }
    void OnHoverEnd(const Engine::PointerEvent&) override { Play(Event::PointerExit); }

protected:
    void OnLateUpdate() override;

private:
    void Play(Event happened) const;

    Engine::OptionalRef<Engine::Selectable> interactable;  // if set, there is no sound while it isn't interactable
    MelodaneSystem::AudioId audioId;
    Event event = Event::PointerClick;
    // The state of the last frame, so that a control that disables itself when clicked is still heard.
    bool delayedInteractable = false;

    BOOST_DESCRIBE_CLASS(MelodanePlayAudio, (Engine::Component), (), (), (interactable, audioId, event))
};

}  // namespace Orvex::MelodaneSystem
