#pragma once

#include "framework/forms/Form.h"

// Forms without behaviour, which only show their templates.
namespace UI::Forms {

class LobbyClansForm final : public Orvex::FormManagement::Form {
    BOOST_DESCRIBE_CLASS(LobbyClansForm, (Orvex::FormManagement::Form), (), (), ())
};

/// Shown instead of the portals until the feature is enabled.
class LobbyLockedPvEForm final : public Orvex::FormManagement::Form {
    BOOST_DESCRIBE_CLASS(LobbyLockedPvEForm, (Orvex::FormManagement::Form), (), (), ())
};

}  // namespace UI::Forms
