#pragma once

#include "engine/objects/Object.h"

#include <string>

#include <boost/describe/class.hpp>

namespace Engine {

/// An object that is loaded from a file: a picture, a sound, a configuration, a template. All requests for a file
/// return the same object. It stays loaded until the program ends, or until every request has been released.
class Asset : public Object {
public:
    /// The file's name without folders and extension. An asset described inside another file may have a "name" there.
    const std::string& Name() const { return name; }
    /// The key of the file that it comes from: "Assets/Bundles/Icons/coin.svg".
    const std::string& Key() const { return key; }

protected:
    /// Called as soon as others can refer to this asset. Read references here if they may lead back to it.
    virtual void ReadReferences() {}
    /// Called once everything that this asset refers to has been read.
    virtual void OnLoaded() {}

private:
    friend class AssetStore;

    std::string name;
    std::string key;
    int requestCount = 1;  // not yet released

    BOOST_DESCRIBE_CLASS(Asset, (), (), (), ())
};

}  // namespace Engine
