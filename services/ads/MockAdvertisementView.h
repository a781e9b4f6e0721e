#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/input/Input.h"
#include "engine/motion/Sequence.h"
#include "engine/objects/Signal.h"

#include <string>

#include <boost/describe/class.hpp>

namespace Orvex::Advertisement::MockPlatform {

/// A mock advertisement on top of everything else, in which only its own two buttons can be pressed. Waiting for the
/// close button earns the reward, leaving through the install button doesn't. The game is muted meanwhile.
class MockAdvertisementView final : public Engine::Component, public Engine::IInputLayer {
public:
    /// Shows a new advertisement, which survives scene changes.
    static Engine::Ref<MockAdvertisementView> Open();

    /// Plays the advertisement from the beginning.
    void Show();
    void Close();
    /// False as soon as `Close` has been called.
    bool IsOpen() const { return !GetGameObject().IsCondemned(); }

    Engine::Signal<>& Rewarded() { return rewarded; }

    bool HandleInput(const Engine::InputEvent& event) override;

protected:
    void OnCreated() override;
    void OnDisabled() override;

private:
    static void SetGameMuted(bool isMuted);
    static void AddWord(Engine::Sequence& sequence, const std::string& word, Engine::Ref<Engine::Text> letterTemplate);

    // Inactive; the words are made of copies beside them.
    Engine::Ref<Engine::Text> titleLetter;
    Engine::Ref<Engine::Text> subTitleLetter;
    Engine::Ref<Engine::GameObject> progress;
    Engine::Ref<Engine::Image> progressFill;
    Engine::Ref<Engine::Button> installButton;
    Engine::Ref<Engine::Button> closeButton;
    Engine::Ref<Engine::Text> closeLabel;

    Engine::Signal<> rewarded;

    BOOST_DESCRIBE_CLASS(
        MockAdvertisementView, (Engine::Component), (), (),
        (titleLetter, subTitleLetter, progress, progressFill, installButton, closeButton, closeLabel))
};

}  // namespace Orvex::Advertisement::MockPlatform
