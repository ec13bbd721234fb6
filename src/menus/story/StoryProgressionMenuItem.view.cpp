/*
 * Builds the story card's node tree once and stores in the component the parts that its other
 * methods change later. The tree goes from the arrow beside the card to the art, texts, progress
 * bar, reward and buttons, and ends with the lock that covers them. Taps on the two buttons and on
 * the lock are bound here to the card's private handlers.
 */
#include "menus/story/StoryProgressionMenuItem.h"

#include "art/kit/Kit.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/canvas/events/RapidTaps.h"
#include "platform/text/Label.h"
#include "ui/widgets/countdowns/UiLockAnim.h"
#include "ui/widgets/items/RewardTile.h"

namespace tramvik {

CStoryProgressionMenuItem& CStoryProgressionMenuItem::Build(GameObject& root) {
    auto& item = root.Add<CStoryProgressionMenuItem>();
    // Hands the node back, so that a call can be stored in a field or extended, as the lock does
    // with its CanvasGroup. The node must already carry a Button, because the handler is added to
    // that.
    const auto onTap = [&item](kit::Node button, void (CStoryProgressionMenuItem::*handler)()) {
        button.Get<Button>().OnClick.AddListener(Bind(&item, handler));
        return button;
    };

    // The negative x moves the arrow left by its own size and 2 more, which puts it outside the
    // card's edge, in the gap before it.
    item.arrowIn = kit::Node(root)
                       .Icon("ArrowIn", theme::IconSmall, Symbol::Right)
                       .Tint(theme::SoftInk)
                       .At(anchor::Left, {-theme::IconSmall - 2, 0});
    const auto card = kit::Card(root).Fill().Column(12).Pad(theme::Gap);
    item.background = card;
    const auto art = kit::CardArt(card, theme::Sky, 244);
    item.backdrop = art;
    item.picture = art.Icon("Picture", 196);
    item.title = card.Label("Title", theme::Heading.Sized(30).Wrapped()).Height(84);
    item.content = card.Label("Content", theme::Caption.Wrapped()).Grow();

    const auto bar = kit::ProgressBar(card, "Progress");
    item.slider = bar;
    // Found by name inside the bar, so it depends on the kit calling that child "Text".
    item.sliderText = bar["Text"];

    const auto reward = kit::Inset(card, "Reward").Row(theme::GapSmall).Pad(theme::GapSmall).Align(anchor::Center);
    reward.Label("Caption", theme::Caption, "StoryProgressionMenu.Reward");
    item.reward = reward.Part<CRewardTile>(
        "Tile", CRewardTile::SStyle{.iconSize = theme::IconMedium, .amountPlace = CRewardTile::EAmountPlace::Beside});

    const auto buttons = card.Column("Buttons", 0).Pad(theme::GapSmall, 0);
    item.goToButton = onTap(kit::Button(buttons, "GoTo", kit::Role::Navigate, "StoryProgressionMenu.GoTo"),
                            &CStoryProgressionMenuItem::OnGoto);
    // Kept in a local because the tap guard and the tweener are added to the same node before the
    // tap is bound.
    const auto claim = kit::Button(buttons, "Claim", kit::Role::Confirm, "StoryProgressionMenu.Claim");
    claim.Add<RapidTaps>("Story");
    item.claimButtonTweener = claim.Add<CTweener>(tweenAssets::Pulse(), false);
    item.claimButton = onTap(claim, &CStoryProgressionMenuItem::OnClaim);

    // Fills the card and is half transparent, so the task still shows through. Tappable comes
    // before onTap, which looks for a Button on this node.
    const auto lock = card.Box("Lock").Fill().Paint(theme::Panel.WithAlpha(0.5f), theme::CardCorner).Tappable();
    item.lockOverlay = onTap(lock, &CStoryProgressionMenuItem::OnLockTapped).Add<CanvasGroup>();
    item.lockAnim = lock.Part<CUiLockAnim>("Padlock", theme::IconLarge).At(anchor::TopRight, {-8, -12});
    return item;
}

} // namespace tramvik
