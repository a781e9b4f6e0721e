// casts: draws spell casts from launch to impact, one row per cast.

#include "engine/assets/Assets.h"
#include "engine/drawing/Drawing.h"
#include "engine/drawing/Picture.h"
#include "engine/frame/Program.h"
#include "engine/frame/Screen.h"
#include "engine/frame/Time.h"
#include "engine/scene/Template.h"
#include "engine/values/Numbers.h"
#include "framework/rendering/BloomFeature.h"
#include "game/combat/views/PlayerView.h"
#include "game/combat/visuals/AbilityVisualConfig.h"
#include "start/Start.h"

#include <algorithm>
#include <chrono>
#include <exception>
#include <iostream>
#include <stdexcept>
#include <string>
#include <vector>

using namespace Engine;
using Configs::Abilities::AbilityVisualConfig;
using Contexts::Game::PlayerView;

namespace {

constexpr auto Help =
    "casts [--from SECONDS] [--every SECONDS] [--light] CAST... OUT.png\n"
    "Draws eight moments of each cast, a row per cast. CAST is the name of a file in Effects/Casts/.\n"
    "With \"+\" before it, the caster is also the target; with \"<\", the rival casts.\n"
    "--from and --every set the times of the moments, --light adds the glow seen with a graphics card.\n";

constexpr double FrameTime = 1 / 60.0;
constexpr int Moments = 8;
constexpr glm::ivec2 Stage(540, 290);  // the size of the part of the screen that shows the heroes
constexpr int StageTop = 70;

struct Order {
    std::vector<std::string> casts;
    std::string out;
    double from = 0.1;
    double every = 0.12;
    bool hasLight = false;
};

void Copy(const Picture& screen, Picture& sheet, glm::ivec2 corner) {
    for (int y = 0; y < Stage.y; ++y) {
        std::copy_n(screen.At(0, StageTop + y), Stage.x * 4, sheet.At(corner.x, corner.y + y));
    }
}

class Sheet {
public:
    explicit Sheet(const Order& order)
        : order(order), picture({Stage.x * Moments, Stage.y * static_cast<int>(order.casts.size())}) {
        Tessaril::RegisterClasses();
        if (order.hasLight) Orvex::Rendering::BloomFeature::Install(true);
        const auto view = Assets::Load<Template>("Battle/view")->Instantiate();
        left = view->Find("player")->GetComponent<PlayerView>();
        right = view->Find("rival")->GetComponent<PlayerView>();
    }

    Picture Draw() {
        Wait(1);
        for (std::size_t row = 0; row < order.casts.size(); ++row) {
            Cast(order.casts[row]);
            Wait(order.from);
            for (int moment = 0; moment < Moments; ++moment) {
                Copy(
                    Drawing::TakePicture(Screen::Size()), picture, {moment * Stage.x, static_cast<int>(row) * Stage.y});
                Wait(order.every);
            }
            Wait(1.5);
        }
        return std::move(picture);
    }

private:
    void Cast(std::string name) {
        const bool isRivals = name.starts_with('<');
        if (isRivals) name.erase(0, 1);
        const bool isForCaster = name.starts_with('+');
        if (isForCaster) name.erase(0, 1);
        const auto caster = isRivals ? right : left;
        const auto target = isRivals == isForCaster ? right : left;
        const auto tell = [name, start = Time::Now()] {
            std::cout << name << " hits after " << std::chrono::duration<double>(Time::Now() - start).count() << " s\n";
        };
        const auto look = Assets::Load<AbilityVisualConfig>("Effects/Casts/" + name);
        caster->AbilityCaster()->FireAbility(*look, target->TargetTransform(), tell);
    }
    void Wait(double seconds) {
        for (; seconds > 0; seconds -= FrameTime) program.Frame(FrameTime);
    }

    const Order& order;
    Program program{{.title = "casts", .size = glm::ivec2(Screen::Reference) / 2, .drawsFrames = false}};
    Picture picture;
    Ref<PlayerView> left, right;
};

}  // namespace

int main(int count, char** words) try {
    Order order;
    for (int i = 1; i < count; ++i) {
        const std::string word = words[i];
        if ((word == "--from" || word == "--every") && i + 1 < count) {
            const auto seconds = ParseNumber<double>(words[++i]);
            if (!seconds) throw std::invalid_argument(word + " needs a number of seconds");
            (word == "--from" ? order.from : order.every) = *seconds;
        } else if (word == "--light") {
            order.hasLight = true;
        } else {
            order.casts.push_back(word);
        }
    }
    if (order.casts.size() < 2) {
        std::cerr << Help;
        return 2;
    }
    order.out = order.casts.back();
    order.casts.pop_back();
    Sheet(order).Draw().SavePng(order.out);
    return 0;
} catch (const std::exception& error) {
    std::cerr << error.what() << '\n';
    return 1;
}
