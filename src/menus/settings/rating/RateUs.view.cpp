/*
 * Builds the rating dialog, with the advisor's picture beside a title and a row of stars, and two
 * buttons below. Build only creates the parts and stores references to them. CRateUsMenu gives the
 * picture its texture, and starts the title, stars and confetti when it opens.
 */
#include "art/kit/Confetti.h"
#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "engine/widgets/GradualTextEffect.h"
#include "menus/settings/rating/RateUsMenu.h"
#include "platform/base/Format.h"
#include "platform/canvas/Image.h"
#include "platform/particles/CanvasParticles.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/UiButtonSound.h"

namespace tramvik {

namespace {

const CMenuRegistration rateUsMenu(EGlobalMenuId::RateUs, Template<CRateUsMenu>("RateUs", &CRateUsMenu::Build));

} // namespace

CRateUsMenu& CRateUsMenu::Build(GameObject& root) {
    // An odd number leaves one star in the middle, from which the pulse in AnimateStars spreads.
    constexpr int StarCount = 5;
    auto& menu = root.Add<CRateUsMenu>();
    const auto dialog = kit::Dialog(root, "RateUs.Header");
    menu.UseDialog(dialog);
    const auto talk = dialog.body.Row("Talk", theme::GapLarge);
    menu.devazImage = talk.Box("Advisor").Size(200, 360).Add<RawImage>();
    const auto words = talk.Column("Words", theme::GapLarge).Align(anchor::Center).Grow();
    // The fixed height keeps the stars below in place, whether the title takes one line or
    // several.
    const auto title = words.Label("Title", theme::Heading.Wrapped()).Height(160);
    menu.titleText = title.Add<CGradualTextEffect>(title);
    const auto stars = words.Row("Stars", theme::GapSmall).Align(anchor::Center);
    for (int index = 0; index < StarCount; ++index) {
        // AnimateStars works out each delay from the position in this list, so the order must
        // match the row on screen.
        menu.stars.emplace_back(stars.Icon(Format("Star{0}", index + 1), theme::IconLarge, "⭐"));
    }
    menu.confetti = kit::Confetti(dialog.root);

    const auto addButton = [&](const char* name, kit::Role role, const char* caption, Action<> onClick) {
        const auto button = kit::Button(dialog.buttons, name, role, caption).Grow();
        button.Add<CUiButtonSound>();
        button.Get<Button>().OnClick.AddListener(std::move(onClick));
        // Returned so that a caller can add to the button, as the pulse on the Rate button does.
        return button;
    };
    // Goes to the inherited close handler, so the trigger never records a click for it.
    addButton("Later", kit::Role::Quiet, "RateUs.Later", Bind(&menu, &CRateUsMenu::OnButtonClose));
    addButton("Rate", kit::Role::Confirm, "RateUs.Rate", Bind(&menu, &CRateUsMenu::RateUs))
        .Add<CTweener>(tweenAssets::WidePulse());
    return menu;
}

} // namespace tramvik
