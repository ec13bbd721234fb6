#include "menus/liveevent/minigame/MiniGameToolField.h"

#include "art/kit/Kit.h"
#include "core/assets/Looks.h"
#include "engine/menus/StockMenuParts.h"
#include "engine/tweens/Tweener.h"
#include "menus/liveevent/minigame/MenuLiveEventMiniGameBase.h"
#include "platform/tween/Tweens.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/widgets/effects/Emphasis.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/prices/ValueFormatter.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CMiniGameToolField::BuildFace(ECurrency tool, std::string_view noneLeftKey) {
    currency = tool;
    needMoreKey = noneLeftKey;
    const auto face = kit::Node(Object()).Size(Size).Paint(
        {.corners = theme::CardCorner, .top = theme::HudPill.WithAlpha(1), .bottom = theme::Ink});
    Object().Add<CUiSubmenuSkipAutoInteractableButtonBehaviour>();
    selectButton = face.Solid().Tappable();
    const auto frame = face.Box("Selected").Fill(Padding::All(-5));
    frame.Paint({.corners = theme::CardCorner + 5,
                 .top = theme::Spend.WithAlpha(0.25f),
                 .bottom = theme::Spend.WithAlpha(0.25f),
                 .borderWidth = 6,
                 .borderColor = theme::Spend});
    selectedFrame = frame;
    icon = face.Icon("Icon", 60, SpriteOf(tool)).At(anchor::Left, {10, 0});
    // Room for five digits, also while it is larger as that of the tool in hand.
    amount = face.Label("Amount", theme::OnColor(theme::Strong).Left()).Size(98, 40).At(anchor::Left, {76, 0});
    getMoreButton = kit::PillPlus(face, "More").At(anchor::Right, {-8, 0});
    marker = CUiMarkerWrapperPredefined(face, EUiMarkerType::Noteworthy, EUiMarkerTextType::ExclamationMark);
}

void CMiniGameToolField::Init(CMenuLiveEventMiniGameBase& tab, ECurrency firstTool, Action<> select, Action<> getMore) {
    parent = tab;
    isAlwaysInHand = currency == firstTool;
    selectButton->OnClick.AddListener(std::move(select));
    getMoreButton->Object().Get<Button>().OnClick.AddListener(std::move(getMore));
    parent->PlayerDataFacade->Currency->OnChangeSpecific[currency].AddListener(
        Bind(this, &CMiniGameToolField::OnCurrencyChange));
    UnSelect();
    SetAmount();
}

int CMiniGameToolField::GetCurrencyAmount() const {
    return parent->PlayerDataFacade->Currency->GetCurrencyAmount(currency);
}

void CMiniGameToolField::Repaint() {
    isActive = true;
    SetAmount();
    RefreshMarker();
}

void CMiniGameToolField::Deactivate() {
    hardPulseTween.Kill();
    getMoreButton->SetLocalScale(1);
    isActive = false;
    marker.Recycle();
}

void CMiniGameToolField::OnCurrencyChange() {
    SetAmount();
    if (isActive) {
        RefreshMarker();
        Dip(amount->GetTransform(), textPulseTween);
        punchTween.Kill();
        Dip(icon->GetTransform(), iconPulseTween);
        TryProcessNotEnoughCurrency();
    }
}

void CMiniGameToolField::SetAmount() {
    const int held = GetCurrencyAmount();
    amount->SetText(Format("x{0}", held));
    amount->SetColor(held > 0 ? theme::White : CValueFormatter::InsufficientColor());
    if (idlePulse) {
        CTweenerExtensions::TweenOrStopCarefully(*idlePulse, held == 0 && !IsGameComplete());
    }
}

bool CMiniGameToolField::IsGameComplete() const {
    const auto* game = parent->LiveEventsManager().MiniGameMediator.GetActiveMiniGame();
    return !game || game->IsMiniGameComplete();
}

void CMiniGameToolField::RefreshMarker() {
    const bool isReady = !isAlwaysInHand && GetCurrencyAmount() > 0 && !IsGameComplete();
    marker.Set(*parent->MainMenu->MarkerManager, isReady);
}

void CMiniGameToolField::TryProcessNotEnoughCurrency() {
    if (GetCurrencyAmount() > 0 || IsGameComplete()) {
        return;
    }
    if (idlePulse) {
        idlePulse->Stop();
    }
    SwellThrice(*getMoreButton, hardPulseTween);
    parent->HintArrowController->ShowAt(*getMoreButton, EArrowDirection::Down, 20);
    ShowTooltip();
}

void CMiniGameToolField::ShowTooltip() const {
    CUiSimpleTooltip::Shared().ShowLocalized(needMoreKey);
}

void CMiniGameToolField::Select() {
    selectedFrame->SetActive(true);
    if (!iconPulseTween.IsActive()) {
        punchTween.Complete();
        punchTween = tweens::Scale(icon->GetTransform(), 1.2f, 0.3f).SetEase(Ease::OutBack);
    }
}

void CMiniGameToolField::UnSelect() {
    punchTween.Kill();
    icon->GetTransform().SetLocalScale(1);
    selectedFrame->SetActive(false);
}

} // namespace tramvik
