#pragma once

#include <span>

#include "protocol/ids/ProductId.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/SpendCurrencySource.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {
struct CHitPurchaseResponseBase;
struct SCurrency;
} // namespace tramvik

namespace tramvik::sandbox {

class CTurn;

/// A row of the reward table on its way to the player.
struct SGrant {
    ERewardId reward{};
    ESpendCurrencySource source{};
    ERegion region{}; ///< `None` for the player's highest, or for one that they choose when they open the crate.
    EProductId product{};
    int buildingSeed = -1;  ///< The client's seed for a building's id; below 0 the server chooses the id.
    bool topScrews = false; ///< Scales screws by the region's top multiplier.
};

/// Grants a row at once if it is claimed automatically, and queues it otherwise.
void Grant(CTurn& turn, const SGrant& grant);
/// For a bundle that the client adds by itself. A crate is queued all the same.
void GrantAtOnce(CTurn& turn, const SGrant& grant);
/// For a claim whose currencies or building the client adds by itself, and whose other rewards it waits for. A vehicle
/// comes before any that wait.
void GrantClaimed(CTurn& turn, const SGrant& grant);
/// Puts a crate or a bundle into the queue. It is drawn when it reaches the head, and granted when it has been seen. A
/// vehicle crate of no region is drawn when the player opens it, in the region that they choose then. The client hears
/// of the queue with the next purchase, when it loads, or by `AnnounceQueue`.
void Queue(CTurn& turn, const SGrant& grant);
/// Queues several rewards that come at once. Crates wait one by one, and the rest makes one reward.
void QueueTogether(CTurn& turn, std::span<const SGrant> grants);
/// Queues what belongs to no reward of the tables.
void QueueCurrencies(CTurn& turn, std::span<const SCurrency> currencies);
/// For an answer that has no place for the queue, such as a new day's: the client asks for it then.
void AnnounceQueue(CTurn& turn);
/// Puts one vehicle at the head of the queue, with compensation if the player owns it.
void QueueVehicle(CTurn& turn, EVehicleId vehicle, ERegion region);

/// Fills in the queue, the pity counters and the partial update. Call it last.
void AnswerPurchase(CTurn& turn, CHitPurchaseResponseBase& response);

} // namespace tramvik::sandbox
