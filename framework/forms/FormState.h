#pragma once

#include <boost/describe/enum.hpp>

namespace Orvex::FormManagement {

enum class FormState { Opening = 0, Opened = 1, Closing = 2, Closed = 3 };
BOOST_DESCRIBE_ENUM(FormState, Opening, Opened, Closing, Closed)

}  // namespace Orvex::FormManagement
