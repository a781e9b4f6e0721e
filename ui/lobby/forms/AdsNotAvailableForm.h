#pragma once

#include "ui/kit/forms/WindowForm.h"

namespace UI::Forms {

/// Says that there is no video to watch.
class AdsNotAvailableForm final : public WindowForm {
    BOOST_DESCRIBE_CLASS(AdsNotAvailableForm, (WindowForm), (), (), ())
};

}  // namespace UI::Forms
