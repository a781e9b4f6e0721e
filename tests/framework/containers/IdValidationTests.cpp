#include "engine/fields/ClassInfo.h"
#include "framework/containers/IdValidation.h"
#include "framework/containers/SerializableDictionary.h"
#include "tests/engine/files/TestFolder.h"

namespace {

using Strings = std::vector<std::string>;

class PrizeConfig : public Engine::Asset {
public:
    std::string FindProblem() const { return count < 0 ? "a prize can't be negative" : ""; }

private:
    std::string id;
    int count = 0;
    Engine::OptionalRef<PrizeConfig> next;
    Orvex::Grimcase::SerializableDictionary<int, Engine::Ref<PrizeConfig>> byCups;

    BOOST_DESCRIBE_CLASS(PrizeConfig, (Engine::Asset), (), (), (id, count, next, byCups))
};

}  // namespace

template <>
inline constexpr std::string_view Orvex::Grimcase::IdField<PrizeConfig> = "id";

namespace Orvex::Grimcase {
namespace {

TEST(IdValidation, ReportProblemsInConfigurations) {
    const Engine::TestFolder folder;
    folder.Write("Assets/Bundles/Prizes.asset", R"({"type": "PrizeConfig", "id": "coin", "count": -1,
               "next": {"type": "PrizeConfig", "id": "coin"},
               "byCups": {"list": [{"Key": 10, "Value": {"type": "PrizeConfig"}}, {"Key": 20}, {"Key": 10, "Value": "Prizes"}]}})");
    Engine::Classes::Add<PrizeConfig>();
    Engine::Assets::SetContentFolder(folder.path);
    const auto prizes = Engine::Assets::Load<PrizeConfig>("Prizes");
    EXPECT_EQ(
        FindIdProblems<PrizeConfig>(), (Strings{"a PrizeConfig has no id", "2 of PrizeConfig have the id \"coin\""}));
    EXPECT_EQ(
        Engine::Classes::Of(*prizes).findProblems(*prizes),
        (Strings{"a prize can't be negative", "byCups.list[1].Value: nothing is set"}));
    Engine::Assets::SetContentFolder({});
}

}  // namespace
}  // namespace Orvex::Grimcase
