#pragma once

#include "framework/audio/AudioId.h"
#include "ui/kit/UIAutoScroller.h"
#include "ui/kit/UIBadgeView.h"
#include "ui/kit/forms/IFormPart.h"
#include "ui/kit/forms/ListeningForm.h"
#include "ui/pass/BattlePassOffer.h"
#include "ui/pass/BattlePassProgressBar.h"
#include "ui/pass/BattlePassRowElement.h"

#include <vector>

namespace Contexts::Kernel::Controllers {
class BattlePassController;
}

namespace UI::BattlePass {

/// The player's might, and a button to the deck, where it can be raised.
class InfoBlockForm final : public Engine::Component {
public:
    void OnFormOpening(int mightCount);

protected:
    void OnCreated() override;

private:
    Engine::Ref<Engine::Button> upgradeButton;
    Engine::Ref<Engine::Text> mightText;

    BOOST_DESCRIBE_CLASS(InfoBlockForm, (Engine::Component), (), (), (upgradeButton, mightText))
};

/// The lobby's button to the star pass, visible while there is one. Its badge counts the rewards that can be taken.
class BattlePassButton final : public Engine::Component, public Forms::IFormPart {
public:
    void OnFormOpening() override;
    void OnFormClosing() override { disposables.Dispose(); }

protected:
    void OnDestroyed() override { disposables.Dispose(); }

private:
    void Refresh();

    Engine::Ref<Engine::Button> button;
    Engine::Ref<Engine::GameObject> glowEffect;
    Engine::Ref<UIBadgeView> uIBadgeView;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(BattlePassButton, (Engine::Component), (), (), (button, glowEffect, uIBadgeView))
};

}  // namespace UI::BattlePass

namespace UI::Forms {

/// The star pass: rewards along the player's might, the free ones on the left, those of the paid pass on the right.
class BattlePassForm final : public ListeningForm {
protected:
    void FormOpening() override;

private:
    void Refresh();
    void BuildRows(int mightCount);
    Engine::Task<> ShowProgressAsync(int mightCount, int prevMightCount);
    void ShowOffer();

    Engine::Ref<Engine::Button> closeButton;
    Engine::Ref<Engine::Button> closeButton2;
    Engine::Ref<Engine::Button> rewardButton;
    Engine::Ref<Engine::Button> showOfferPanelButton;
    Engine::Ref<BattlePass::InfoBlockForm> infoBlockForm;
    Engine::Ref<BattlePass::BattlePassRowElement> rowTemplate;
    Engine::Ref<BattlePass::BattlePassExtraRewards> battlePassExtraRewards;
    Engine::Ref<BattlePass::BattlePassProgressBar> battlePassProgressBar;
    Engine::Ref<BattlePass::BattlePassSpecialRewardsPanel> battlePassSpecialRewardsPanel;
    Engine::Ref<Engine::RectTransform> progressRewardsPanel;
    Orvex::MelodaneSystem::AudioId openAudio;
    Engine::Ref<UIAutoScroller> autoScroller;

    std::vector<Engine::Ref<BattlePass::BattlePassRowElement>> spawnedRowelements;
    Engine::Ref<Contexts::Kernel::Controllers::BattlePassController> controller;

    BOOST_DESCRIBE_CLASS(
        BattlePassForm, (ListeningForm), (), (),
        (closeButton, closeButton2, rewardButton, showOfferPanelButton, infoBlockForm, rowTemplate,
         battlePassExtraRewards, battlePassProgressBar, battlePassSpecialRewardsPanel, progressRewardsPanel, openAudio,
         autoScroller))
};

}  // namespace UI::Forms
