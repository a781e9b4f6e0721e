#include "console/icons/PipkinIcons.h"
#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/drawing/Drawing.h"
#include "engine/elements/ElementPanel.h"
#include "engine/elements/ElementTree.h"
#include "engine/elements/StyleSheet.h"
#include "engine/fields/JsonDocument.h"
#include "engine/files/WholeFile.h"
#include "engine/frame/Log.h"
#include "engine/frame/Program.h"
#include "engine/frame/Screen.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/values/Numbers.h"
#include "framework/forms/Form.h"
#include "framework/forms/FormCanvas.h"
#include "framework/forms/FormLayer.h"
#include "start/Start.h"

#include <charconv>
#include <exception>
#include <iostream>
#include <optional>
#include <set>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

using namespace Engine;
using namespace Orvex::FormManagement;

namespace {

constexpr auto Help =
    "picture FILE [--size 1080x2220] [--after SECONDS] OUT.png\n"
    "Draws a template, a form or a scene to a file, without a display. FILE is its path in Assets/Bundles/.\n"
    "FILE can also be any .json file that holds a page of elements: see engine/elements/README.md.\n";

struct Options {
    std::string file, out;
    glm::ivec2 size{Screen::ReferenceSize};
    double seconds = 0.5;
};

std::optional<glm::ivec2> ParseSize(const std::string& text) {
    glm::ivec2 size(0);
    const char* end = text.c_str() + text.size();
    const auto width = std::from_chars(text.c_str(), end, size.x);
    if (*width.ptr != 'x' || std::from_chars(width.ptr + 1, end, size.y).ptr != end) return {};
    const bool isUsable = size.x > 0 && size.y > 0 && size.x <= 8192 && size.y <= 8192;
    return isUsable ? std::optional(size) : std::nullopt;
}

std::optional<Options> ParseOptions(const std::vector<std::string>& arguments) {
    Options options;
    std::vector<std::string> files;
    for (std::size_t i = 0; i < arguments.size(); ++i) {
        if (!arguments[i].starts_with("--")) {
            files.push_back(arguments[i]);
        } else if (arguments[i] == "--size" && i + 1 < arguments.size()) {
            const auto size = ParseSize(arguments[++i]);
            if (!size) return {};
            options.size = *size;
        } else if (arguments[i] == "--after" && i + 1 < arguments.size()) {
            const auto seconds = ParseNumber<double>(arguments[++i]);
            if (!seconds) return {};
            options.seconds = *seconds;
        } else {
            return {};
        }
    }
    if (files.size() != 2) return {};
    options.file = files[0];
    options.out = files[1];
    return options;
}

/// Returns the asset's path, without the root folder and the extension.
std::string PathOf(std::string file) {
    if (const auto root = file.find(Assets::Root); root != std::string::npos) file.erase(0, root + Assets::Root.size());
    for (const std::string_view extension : {".template", ".stelar"}) {
        if (file.ends_with(extension)) file.resize(file.size() - extension.size());
    }
    return file;
}

/// Opens the form on a layer of its own, as the game does; a closed form is invisible.
void OpenForm(const Template& form, Ref<GameObject> canvas) {
    canvas->AddComponent<FormCanvas>();
    const auto layer = GameObject::Create("layer", canvas);
    layer->GetRect()->SetAnchors({0, 0}, {1, 1});
    layer->GetRect()->SetSizeDelta({0, 0});
    layer->AddComponent<FormLayer>();
    form.Instantiate(layer)->GetComponent<Form>()->Open();
}

void ShowPage(const std::string& file) {
    const auto text = ReadWholeFile(file);
    if (!text) throw std::runtime_error("there is no file " + file);
    const JsonDocument page(*text);
    const auto *sheets = page.Root().Find("sheets"), *tree = page.Root().Find("tree");
    if (!sheets || !tree) throw std::runtime_error(file + " needs \"sheets\" and a \"tree\"");
    const auto panel = GameObject::Create("page")->AddComponent<ElementPanel>();
    panel->SetIcons(
        [](const std::string& name) -> Ref<Sprite> { return Orvex::PipkinConsole::PipkinIcon::Find(name); });
    auto& root = panel->Root();
    for (const auto& sheet : *sheets) root.AddSheet(Assets::Load<StyleSheet>(sheet.Text()));
    AddTree(root, *tree);
}

void Show(const Options& options) {
    if (options.file.ends_with(".json")) return ShowPage(options.file);
    const auto path = PathOf(options.file);
    if (options.file.ends_with(".stelar")) {
        Scenes::LoadAsync(path)
            .GetState()
            ->ThrowIfFailedOrCancelled();  // loading has ended by now; this throws its error
        return;
    }
    const auto loaded = Assets::Load<Template>(path);
    if (!loaded->Root().GetRect() || loaded->Root().GetComponent<Canvas>()) {
        loaded->Instantiate();
        return;
    }
    const Ref<GameObject> canvas = &Canvas::Create("picture")->GetGameObject();
    if (loaded->Root().GetComponent<Form>()) {
        OpenForm(*loaded, canvas);
    } else {
        loaded->Instantiate(canvas);
    }
}

Picture Draw(const Options& options) {
    Program program({.title = "picture", .size = options.size, .drawsFrames = false});
    Tessaril::RegisterClasses();
    // Without the running game a form may log the same error in every frame; print it once.
    Log::SetTerminalOutput(false);
    Log::AddListener([printed = std::set<std::string>()](const LogEntry& entry) mutable {
        if (entry.kind != LogKind::Message && printed.insert(entry.text).second) std::cerr << entry.text << '\n';
    });
    Assets::Load<Template>("Kit/Sides")->Instantiate();
    const auto background = Drawing::TakePicture(options.size);
    Show(options);
    for (double time = 0; time < options.seconds; time += 0.02) program.Frame(0.02);
    auto picture = Drawing::TakePicture(options.size);
    if (picture.bytes == background.bytes) throw std::runtime_error(options.file + " shows nothing");
    return picture;
}

}  // namespace

int main(int count, char** arguments) try {
    const auto options = ParseOptions({arguments + 1, arguments + count});
    if (!options) {
        std::cerr << Help;
        return 2;
    }
    Draw(*options).SavePng(options->out);
    return 0;
} catch (const std::exception& error) {
    std::cerr << error.what() << '\n';
    return 1;
}
