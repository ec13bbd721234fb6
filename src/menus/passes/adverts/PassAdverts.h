#pragma once

#include "platform/render/RenderFwd.h"

namespace tramvik {

class ITransportPassRewardsAdapter;
enum class ERewardId : int;

/// What the menus and side bars share that advertise a pass.
namespace passAdverts {

/// Of what is still on sale, the first reward of the first premium tier that is meant for adverts, or else of the last
/// one; `None` for a pass without premium tiers.
ERewardId HeadlineReward(const ITransportPassRewardsAdapter& pass);
SpritePtr PictureOf(ERewardId reward);

} // namespace passAdverts

} // namespace tramvik
