/*
 * Swaps a start button for a stop button and a progress bar while auto-mining runs. The process
 * controller owns the run; its events drive the bar and, at the end, the swap back. A start goes
 * from the button to the settings menu, whose callback brings the chosen count to StartAutoMining.
 * SwitchButtons compares what is shown with what is running and animates only on a difference, and
 * OnSwitched calls it again to catch changes made during the animation.
 */
#include "menus/mining/auto/AutoMiningContent.h"

#include "art/kit/Kit.h"
#include "engine/menus/StockMenuParts.h"
#include "menus/mining/MenuLiveEventMiniGameMining.h"
#include "menus/mining/auto/AutoMiningProcessController.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/tween/Tweens.h"
#include "services/analytics/Analytics.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

CAutoMiningContent& CAutoMiningContent::Build(GameObject& root) {
    auto& panel = root.Add<CAutoMiningContent>();
    panel.processController = root.Add<CAutoMiningProcessController>();
    const kit::Node face(root);
    const auto addButton = [&](const char* name, kit::Role role, const char* caption) {
        // Both buttons dock at the same place and are told apart by scale: at rest one is at 1 and
        // the other at 0.
        const auto button = kit::SmallButton(face, name, role, caption).Dock(anchor::Bottom, theme::SmallButtonHeight);
        button.Add<CUiSubmenuSkipAutoInteractableButtonBehaviour>();
        return button;
    };
    panel.openAutoMiningSettingsButton = addButton("AutoMining", kit::Role::Special, "LiveEvent.MiniGame.AutoMining");
    panel.stopAutoMiningButton = addButton("StopAutoMining", kit::Role::Danger, "LiveEvent.MiniGame.AutoMining.Stop");
    const auto progress = kit::HudBar(face, "Progress", theme::Special).Dock(anchor::Top, theme::BarHeight);
    panel.progressGroup = progress.Add<CanvasGroup>();
    panel.progressSlider = progress;
    panel.progressText = progress["Text"];
    return panel;
}

void CAutoMiningContent::Init(CMenuLiveEventMiniGameMining& owner) {
    tab = owner;
    processController->Init(owner);
    processController->OnProcessChanged.AddListener(Bind(this, &CAutoMiningContent::OnProgressChanged));
    processController->OnProcessFinished.AddListener(Bind(this, &CAutoMiningContent::SwitchButtons));
    openAutoMiningSettingsButton->Object().Get<Button>().OnClick.AddListener(
        Bind(this, &CAutoMiningContent::OpenAutoMiningSettingsWindow));
    stopAutoMiningButton->Object().Get<Button>().OnClick.AddListener(
        Bind(this, &CAutoMiningContent::StopAutoMiningByClickButton));
    tab->MenuManagerGlobal->OnMenuOpenStartCallback.AddListener(Bind(this, &CAutoMiningContent::OnAnyMenuOpened));
    // Comes last, since it stops the controller and so needs it initialised.
    SetActive(false);
}

void CAutoMiningContent::SetActive(bool isActive) {
    if (!isActive) {
        processController->Stop(EAutoMiningFinishState::Fail);
    }
    // Complete follows Stop, so that a switch set off by the end of the run is finished too and
    // does not play on over the values set below.
    switching.Complete();
    showsStop = false;
    openAutoMiningSettingsButton->SetLocalScale(1);
    stopAutoMiningButton->SetLocalScale(0);
    progressGroup->SetAlpha(0);
}

bool CAutoMiningContent::IsProcessing() const {
    return processController->IsProcessing();
}

void CAutoMiningContent::OpenAutoMiningSettingsWindow() {
    CAnalytics::ClickAutomining();
    tab->MenuManagerGlobal->OpenAutoMiningMenu(Bind(this, &CAutoMiningContent::StartAutoMining));
}

void CAutoMiningContent::StartAutoMining(int countUsesItems) {
    // The callback arrives when the settings menu has closed, and the mine may have closed by
    // then.
    if (tab->IsOpen()) {
        processController->StartProcess(countUsesItems);
        // Only progress and the finish have listeners, so the start has to switch the buttons
        // itself.
        SwitchButtons();
    }
}

void CAutoMiningContent::StopAutoMiningByClickButton() {
    processController->Stop(EAutoMiningFinishState::Stopped);
}

void CAutoMiningContent::OnProgressChanged(const SAutoMiningProcessData& progress) {
    progressText->SetText(CValueFormatter::ToStringProgress(progress.ProcessedItems, progress.MaxCountItems));
    progressSlider->SetValue(progress.Progress());
}

void CAutoMiningContent::OnAnyMenuOpened() {
    processController->Stop(EAutoMiningFinishState::Fail);
}

void CAutoMiningContent::SwitchButtons() {
    constexpr float SwitchSeconds = 0.25f;
    constexpr float Pause = 0.1f;
    constexpr float StartDelay = 0.2f;
    // A call during a switch is dropped, not queued. If a run ends 0.5 seconds into the change to
    // the stop button, this returns; once that change is over, OnSwitched finds showsStop true and
    // no run, and switches back.
    if (switching || showsStop == IsProcessing()) {
        return;
    }
    showsStop = IsProcessing();
    tab->MainMenu->InputBlocker->AddLock(inputLocker);
    RectTransform& leaving = showsStop ? *openAutoMiningSettingsButton : *stopAutoMiningButton;
    RectTransform& coming = showsStop ? *stopAutoMiningButton : *openAutoMiningSettingsButton;
    // Towards the stop button this takes 0.2 + 0.25 + 0.1 + 0.25 = 0.8 seconds, and back 0.6. The
    // fade runs alongside the second scaling.
    switching = tweens::Sequence(*this)
                    .AppendInterval(showsStop ? StartDelay : 0)
                    .Append(tweens::Scale(leaving, 0, SwitchSeconds).SetEase(Ease::InBack))
                    .AppendInterval(Pause)
                    .Append(tweens::Scale(coming, 1, SwitchSeconds).SetEase(Ease::OutBack))
                    .Join(tweens::Fade(*progressGroup, showsStop ? 1 : 0, SwitchSeconds))
                    .OnComplete(Bind(this, &CAutoMiningContent::OnSwitched));
}

void CAutoMiningContent::OnSwitched() {
    // The lock goes first, because SwitchButtons below may add it again for the next switch. The
    // tween is cleared before that call too, as SwitchButtons returns while one is set.
    tab->MainMenu->InputBlocker->RemoveLock(inputLocker);
    // The run may have ended meanwhile.
    switching = {};
    SwitchButtons();
}

} // namespace tramvik
