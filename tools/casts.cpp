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

struct Options {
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
    explicit Sheet(const Options& options)
        : options(options), picture({Stage.x * Moments, Stage.y * static_cast<int>(options.casts.size())}) {
        Tessaril::RegisterClasses();
        if (options.hasLight) Orvex::Rendering::BloomFeature::Install(true);
        const auto view = Assets::Load<Template>("Battle/view")->Instantiate();
        left = view->Find("player")->GetComponent<PlayerView>();
        right = view->Find("rival")->GetComponent<PlayerView>();
    }

    Picture Draw() {
        Wait(1);
        for (std::size_t row = 0; row < options.casts.size(); ++row) {
            Cast(options.casts[row]);
            Wait(options.from);
            for (int moment = 0; moment < Moments; ++moment) {
                Copy(
                    Drawing::TakePicture(Screen::Size()), picture, {moment * Stage.x, static_cast<int>(row) * Stage.y});
                Wait(options.every);
            }
            Wait(1.5);
        }
        return std::move(picture);
    }

private:
    void Cast(std::string name) {
        const bool isByRival = name.starts_with('<');
        if (isByRival) name.erase(0, 1);
        const bool isForCaster = name.starts_with('+');
        if (isForCaster) name.erase(0, 1);
        const auto caster = isByRival ? right : left;
        const auto target = isByRival == isForCaster ? right : left;
        const auto printHit = [name, start = Time::Now()] {
            std::cout << name << " hits after " << std::chrono::duration<double>(Time::Now() - start).count() << " s\n";
        };
        const auto visual = Assets::Load<AbilityVisualConfig>("Effects/Casts/" + name);
        caster->AbilityCaster()->FireAbility(*visual, target->TargetTransform(), printHit);
    }
    void Wait(double seconds) {
        for (; seconds > 0; seconds -= FrameTime) program.Frame(FrameTime);
    }

    const Options& options;
    Program program{{.title = "casts", .size = glm::ivec2(Screen::ReferenceSize) / 2, .drawsFrames = false}};
    Picture picture;
    Ref<PlayerView> left, right;
};

}  // namespace

int main(int count, char** arguments) try {
    Options options;
    for (int i = 1; i < count; ++i) {
        const std::string argument = arguments[i];
        if ((argument == "--from" || argument == "--every") && i + 1 < count) {
            const auto seconds = ParseNumber<double>(arguments[++i]);
            if (!seconds) throw std::invalid_argument(argument + " needs a number of seconds");
            (argument == "--from" ? options.from : options.every) = *seconds;
        } else if (argument == "--light") {
            options.hasLight = true;
        } else {
            options.casts.push_back(argument);
        }
    }
    if (options.casts.size() < 2) {
        std::cerr << Help;
        return 2;
    }
    options.out = options.casts.back();
    options.casts.pop_back();
    Sheet(options).Draw().SavePng(options.out);
    return 0;
} catch (const std::exception& error) {
    std::cerr << error.what() << '\n';
    return 1;
}
