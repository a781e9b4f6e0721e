#pragma once

#include "ui/kit/forms/WindowForm.h"

namespace UI::Forms {

/// Stands in the shop's tab until the shop is ready.
class BankNotAvailableForm final : public Orvex::FormManagement::Form {
    BOOST_DESCRIBE_CLASS(BankNotAvailableForm, (Orvex::FormManagement::Form), (), (), ())
};

/// The same above any other screen that would sell something.
class BankNotAvailableTopmostForm final : public WindowForm {
    BOOST_DESCRIBE_CLASS(BankNotAvailableTopmostForm, (WindowForm), (), (), ())
};

}  // namespace UI::Forms
