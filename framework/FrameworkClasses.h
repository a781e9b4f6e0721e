#pragma once

namespace Orvex {

/// Makes the framework's classes known to files. Doing so twice does no harm.
void AddFrameworkClasses();

}  // namespace Orvex
