#pragma once

#include "engine/frame/Log.h"
#include "engine/scene/Copy.h"
#include "framework/core/IDisposable.h"

#include <algorithm>
#include <cstddef>
#include <string>
#include <vector>

/// Keeps copies of one template for reuse, for screens that show a changing number of similar items. Released items are
/// switched off, and handed out again from the latest on.
template <std::derived_from<Engine::Component> T>
class SimplePool : public Orvex::IDisposable {
public:
    SimplePool(Engine::Ref<T> prefab, Engine::Ref<Engine::GameObject> defaultParent)
        : defaultParent(defaultParent), prefab(prefab) {}

    Engine::Ref<T> Get() {
        while (!idle.empty() && !IsAlive(idle.back())) idle.pop_back();
        Engine::Ref<T> item;
        if (idle.empty()) {
            item = Engine::Copy(prefab, defaultParent);
        } else {
            item = idle.back();
            idle.pop_back();
        }
        item->GetGameObject().SetActive(true);
        return item;
    }

    void Release(Engine::Ref<T> item) {
        if (std::ranges::find(idle, item) != idle.end()) {
            Engine::Log::Error(std::string(Engine::NameOf<T>()) + " has been released twice");
            return;
        }
        item->GetGameObject().SetActive(false);
        if (idle.size() < MaximumSize) {
            idle.push_back(item);
        } else {
            Engine::Destroy(&item->GetGameObject());
        }
    }

    /// Destroys the idle items, not those in use.
    void Dispose() override {
        for (const auto& item : idle) {
            if (IsAlive(item)) Engine::Destroy(&item->GetGameObject());
        }
        idle.clear();
    }

private:
    static constexpr std::size_t MaximumSize = 10000;

    static bool IsAlive(const Engine::Ref<T>& item) { return item && !item->GetGameObject().IsCondemned(); }

    Engine::Ref<Engine::GameObject> defaultParent;
    Engine::Ref<T> prefab;
    std::vector<Engine::Ref<T>> idle;
};
