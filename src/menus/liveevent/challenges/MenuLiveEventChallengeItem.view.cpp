#include "menus/liveevent/challenges/MenuLiveEventChallengeItem.h"

#include "art/kit/Kit.h"
#include "engine/injection/ContainerInjector.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/liveevent/EventWindow.h"
#include "menus/liveevent/challenges/UiDifficultyLabel.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/canvas/events/RapidTaps.h"
#include "ui/guidance/GoToButton.h"
#include "ui/widgets/buttons/OnTap.h"

namespace tramvik {

CMenuLiveEventChallengeItem& CMenuLiveEventChallengeItem::Build(GameObject& root) {
    constexpr float Height = 600;
    constexpr float ArtHeight = 200;
    auto& item = root.Add<CMenuLiveEventChallengeItem>();
    root.Add<CContainerInjector>().injectsWholeTree = true;
    const auto place = kit::Node(root).Size(Width, Height).At(anchor::Left);
    const auto card = kit::Card(place).Size(Width - theme::GapLarge, Height).At(anchor::Left);
    // It shrinks towards the card before it.
    item.contentWrapper = card;
    item.canvasGroup = card.Add<CanvasGroup>();

    const auto art = kit::CardArt(card, theme::Sky, ArtHeight);
    item.bgImage = art;
    item.bgIcon = art.Icon("Picture", theme::IconHuge).At(anchor::Center);
    item.difficultyLabel = art.Part<CUiDifficultyLabel>("Difficulty").Hug().At(anchor::TopLeft, {14, -14});
    item.discardButton =
        OnTap(kit::IconButton(art, "Discard", kit::Role::Quiet, "🗑️", 60).At(anchor::TopRight, {-10, -10}),
              Bind(&item, &CMenuLiveEventChallengeItem::OnDiscard));
    const auto ribbon = kit::Badge(art, "PremiumRibbon", theme::Special, "LiveEvent.Challenge.Premium").Hug();
    item.onlyWithPremiumWrapper = ribbon.At(anchor::Bottom, {0, 8});

    item.label = card.Label("Task", theme::SmallStrong.Wrapped()).Grow();
    const auto bar = kit::ProgressBar(card, "Progress");
    item.progressBarFill = bar;
    item.progressBarLabel = bar["Text"];
    const auto reward = kit::Inset(card, "Reward").Row(theme::GapSmall).Align(anchor::Center);
    const auto token = reward.Icon("Token", theme::IconMedium);
    ShowEventToken(token);
    item.currencyIcon = token;
    item.currencyValue = reward.Label("Tokens", theme::Heading);
    item.toolIcon = reward.Icon("Tool", theme::IconMedium);
    item.toolValue = reward.Label("Tools", theme::Heading);

    const auto buttons = card.Box("Buttons").Height(theme::SmallButtonHeight);
    item.gotoArrowPoint = buttons;
    item.goToButton = buttons.Part<CGoToButton>("GoTo").Fill();
    const auto claim = kit::SmallButton(buttons, "Claim", kit::Role::Confirm, "Generic.Claim").Fill();
    claim.Add<RapidTaps>("LiveEvent");
    item.claimButton = OnTap(claim, Bind(&item, &CMenuLiveEventChallengeItem::OnClaim));
    item.claimButtonTweener = claim.Add<CTweener>(tweenAssets::WidePulse(), false);
    const auto lock =
        kit::SmallButton(buttons, "GetPremium", kit::Role::Special, "LiveEvent.Challenge.GetPremium").Fill();
    lock.Get<kit::ButtonFace>().SetIcon("🔒");
    item.onlyWithPremiumWrapperGoToButton = OnTap(lock, Bind(&item, &CMenuLiveEventChallengeItem::OnLocked));
    return item;
}

} // namespace tramvik
