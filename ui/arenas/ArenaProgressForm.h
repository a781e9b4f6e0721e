#pragma once

#include "engine/canvas/ScrollView.h"
#include "ui/arenas/UIArenaProgress.h"
#include "ui/arenas/UIArenaProgressBar.h"
#include "ui/kit/UIAutoScroller.h"
#include "ui/kit/forms/ListeningForm.h"

#include <vector>

namespace UI::Forms {

/// The road of cups through all arenas, from the bottom up. It is built when it is first opened.
class ArenaProgressForm final : public ListeningForm {
protected:
    void FormOpening() override;
    void OnLateUpdate() override;

private:
    void Build();
    void BuildBar();
    void UpdateRewardStatuses();
    void RequestAutoscroll() { isAutoscrollRequested = true; }
    Engine::Ref<Engine::RectTransform> FindScrollTarget() const;

    Engine::Ref<Engine::Button> closeButton;
    Engine::Ref<Engine::Button> backButton;
    Engine::Ref<Engine::Button> scrollUpButton;
    Engine::Ref<Engine::Button> scrollDownButton;
    Engine::Ref<ArenaProgress::UIArenaProgressBar> progressBarPrefab;
    Engine::Ref<ArenaProgress::UIArenaProgressDegree> emptyDegreePrefab;
    Engine::Ref<ArenaProgress::UIArenaProgressDegree> finalDegreePrefab;
    Engine::Ref<ArenaProgress::UIArenaProgressDegree> rewardDegreePrefab;
    Engine::Ref<ArenaProgress::UIArenaProgress> arenaPrefab;
    Engine::Ref<Engine::GameObject> arenasParent;
    Engine::Ref<Engine::ScrollView> arenasScroll;
    Engine::Ref<UIAutoScroller> scroller;

    Engine::Ref<ArenaProgress::UIArenaProgressBar> progressBar;
    std::vector<Engine::Ref<ArenaProgress::UIArenaProgress>> arenas;
    bool isLayoutsDirty = false;
    bool isAutoscrollRequested = false;

    BOOST_DESCRIBE_CLASS(
        ArenaProgressForm, (ListeningForm), (), (),
        (closeButton, backButton, scrollUpButton, scrollDownButton, progressBarPrefab, emptyDegreePrefab,
         finalDegreePrefab, rewardDegreePrefab, arenaPrefab, arenasParent, arenasScroll, scroller))
};

}  // namespace UI::Forms
