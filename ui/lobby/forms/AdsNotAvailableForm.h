#pragma once

#include "ui/kit/forms/WindowForm.h"

namespace UI::Forms {

/// Tells the player that no video is available.
class AdsNotAvailableForm final : public WindowForm {
    BOOST_DESCRIBE_CLASS(AdsNotAvailableForm, (WindowForm), (), (), ())
};

}  // namespace UI::Forms
