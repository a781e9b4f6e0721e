#pragma once

#include "engine/assets/Assets.h"
#include "engine/fields/ClassInfo.h"
#include "framework/core/SingletonInstance.h"

#include <string>

namespace Orvex::Core {

/// Base of a package's settings: `KernelSettings` is read once from "Resources/Orvex/KernelSettings.asset". Its
/// `Singleton()` is empty when that file is missing.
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
