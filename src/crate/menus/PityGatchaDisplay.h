#pragma once

#include "platform/scene/Component.h"
#include "protocol/ids/RewardId.h"

namespace tramvik {

class CPlayerDataPityGatchaManager;
class GameObject;
class Label;

/// Says within how many openings of a crate a legendary vehicle is certain, and pulses when that changes.
class CPityGatchaDisplay final : public Component {
public:
    static CPityGatchaDisplay& Build(GameObject& root);

    void Construct(CPlayerDataPityGatchaManager& pity);
    void Set(ERewardId rewardId);
    /// Whether it follows the counters by itself. Beside a wheel it must not, or it would give the result away.
    void SetActive(bool follows);
    /// False for a crate that has no counter.
    bool IsKnown() const;

private:
    void Refresh() { Set(id); }

    Ref<CPlayerDataPityGatchaManager> pityGatchaManager;
    Ref<Label> text1;
    Ref<Label> text2;
    ERewardId id{};
    int shownCount = 0;
};

} // namespace tramvik
