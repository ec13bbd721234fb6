/*
 * Decides what a hyperloop run asks for, what it pays and when the next one can come. The number
 * of completed tasks picks a task, whose requirements are then drawn one after another into
 * concrete materials, sharing a set of banned ids so that none repeats. The player's level picks a
 * reward rule, from which special items are drawn and a total is split among them. Both kinds of
 * draw filter a list of candidates and take a random one, with the id None standing for an empty
 * result.
 */
#include "config/logistics/ConfigStaticHyperloop.h"

#include "config/ConfigLog.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/game/ConfigStaticGame.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/regions/ConfigStaticRegions.h"
#include "engine/math/ThreadSafeRandom.h"
#include "platform/base/Lists.h"

namespace tramvik {

namespace {

// Must be tested before comparing with a task count, because -1 is below every real count and
// would otherwise hide the requirement at all times.
constexpr int NeverHidden = -1;
/// By requirement: the number of finished tasks from which it shows as a question mark.
constexpr std::array<std::int64_t, 3> QuestionMarkFromTask{NeverHidden, 25, 5};
constexpr int RewardItemKinds = 3;

// The candidates come by value, so striking out rows leaves the caller's list alone. An empty list
// is caught before the draw, since there would be no index to pick.
template <class Test> EMaterialId DrawHyperloopMaterial(CConfigStaticMaterials::Rows candidates, Test qualifies) {
    std::erase_if(candidates, [&](const auto* material) { return !qualifies(*material); });
    if (candidates.empty()) {
        return EMaterialId::None;
    }
    return candidates[CThreadSafeRandom::Next(CountOf(candidates))]->MaterialId;
}

} // namespace

SMaterial CConfigStaticHyperloopRequirement::GetMaterial(OrderedSet<EMaterialId>& bannedMaterials,
                                                         int playerLevel) const {
    const CConfigStaticMaterials& materials = CConfigStatic::Materials();
    // Being unlocked is not enough: a material stays out until the player's level has passed its
    // last fresh level, so that tasks do not ask for what the player has only just begun to
    // produce.
    const auto qualifies = [&](const CConfigStaticMaterialItem& material) {
        const int levelsInRegion = CConfigStatic::Regions().GetLevelsInRegion(material.Region);
        return playerLevel >= material.UnlockLevel && !bannedMaterials.Contains(material.MaterialId) &&
               !materials.IsMaterialFresh(material.MaterialId, levelsInRegion, playerLevel);
    };

    // The first round draws from the whole mask. GetLowerDifficulty knows only single steps, so
    // Hard goes on to Medium, then Easy, then Raw, while a combined mask such as Medium and Hard
    // goes straight to Raw.
    for (auto difficulty = MaterialDifficulty;; difficulty = materials.GetLowerDifficulty(difficulty)) {
        const EMaterialId drawn = DrawHyperloopMaterial(materials.GetMaterialsByDifficulty(difficulty), qualifies);
        if (drawn != EMaterialId::None) {
            // Banned at once, so that the next requirement of the same task cannot draw it again.
            bannedMaterials.Add(drawn);
            return {drawn, RequiredValue.Value()};
        }
        // Raw has no lower step and would be returned again and again, so the loop has to stop
        // here.
        if (difficulty == EObtainingDifficultyMaterial::Raw) {
            break;
        }
    }
    LogConfigError("No material of difficulty {0} or lower is left for the hyperloop; the task asks for none",
                   MaterialDifficulty);
    return {};
}

std::vector<SMaterial> CConfigStaticHyperloopTask::GetRequiredMaterials(int playerLevel) const {
    OrderedSet<EMaterialId> banned;
    std::vector<SMaterial> required;
    // The order counts: an earlier requirement takes its material away from the later ones. An
    // empty result is kept too, so that positions still match those of the requirements.
    for (const CConfigStaticHyperloopRequirement& requirement : Requirements) {
        required.push_back(requirement.GetMaterial(banned, playerLevel));
    }
    return required;
}

EMaterialId CConfigStaticHyperloopRewards::GetRandomSpecialItem(int playerLevel) const {
    // The type is drawn before the item, so a type with many items is no likelier than one with
    // few.
    const ESpecialItemType type = ItemTypes.at(CThreadSafeRandom::Next(CountOf(ItemTypes)));
    return DrawHyperloopMaterial(CConfigStatic::Materials().GetMaterialsBySpecialItemType(type),
                                 [&](const auto& material) { return playerLevel >= material.UnlockLevel; });
}

// In both tables the last row has a negative maximum and must stay last, since GetTask falls back
// on it. The reward rows may share a bound because their maximum is exclusive: level 100 belongs
// to the second row and gets a total of 4, not 3.
CConfigStaticHyperloop::CConfigStaticHyperloop() {
    using enum EObtainingDifficultyMaterial;
    const std::vector rewardTypes{ESpecialItemType::CityExpansionsItem, ESpecialItemType::WarehouseIncreaseItem};
    const auto task = [](SMinMax completed, CConfigStaticHyperloopRequirement first,
                         CConfigStaticHyperloopRequirement second, CConfigStaticHyperloopRequirement third) {
        return CConfigStaticHyperloopTask{completed, {first, second, third}};
    };

    // clang-format off
    hyperloopQuests = {
        // completed tasks, then the difficulties and the amount of each requirement
        task({  0,   4}, {Raw, {40, 80}},   {Raw, {40, 80}},                   {Easy, {20, 40}}),
        task({  4,   8}, {Raw, {60, 100}},  {Raw, {60, 80}},                   {Easy, {50, 80}}),
        task({  8,  12}, {Raw, {80, 130}},  {Raw, {80, 110}},                  {Medium, {60, 100}}),
        task({ 12,  16}, {Raw, {110, 180}}, {Raw, {90, 160}},                  {Medium, {80, 130}}),
        task({ 16,  20}, {Raw, {140, 220}}, {Raw, {100, 160}},                 {Medium | Hard, {80, 140}}),
        task({ 20,  30}, {Raw, {160, 260}}, {Raw | Easy, {150, 180}},          {Medium | Hard, {80, 160}}),
        task({ 30,  40}, {Raw, {200, 300}}, {Raw | Easy, {150, 230}},          {Medium | Hard, {80, 160}}),
        task({ 40,  70}, {Raw, {225, 350}}, {Raw | Easy | Medium, {175, 255}}, {Medium | Hard, {100, 160}}),
        task({ 70, 100}, {Raw, {250, 400}}, {Raw | Easy | Medium, {200, 280}}, {Medium | Hard | VeryHard, {140, 200}}),
        task({100, 150}, {Raw, {250, 450}}, {Raw | Easy, {225, 330}},          {Medium | Hard | VeryHard, {150, 240}}),
        task({150, 200}, {Raw, {275, 500}}, {Raw | Easy, {250, 380}},          {Medium | Hard | VeryHard, {150, 250}}),
        task({200, 300}, {Raw, {275, 550}}, {Raw | Easy, {250, 430}},          {Medium | Hard | VeryHard, {150, 260}}),
        task({300,  -1}, {Raw, {275, 650}}, {Raw | Easy, {250, 530}},          {Medium | Hard | VeryHard, {150, 300}}),
    };
    hyperloopRewards = {
        // player levels, total amount, item types
        {{  1, 100}, {3, 3}, rewardTypes},
        {{100, 200}, {4, 4}, rewardTypes},
        {{200,  -1}, {4, 7}, rewardTypes},
    };
    // clang-format on
}

const CConfigStaticHyperloopTask& CConfigStaticHyperloop::GetTask(int completedTasksCount) const {
    for (const CConfigStaticHyperloopTask& task : hyperloopQuests) {
        if (task.CompletedTasksRange.Contains(completedTasksCount)) {
            return task;
        }
    }
    // Reached when no range matches.
    return hyperloopQuests.back();
}

bool CConfigStaticHyperloop::ShouldPlayerSeeQuestionMark(int index,
                                                         std::int64_t previouslyFinishedHyperloopTasks) const {
    if (index < 0 || index >= CountOf(QuestionMarkFromTask)) {
        LogConfigError("A hyperloop task has no requirement {0}; it stays visible", index);
        return false;
    }
    const std::int64_t hiddenFrom = QuestionMarkFromTask[index];
    // With 5 finished tasks the requirement at index 2 is hidden and the one at index 1 still
    // shows; from 25 on both are hidden. The one at index 0 always shows.
    return hiddenFrom != NeverHidden && hiddenFrom <= previouslyFinishedHyperloopTasks;
}

// Null for a level below 1, the lowest that the table covers; the caller must check for it.
const CConfigStaticHyperloopRewards* CConfigStaticHyperloop::GetRewardsConfigForLevel(int playerLevel) const {
    for (const CConfigStaticHyperloopRewards& rule : hyperloopRewards) {
        if (rule.LevelRange.min <= playerLevel && (rule.LevelRange.max < 0 || playerLevel < rule.LevelRange.max)) {
            return &rule;
        }
    }
    LogConfigError("The hyperloop has no rewards for player level {0}", playerLevel);
    return nullptr;
}

std::vector<SMaterial> CConfigStaticHyperloop::GetSpecialItemsReward(int playerLevel) const {
    const CConfigStaticHyperloopRewards* rule = GetRewardsConfigForLevel(playerLevel);
    if (!rule) {
        return {};
    }

    std::vector<SMaterial> items;
    int remaining = rule->ItemAmountRange.Value();
    while (CountOf(items) < RewardItemKinds) {
        const EMaterialId id = rule->GetRandomSpecialItem(playerLevel);
        if (id == EMaterialId::None) {
            break;
        }
        // An item that was already drawn gets no second entry; the draw is simply repeated.
        if (FindRow(items, &SMaterial::Id, id)) {
            continue;
        }
        const int kindsStillToCome = RewardItemKinds - 1 - CountOf(items);
        // Holds back one unit for each kind still to come, so that no item ends up with zero. Of a
        // total of 4, the first kind gets at most 2, which leaves at least 1 each for the other
        // two. The last kind takes whatever remains, which makes the sum exact.
        const int amount = kindsStillToCome == 0 ? remaining : CThreadSafeRandom::Next(1, remaining - kindsStillToCome);
        items.push_back({id, amount});
        remaining -= amount;
    }
    return items;
}

std::int64_t CConfigStaticHyperloop::GetNextArrival(std::int64_t expiration, std::int64_t departure,
                                                    std::optional<int> weekendWait) {
    const std::int64_t usual = expiration + HyperloopCooldownInSecs;
    // For a departure at 0 and an expiration at 43200, the usual arrival is 50400. A weekend wait
    // of 21600 brings it forward to 21600, while one of 60000 changes nothing.
    return weekendWait ? std::min(usual, departure + *weekendWait) : usual;
}

int CConfigStaticHyperloop::GetSpeedupPrice(std::int64_t seconds) const {
    return CConfigStaticGame::SpeedupPriceSegmentGlobal(seconds);
}

} // namespace tramvik
