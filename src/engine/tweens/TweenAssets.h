#pragma once

#include "engine/tweens/TweenBase.h"

/// The animations that views share, for a `CTweener`. All but `SwingIn` are endless.
namespace tramvik::tweenAssets {

/// Swells a little and shrinks back: something waits to be tapped.
const TweenAsset& Pulse();
/// The same for a button as wide as its card, which a full pulse would push to the edges.
const TweenAsset& WidePulse();
/// Floats up and down by a few canvas units.
const TweenAsset& Bob();
/// Rocks from side to side.
const TweenAsset& Wiggle();
/// A turn a second, clockwise: something is loading.
const TweenAsset& Spin();
/// For rays of light behind a reward.
const TweenAsset& SlowSpin();
/// The same for rays behind much else, all of which would be repainted for as long as they turned.
const TweenAsset& SwingIn();
/// Fades a white image in and out.
const TweenAsset& Blink();

} // namespace tramvik::tweenAssets
