#pragma once

#include "config/materials/ObtainingDifficultyMaterial.h"
#include "config/materials/SpecialItemType.h"
#include "config/rewards/CurrencyReward.h"
#include "platform/base/OrderedSet.h"
#include "protocol/values/MaterialAmount.h"
#include "protocol/values/MinMax.h"

#include <array>
#include <cstdint>
#include <optional>
#include <vector>

namespace tramvik {

/// One of the materials that a hyperloop task asks for, before it is drawn.
struct CConfigStaticHyperloopRequirement {
    /// A mask of the difficulties to draw from.
    EObtainingDifficultyMaterial MaterialDifficulty = EObtainingDifficultyMaterial::None;
    SMinMax RequiredValue;

    /// Draws an unlocked material that is neither fresh nor banned, and bans it. Falls back on easier materials.
    SMaterial GetMaterial(OrderedSet<EMaterialId>& bannedMaterials, int playerLevel) const;
};

struct CConfigStaticHyperloopTask {
    /// A negative maximum marks the fallback task.
    SMinMax CompletedTasksRange;
    /// In display order.
    std::array<CConfigStaticHyperloopRequirement, 3> Requirements;

    /// One distinct material per requirement.
    std::vector<SMaterial> GetRequiredMaterials(int playerLevel) const;
};

/// The special items that a run pays in a range of player levels.
struct CConfigStaticHyperloopRewards {
    /// A negative maximum means no upper bound.
    SMinMax LevelRange;
    SMinMax ItemAmountRange;
    std::vector<ESpecialItemType> ItemTypes;

    /// `None` when the drawn type has no item unlocked.
    EMaterialId GetRandomSpecialItem(int playerLevel) const;
};

struct CBonusHyperloopReward {
    float ChanceToGenerate = 0.0f;
    std::vector<SCurrencyReward> Rewards;
};

/// The hyperloop's tasks, rewards and timing.
class CConfigStaticHyperloop {
public:
    static constexpr int MinHyperloopLevel = 18;
    static constexpr int HyperloopDurationInSecs = 43200;
    static constexpr int HyperloopCooldownInSecs = 7200;

    /// When it can be called again after leaving at `departure`. A weekend's wait counts from then, and never makes the
    /// player wait longer than the usual one, which counts from `expiration`.
    static std::int64_t GetNextArrival(std::int64_t expiration, std::int64_t departure, std::optional<int> weekendWait);

    const CBonusHyperloopReward BonusReward{0.33f, {{ECurrency::HardKey, {8, 20}}}};

    CConfigStaticHyperloop();

    const CConfigStaticHyperloopTask& GetTask(int completedTasksCount) const;
    /// Whether the requirement at `index` is hidden until the hyperloop is ready.
    bool ShouldPlayerSeeQuestionMark(int index, std::int64_t previouslyFinishedHyperloopTasks) const;
    const CConfigStaticHyperloopRewards* GetRewardsConfigForLevel(int playerLevel) const;
    /// Three distinct special items whose amounts add up to a drawn total; none before they unlock.
    std::vector<SMaterial> GetSpecialItemsReward(int playerLevel) const;
    int GetSpeedupPrice(std::int64_t seconds) const;

private:
    /// The fallback task is the last.
    std::vector<CConfigStaticHyperloopTask> hyperloopQuests;
    std::vector<CConfigStaticHyperloopRewards> hyperloopRewards;
};

} // namespace tramvik
