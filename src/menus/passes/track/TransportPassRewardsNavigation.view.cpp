/*
 * Assembles the controls that float over a pass's track and connects their taps to the components
 * declared in the header. Each Build adds its component to the given root, creates the nodes below
 * it and stores references to the parts that must change later. The bar's Build also creates the
 * special-reward icon as a part of its right end, so one call yields the whole set.
 */
#include "menus/passes/track/TransportPassRewardsNavigation.h"

#include "art/kit/Kit.h"
#include "ui/widgets/buttons/OnTap.h"

namespace tramvik {

namespace {

/// White, with a shadow that lifts it off the track below.
kit::Node FloatingButton(const kit::Node& parent, std::string name) {
    const auto button = parent.Box(std::move(name), kit::Stretch::None).Align(anchor::Center);
    return button
        .Paint({.corners = theme::CardCorner, .shadowColor = theme::Shadow, .shadowOffset = {0, -4}, .shadowBlur = 16})
        .Tappable();
}

} // namespace

CTransportPassRewardsNavigationIcon& CTransportPassRewardsNavigationIcon::Build(GameObject& root) {
    auto& icon = root.Add<CTransportPassRewardsNavigationIcon>();
    const auto bubble = FloatingButton(kit::Node(root).Row(0).Hug(), "NextSpecial").Pad(theme::GapSmall).Row(0);
    OnTap(bubble, Bind(&icon, &CTransportPassRewardsNavigationIcon::OnNavigationSpecial));
    icon.face = bubble;
    icon.picture = bubble.Icon("Picture", theme::IconMedium);
    bubble.Icon("Arrow", theme::IconSmall, Symbol::Right).Tint(theme::Navigate);
    return icon;
}

CTransportPassRewardsNavigation& CTransportPassRewardsNavigation::Build(GameObject& root) {
    auto& navigation = root.Add<CTransportPassRewardsNavigation>();
    // On the rail, where they cover no reward.
    const kit::Node box(root);
    // The right end is a row because it takes two buttons side by side, while the left end has one
    // and is anchored directly.
    const auto rightEnd = box.Row("RightEnd", theme::GapSmall).Hug().At(anchor::Right, {-theme::GapSmall, 0});
    const auto trainButton = [&](const kit::Node& place, std::string name, Symbol way) {
        // Both train buttons start hidden, so neither is seen until it is switched on.
        const auto button = FloatingButton(place, std::move(name)).Row(2).Pad(theme::GapSmall).Hidden();
        OnTap(button, Bind(&navigation, &CTransportPassRewardsNavigation::OnNavigationTrain));
        // Called once before the picture and once after the number, but draws on one of the two
        // calls. A left button thus reads arrow, train, number, and a right one train, number,
        // arrow.
        const auto arrow = [&](Symbol sign) {
            if (sign == way) {
                button.Icon("Arrow", theme::IconSmall, sign).Tint(theme::Navigate);
            }
        };
        arrow(Symbol::Left);
        button.Icon("Train", theme::IconMedium, IconRecipe{.emoji = "🚂", .mirrored = true});
        button.Label("Number", theme::Strong);
        arrow(Symbol::Right);
        return button;
    };
    const auto left = trainButton(box, "TrainLeft", Symbol::Left).At(anchor::Left, {theme::GapSmall, 0});
    const auto right = trainButton(rightEnd, "TrainRight", Symbol::Right);
    navigation.leftTrainButton = left;
    navigation.rightTrainButton = right;
    // Found by the name given in the lambda above, so the two strings must change together.
    navigation.leftNumber = left["Number"];
    navigation.rightNumber = right["Number"];
    navigation.specialNavigationIcon = rightEnd.Part<CTransportPassRewardsNavigationIcon>("Special");
    return navigation;
}

} // namespace tramvik
