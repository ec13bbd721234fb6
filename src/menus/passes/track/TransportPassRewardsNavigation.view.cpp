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
    const auto bubble = FloatingButton(kit::Node(root), "NextSpecial").Pad(theme::GapSmall).Row(0);
    OnTap(bubble, Bind(&icon, &CTransportPassRewardsNavigationIcon::OnNavigationSpecial));
    icon.face = bubble;
    icon.picture = bubble.Icon("Picture", 84);
    bubble.Icon("Arrow", theme::IconSmall, Symbol::Right).Tint(theme::Navigate);
    return icon;
}

CTransportPassRewardsNavigation& CTransportPassRewardsNavigation::Build(GameObject& root) {
    auto& navigation = root.Add<CTransportPassRewardsNavigation>();
    const kit::Node box(root);
    const auto trainButton = [&](std::string name, Vec2 side) {
        const auto button = FloatingButton(box, std::move(name)).Row(2).Pad(theme::GapSmall).At(side);
        OnTap(button, Bind(&navigation, &CTransportPassRewardsNavigation::OnNavigationTrain));
        const auto arrow = [&](Vec2 end, Symbol sign) {
            if (side == end) {
                button.Icon("Arrow", theme::IconSmall, sign).Tint(theme::Navigate);
            }
        };
        arrow(anchor::Left, Symbol::Left);
        button.Icon("Train", theme::IconMedium, IconRecipe{.emoji = "🚂", .mirrored = true});
        button.Label("Number", theme::Strong);
        arrow(anchor::Right, Symbol::Right);
        return button.Hidden();
    };
    const auto left = trainButton("TrainLeft", anchor::Left);
    const auto right = trainButton("TrainRight", anchor::Right);
    navigation.leftTrainButton = left;
    navigation.rightTrainButton = right;
    navigation.leftNumber = left["Number"];
    navigation.rightNumber = right["Number"];
    navigation.specialNavigationIcon =
        box.Part<CTransportPassRewardsNavigationIcon>("Special").At(anchor::TopRight, {-theme::GapSmall, -80});
    return navigation;
}

} // namespace tramvik
