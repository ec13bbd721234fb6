#include "art/pictures/Pictures.h"
#include "art/theme/Theme.h"
#include "config/ConfigStatic.h"
#include "config/story/ConfigStaticStoryProgression.h"
#include "core/assets/configs/ConfigEvents.h"
#include "core/assets/configs/ConfigMenus.h"
#include "core/assets/rows/ConfigAuthor.h"

namespace tramvik {

namespace {

/// What a challenge or a guiding task is about.
struct STaskTopic {
    std::string_view emoji;
    std::string_view badge;
    Color color;
    std::vector<EChallengeId> challenges;
    std::vector<EStoryProgressionRequirement> tasks;
};

std::vector<STaskTopic> TaskTopics() {
    using C = EChallengeId;
    using T = EStoryProgressionRequirement;
    // clang-format off
    return {
        {"📋", "✅", theme::Sky,   {C::CompleteAnyContract, C::CompleteCasualContract},
         {T::CompleteCasualContract, T::CompleteCasualContractInActualRegion, T::CompleteCasualContractInSpecificRegion}},
        {"📋", "⭐", theme::Sand,  {}, {T::CompleteStoryContract, T::CompleteConcreteStoryContract}},
        {"📋", "👑", theme::Lilac, {C::CompleteVipContract}, {T::CompleteVipContract}},
        {"📋", "🏆", theme::Rose,  {C::CompleteLeagueContract}, {}},
        {"📋", "❌", theme::Mist,  {C::DiscardContract}, {T::DiscardContract}},
        {"🚚", "⬆️", theme::Mint,  {C::UpgradeAnyVehicle}, {T::UpgradeAnyVehicle, T::UpgradeVehicleToMaxLevel}},
        {"🚚", "✨", theme::Sky,   {C::ClaimNewVehicle}, {}},
        {"🚛", "⭐", theme::Lilac, {C::EvolveVehicle}, {T::EvolveVehicle}},
        {"🛞", "⭐", theme::Lilac, {C::MergeEvolutionItem, C::GetTwoStarEvolutionItem}, {T::MergeEvolutionItem}},
        {"🎁", "🚚", theme::Sand,  {C::OpenVehicleCrate, C::OpenBasicVehicleBox}, {T::OpenVehicleBox, T::OpenCrateFromPreviousRegion}},
        {"🧰", "",   theme::Rose,  {}, {T::OpenSpecialItemBox}},
        {"🔩", "",   theme::Mist,  {C::OpenAnyBoxOfScrews}, {T::UseScrewConvertor}},
        {"🔑", "",   theme::Sky,   {C::SpendSilverKeys}, {}},
        {"⭐", "⬆️", theme::Sky,   {C::ClaimNewLevel}, {}},
        {"🎬", "",   theme::Lilac, {C::WatchAd}, {}},
        {"👥", "",   theme::Mint,  {C::IncreasePopulation}, {T::ReachPopulation}},
        {"🎯", "",   theme::Rose,  {C::CompleteAllDailyChallenges, C::CompleteAnyDailyChallenge, C::CompleteEventChallenges},
         {T::CompleteDailyChallenge}},
        {"🎟️", "",   theme::Sand,  {C::ClaimTransportPassReward}, {}},
        {"🛒", "",   theme::Mint,  {C::ClaimOfferFromTradeCenter, C::ClearHiddenOffer}, {}},
        {"🛒", "🏆", theme::Sand,  {C::BuyLeagueItem}, {T::BuyItemFromLeagueShop}},
        {"⏩", "",   theme::Sand,  {C::UseAnySpeedup}, {}},
        {"📦", "⬆️", theme::Sand,  {C::UpgradeWarehouse}, {T::ReachWarehouseCapacity}},
        {"📦", "❌", theme::Mist,  {}, {T::RemoveMaterial}},
        {"📦", "🚛", theme::Sky,   {C::CollectCargoTerminalMaterial}, {}},
        {"🗑️", "",   theme::Mint,  {C::RemoveWasteDump, C::OpenWasteContainer}, {T::ClearWasteDumps}},
        {"🏠", "",   theme::Mint,  {}, {T::BuyBaseEconomyBuilding}},
        {"🏢", "⬆️", theme::Sky,   {C::UpgradeAnyEconomyOrSupportBuilding}, {T::UpgradeAnyEconomyOrSupportBuilding}},
        {"🚉", "⬆️", theme::Sky,   {}, {T::UpgradeVehicleBuilding}},
        {"🏗️", "",   theme::Sand,  {}, {T::BuildConstructionOffice}},
        {"🏞️", "",   theme::Mint,  {}, {T::BuyFreeLand}},
        {"🏭", "",   theme::Sky,   {}, {T::UpgradeFactory, T::MakeMaterialInFactory}},
        {"📮", "",   theme::Rose,  {C::ClaimMaterialMail}, {}},
        {"💰", "",   theme::Sand,  {C::ClaimCityHallCoinsReward}, {T::GainSilverCoins}},
        {"🎡", "",   theme::Lilac, {C::SpinWholeLuckyWheel, C::SpinOneLuckyWheel}, {}},
        {"🚄", "",   theme::Sky,   {C::DispatchHyperloop}, {T::DispatchHyperloop}},
        {"🗺️", "",   theme::Sand,  {}, {T::OpenRegion}},
    };
    // clang-format on
}

} // namespace

void CConfigAuthor::WriteTasks() {
    std::map<EStoryProgressionRequirement, SBundleLink> pictures;
    for (const STaskTopic& topic : TaskTopics()) {
        const SBundleLink picture = Icon(topic.emoji, EImageSize::L_or_Xl, topic.badge);
        for (const EChallengeId id : topic.challenges) {
            auto& challenge = Add<CConfigChallenge>(id);
            challenge.bgSpriteLink = picture;
            challenge.bgImageColor = topic.color;
        }
        for (const EStoryProgressionRequirement requirement : topic.tasks) {
            pictures[requirement] = picture;
        }
    }
    const auto pictureOf = [&](const CStoryProgressionRequirement& goal) {
        const EDispatcher hired = goal.Dispatcher;
        return hired == EDispatcher::None ? pictures.at(goal.Requirement)
                                          : Image("Dispatcher_" + EnumName(hired), EImageSize::L_or_Xl,
                                                  [hired] { return Pictures::LargeOf(hired); });
    };
    for (const EStoryProgressionTaskId id : IdsOf<EStoryProgressionTaskId>()) {
        const auto* task = CConfigStatic::StoryProgression().GetTask(id);
        Add<CConfigStoryProgressionTask>(id).backgroundImage =
            task ? pictureOf(task->Requirement) : pictures.at(EStoryProgressionRequirement::CompleteStoryContract);
    }
}

} // namespace tramvik
