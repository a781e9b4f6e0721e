#pragma once

#include "framework/core/PackageSettings.h"

#include <string>

#include <boost/describe/class.hpp>

namespace Orvex::Kernel {

class KernelSettings final : public Core::PackageSettings<KernelSettings> {
public:
    const std::string& KernelSceneName() const { return kernelSceneName; }

private:
    std::string kernelSceneName;

    BOOST_DESCRIBE_CLASS(KernelSettings, (Engine::Asset), (), (), (kernelSceneName))
};

}  // namespace Orvex::Kernel
