#include "menus/workshop/WorkshopMenuMerging.h"

#include "art/kit/Kit.h"
#include "art/kit/Rays.h"
#include "art/theme/Theme.h"
#include "config/materials/ConfigStaticMerging.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/workshop/WorkshopMenu.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/text/Label.h"
#include "protocol/ids/CustomPlayerData.h"
#include "ui/buttons/OnTap.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/items/UiMaterialWrapper.h"
#include "ui/items/UiPlusIcon.h"
#include "ui/prices/UiPriceDisplay.h"
#include "ui/tooltips/HintButton.h"

namespace tramvik {

CWorkshopMenuMergingItemRequired& CWorkshopMenuMergingItemRequired::Build(GameObject& root) {
    auto& slot = root.Add<CWorkshopMenuMergingItemRequired>();
    const auto column = kit::Node(root).Column(0).Tappable();
    OnTap(column, Bind(&slot, &CWorkshopMenuMergingItemRequired::OpenGetMissingMaterialMenu));
    slot.icon = column.Part<CUiMaterialWrapper>("Item", 112.0f);
    slot.amount = column.Label("Amount", theme::SmallStrong, kit::Literal("x1"));
    slot.plusIcon = column.Part<CUiPlusIcon>("Plus", 44.0f).At(anchor::TopRight, {12, 12});
    return slot;
}

CWorkshopMenuMerging& CWorkshopMenuMerging::Build(GameObject& root, CWorkshopMenu& tab) {
    auto& panel = root.Add<CWorkshopMenuMerging>();
    panel.workshopMenu = tab;
    const auto card = kit::Card(root).Column(12).Pad(theme::GapLarge).Fill();
    const auto head = card.Row("Head", theme::Gap);
    panel.titleText = head.Label("Title", theme::Heading.Left()).Grow();
    panel.infoButton = head.Part<CHintButton>("Help", ECustomPlayerData::MergingHintSeen);
    panel.infoButton->AddListener(Bind(&panel, &CWorkshopMenuMerging::OnInfoButtonClick));

    const auto bench = card.Column("Bench", 0)
                           .Grow()
                           .Align(anchor::Center)
                           .Paint(theme::Panel, theme::InsetCorner)
                           .Clip(theme::InsetCorner);
    const auto result = bench.Box("Result", kit::Stretch::None).Size(168, 168);
    const auto rays = kit::Rays(result, 460, theme::Sand);
    rays.Add<CTweener>(tweenAssets::SlowSpin());
    panel.godRays = rays.Hidden();
    panel.mainItem = result.Part<CUiMaterialWrapper>("Item", 168.0f);
    panel.finishedIcon = result.Icon("Finished", theme::IconMedium, "✅").At(anchor::TopRight, {20, 20});

    const auto ingredients = bench.Column("Ingredients", 0).Align(anchor::Center);
    ingredients.Icon("Arrow", 40, Symbol::Up).Tint(theme::SoftInk);
    const auto slots = ingredients.Row("Slots", theme::GapLarge).Align(anchor::Center);
    for (int i = 1; i <= CConfigStaticMerging::ItemsRequiredToMerge; ++i) {
        panel.requiredItems.push_back(slots.Part<CWorkshopMenuMergingItemRequired>(Format("Slot{0}", i)));
    }
    panel.ingredients = ingredients;
    panel.progressBar = CUiSlider(kit::ProgressBar(card, "Progress"));

    const auto foot = card.Row("Foot", theme::GapLarge).Align(anchor::Center);
    const auto time = kit::Amount(foot, "Duration", "⏱️");
    panel.duration = time;
    panel.durationText = CUiText(time["Text"]);
    const auto button = foot.Part<CPriceButton>("Merge", kit::Role::Confirm, kit::Words("Generic.Merge")).MinWidth(340);
    button.Get<Button>().OnClick.AddListener(Bind(&tab, &CWorkshopMenu::OnMergeButton));
    panel.mergingButton = button;
    panel.pulseTween = button.Add<CTweener>(tweenAssets::Pulse(), false);
    panel.hardCurrencyConfirm = button.Part<CUiHardCurrencyConfirmOverlay>("Confirmation");
    return panel;
}

} // namespace tramvik
