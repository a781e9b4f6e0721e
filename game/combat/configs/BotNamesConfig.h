/*
 * Holds the possible opponent names, each tagged with a gender, as one asset whose fields are
 * described to Boost so that generic code can reach them by name.
 */
#pragma once

#include "engine/assets/Asset.h"

#include <string>
#include <vector>

#include <boost/describe.hpp>

namespace Configs {

enum class BotGender { Unknown = 0, Male = 1, Female = 2 };
BOOST_DESCRIBE_ENUM(BotGender, Unknown, Male, Female)

struct BotName {
    std::string Name;
    // An entry that sets no gender stays `Unknown`, so code that looks at the gender has to expect
    // that value too.
    BotGender Gender = BotGender::Unknown;
};
BOOST_DESCRIBE_STRUCT(BotName, (), (Name, Gender))

/// The possible names of opponents.
class BotNamesConfig final : public Engine::Asset {
public:
    const std::vector<BotName>& Enties() const { return enties; }

private:
    std::vector<BotName> enties;

    BOOST_DESCRIBE_CLASS(BotNamesConfig, (Engine::Asset), (), (), (enties))
};

}  // namespace Configs
