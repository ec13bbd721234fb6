#pragma once

//INC 
#include "platform/base/OrderedMap.h"

namespace tramvik {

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
