#pragma once

#include "game/app/demo/DemoWindow.h"

namespace Contexts::Demo {

/// What the player owns; its rows are `ValuableCounter`s.
class WalletWindow final : public DemoWindow {
    BOOST_DESCRIBE_CLASS(WalletWindow, (DemoWindow), (), (), ())
};

}  // namespace Contexts::Demo
