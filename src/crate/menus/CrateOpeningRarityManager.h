#pragma once

#include "platform/scene/Component.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/RewardId.h"

namespace tramvik {

class CPityGatchaDisplay;
class CUiRarityIconWithBg;
class GameObject;
class Label;

/// The chance of each rarity in a crate, and how soon a legendary is certain.
class CCrateOpeningRarityManager final : public Component {
public:
    static CCrateOpeningRarityManager& Build(GameObject& root);

    void SetRewardRarities(ERewardId reward);

private:
    struct SRow {
        ERarity rarity;
        Ref<CUiRarityIconWithBg> flag;
        Ref<Label> chance;
    };

    std::vector<SRow> rows;
    Ref<CPityGatchaDisplay> pity;
};

} // namespace tramvik
