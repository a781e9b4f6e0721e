/*
 * Three independent switches, off by default, which RecordProvider::UseOrvexComponents reads to
 * decide whether a framework record gets its own component or falls back to the manager's.
 */
#pragma once

#include "framework/core/PackageSettings.h"

#include <boost/describe/class.hpp>

namespace Orvex::PersistentData {

/// Whether the framework's own records use the serialiser, storage and name resolver of the `PersistentDataManager`.
class PersistentDataSettings final : public Core::PackageSettings<PersistentDataSettings> {
public:
    bool UseDefaultSerializerForOrvexCore() const { return useDefaultSerializerForOrvexCore; }
    bool UseDefaultStorageForOrvexCore() const { return useDefaultStorageForOrvexCore; }
    bool UseDefaultNameResolverForOrvexCore() const { return useDefaultNameResolverForOrvexCore; }

private:
    bool useDefaultSerializerForOrvexCore = false;
    bool useDefaultStorageForOrvexCore = false;
    bool useDefaultNameResolverForOrvexCore = false;

    // The list is kept by hand: a switch that is added above but not here stays unknown to code
    // that works from this description. It stands inside the class so that it can name private
    // fields.
    BOOST_DESCRIBE_CLASS(
        PersistentDataSettings, (Engine::Asset), (), (),
        (useDefaultSerializerForOrvexCore, useDefaultStorageForOrvexCore, useDefaultNameResolverForOrvexCore))
};

}  // namespace Orvex::PersistentData
