#include "framework/core/ReentrantList.h"

#include <functional>

namespace Orvex::Core {
namespace {

TEST(ReentrantList, RemovingAMemberMayRemoveOthers) {
    ReentrantList<std::shared_ptr<int>> list;
    const auto remove = [&](int number) { list.RemoveFirst([=](const auto& member) { return *member == number; }); };
    const auto add = [&](
                         int number, std::function<void()> onDestroyed = [] {}) {
        list.Add(std::shared_ptr<int>(new int(number), [onDestroyed](int* member) {
            delete member;
            onDestroyed();
        }));
    };
    add(1);
    add(2, [&] { remove(4); });
    for (int number : {3, 4, 5}) add(number);
    remove(2);
    std::vector<int> visited;
    list.ForEach([&](const auto& member) { visited.push_back(*member); });
    EXPECT_EQ(visited, (std::vector{5, 3, 1}));
}

}  // namespace
}  // namespace Orvex::Core
