#pragma once

#include "engine/scene/Component.h"
#include "engine/words/LocalizedString.h"

#include <boost/describe.hpp>

namespace Engine {

/// Keeps the `Text` on its object up to date with a string table entry whose placeholders are filled by code.
class LocalizedText final : public Component {
public:
    /// Get the variable again for each change, or it goes unnoticed: `*Reference().GetOrAddVariable<int>("Value") = 5`.
    LocalizedString& Reference() { return text; }
    void SetReference(LocalizedString value);

private:
    void OnLateUpdate() override;

    LocalizedString text;
    int shownVersion = -1;

    BOOST_DESCRIBE_CLASS(LocalizedText, (Component), (), (), (text))
};

}  // namespace Engine
