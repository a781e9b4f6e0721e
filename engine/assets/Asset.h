#pragma once

#include "engine/objects/Object.h"

#include <string>

#include <boost/describe/class.hpp>

namespace Engine {

/// Something that is a file: a picture, a sound, a configuration, a template. Each exists once, to the program's end
/// unless all who have asked for it release it; everybody gets the same object.
class Asset : public Object {
public:
    /// The file's name without folders and ending. One that is described inside of another may have a "name" there.
    const std::string& Name() const { return name; }
    /// Its file's whole key: "Assets/Bundles/Icons/coin.svg".
    const std::string& Key() const { return key; }

protected:
    /// Others may refer to it from now on: the time to read what may lead back to it.
    virtual void ReadReferences() {}
    /// Everything that it refers to has been read.
    virtual void OnLoaded() {}

private:
    friend class AssetStore;

    std::string name;
    std::string key;
    int requests = 1;  // that haven't been taken back

    BOOST_DESCRIBE_CLASS(Asset, (), (), (), ())
};

}  // namespace Engine
