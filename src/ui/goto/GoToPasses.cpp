#include "ui/goto/GoToPasses.h"

#include "engine/logging/Debug.h"
#include "ui/goto/GoToParameters.h"

namespace tramvik {

CGoToTransportPass::Ptr CGoToTransportPass::SetClaimReward(std::vector<ERewardId> rewards) {
    Rewards = std::move(rewards);
    return SetFlag(ETransportPassFlag::ClaimReward);
}

CGoToTransportPass::Ptr CGoToTransportPass::SetFlag(ETransportPassFlag flag) {
    Flag = flag;
    return Share(this);
}

std::string CGoToTransportPass::GetData() const {
    return Format("Flag: {0}, Rewards: {1}", Flag, CGoToParameters::Join(Rewards));
}

CGoToLiveEvent::Ptr CGoToLiveEvent::SetClaimReward(std::vector<ERewardId> rewards) {
    Rewards = std::move(rewards);
    return SetFlag(ESpecialFlag::ClaimReward);
}

CGoToLiveEvent::Ptr CGoToLiveEvent::SetOpenPassSource(EShowBuyEventPassTypeSource source) {
    OpenPassSource = source;
    return Share(this);
}

CGoToLiveEvent::Ptr CGoToLiveEvent::SetBuyPremiumPass(bool extraPremiumOnly) {
    return SetFlag(extraPremiumOnly ? ESpecialFlag::BuyExtraPremiumPass : ESpecialFlag::BuyPremiumPass);
}

CGoToLiveEvent::Ptr CGoToLiveEvent::SetFlag(ESpecialFlag flag) {
    Flag = flag;
    return Share(this);
}

std::string CGoToLiveEvent::GetData() const {
    return Format("Flag: {0}, Rewards: {1}", Flag, CGoToParameters::Join(Rewards));
}

CGoToStandaloneMiniGame::Ptr CGoToStandaloneMiniGame::SetFlag(ESpecialFlag flag) {
    Flag = flag;
    return Share(this);
}

std::string CGoToStandaloneMiniGame::GetData() const {
    return Format("Flag: {0}", Flag);
}

CGoToLeague::CGoToLeague(EMaterialId evolutionItem)
    : GoTo(EGoToFlag::ShopEvolutionItems), EvolutionItem(evolutionItem) {}

CGoToLeague::CGoToLeague(std::vector<ERewardId> leaguePassRewards)
    : GoTo(EGoToFlag::LeaguePassRewards), LeaguePassRewards(std::move(leaguePassRewards)) {}

CGoToLeague::CGoToLeague(EGoToFlag specialFlag, EShowBuyEventPassTypeSource openPassSource)
    : GoTo(specialFlag), OpenPassSource(openPassSource) {
    if (GoTo == EGoToFlag::None || GoTo == EGoToFlag::ShopEvolutionItems || GoTo == EGoToFlag::LeaguePassRewards) {
        CDebug::LogError(Format("The place {0} in the league needs more than a flag", GoTo));
    }
}

std::string CGoToLeague::GetData() const {
    return CGoToParameters()
        .AddUnless("GoTo", GoTo)
        .AddUnless("EvolutionItem", EvolutionItem)
        .AddUnless("LeaguePassRewards", CGoToParameters::Join(LeaguePassRewards))
        .Add("OpenPassSource", OpenPassSource)
        .Text();
}

} // namespace tramvik
