#pragma once

#include "engine/scene/Component.h"
#include "engine/words/LocalizedString.h"

#include <boost/describe.hpp>

namespace Engine {

/// Keeps the `Text` on its object in step with a text of the string tables whose places are filled while it is shown.
class LocalizedText final : public Component {
public:
    /// To change a value, ask for its variable anew: `*Reference().GetOrAddVariable<int>("Value") = 5`.
    LocalizedString& Reference() { return text; }
    void SetReference(LocalizedString value);

private:
    void OnLateUpdate() override;

    LocalizedString text;
    int shownVersion = -1;

    BOOST_DESCRIBE_CLASS(LocalizedText, (Component), (), (), (text))
};

}  // namespace Engine
