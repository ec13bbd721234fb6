#pragma once

namespace tramvik {

class CPlayerDataManagerFacade;

/// Whether the player holds so many league coins that the shop's badge should say so.
bool HasLeagueCoinsToSpend(const CPlayerDataManagerFacade& managers);

} // namespace tramvik
