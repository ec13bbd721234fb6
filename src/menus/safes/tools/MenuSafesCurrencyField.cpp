#include "menus/safes/tools/MenuSafesCurrencyField.h"

#include "art/kit/Kit.h"
#include "core/assets/Looks.h"
#include "engine/menus/StockMenuParts.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/safes/MenuLiveEventMiniGameSafes.h"
#include "menus/safes/tools/MenuSafesCurrencyFieldsManager.h"
#include "platform/tween/Tweens.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/widgets/effects/Emphasis.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/prices/ValueFormatter.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

namespace {

constexpr float SelectedScale = 1.2f;

} // namespace

CMenuSafesCurrencyField& CMenuSafesCurrencyField::Build(GameObject& root, ECurrency tool) {
    auto& field = root.Add<CMenuSafesCurrencyField>();
    field.currency = tool;
    const auto face = kit::Node(root).Size(Size).Paint(
        {.corners = theme::CardCorner, .top = theme::HudPill.WithAlpha(1), .bottom = theme::Ink});
    root.Add<CUiSubmenuSkipAutoInteractableButtonBehaviour>();
    field.selectButton = face.Tappable();
    const auto frame = face.Box("Selected").Fill(Padding::All(-5));
    frame.Paint({.corners = theme::CardCorner + 5,
                 .top = theme::Spend.WithAlpha(0.25f),
                 .bottom = theme::Spend.WithAlpha(0.25f),
                 .borderWidth = 6,
                 .borderColor = theme::Spend});
    field.selectFrame = frame;
    field.icon = face.Icon("Icon", 52, SpriteOf(tool)).At(anchor::Left, {12, 0});
    field.amount = face.Label("Amount", theme::OnColor(theme::Strong).Left()).Size(92, 44).At(anchor::Left, {80, 0});
    const auto more = kit::PillPlus(face, "More").At(anchor::Right, {-10, 0});
    field.getMoreButton = more;
    field.pulseTweener = more.Add<CTweener>(tweenAssets::Pulse(), false);
    field.marker = CUiMarkerWrapperPredefined(face, EUiMarkerType::Noteworthy, EUiMarkerTextType::ExclamationMark);
    return field;
}

void CMenuSafesCurrencyField::Init(CMenuLiveEventMiniGameSafes& tab, CMenuSafesCurrencyFieldsManager& manager) {
    parent = tab;
    fieldsManager = manager;
    defaultParent = Object().Parent();
    selectFrame->SetActive(false);
    selectButton->OnClick.AddListener(Bind(this, &CMenuSafesCurrencyField::TrySelect));
    getMoreButton->Object().Get<Button>().OnClick.AddListener(
        Bind(fieldsManager.Get(), &CMenuSafesCurrencyFieldsManager::GetMore));
}

int CMenuSafesCurrencyField::GetCurrencyAmount() const {
    return parent->PlayerDataFacade->Currency->GetCurrencyAmount(currency);
}

void CMenuSafesCurrencyField::Repaint() {
    SetAmount();
    SetMarker();
    ListenToCurrency(true);
    RefreshIdlePulse();
}

void CMenuSafesCurrencyField::Deactivate() {
    marker.Recycle();
    hardPulseTween.Kill();
    getMoreButton->SetLocalScale(1);
    ListenToCurrency(false);
}

void CMenuSafesCurrencyField::ListenToCurrency(bool listens) {
    auto& onChange = parent->PlayerDataFacade->Currency->OnChangeSpecific[currency];
    const auto listener = Bind(this, &CMenuSafesCurrencyField::OnCurrencyChanged);
    onChange.RemoveListener(listener);
    if (listens) {
        onChange.AddListener(listener);
    }
}

void CMenuSafesCurrencyField::OnCurrencyChanged() {
    SetAmount();
    SetMarker();
    RefreshIdlePulse();
    Dip(amount->GetTransform(), textPulseTween);
    Dip(icon->GetTransform(), iconPulseTween);
    TryProcessNotEnoughCurrency();
}

void CMenuSafesCurrencyField::SetAmount() {
    const int held = GetCurrencyAmount();
    amount->SetText(Format("x{0}", held));
    amount->SetColor(held > 0 ? theme::White : CValueFormatter::InsufficientColor());
}

void CMenuSafesCurrencyField::SetMarker() {
    // The hammer is always in hand; what lies ready beside it needs pointing out.
    const bool isReady =
        currency != ECurrency::MiniGameSafesHammer && GetCurrencyAmount() > 0 && !parent->IsMiniGameComplete();
    marker.Set(*parent->MainMenu->MarkerManager, Unowned([isReady] { return isReady ? 1 : 0; }));
}

void CMenuSafesCurrencyField::RefreshIdlePulse() {
    if (GetCurrencyAmount() > 0 || currency != ECurrency::MiniGameSafesHammer) {
        pulseTweener->Stop();
    } else {
        pulseTweener->Tween();
    }
}

void CMenuSafesCurrencyField::TryProcessNotEnoughCurrency() {
    if (GetCurrencyAmount() > 0) {
        return;
    }
    pulseTweener->Stop();
    SwellThrice(*getMoreButton, hardPulseTween);
    parent->HintArrowController->ShowAt(*getMoreButton, EArrowDirection::Down, 20);
    CUiSimpleTooltip::Shared().ShowLocalized(MissingKey());
}

std::string_view CMenuSafesCurrencyField::MissingKey() const {
    switch (currency) {
    case ECurrency::MiniGameSafesLightning:
        return "LiveEvent.MiniGame.Safes.NoFlashes";
    case ECurrency::MiniGameSafesBomb:
        return "LiveEvent.MiniGame.Safes.NoBombs";
    case ECurrency::MiniGameSafesDrill:
        return "LiveEvent.MiniGame.Safes.NoDrills";
    default:
        return "LiveEvent.MiniGame.Safes.NoHammers";
    }
}

void CMenuSafesCurrencyField::TrySelect() {
    if (GetCurrencyAmount() > 0) {
        fieldsManager->SetSelectedCurrency(currency);
        return;
    }
    CUiSimpleTooltip::Shared().ShowLocalized(MissingKey());
    fieldsManager->GetMore();
}

void CMenuSafesCurrencyField::SetAsSelected() {
    amount->GetTransform().SetLocalScale(SelectedScale);
    selectFrame->SetActive(true);
    if (!iconPulseTween.IsActive()) {
        punchTween.Complete();
        punchTween = tweens::Scale(icon->GetTransform(), SelectedScale, 0.3f).SetEase(Ease::OutBack);
    }
}

void CMenuSafesCurrencyField::UnSelect() {
    punchTween.Kill();
    amount->GetTransform().SetLocalScale(1);
    icon->GetTransform().SetLocalScale(1);
    selectFrame->SetActive(false);
}

void CMenuSafesCurrencyField::ReparentForHighlightPurposes(GameObject& temporaryParent) {
    Object().SetParent(temporaryParent);
    selectButton->SetInteractable(false);
}

void CMenuSafesCurrencyField::SetDefaultParent() {
    Object().SetParent(*defaultParent);
    selectButton->SetInteractable(true);
}

} // namespace tramvik
