/*
 * Assembles the train from two mirrored icons behind the root's position and puts the price button
 * half a tier ahead of it, so that all of it moves with the root.
 */
#include "menus/passes/track/EventPassRewardsSlider.h"

#include "art/kit/Kit.h"
#include "menus/passes/track/TrackMeasures.h"
#include "ui/widgets/prices/PriceButton.h"

namespace tramvik {

CEventPassRewardsSlider& CEventPassRewardsSlider::Build(GameObject& root, RectTransform& glow) {
    constexpr float CarSize = 84;
    // Half a sign and a little more, so the engine's nose stops short of the sign at the train's
    // position.
    constexpr float NoseGap = track::SignSize / 2 + 2;
    auto& slider = root.Add<CEventPassRewardsSlider>();
    slider.bgGlow = glow;
    const auto train = kit::Node(root).Size(0, track::RailHeight);

    const auto car = [&](std::string name, std::string_view emoji, float right) {
        train.Icon(std::move(name), CarSize, IconRecipe{.emoji = emoji, .mirrored = true})
            .At(anchor::Left, {-NoseGap - right - CarSize, 14});
    };
    // Starts 74 behind the nose while the engine is 84 long, so the two overlap by 10.
    car("Wagon", "🚃", CarSize - 10);
    car("Engine", "🚂", 0);

    const auto skip = train.Part<CPriceButton>("SkipTier", kit::Role::Spend, kit::Words(), theme::SmallButtonHeight);
    slider.skipTierButton = skip.At(anchor::Center, {track::TierWidth / 2, 0});
    return slider;
}

} // namespace tramvik
