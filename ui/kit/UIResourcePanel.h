#pragma once

#include "engine/canvas/Text.h"
#include "ui/kit/SeparateThousands.h"

#include <string>

namespace UI {

/// Shows the count of something, such as a currency.
class UIResourcePanel : public Engine::Component {
public:
    virtual void SetCount(int count) { countText->SetText(prefix + SeparateThousands(count)); }

protected:
    Engine::Ref<Engine::Text> countText;
    std::string prefix;

    BOOST_DESCRIBE_CLASS(UIResourcePanel, (Engine::Component), (), (countText, prefix), ())
};

}  // namespace UI
