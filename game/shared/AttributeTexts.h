#pragma once

#include <string>

#include <boost/describe.hpp>

namespace Configs::Abilities {

/// How an attribute of an ability or a piece of equipment is shown.
enum class AttrShowMode {
    None = 0,
    RawInt = 1,
    Multipier = 2,          ///< "x1.5"
    RawPercents = 3,        ///< 0.15 is 15%
    MultipierPercents = 4,  ///< 1.25 is 25%
};
BOOST_DESCRIBE_ENUM(AttrShowMode, None, RawInt, Multipier, RawPercents, MultipierPercents)

}  // namespace Configs::Abilities

namespace GameUtils {

std::string FormatAttrValue(float value, Configs::Abilities::AttrShowMode mode);
/// Formats a difference between two values, with its sign. Between two multipliers, 0.25 is +25%.
std::string FormatAttrDiff(float diff, Configs::Abilities::AttrShowMode mode);
/// Whether the value changes nothing, so that it need not be shown.
bool IsDefault(float value, Configs::Abilities::AttrShowMode mode);

}  // namespace GameUtils
