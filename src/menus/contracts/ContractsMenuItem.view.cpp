#include "menus/contracts/ContractsMenuItem.h"

#include "art/kit/Kit.h"
#include "config/game/ConfigStaticGame.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/contracts/ContractsMenuItemFinalReward.h"
#include "menus/contracts/ContractsMenuItemLocked.h"
#include "menus/contracts/ContractsMenuItemMaterial.h"
#include "menus/contracts/ContractsMenuItemRewardsPool.h"
#include "menus/contracts/WeekendEventVisuals.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/Mask.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/Shape.h"
#include "platform/canvas/controls/Button.h"
#include "platform/text/Label.h"
#include "protocol/ids/WeekendEventBonus.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/widgets/buttons/UiButtonSound.h"
#include "ui/widgets/items/UiRarityIconWithBg.h"
#include "ui/widgets/items/UiRegionIcon.h"
#include "ui/widgets/items/VehicleTransportIconsContent.h"
#include "ui/widgets/prices/PriceButton.h"

namespace tramvik {

namespace {

constexpr float ContractArtHeight = 190;
constexpr float ContractButtonsHeight = 96;
constexpr float ContractRewardsHeight = 136;

/// A strip across the card, `top` below its upper edge.
kit::Node ContractCardStrip(const kit::Node& node, float top, float height) {
    return node.Dock(anchor::Top, height, {.left = theme::Gap, .right = theme::Gap, .top = top});
}

} // namespace

CContractsMenuItem& CContractsMenuItem::Build(GameObject& root, EPlace place) {
    auto& item = root.Add<CContractsMenuItem>();
    item.place = place;
    const float buttonsHeight = item.IsContractMenuItem() ? ContractButtonsHeight : 0;
    const auto holder =
        kit::Node(root).Size(Size.x, Size.y - ContractButtonsHeight + buttonsHeight).Box("Holder").Fill();
    item.holder = holder.Add<CanvasGroup>();
    item.slideMask = holder.Add<RectMask>(theme::CardCorner);
    item.slideMask->SetEnabled(false);

    const auto card = kit::Card(holder, "Card").Fill();
    item.activeContract = card;
    item.BuildHeader(card);
    item.finishedRim = kit::Rim(card, "FinishedRim", theme::Confirm).Hidden();

    const auto info = ContractCardStrip(card.Column("Progress", 6), 298, 112);
    item.materialInfo = info.Add<CanvasGroup>();
    const auto bar = kit::ProgressBar(info, "Bar");
    item.material = ContractCardStrip(card.Part<CContractsMenuItemMaterial>("Material", bar.Object()), 196, 90);
    const auto lines = info.Column("Info", 0);
    item.infoGroup = lines;
    item.availableText = lines.Label("Available", theme::Caption).Height(32);
    item.secondLineText = lines.Label("SecondLine", theme::Caption).Height(32);
    item.finishedText =
        info.Label("Finished", theme::Strong.Wrapped().Colored(theme::Confirm), "ContractsMenu.Item.Delivered")
            .Height(72);

    item.BuildRewards(card, buttonsHeight + theme::Gap);
    item.debugLabel = card.Label("Debug", theme::OnScene(theme::SmallStrong)).Dock(anchor::Top, ContractArtHeight);
    if (item.IsContractMenuItem()) {
        item.BuildButtons(card);
        item.lockOverlay = card.Part<CContractsMenuItemLocked>("Locked");
        item.waitingOverlay = holder.Part<CContractsMenuItemUnavailable>("Waiting");
    }
    return item;
}

void CContractsMenuItem::BuildHeader(const kit::Node& card) {
    constexpr float Margin = 12;
    const auto art = card.Box("Customer").Dock(anchor::Top, ContractArtHeight);
    customerBg = art.Paint({.corners = Corners::Top(theme::CardCorner), .bottom = theme::White.WithAlpha(0.45f)});
    customerImage = art.Icon("Portrait", 156).At(anchor::Bottom);

    const auto corner = art.Row("Story", theme::GapSmall).At(anchor::TopLeft, {Margin, -Margin});
    const auto progress = kit::Badge(corner, "StoryProgress", theme::HudPill);
    storyProgress = progress;
    storyProgressText = progress["Text"];
    finalRewardMarker = corner.Icon("FinalRewardMarker", theme::IconSmall, "🎁");
    transportIcons =
        art.Part<CVehicleTransportIconsContent>("Transport", 44.f).At(anchor::TopRight, {-Margin, -theme::GapSmall});
    regionIcon = art.Part<CUiRegionIcon>("Region", 48.f).At(anchor::BottomLeft, {Margin, theme::GapSmall});

    const auto flags = art.Row("Rarities", 0).At(anchor::BottomRight, {-theme::GapSmall, theme::GapSmall});
    for (size_t i = 0; i < CConfigStaticGame::AllRaritiesSorted.size(); ++i) {
        rarityIcons.push_back(flags.Part<CUiRarityIconWithBg>("Rarity", 36.f));
    }
    newLabel = kit::Badge(art, "New", theme::Danger, "ContractsMenu.Item.New")
                   .At(anchor::Left, {Margin, 0})
                   .Add<CanvasGroup>();
    newLabel->SetShown(false);
}

void CContractsMenuItem::BuildRewards(const kit::Node& card, float bottom) {
    constexpr float TitleHeight = 40;
    const auto panel =
        card.Box("Rewards").Size(Size.x - 2 * theme::Gap, ContractRewardsHeight).At(anchor::Bottom, {0, bottom});
    rewardsBg = panel.Paint(theme::Panel, theme::InsetCorner);
    rewardsDefaultHeight = ContractRewardsHeight;
    rewardsTitle = panel.Label("Title", theme::Caption).Dock(anchor::Top, TitleHeight);
    rewards = panel.Part<CContractsMenuItemRewardsPool>("Tiles").Fill({.top = TitleHeight, .bottom = theme::GapSmall});
    finalReward = panel.Part<CContractsMenuItemFinalReward>("FinalReward").Fill({.top = TitleHeight});
}

void CContractsMenuItem::BuildButtons(const kit::Node& card) {
    constexpr float Height = ContractButtonsHeight - theme::Gap;
    card.Tappable().Get<Button>().OnClick.AddListener(Bind(this, &CContractsMenuItem::OnCardClicked));
    const auto row = card.Row("Buttons", 12).Dock(anchor::Bottom, Height, Padding::All(theme::Gap));

    const auto main =
        kit::MakeButton(row.Box("MainAction"), kit::Role::Confirm, {}, Height).Pad(theme::GapSmall, 0).Grow();
    main.Get<Button>().OnClick.AddListener(Bind(this, &CContractsMenuItem::OnMainActionButtonClicked));
    mainActionButton = main;
    collectButtonTweener = main.Add<CTweener>(tweenAssets::WidePulse(), false);

    const auto speedUp = row.Part<CPriceButton>("SpeedUp", kit::Role::Spend, "ContractsMenu.Item.SpeedUp", Height);
    speedUp.Pad(theme::GapSmall, 0).Grow().Add<CUiButtonSound>();
    speedupButton = speedUp;
    speedupButton->AddListener(Bind(this, &CContractsMenuItem::OnSpeedupButtonClicked));
    confirmOverlay = speedUp.Part<CUiHardCurrencyConfirmOverlay>("Confirm");

    const auto goTo = kit::MakeButton(row.Box("GoTo"), kit::Role::Navigate, {}, Height).Pad(theme::GapSmall, 0).Grow();
    goTo.Get<Button>().OnClick.AddListener(Bind(this, &CContractsMenuItem::OnCardClicked));
    goToButton = goTo;
    const auto view = kit::IconButton(row, "View", kit::Role::Navigate, Symbol::Right, Height).Width(56);
    view.Get<Button>().OnClick.AddListener(Bind(this, &CContractsMenuItem::OnCardClicked));
    viewButton = view;

    const auto decoration = main.Box("WeekendBonus").Fill();
    weekendEventVisuals = Object().Add<CWeekendEventVisuals>();
    weekendEventVisuals->discardButtonCg = decoration.Add<CanvasGroup>();
    // Between the caption and the corner. On the red button its own red would be lost.
    const auto popper = decoration.Icon("Icon", 26, IconRecipe{.emoji = "🎉", .tint = theme::Sand});
    weekendEventVisuals->bonuses = {{EWeekendEventBonus::FasterDiscard, {popper.At(anchor::TopRight, {-5, -1})}}};
}

} // namespace tramvik
