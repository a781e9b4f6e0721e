#pragma once

#include "game/shared/Lists.h"

#include <optional>
#include <vector>

#include <boost/describe/class.hpp>

namespace Configs::Abilities {

/// An impaction or a buff with a table of values, one row for each grade of the card.
template <class TConfig, class TGrade>
class Graded : public TConfig {
public:
    std::optional<int> GradesCount() const final { return static_cast<int>(grades.size()); }
    /// Grades beyond the table use its last row; an empty table gives zeros.
    TGrade GetGradeValue(int grade) const { return GameUtils::AtIndexOrLast(grades, grade); }

private:
    std::vector<TGrade> grades;

    BOOST_DESCRIBE_CLASS(Graded, (TConfig), (), (), (grades))
};

}  // namespace Configs::Abilities
