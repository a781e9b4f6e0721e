#include "console/icons/PipkinIcons.h"
#include "engine/EngineClasses.h"
#include "engine/frame/Program.h"

#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Orvex::PipkinConsole {
namespace {

constexpr std::string_view Names[] = {
#define ICON(accessor, name, codePoint) #name,
#include "console/icons/Icons.inc"
#undef ICON
};

TEST(PipkinIconsTest, EveryIconIsAWhiteStencil) {
    const Engine::Program program({.window = false});
    Engine::RegisterEngineClasses();
    std::vector<std::string> wrong;
    for (const auto name : Names) {
        const Engine::Ref<Engine::Sprite> icon = PipkinIcon::Find(name);
        const auto picture = icon->Draw();
        bool isVisible = false, isWhite = true;
        for (std::size_t offset = 0; offset < picture.bytes.size(); offset += 4) {
            const auto* color = &picture.bytes[offset];
            isVisible = isVisible || color[3] == 255;
            isWhite = isWhite && color[0] == color[3] && color[1] == color[3] && color[2] == color[3];
        }
        if (!isVisible || !isWhite || !icon->IsStencil() || picture.size != glm::ivec2(96)) wrong.emplace_back(name);
    }
    EXPECT_THAT(wrong, testing::IsEmpty());
    EXPECT_EQ(std::size(Names), 2137);
}

TEST(PipkinIconsTest, NamesInSheetsFindTheSameIconAsAccessors) {
    const Engine::Program program({.window = false});
    Engine::RegisterEngineClasses();
    const Engine::Ref<Engine::Sprite> byName = PipkinIcon::Find("crop_16_9"), icon = PipkinIcons::IconCrop169;
    EXPECT_EQ(byName, icon);
    EXPECT_THROW(PipkinIcon::Find("no_such_icon"), std::invalid_argument);
}

}  // namespace
}  // namespace Orvex::PipkinConsole
