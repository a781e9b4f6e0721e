/*
 * Turns a click on a figure into an event that carries the figure's character id.
 */
#include "ui/intro/CharacterClickedEventPublisher.h"

#include "framework/events/EventRouter.h"
#include "ui/lobby/IntroEvents.h"

void CharacterClickedEventPublisher::OnClick(const Engine::PointerEvent&) {
    Orvex::EventRouting::EventRouter::Singleton()->Publish(Contexts::Intro::IntroEvents::CharacterClickedEvent{charId});
}
