#include "menus/container/ContainerMenu.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "engine/menus/transitions/MenuStrategyBlend.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "engine/widgets/GradualTextEffect.h"
#include "menus/container/ContainerMenuDumpster.h"
#include "menus/container/ContainerMenuRewardTemplate.h"
#include "platform/base/Format.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "ui/ads/AdButton.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/OnTap.h"

namespace tramvik {

const CMenuRegistration containerMenu(EGlobalMenuId::ContainerReward,
                                      Template<CContainerMenu>("Container", &CContainerMenu::Build));

CContainerMenu& CContainerMenu::Build(GameObject& root) {
    constexpr int Boxes = 3;
    auto& menu = root.Add<CContainerMenu>();
    root.Add<CanvasGroup>();
    menu.AddStrategy(CMenuStrategyBlend(CMenuStrategyBlend::QuickSpeed));
    menu.shouldFreezeRenderer = true;
    const auto stage = kit::Node(root).Fill().Solid().Box("Stage").Size(1420, 1080).At(anchor::Center);

    menu.homelessImage = stage.Box("Character").Size(420, 756).At(anchor::BottomLeft, {76, -130}).Add<RawImage>();
    const auto speech = kit::Bubble(stage, "Speech").Width(460).At(anchor::BottomLeft, {262, 560});
    kit::PointBubble(speech, anchor::Bottom);
    const auto title = speech.Label("Title", theme::Heading.Wrapped());
    menu.gradualTitleText = title.Add<CGradualTextEffect>(Ref<Label>(title.Get<Label>()));

    menu.dumpster = stage.Part<CContainerMenuDumpster>("Bin").At(anchor::Bottom, {240, 180});

    const auto boxes = stage.Row("Rewards", 20).At(anchor::Center, {240, 100});
    for (int i = 1; i <= Boxes; ++i) {
        menu.rewards.push_back(boxes.Part<CContainerMenuRewardTemplate>(Format("Choice{0}", i), menu));
    }

    const auto buttons = stage.Row("Buttons", theme::GapHuge).At(anchor::Bottom, {240, 60});
    menu.buttonsCg = buttons.Add<CanvasGroup>();
    OnTap(kit::Button(buttons, "GiveUp", kit::Role::Quiet, "ContainerReward.Skip").MinWidth(300),
          Bind(&menu, &CContainerMenu::SkipReward));
    const auto ad = buttons.Part<CAdButton>("Watch").MinWidth(300);
    menu.adButtonTweener = ad.Add<CTweener>(tweenAssets::Pulse(), false);
    menu.adButton = ad;
    return menu;
}

} // namespace tramvik
