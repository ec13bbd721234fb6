#pragma once

namespace tramvik::sandbox {

struct SPlayer;

/// What an advertiser's server does when an offer is completed: the reward then waits to be claimed.
void AddOfferwallReward(SPlayer& player, int amount);

} // namespace tramvik::sandbox
