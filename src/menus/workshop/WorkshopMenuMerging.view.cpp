#include "menus/workshop/WorkshopMenuMerging.h"

#include "art/kit/Kit.h"
#include "art/models/Palette.h"
#include "art/theme/Theme.h"
#include "config/materials/ConfigStaticMerging.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/workshop/WorkshopMenu.h"
#include "menus/workshop/WorkshopMenuMergingAnimationController.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "platform/text/Label.h"
#include "protocol/ids/CustomPlayerData.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/widgets/abtesting/AbTestingAdjustable.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/items/UiMaterialWrapper.h"
#include "ui/widgets/items/UiPlusIcon.h"
#include "ui/widgets/prices/PriceButton.h"
#include "ui/widgets/tooltips/HintButton.h"

namespace tramvik {

CWorkshopMenuMergingItemRequired& CWorkshopMenuMergingItemRequired::Build(GameObject& root, Vec2 place) {
    auto& slot = root.Add<CWorkshopMenuMergingItemRequired>();
    const auto column = kit::Node(root).Column(0).Align(anchor::Center).At(anchor::Center, place).Tappable();
    slot.defaultAnchoredPosition = place;
    OnTap(column, Bind(&slot, &CWorkshopMenuMergingItemRequired::OpenGetMissingMaterialMenu));
    slot.icon = column.Part<CUiMaterialWrapper>("Item", 104.0f);
    slot.amount = column.Label("Amount", theme::SmallStrong, kit::Literal("x1"));
    slot.plusIcon = column.Part<CUiPlusIcon>("Plus", 44.0f).At(anchor::TopRight, {12, 12});
    slot.plusIconAbTest = slot.plusIcon->AddAbTestVariants();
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

    using Machine = CWorkshopMenuMergingAnimationController;
    const auto bench = card.Box("Bench").Grow().Paint(theme::Lighter(theme::Sky, 0.45f), theme::InsetCorner);
    const auto stage = bench.Clip(theme::InsetCorner).Box("Stage").Size(0, 0).At(anchor::Bottom, {0, 218});
    panel.mergingAnimationController = stage.Part<Machine>("Machine");
    const auto result = stage.Box("Result").Size(140, 140).At(anchor::Center, Machine::Chamber);
    panel.mainItem = result.Part<CUiMaterialWrapper>("Item", 140.0f);
    panel.finishedIcon = result.Icon("Finished", theme::IconMedium, "✅").At(anchor::TopRight, {20, 20});
    panel.progressBar = CUiSlider(kit::ProgressBar(stage, "Progress", theme::Confirm, 52)
                                      .Size(400, 52)
                                      .At(anchor::Center, Machine::Console)
                                      .Paint(palette::Slate, theme::Round));
    constexpr int Slots = CConfigStaticMerging::ItemsRequiredToMerge;
    for (int i = 0; i < Slots; ++i) {
        const Vec2 place = Machine::Console + Vec2(Machine::InletPitch * static_cast<float>(2 * i + 1 - Slots) / 2, -2);
        panel.requiredItems.push_back(stage.Part<CWorkshopMenuMergingItemRequired>(Format("Slot{0}", i + 1), place));
    }

    const auto foot = card.Row("Foot", theme::GapLarge).Align(anchor::Center);
    const auto time = kit::Amount(foot, "Duration", "⏱️");
    panel.duration = time;
    panel.durationText = CUiText(time["Text"]);
    const auto button = foot.Part<CPriceButton>("Merge", kit::Role::Confirm, kit::Words("Generic.Merge")).MinWidth(340);
    button.Get<Button>().OnClick.AddListener(Bind(&tab, &CWorkshopMenu::OnMergeButton));
    button.Add<DeliberateTaps>();
    panel.mergingButton = button;
    panel.pulseTween = button.Add<CTweener>(tweenAssets::Pulse(), false);
    panel.hardCurrencyConfirm = button.Part<CUiHardCurrencyConfirmOverlay>("Confirmation");
    return panel;
}

} // namespace tramvik
