#include "game/shared/AttributeTexts.h"

#include "engine/values/Format.h"
#include "engine/values/Numbers.h"

namespace GameUtils {

using Configs::Abilities::AttrShowMode;
using Engine::Format;
using Engine::RoundHalfEven;

std::string FormatAttrValue(float value, AttrShowMode mode) {
    switch (mode) {
        case AttrShowMode::RawInt:
            return Format("{0}", RoundHalfEven(value));
        case AttrShowMode::Multipier:
            return Format("x{0:0.##;}", value);
        case AttrShowMode::RawPercents:
            return Format("{0:0.#}%", value * 100);
        case AttrShowMode::MultipierPercents:
            return Format("{0:0.#}%", (value - 1) * 100);
        default:
            return Format("{0}", value);
    }
}

std::string FormatAttrDiff(float diff, AttrShowMode mode) {
    switch (mode) {
        case AttrShowMode::RawInt:
            return Format("{0:+#;-#;0}", RoundHalfEven(diff));
        case AttrShowMode::Multipier:
            return Format("{0:+#.##;-#.##;0;}", diff);
        case AttrShowMode::RawPercents:
        case AttrShowMode::MultipierPercents:
            return Format("{0:+0.#;-0.#;0}%", diff * 100);
        default:
            return Format("{0}", diff);
    }
}

bool IsDefault(float value, AttrShowMode mode) {
    const bool isMultiplier = mode == AttrShowMode::Multipier || mode == AttrShowMode::MultipierPercents;
    return value == (isMultiplier ? 1.0f : 0.0f);
}

}  // namespace GameUtils
