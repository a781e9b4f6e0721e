#pragma once

#include "ui/kit/forms/WindowForm.h"

namespace UI::Forms {

/// Takes the shop's place in its tab until the shop is ready.
class BankNotAvailableForm final : public Orvex::FormManagement::Form {
    BOOST_DESCRIBE_CLASS(BankNotAvailableForm, (Orvex::FormManagement::Form), (), (), ())
};

/// The same notice as a window, for other screens that sell something.
class BankNotAvailableTopmostForm final : public WindowForm {
    BOOST_DESCRIBE_CLASS(BankNotAvailableTopmostForm, (WindowForm), (), (), ())
};

}  // namespace UI::Forms
