/*
 * Holds the player's league: standings, free rewards, league pass and shop, all filled from server
 * records. ReplaceLeague passes each part of a record on to its own Replace, and these differ in
 * what a missing part means: some keep the old data, others reset it. Points and pass progress
 * have a separate ServerValue, which later syncs write without replacing the whole counter. The
 * standings are sorted again after each replacement or merge.
 */
#include "playerdata/league/PlayerDataLeague.h"

#include <algorithm>
#include <memory>
#include <ranges>
#include <tuple>

#include "config/ConfigStatic.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "config/materials/ConfigStaticSpecialItem.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/rewards/RewardData.h"
#include "core/root/BaseGameShortcut.h"
#include "platform/base/Lists.h"
#include "platform/base/Sort.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

void CPlayerDataLeague::CLeagueShopItemData::Replace(const CPlayerDataLeagueShopItemDto& dto) {
    Guid = dto.Guid;
    Price = dto.Price;
    UnlockLeague = dto.UnlockLeague;
    RemainingCharges = dto.RemainingCharges;
    CurrencyRewards = dto.CurrencyRewards;
    MaterialRewards = dto.MaterialRewards;
    Rewards = dto.RewardIds;
}

bool CPlayerDataLeague::CLeagueShopItemData::ContainsSpecialItem(EMaterialId specialItem, int minimalAmount) const {
    const auto isTheItem = [&](const SMaterial& material) { return material.Id == specialItem; };
    const auto givesTheItem = [&](ERewardId id) {
        const CRewardDataBase* row = CConfigStatic::Rewards().Find(id);
        const auto* constant = row ? row->As<CRewardConstant>() : nullptr;
        return constant && std::ranges::any_of(constant->specialItems, [&](const CSpecialItem& item) {
                   return Contains(item.GetMaterialIds(), specialItem);
               });
    };
    // The minimum is compared with the remaining charges, not with the amount of material in the
    // item. With a minimum of 1, an item with 0 charges left fails before its rewards are
    // searched.
    return RemainingCharges >= minimalAmount &&
           (std::ranges::any_of(MaterialRewards, isTheItem) || std::ranges::any_of(Rewards, givesTheItem));
}

void CPlayerDataLeague::CLeaguePlayer::Update(const CCompetitionPlayerDto& dto) {
    Name = dto.Name;
    CompanyIcon = dto.CompanyIcon;
    CompanyIconFrame = dto.CompanyIconFrame;
    LeaguePoints = dto.Points;
    PublicUid = dto.PublicUid;
    LeaguePointsChangeTime = dto.PointsChangeTime;
    Online = dto.IsOnline;
}

void CPlayerDataLeague::CLeagueFreeReward::Replace(const Nullable<CFreeLeagueRewardDto>& dto) {
    // A missing reward resets both values to their defaults, so the previous reward does not
    // linger.
    Currency = dto ? dto->Currency : SCurrency();
    Material = dto ? dto->Material : SMaterial();
}

void CPlayerDataLeague::CLeagueFreeRewards::Replace(const Nullable<CFreeLeagueRewardsDto>& dto) {
    // No record means no news: the claim time and both rewards stay as they are.
    if (!dto) {
        return;
    }
    NextClaimTime = dto->NextClaimTime;
    Current.Replace(dto->CurrentReward);
    Next.Replace(dto->NextReward);
}

void CPlayerDataLeague::CLeagueFreeRewards::OnClaim() {
    // Moves only the time. Current and Next stay until a server record is accepted, and
    // ReplaceLeague compares that record's time with this one. If this sets 5000, a record with
    // 4000 is ignored and one with 5000 or later is taken.
    NextClaimTime = CBaseGameShortcut::EpochTime() + CConfigStaticLeagues::DelayBetweenFreeRewardsClaim;
}

void CPlayerDataLeague::CLeaguePass::Replace(const Nullable<CLeaguePassDto>& dto) {
    // Has to be worked out before Available is overwritten below. It also asks that the pass was
    // available until now, so a pass that appears or returns is loaded in full even if the season
    // id matches.
    const bool isSameSeason = Available && dto && dto->SeasonId == SeasonId;
    Available = dto && dto->LeagueFromWhichIsGenerated != ELeague::None;
    // Without a pass the other fields keep their old values, so Available must be checked before
    // they are read.
    if (!Available) {
        return;
    }
    if (isSameSeason) {
        // Within a season only the server side of the progress is refreshed. The times, the
        // generating league and the track itself stay as they were loaded.
        SyncTrack(*dto);
        return;
    }
    // A new season replaces the whole counter, so nothing of the previous season's points is
    // carried over.
    LeaguePassPoints = CDataInt(dto->LeaguePoints);
    StartTime = dto->StartTime;
    ExpirationTime = dto->ExpirationTime;
    LeagueForGeneration = dto->LeagueFromWhichIsGenerated;
    SeasonId = dto->SeasonId;
    ReplacePassTrack(*this, dto->PassData);
}

void CPlayerDataLeague::CLeaguePass::SyncTrack(const CLeaguePassDto& dto) {
    LeaguePassPoints.ServerValue = dto.LeaguePoints;
    // The record may come without track data. Then only the points are updated, and the claimed
    // count and premium flags keep their values.
    if (dto.PassData) {
        ClaimedExtraRewardsCount.ServerValue = dto.PassData->ClaimedExtraRewardsCount;
        PremiumEnabled.ServerValue = dto.PassData->PremiumEnabled;
        PremiumWithBonusEnabled.ServerValue = dto.PassData->PremiumWithBonusEnabled;
    }
}

CPlayerDataLeague::CPlayerDataLeague(const CLeagueDto& league, const CPlayerDataLeagueShopDto& shop)
    : LeaguePoints(league.LeaguePoints) {
    ReplaceLeague(league);
    ReplaceShop(shop);
    // Must follow ReplaceLeague, which sets CurrentLeague.
    CAnalytics::SetUserPropertyLeague(CurrentLeague);
}

int CPlayerDataLeague::ComparePlayers(const CLeaguePlayer& a, const CLeaguePlayer& b) {
    // Points are swapped between the sides so that more points come first. On a tie the earlier
    // change time wins, and then the smaller id, which keeps the order the same from one sort to
    // the next.
    return Compare(std::tie(b.LeaguePoints, a.LeaguePointsChangeTime, a.PublicUid),
                   std::tie(a.LeaguePoints, b.LeaguePointsChangeTime, b.PublicUid));
}

Nullable<CPlayerDataLeague::CLeaguePlayer> CPlayerDataLeague::GetPlayer(std::string_view publicUid) const {
    return FindLastItem(Players, [&](const auto& player) { return player.PublicUid == publicUid; });
}

void CPlayerDataLeague::ReplaceLeague(const CLeagueDto& dto) {
    LeagueEndTime = dto.LeagueEndTime;
    LeagueLockTime = dto.LeagueLockTime;
    CurrentLeague = dto.CurrentLeague;
    HighestAchievedLeague = dto.HighestAchievedLeague;
    LeagueGuid = dto.LeagueGuid;
    LeaguePoints.ServerValue = dto.LeaguePoints;
    // An earlier time is from before the player's latest claim, which is still on its way.
    if (dto.FreeRewards && dto.FreeRewards->NextClaimTime >= FreeRewards.NextClaimTime) {
        FreeRewards.Replace(dto.FreeRewards);
    }
    ReplacePlayers(dto.Players);
    Pass.Replace(dto.LeaguePass);
}

void CPlayerDataLeague::ReplaceShop(const CPlayerDataLeagueShopDto& dto) {
    ShopItems.clear();
    ShopExpirationTime = dto.ExpirationTime;
    for (const CPlayerDataLeagueShopItemDto& record : dto.Items) {
        if (const auto held = FindItem(ShopItems, [&](const auto& item) { return item.Guid == record.Guid; })) {
            held->Replace(record);
        } else {
            ShopItems.push_back(std::make_shared<CLeagueShopItemData>(record));
        }
    }
}

void CPlayerDataLeague::ReplacePlayers(const std::optional<std::vector<CCompetitionPlayerDto>>& players) {
    // An absent list keeps the present standings, while an empty one clears them.
    if (players) {
        // Creates new row objects, so a row fetched earlier through GetPlayer no longer gets
        // updates. ModifyPlayers, by contrast, updates existing rows in place.
        Players = MakeItems<CLeaguePlayer>(*players);
        SortPlayers();
    }
}

void CPlayerDataLeague::ModifyPlayers(const std::vector<CCompetitionPlayerDto>& players) {
    // Players who are not in the records keep their rows. Going backwards lets the first of two
    // records for the same player have the last word.
    for (const CCompetitionPlayerDto& record : players | std::views::reverse) {
        if (const auto player = GetPlayer(record.PublicUid)) {
            player->Update(record);
        } else {
            Players.push_back(std::make_shared<CLeaguePlayer>(record));
        }
    }
    SortPlayers();
}

void CPlayerDataLeague::SortPlayers() {
    Sort(Players, [](const auto& a, const auto& b) { return ComparePlayers(*a, *b); });
}

} // namespace tramvik
