#include "menus/mining/tools/MiningCurrencyField.h"

#include "art/kit/Kit.h"
#include "core/assets/Looks.h"
#include "engine/menus/StockMenuParts.h"
#include "menus/mining/MenuLiveEventMiniGameMining.h"
#include "menus/mining/tools/MiningCurrenciesManager.h"
#include "platform/tween/Tweens.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/mining/PlayerDataLiveEventsManagerMining.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/widgets/effects/Emphasis.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

CMiningCurrencyField& CMiningCurrencyField::Build(GameObject& root, ECurrency tool) {
    auto& field = root.Add<CMiningCurrencyField>();
    field.currency = tool;
    const auto face = kit::Node(root).Size(226, 88).Paint(
        {.corners = theme::CardCorner, .top = theme::HudPill.WithAlpha(1), .bottom = theme::Ink});
    root.Add<CUiSubmenuSkipAutoInteractableButtonBehaviour>();
    field.targetButton = face.Solid().Tappable();
    const auto frame = face.Box("Selected").Fill(Padding::All(-5));
    frame.Paint({.corners = theme::CardCorner + 5,
                 .top = theme::Spend.WithAlpha(0.25f),
                 .bottom = theme::Spend.WithAlpha(0.25f),
                 .borderWidth = 6,
                 .borderColor = theme::Spend});
    field.selectedBackground = frame;
    field.icon = face.Icon("Icon", 64, SpriteOf(tool)).At(anchor::Left, {12, 0});
    field.amount = face.Label("Amount", theme::OnColor(theme::Strong).Left()).Size(84, 40).At(anchor::Left, {84, 0});
    field.getMoreButton = kit::PillPlus(face, "More").At(anchor::Right, {-8, 0});
    field.marker = CUiMarkerWrapperPredefined(face, EUiMarkerType::Noteworthy, EUiMarkerTextType::ExclamationMark);
    return field;
}

void CMiningCurrencyField::Init(CMiningCurrenciesManager& manager) {
    parent = manager;
    const auto select = [this] { parent->TrySelect(*this); };
    targetButton->OnClick.AddListener(Bind(this, select));
    getMoreButton->Object().Get<Button>().OnClick.AddListener(
        Bind(parent.Get(), &CMiningCurrenciesManager::GetMoreCurrencies));
    parent->Tab().PlayerDataFacade->Currency->OnChangeSpecific[currency].AddListener(
        Bind(this, &CMiningCurrencyField::OnCurrencyChange));
    UnSelect();
    SetAmount();
}

int CMiningCurrencyField::GetCurrencyAmount() const {
    return parent->Tab().PlayerDataFacade->Currency->GetCurrencyAmount(currency);
}

void CMiningCurrencyField::Repaint() {
    isActive = true;
    SetAmount();
    RefreshMarker();
}

void CMiningCurrencyField::Deactivate() {
    hardPulseTween.Kill();
    getMoreButton->SetLocalScale(1);
    isActive = false;
    marker.Recycle();
}

void CMiningCurrencyField::OnCurrencyChange() {
    SetAmount();
    if (isActive) {
        RefreshMarker();
        StartSpendCurrencyAnimation();
        TryProcessNotEnoughCurrency();
    }
}

void CMiningCurrencyField::SetAmount() {
    const int held = GetCurrencyAmount();
    amount->SetText(Format("x{0}", held));
    amount->SetColor(held > 0 ? theme::White : CValueFormatter::InsufficientColor());
}

void CMiningCurrencyField::RefreshMarker() {
    // The pickaxe is always in hand; what lies ready beside it needs pointing out.
    const bool isReady = currency != ECurrency::MiniGameMiningPickaxe && GetCurrencyAmount() > 0 &&
                         !parent->Tab().Manager().IsMiniGameComplete();
    marker.Set(*parent->Tab().MainMenu->MarkerManager, Unowned([isReady] { return isReady ? 1 : 0; }));
}

void CMiningCurrencyField::StartSpendCurrencyAnimation() {
    Dip(amount->GetTransform(), textPulseTween);
    punchTween.Kill();
    Dip(icon->GetTransform(), iconPulseTween);
}

void CMiningCurrencyField::TryProcessNotEnoughCurrency() {
    if (GetCurrencyAmount() > 0) {
        return;
    }
    SwellThrice(*getMoreButton, hardPulseTween);
    parent->Tab().HintArrowController->ShowAt(*getMoreButton, EArrowDirection::Down, 20);
    CMenuLiveEventMiniGameMining::ShowTooltip(LocalizationNeedMoreKey());
}

std::string_view CMiningCurrencyField::LocalizationNeedMoreKey() const {
    switch (currency) {
    case ECurrency::MiniGameMiningDynamite:
        return "LiveEvent.MiniGame.Mining.NoDynamite";
    case ECurrency::MiniGameMiningDrill:
        return "LiveEvent.MiniGame.Mining.NoDrills";
    default:
        return "LiveEvent.MiniGame.Mining.NoPickaxes";
    }
}

void CMiningCurrencyField::Select() {
    selectedBackground->SetActive(true);
    punchTween.Complete();
    punchTween = tweens::Scale(icon->GetTransform(), 1.2f, 0.3f).SetEase(Ease::OutBack);
}

void CMiningCurrencyField::UnSelect() {
    punchTween.Complete();
    icon->GetTransform().SetLocalScale(1);
    selectedBackground->SetActive(false);
}

} // namespace tramvik
