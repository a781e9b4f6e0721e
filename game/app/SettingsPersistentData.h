#pragma once

#include "framework/persistence/PersistentDataProvider.h"

#include <boost/describe.hpp>

namespace Contexts::Kernel::Persistent {

struct SettingsPersistentData : Orvex::PersistentData::IPersistentData {
    // `Music` and `Sound` are saved but never read: the mixer keeps the real values.
    bool Music = true;
    bool Sound = true;
    bool Vibro = true;
};
BOOST_DESCRIBE_STRUCT(SettingsPersistentData, (), (Music, Sound, Vibro))

class SettingsPersistentDataProvider final
    : public Orvex::PersistentData::PersistentDataProvider<SettingsPersistentData> {
public:
    bool Vibro() { return Data().Vibro; }
    void SetVibro(bool value) {
        Data().Vibro = value;
        Save();
    }
};

}  // namespace Contexts::Kernel::Persistent
