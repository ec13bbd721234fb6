#include "config/passes/PassItem.h"

namespace tramvik {

CEventPassItem SPassTierRow::FreeItem() const {
    return MakePassItem(freeReward, freeFlags);
}

CEventPassItem SPassTierRow::PremiumItem() const {
    return MakePassItem(premiumReward, premiumFlags);
}

CEventPassItem MakePassItem(ERewardId reward, EPassItemFlags flags) {
    CEventPassItem item;
    item.Rewards = {reward};
    item.CanBeDoubled = HasFlag(flags, EPassItemFlags::Doubled);
    item.IsSpecialReward = HasFlag(flags, EPassItemFlags::Special);
    item.ShowInPreview = HasFlag(flags, EPassItemFlags::Preview);
    return item;
}

} // namespace tramvik
