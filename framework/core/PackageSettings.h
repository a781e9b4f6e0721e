#pragma once

#include "engine/assets/Assets.h"
#include "engine/fields/ClassInfo.h"
#include "framework/core/SingletonInstance.h"

#include <string>

namespace Orvex::Core {

/// Base class of a package's settings. `KernelSettings`, for example, is read once from
/// "Resources/Orvex/KernelSettings.asset"; its `Singleton()` is null if that file is missing.
template <class T>
class PackageSettings : public Engine::Asset, public SingletonOf<T> {
public:
    static Engine::Ref<T> FindSingleton() {
        Engine::Classes::Add<T>();
        return Engine::Assets::LoadResource("Orvex/" + std::string(Engine::NameOf<T>())).template As<T>();
    }

protected:
    PackageSettings() = default;

    BOOST_DESCRIBE_CLASS(PackageSettings, (Engine::Asset), (), (), ())
};

}  // namespace Orvex::Core
