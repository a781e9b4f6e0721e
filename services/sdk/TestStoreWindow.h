#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Text.h"
#include "engine/input/Input.h"
#include "engine/tasks/Waits.h"

#include <string>

#include <boost/describe/class.hpp>

namespace Sdk {

/// The test store's dialog. Like a real store's, it lies on top of the whole game, which can't close it.
class TestStoreWindow final : public Engine::Component, public Engine::IInputLayer {
public:
    /// Returns whether the player buys.
    static Engine::Task<bool> AskAsync(std::string title, std::string price);

    /// The back key cancels.
    bool HandleInput(const Engine::InputEvent& event) override;

protected:
    void OnCreated() override;

private:
    Engine::Ref<Engine::Text> titleLabel;
    Engine::Ref<Engine::Text> priceLabel;
    Engine::Ref<Engine::Button> buyButton;
    Engine::Ref<Engine::Button> cancelButton;
    Engine::Ref<Engine::CanvasGroup> window;
    Engine::Completion<bool> answer;

    BOOST_DESCRIBE_CLASS(
        TestStoreWindow, (Engine::Component), (), (), (titleLabel, priceLabel, buyButton, cancelButton, window))
};

}  // namespace Sdk
