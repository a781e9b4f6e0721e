#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Ref.h"
#include "framework/kernel/SceneContext.h"
#include "framework/persistence/PersistentDataProvider.h"

#include <string>

#include <boost/describe/class.hpp>

namespace Contexts::Demo {

struct DemoPersistentData : Orvex::PersistentData::IPersistentData {
    int Chips = 0;

    BOOST_DESCRIBE_CLASS(DemoPersistentData, (), (Chips), (), ())
};

class DemoDataProvider final : public Orvex::PersistentData::PersistentDataProvider<DemoPersistentData> {};

/// What there is to see until the first real context stands: a button that counts, for good, and a door to the next
/// room.
class DemoRoom final : public Engine::Component, public Orvex::Kernel::IContextStartable {
public:
    void Start() override;

private:
    void Count();
    void ShowCount();

    Engine::Ref<Engine::Button> chip;
    Engine::Ref<Engine::Text> count;
    Engine::Ref<Engine::Button> door;
    std::string nextRoom;
    Engine::Ref<DemoDataProvider> record;

    BOOST_DESCRIBE_CLASS(DemoRoom, (Engine::Component), (), (), (chip, count, door, nextRoom))
};

}  // namespace Contexts::Demo
