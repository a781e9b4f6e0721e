/*
 * Splits the work between a base class, which holds the connection to the watcher, and small final
 * classes, which each turn the state into one visible effect. The connection lasts from enabling
 * to disabling, so a disabled helper leaves its target as it is and catches up when enabled again.
 */
#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/objects/Subscription.h"
#include "engine/words/LocalizedString.h"

// Components that change a button's look depending on whether it is interactable. Each needs a `UIInteractableWatcher`
// on the same object.
namespace UI::ButtonHelpers {

// Owns the subscription, so a subclass that overrides `OnEnabled` or `OnDisabled` has to call
// these versions too.
class UIButtonHelper : public Engine::Component {
protected:
    void OnEnabled() override;
    void OnDisabled() override { subscription.Dispose(); }
    // May be called twice in a row with the same value, on enabling and at the watcher's first
    // signal, so it has to tolerate repeats.
    virtual void Apply(bool isInteractable) = 0;

private:
    Engine::Subscription subscription;

    BOOST_DESCRIBE_CLASS(UIButtonHelper, (Engine::Component), (), (), ())
};

class UIButtonFontColorChanger final : public UIButtonHelper {
    void Apply(bool isInteractable) override;

    Engine::OptionalRef<Engine::Text> target;
    // Both default to opaque white, so a colour left unset turns the text white rather than
    // keeping its own.
    glm::vec4 intaractableColor{1}, nonIntaractableColor{1};

    BOOST_DESCRIBE_CLASS(
        UIButtonFontColorChanger, (UIButtonHelper), (), (), (target, intaractableColor, nonIntaractableColor))
};

// Replaces the text's whole look instead of its colour.
class UIButtonFontMaterialChanger final : public UIButtonHelper {
    void Apply(bool isInteractable) override;

    Engine::OptionalRef<Engine::Text> target;
    Engine::OptionalRef<Engine::TextLook> intaractableMaterial, nonIntaractableMaterial;

    BOOST_DESCRIBE_CLASS(
        UIButtonFontMaterialChanger, (UIButtonHelper), (), (), (target, intaractableMaterial, nonIntaractableMaterial))
};

class UIButtonGraphicColorChanger final : public UIButtonHelper {
    void Apply(bool isInteractable) override;

    Engine::OptionalRef<Engine::Image> target;
    glm::vec4 intaractableColor{1}, nonIntaractableColor{1};

    BOOST_DESCRIBE_CLASS(
        UIButtonGraphicColorChanger, (UIButtonHelper), (), (), (target, intaractableColor, nonIntaractableColor))
};

// Takes any `Graphic`, whereas the colour changer above needs an `Image`.
class UIButtonMaterialChanger final : public UIButtonHelper {
    void Apply(bool isInteractable) override;

    Engine::OptionalRef<Engine::Graphic> target;
    Engine::OptionalRef<Engine::Material> intaractableMaterial, nonIntaractableMaterial;

    BOOST_DESCRIBE_CLASS(
        UIButtonMaterialChanger, (UIButtonHelper), (), (), (target, intaractableMaterial, nonIntaractableMaterial))
};

// The particles play while the button is interactable and are stopped otherwise.
class UIButtonParticlesStarter final : public UIButtonHelper {
    void Apply(bool isInteractable) override;

    Engine::OptionalRef<Engine::ParticleSystem> target;

    BOOST_DESCRIBE_CLASS(UIButtonParticlesStarter, (UIButtonHelper), (), (), (target))
};

class UIButtonTextChanger final : public UIButtonHelper {
    void Apply(bool isInteractable) override;

    Engine::OptionalRef<Engine::Text> target;
    // Kept in localizable form; the words are looked up when the state is applied.
    Engine::LocalizedString intaractableText, nonIntaractableText;

    BOOST_DESCRIBE_CLASS(UIButtonTextChanger, (UIButtonHelper), (), (), (target, intaractableText, nonIntaractableText))
};

}  // namespace UI::ButtonHelpers
