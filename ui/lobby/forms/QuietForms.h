#pragma once

#include "framework/forms/Form.h"

// Forms that only show what is in their files.
namespace UI::Forms {

class LobbyClansForm final : public Orvex::FormManagement::Form {
    BOOST_DESCRIBE_CLASS(LobbyClansForm, (Orvex::FormManagement::Form), (), (), ())
};

/// Stands for the portals until they open.
class LobbyLockedPvEForm final : public Orvex::FormManagement::Form {
    BOOST_DESCRIBE_CLASS(LobbyLockedPvEForm, (Orvex::FormManagement::Form), (), (), ())
};

}  // namespace UI::Forms
