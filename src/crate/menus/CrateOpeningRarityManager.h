#pragma once

#include "platform/base/OrderedMap.h"
#include "platform/scene/Component.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/RewardId.h"

namespace tramvik {

class CPityGatchaDisplay;
class GameObject;
class Label;

/// The chance of each rarity in a crate, and how soon a legendary is certain.
class CCrateOpeningRarityManager final : public Component {
public:
    static CCrateOpeningRarityManager& Build(GameObject& root);

    void SetRewardRarities(ERewardId reward);

private:
    OrderedMap<ERarity, Ref<Label>> rarities;
    Ref<CPityGatchaDisplay> pity;
};

} // namespace tramvik
