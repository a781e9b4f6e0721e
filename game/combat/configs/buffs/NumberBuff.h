#pragma once

#include "game/combat/configs/BuffConfig.h"

namespace Configs::Abilities {

/// A buff whose table can be shown in texts. Points grow with the strength of the cast; factors and shares don't.
template <AbilityAttr Attr, AttrShowMode Mode>
class NumberBuff : public GradedBuffConfig<float> {
public:
    std::optional<float> GetAttr(AbilityAttr attr, int grade, float mul, AttrShowMode& mode) const final {
        if (attr != Attr) return BuffConfig::GetAttr(attr, grade, mul, mode);
        mode = Mode;
        return GetGradeValue(grade) * (Mode == AttrShowMode::RawInt ? mul : 1);
    }

private:
    BOOST_DESCRIBE_CLASS(NumberBuff, (GradedBuffConfig<float>), (), (), ())
};

using FactorBuff = NumberBuff<AbilityAttr::Impact, AttrShowMode::MultipierPercents>;
using PercentageBuff = NumberBuff<AbilityAttr::Impact, AttrShowMode::RawPercents>;
using ShieldPointsBuff = NumberBuff<AbilityAttr::Value, AttrShowMode::RawInt>;
using PointsEachTurnBuff = NumberBuff<AbilityAttr::Impact, AttrShowMode::RawInt>;

}  // namespace Configs::Abilities
