#pragma once

#include "engine/canvas/Text.h"
#include "engine/input/PointerHandlers.h"
#include "engine/objects/Signal.h"
#include "engine/scene/Component.h"

#include <string>

#include <boost/describe/class.hpp>

/// Reports clicks on the links in the text on the same object.
class UIGdprClickHandler final : public Engine::Component, public Engine::IClickHandler {
public:
    void OnClick(const Engine::PointerEvent& event) override;

    Engine::Signal<const std::string&> LinkClicked;

protected:
    void OnCreated() override { gdprText = GetComponent<Engine::Text>(); }

private:
    Engine::Ref<Engine::Text> gdprText;

    BOOST_DESCRIBE_CLASS(UIGdprClickHandler, (Engine::Component), (), (), ())
};
