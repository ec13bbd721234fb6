/*
 * Builds the reward table from which the daily wheel is drawn. The constructor does it in three
 * steps: it lists the rows, derives each row's rarity from its value, and sorts by drop rate.
 * Since rows are told apart by their address, the vector must stay as it is once pointers to its
 * rows have been handed out.
 */
#include "config/daily/ConfigStaticLuckyWheel.h"

#include "config/game/ConfigStaticGame.h"
#include "platform/base/Sort.h"

namespace tramvik {

CConfigStaticLuckyWheel::CConfigStaticLuckyWheel() {
    using enum ECurrency;
    constexpr auto boost = ELuckyWheelRewardType::Boost;
    constexpr auto currency = ELuckyWheelRewardType::Currency;
    // Rows that leave the last column out keep the default and can be won.
    constexpr bool blocked = true;
    // clang-format off
    rewards = {
        // type, currency, value, drop rate
        {boost,    None,           2,   100},
        {boost,    None,           3,   20},
        {currency, SoftCurrency,   60,  150},
        {currency, SoftCurrency,   100, 75},
        {currency, SoftCurrency,   200, 15},
        {currency, SkipItToken,    2,   10},
        {currency, HardCurrency,   2,   60},
        {currency, HardCurrency,   5,   20},
        {currency, HardCurrency,   10,  1},
        {currency, SoftKey,        10,  150},
        {currency, SoftKey,        15,  75},
        {currency, SoftKey,        25,  20},
        {currency, SoftKey,        50,  10},
        {currency, HardKey,        5,   10},
        {currency, CommonScrew,    15,  60},
        {currency, CommonScrew,    20,  60},
        {currency, CommonScrew,    25,  60},
        {currency, UncommonScrew,  10,  60},
        {currency, UncommonScrew,  15,  60},
        {currency, UncommonScrew,  20,  60},
        {currency, RareScrew,      5,   50},
        {currency, EpicScrew,      3,   50},
        {currency, LegendaryScrew, 2,   50},
        {currency, HardCurrency,   50,  5, blocked},
        {currency, LegendaryScrew, 20,  5, blocked},
        {currency, SoftKey,        200, 5, blocked},
    };
    // clang-format on

    constexpr float valuePerBoostStep = 5.0f;
    // A boost has no currency to price, so each step of its multiplier counts as 5: the double
    // boost gets rarity 10 and the triple 15. Spins weigh rewards by the inverse, so the triple is
    // landed on two thirds as often as the double.
    for (CConfigLuckyWheelReward& reward : rewards) {
        reward.Rarity = reward.Type == boost ? static_cast<float>(reward.Value) * valuePerBoostStep
                                             : CConfigStaticGame::GetCurrencyValue(reward.Currency, reward.Value);
    }
    // How ties fall depends on the order above and on this very comparer, and the server's draws depend on that.
    Sort(rewards, [](const auto& x, const auto& y) { return x.DropRate < y.DropRate ? -1 : 1; });
}

} // namespace tramvik
