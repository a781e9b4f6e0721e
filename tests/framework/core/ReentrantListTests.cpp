#include "framework/core/ReentrantList.h"

#include <functional>

namespace Orvex::Core {
namespace {

TEST(ReentrantList, RemovingAMemberMayRemoveOthers) {
    ReentrantList<std::shared_ptr<int>> list;
    const auto remove = [&](int number) { list.RemoveFirst([=](const auto& member) { return *member == number; }); };
    const auto add = [&](
                         int number, std::function<void()> end = [] {}) {
        list.Add(std::shared_ptr<int>(new int(number), [end](int* member) {
            delete member;
            end();
        }));
    };
    add(1);
    add(2, [&] { remove(4); });
    for (int number : {3, 4, 5}) add(number);
    remove(2);
    std::vector<int> met;
    list.ForEach([&](const auto& member) { met.push_back(*member); });
    EXPECT_EQ(met, (std::vector{5, 3, 1}));
}

}  // namespace
}  // namespace Orvex::Core
