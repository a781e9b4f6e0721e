#pragma once

#include "framework/kernel/LoaderScreen.h"

namespace Contexts::Kernel::Loaders {

/// Covers the screen while the program starts. Appears and disappears without a fade.
class KernelLoader final : public Orvex::Kernel::LoaderScreen {
public:
    Engine::Task<> ShowAsync() override;
    Engine::Task<> HideAsync() override;

private:
    BOOST_DESCRIBE_CLASS(KernelLoader, (Orvex::Kernel::LoaderScreen), (), (), ())
};

}  // namespace Contexts::Kernel::Loaders
