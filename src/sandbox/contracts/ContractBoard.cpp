#include "sandbox/contracts/ContractBoard.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/contracts/ConfigStaticCasualContract.h"
#include "config/contracts/ConfigStaticContracts.h"
#include "config/contracts/ConfigStaticLeagueContract.h"
#include "config/contracts/ConfigStaticVipContract.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "engine/math/Math.h"
#include "protocol/league/LeagueDto.h"
#include "protocol/passes/TransportPassDataDto.h"
#include "protocol/values/ServerData.h"
#include "sandbox/contracts/ContractGenerator.h"
#include "sandbox/player/Weekend.h"
#include "sandbox/server/Turn.h"

namespace tramvik::sandbox {

namespace {

bool IsInLeague(const CTurn& turn) {
    return turn.state.League && turn.state.League->CurrentLeague != ELeague::None;
}

int SlotsOf(const CTurn& turn, EContractType type) {
    const int level = turn.SeenLevel();
    if (type == EContractType::League) {
        return IsInLeague(turn) ? CConfigStatic::LeagueContracts().GetMaxContractsCount(turn.Region(), level) : 0;
    }
    if (type == EContractType::Vip) {
        const bool open = level >= CConfigStaticVipContract::VipContractsUnlockLevel;
        return open ? CConfigStatic::VipContracts().GetMaxContractsCount(turn.Region()) : 0;
    }
    const bool open = level >= CConfigStaticContracts::UnlockLevelCasualContracts;
    return open ? CConfigStatic::CasualContracts().GetMaxContractsCount(turn.Region()) : 0;
}

void OfferStory(CTurn& turn, const CConfigStaticStoryContractItem& story) {
    std::vector<CContractItemDto>& board = turn.state.Contracts.Contracts;
    const auto isStory = [&](const auto& held) { return held.ContractStoryContext.Story == story.StoryContract; };
    if (!IsStoryFinished(turn, story.StoryContract) && std::ranges::none_of(board, isStory)) {
        board.push_back(CConfigStatic::StoryContracts()
                            .GenerateStoryContract(CServerData::GetUidShort(), story, story.GetFirstTask())
                            .ToContract());
    }
}

/// A story that waits only for the next level, or for an open story. The client shows it locked and opens it itself.
bool IsStoryInSight(const CTurn& turn, const CConfigStaticStoryContractItem& story) {
    const EStoryContract dependency = story.DependsOnContract;
    return dependency == EStoryContract::None || IsStoryFinished(turn, dependency) ||
           (!story.NoPredictionStory && IsStoryOpen(turn, dependency));
}

void AddStories(CTurn& turn) {
    const auto stories = CConfigStatic::StoryContracts().GetContractsUpToLevel(turn.Level() + 1, turn.Region());
    for (const auto* story : stories) {
        if (IsStoryOpen(turn, story->StoryContract)) {
            OfferStory(turn, *story);
        }
    }
    for (const auto* story : stories) {
        if (IsStoryInSight(turn, *story)) {
            OfferStory(turn, *story);
        }
    }
}

void FillSlots(CTurn& turn, EContractType type, EContractPosition avoided = EContractPosition::None) {
    std::vector<CContractItemDto>& board = turn.state.Contracts.Contracts;
    auto held = std::ranges::count_if(board, [&](const CContractItemDto& contract) {
        return contract.Type == type && contract.Tag == EContractTag::None;
    });
    for (; held < SlotsOf(turn, type); ++held) {
        if (std::optional<CContractItemDto> contract = GenerateContract(turn, type, avoided)) {
            board.push_back(std::move(*contract));
        }
    }
}

void OfferPremiumLeagueContract(CTurn& turn) {
    std::vector<CContractItemDto>& board = turn.state.Contracts.Contracts;
    if (SlotsOf(turn, EContractType::League) > 0 && !turn.player.contracts.premiumLeagueDoneToday &&
        !FindBy(board, &CContractItemDto::Tag, EContractTag::LeaguePremium)) {
        board.push_back(GeneratePremiumLeagueContract(turn));
    }
}

std::vector<CContractItemDto> AddedSince(const CTurn& turn, int earlierCount) {
    return {turn.state.Contracts.Contracts.begin() + earlierCount, turn.state.Contracts.Contracts.end()};
}

void StartContractDay(CTurn& turn) {
    SContractBook& book = turn.player.contracts;
    book = {.casualDone = book.casualDone,
            .vipDone = book.vipDone,
            .leagueDone = book.leagueDone,
            .handedOverAt = book.handedOverAt,
            .xpBeforeBonus = book.xpBeforeBonus};
    OfferPremiumLeagueContract(turn);
}

const FeatureRegistration contractBoard({.name = "contract board",
                                         .onConnect = [](CTurn& turn) { FillContractBoard(turn); },
                                         .onNewDay = StartContractDay,
                                         .onLevelClaimed = [](CTurn& turn) { FillContractBoard(turn); }});

void NoteHandOvers(CTurn& turn) {
    auto& times = turn.player.contracts.handedOverAt;
    const auto earlier = std::exchange(times, {});
    for (const CContractItemDto& contract : turn.state.Contracts.Contracts) {
        const auto known = earlier.find(contract.Id);
        times[contract.Id] = known == earlier.end() ? turn.Time() : known->second;
    }
}

void HandOverAll(CTurn& turn) {
    turn.player.contracts.handedOverAt.clear();
    NoteHandOvers(turn);
}

const FeatureRegistration contractHandOvers(
    {.name = "contract hand-overs", .stage = EStage::Offers, .onConnect = HandOverAll, .onAnswered = NoteHandOvers});

} // namespace

bool IsStoryFinished(const CTurn& turn, EStoryContract story) {
    return Contains(turn.state.StoryContracts.CompletedContracts, story);
}

bool IsStoryOpen(const CTurn& turn, EStoryContract story) {
    const auto& row = RequireRow(CConfigStatic::StoryContracts().GetStoryContract(story), story);
    return turn.Level() >= row.GetUnlockLevel() &&
           (row.DependsOnContract == EStoryContract::None || IsStoryFinished(turn, row.DependsOnContract));
}

bool HasReceivedGoods(const CContractItemDto& contract) {
    return contract.RemainingMaterialAmount < contract.InitialMaterialAmount;
}

int ShownXp(const CTurn& turn, const CContractItemDto& contract) {
    // The client boosts it once, when it is given the contract.
    const auto given = turn.player.contracts.handedOverAt.find(contract.Id);
    const std::int64_t time = given == turn.player.contracts.handedOverAt.end() ? turn.Time() : given->second;
    const float factor = WeekendBonus<float>(turn, EWeekendEventBonus::MoreXp, time).value_or(1);
    return CMath::FloorToInt(factor * static_cast<float>(contract.Rewards.Xp));
}

bool IsContractOpen(const CTurn& turn, const CContractItemDto& contract) {
    if (contract.Tag == EContractTag::LeaguePremium && !HasReceivedGoods(contract)) {
        const Nullable<CLeagueDto>& league = turn.state.League;
        return league && league->LeaguePass && league->LeaguePass->PassData &&
               league->LeaguePass->PassData->PremiumWithBonusEnabled;
    }
    return turn.Time() >= contract.UnlockTime &&
           (contract.Type != EContractType::Story || IsStoryOpen(turn, contract.ContractStoryContext.Story));
}

std::vector<CContractItemDto> FillContractBoard(CTurn& turn) {
    const int held = CountOf(turn.state.Contracts.Contracts);
    AddStories(turn);
    for (const EContractType type : {EContractType::Casual, EContractType::Vip, EContractType::League}) {
        FillSlots(turn, type);
    }
    OfferPremiumLeagueContract(turn);
    return AddedSince(turn, held);
}

std::vector<CContractItemDto> ReplaceContract(CTurn& turn, const std::string& contractId) {
    std::vector<CContractItemDto>& board = turn.state.Contracts.Contracts;
    const CContractItemDto replaced = RequireBy(board, &CContractItemDto::Id, contractId, "contract");
    std::erase_if(board, [&](const CContractItemDto& contract) { return contract.Id == replaced.Id; });
    const int held = CountOf(board);
    if (replaced.Tag == EContractTag::LeaguePremium) {
        OfferPremiumLeagueContract(turn);
    } else {
        FillSlots(turn, replaced.Type, replaced.ContractPosition);
    }
    return AddedSince(turn, held);
}

void RenewLeagueContracts(CTurn& turn) {
    std::erase_if(turn.state.Contracts.Contracts, [](const CContractItemDto& contract) {
        return contract.Type == EContractType::League && !HasReceivedGoods(contract);
    });
    turn.player.contracts.leagueDone.clear();
    FillSlots(turn, EContractType::League);
    OfferPremiumLeagueContract(turn);
}

} // namespace tramvik::sandbox
