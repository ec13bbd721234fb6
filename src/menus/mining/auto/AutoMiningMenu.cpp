/*
 * Lets the player choose how many pickaxes to spend on auto-mining and starts the run once the
 * menu has closed. A change in the pickaxes held repaints the choices, picks a default and updates
 * the start button. A start needs both premium and a selected choice; TryStartAutoMining then sets
 * a flag, and MenuCloseEnd passes the count to the stored callback. If premium is switched on
 * while the menu is open, TryStartUnlockAnimation plays the padlock and OnUnlocked follows, with
 * input locked meanwhile.
 */
#include "menus/mining/auto/AutoMiningMenu.h"

#include "engine/localisation/Tr.h"
#include "engine/timers/Routines.h"
#include "menus/liveevent/EventWindow.h"
#include "menus/mining/MenuLiveEventMiniGameMining.h"
#include "menus/mining/auto/AutoMiningSelectablePickaxesButton.h"
#include "navigation/GoToController.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/tween/Tweens.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/goto/GoToPasses.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/countdowns/UiLockAnim.h"

namespace tramvik {

namespace {

const CMenuRegistration autoMiningMenu(EGlobalMenuId::AutoMining,
                                       Template<CAutoMiningMenu>("AutoMining", &CAutoMiningMenu::Build));

constexpr ECurrency Currency = ECurrency::MiniGameMiningPickaxe;

} // namespace

CAutoMiningMenu& CAutoMiningMenu::Build(GameObject& root) {
    constexpr float ChoiceHeight = 200;
    auto& menu = root.Add<CAutoMiningMenu>();
    const auto window = kit::Dialog(root, "LiveEvent.MiniGame.AutoMining");
    menu.UseDialog(window);
    DressForLiveEvent(window.header);
    window.body.Label("Question", theme::Paragraph, "LiveEvent.MiniGame.AutoMining.HowMany");
    const auto choices = window.body.Row("Choices", theme::Gap).Height(ChoiceHeight);
    // The default choice depends on the order in which the buttons are added here.
    for (int i = 0; i < CAutoMiningSelectablePickaxesButton::Choices; ++i) {
        menu.selectableButtons.push_back(
            choices.Part<CAutoMiningSelectablePickaxesButton>("Choice", i).Height(ChoiceHeight).Grow());
    }
    const auto lock = window.body.Row("Premium", theme::GapSmall).Align(anchor::Center).Height(theme::IconLarge);
    // The group is on the row, so that padlock and text fade as one.
    menu.lockContent = lock.Add<CanvasGroup>();
    menu.lockAnimation = lock.Part<CUiLockAnim>("Padlock", theme::IconMedium).Size(Vec2(theme::IconMedium));
    lock.Label("Text", theme::Caption, "LiveEvent.MiniGame.AutoMining.NeedsPremium");
    // No caption, because UpdateStartButton composes it with the count.
    const auto start = kit::Button(window.buttons, "Start", kit::Role::Confirm).Grow();
    start.Get<Button>().OnClick.AddListener(Bind(&menu, &CAutoMiningMenu::TryStartAutoMining));
    menu.startButton = start;
    return menu;
}

void CAutoMiningMenu::Construct(CMainMenu& menu, CGoToController& goTo, CPlayerDataManagerFacade& facade) {
    mainMenu = menu;
    goToController = goTo;
    playerDataFacade = facade;
}

CMenuBase& CAutoMiningMenu::Init(CMenuManagerBase& menuManager) {
    for (const auto& button : selectableButtons) {
        button->Init(*this);
    }
    playerDataFacade->Currency->OnChangeSpecific[Currency].AddListener(Bind(this, &CAutoMiningMenu::OnCurrencyChanged));
    playerDataFacade->LiveEvents->OnPremiumEnabledChanged.AddListener(
        Bind(this, &CAutoMiningMenu::TryStartUnlockAnimation));
    return CMenuTramvikBase::Init(menuManager);
}

bool CAutoMiningMenu::IsPremiumEnabled() const {
    return playerDataFacade->LiveEvents->IsPremiumEnabled();
}

void CAutoMiningMenu::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    ClosesAt(playerDataFacade->LiveEvents->EventEndTime());
    OnCurrencyChanged();
    // OnUnlocked leaves the row at alpha 0, so without this a later opening without premium would
    // show an invisible notice.
    lockContent->SetAlpha(1);
    lockContent->Object().SetActive(!IsPremiumEnabled());
    lockAnimation->SetActiveObject(!IsPremiumEnabled());
}

void CAutoMiningMenu::MenuCloseEnd() {
    CMenuTramvikBase::MenuCloseEnd();
    unlocking.Complete();
    // Needed besides Complete: if the menu closes during the delay or the padlock animation, the
    // sequence that would remove the lock does not exist yet.
    mainMenu->InputBlocker->RemoveLock(inputLock);
    // The flag is cleared before the callback runs, so one confirmed start gives one run. Closing
    // the menu in another way leaves it false and starts nothing.
    if (std::exchange(isAutoMiningActivated, false)) {
        onStartAutoMiningAction(selectedButton->Count());
    }
}

void CAutoMiningMenu::OnCurrencyChanged() {
    const int held = playerDataFacade->Currency->GetCurrencyAmount(Currency);
    for (const auto& button : selectableButtons) {
        button->Repaint(held);
    }
    // This replaces a choice the player made by hand, as the new amount may no longer cover it.
    SetSelectedDefaultButton();
    UpdateStartButton();
}

void CAutoMiningMenu::SetSelectedDefaultButton() {
    selectedButton.Reset();
    for (const auto& button : selectableButtons) {
        button->SetSelected(false);
        if (button->IsAvailable()) {
            // No break, so the last available choice wins. With choices 0 and 1 available and 2
            // not, 1 is selected; with none, selectedButton stays empty.
            selectedButton = button;
        }
    }
    if (selectedButton) {
        selectedButton->SetSelected(true);
    }
}

void CAutoMiningMenu::SetSelected(CAutoMiningSelectablePickaxesButton& button) {
    if (!button.IsAvailable()) {
        return;
    }
    // Relies on OnCurrencyChanged having run: when a choice is available, it has already selected
    // one, so selectedButton is set.
    selectedButton->SetSelected(false);
    selectedButton = button;
    selectedButton->SetSelected(true);
    UpdateStartButton();
}

void CAutoMiningMenu::UpdateStartButton() {
    const std::string start = Tr("General.Start");
    auto& face = startButton->Get<kit::ButtonFace>();
    // With the word "Start" and a count of 50 this reads "Start (50)"; with no choice, just
    // "Start".
    face.SetCaption(selectedButton ? Format("{0} ({1})", start, selectedButton->Count()) : start);
    face.SetRole(selectedButton && IsPremiumEnabled() ? kit::Role::Confirm : kit::Role::Unavailable);
}

void CAutoMiningMenu::TryStartAutoMining() {
    if (!IsPremiumEnabled()) {
        // Without premium the button leads to the live event, and the menu's start flag stays
        // unset.
        goToController->DoAction(std::make_shared<CGoToLiveEvent>()->SetBuyPremiumPass(false)->SetOpenPassSource(
            EShowBuyEventPassTypeSource::AutoMiningMenu));
    } else if (selectedButton) {
        isAutoMiningActivated = true;
        QueuCloseThisMenu();
    } else {
        CMenuLiveEventMiniGameMining::ShowTooltip("LiveEvent.MiniGame.Mining.NoPickaxes");
    }
}

void CAutoMiningMenu::TryStartUnlockAnimation() {
    // The store and the server both tell of the pass, one after the other.
    if (MenuState() != EMenuState::Opened || !IsPremiumEnabled() || !lockContent->Object().IsActiveSelf()) {
        return;
    }
    // Held through the 0.2 second delay, the padlock animation and the fade; release or
    // MenuCloseEnd takes it off.
    mainMenu->InputBlocker->AddLock(inputLock);
    constexpr float Delay = 0.2f;
    const auto unlock = [this] { lockAnimation->PlayUnlockAnim(Bind(this, &CAutoMiningMenu::OnUnlocked)); };
    CTimerExtensionsForComponent::Timer(*this, Bind(this, unlock), Delay);
}

void CAutoMiningMenu::OnUnlocked() {
    Transform& start = startButton->GetTransform();
    const auto release = [this] {
        lockContent->Object().SetActive(false);
        mainMenu->InputBlocker->RemoveLock(inputLock);
    };
    unlocking = tweens::Sequence(*this).Append(tweens::Fade(*lockContent, 0, 0.25f).SetEase(Ease::InOutSine));
    // The button's role changes while it is scaled to 0, so the change is not seen. Together with
    // the fade this takes 0.25 + 0.32 + 0.32 = 0.89 seconds. With no choice selected the role
    // stays Unavailable even with premium, so only the notice fades.
    if (selectedButton) {
        unlocking.Append(tweens::Scale(start, 0, 0.32f).SetEase(Ease::InOutSine))
            .AppendCallback(Bind(this, &CAutoMiningMenu::UpdateStartButton))
            .Append(tweens::Scale(start, 1, 0.32f).SetEase(Ease::OutBack));
    }
    unlocking.OnComplete(Bind(this, release));
}

} // namespace tramvik
