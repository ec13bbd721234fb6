/*
 * Lists the reward presets of waste containers, each with the player level that opens it and three
 * weighted rewards. The first value of a reward is either a currency or a material, and its type
 * selects the constructor and so the half of the reward that gets filled. Rewards have no id here:
 * the constructor of CConfigStaticWasteContainer numbers them by their position in the preset.
 * Amounts stand as they are before GetRewardValue fits them to the player's region.
 */
#include "config/waste/ConfigStaticWasteContainer.h"

namespace tramvik {

// A weight counts against the total of its own preset, which need not be 100. Reward2 adds up to
// 50 + 15 + 25 = 90, so the design report gives its legendary screws a chance of 15 / 90, or one
// in six. A preset may offer the same thing more than once, as Reward4 does with 15, 30 and 50 of
// `Mail`, so only the position tells which reward was won. Keep the order within a preset when
// changing it, because the stored ids follow that order. Currencies can be written bare thanks to
// `using enum`, while materials need the `Item` prefix.
std::vector<CConfigStaticWasteContainerRewardConfig> CConfigStaticWasteContainer::MakeRows() {
    using enum ECurrency;
    using Id = EWasteContainerReward;
    using Item = EMaterialId;

    // clang-format off
    return {
        // preset, player level, rewards (what, amount, weight)
        {Id::Reward1,          1, {{SoftKey, 30, 33},           {CommonScrew, 20, 33},         {SoftCurrency, 60, 33}}},
        {Id::Reward2,          1, {{SoftCurrency, 50, 50},      {LegendaryScrew, 2, 15},       {SoftKey, 20, 25}}},
        {Id::Reward3,          1, {{LegendaryScrew, 2, 20},     {UncommonScrew, 9, 40},        {CommonScrew, 18, 40}}},
        {Id::Reward4,         14, {{Item::Mail, 15, 40},        {Item::Mail, 30, 40},          {Item::Mail, 50, 20}}},
        {Id::Reward5,         14, {{Item::Mail, 20, 40},        {Item::Mail, 40, 40},          {Item::Mail, 80, 10}}},
        {Id::Reward6,         10, {{TransportToken, 20, 40},    {TransportToken, 40, 40},      {TransportToken, 80, 20}}},
        {Id::Reward7,         10, {{TransportToken, 30, 50},    {EpicScrew, 3, 20},            {SoftKey, 25, 30}}},
        {Id::Reward8,          1, {{CommonScrew, 25, 30},       {UncommonScrew, 15, 20},       {SoftKey, 10, 50}}},
        {Id::Reward9,          1, {{HardCurrency, 4, 5},        {SoftCurrency, 60, 55},        {SoftKey, 20, 40}}},
        {Id::Reward10,         1, {{HardCurrency, 5, 4},        {CommonScrew, 20, 60},         {UncommonScrew, 30, 36}}},
        {Id::Reward11,         1, {{HardCurrency, 4, 5},        {SoftCurrency, 60, 35},        {SoftCurrency, 20, 60}}},
        {Id::Reward12,         1, {{HardCurrency, 10, 2},       {CommonScrew, 20, 60},         {UncommonScrew, 20, 38}}},
        {Id::Reward13,         1, {{CommonScrew, 20, 25},       {UncommonScrew, 20, 15},       {SoftKey, 10, 60}}},
        {Id::Reward14,         1, {{SoftKey, 20, 40},           {CommonScrew, 40, 20},         {SoftCurrency, 60, 40}}},
        {Id::Reward15,         1, {{EpicScrew, 4, 20},          {UncommonScrew, 9, 40},        {CommonScrew, 18, 40}}},
        {Id::Reward16,         1, {{SoftCurrency, 50, 50},      {EpicScrew, 4, 15},            {SoftKey, 20, 25}}},
        {Id::Reward17,         1, {{UncommonScrew, 30, 30},     {UncommonScrew, 15, 35},       {UncommonScrew, 10, 35}}},
        {Id::Reward18,         1, {{CommonScrew, 50, 26},       {CommonScrew, 25, 37},         {CommonScrew, 10, 37}}},
        {Id::RewardSpecial1,  20, {{Item::Boiler, 1, 33},       {Item::FireHydrant, 1, 33},    {Item::AirConditioning, 1, 33}}},
        {Id::RewardSpecial2,  20, {{Item::MotorOil, 1, 33},     {Item::Wrench, 1, 33},         {Item::BenchVise, 1, 33}}},
        {Id::RewardSpecial3,  20, {{Item::BuildingPlans, 1, 5}, {HardCurrency, 5, 30},         {SoftCurrency, 60, 65}}},
        {Id::RewardSpecial4,  20, {{Item::TotalStation, 1, 5},  {Item::Mail, 20, 40},          {SoftCurrency, 20, 55}}},
        {Id::RewardSpecial5,  20, {{Item::Camera, 1, 5},        {SoftCurrency, 100, 35},       {SoftCurrency, 60, 60}}},
        {Id::RewardSpecial6,  20, {{Item::Lock, 1, 5},          {SoftKey, 20, 35},             {SoftCurrency, 50, 60}}},
        {Id::RewardSpecial7,  20, {{Item::Boiler, 2, 10},       {Item::FireHydrant, 1, 45},    {Item::AirConditioning, 1, 45}}},
        {Id::RewardSpecial8,  20, {{Item::MotorOil, 2, 10},     {Item::Wrench, 1, 45},         {Item::BenchVise, 1, 45}}},
        {Id::RewardSpecial9,  36, {{Item::PlaneEngine1, 1, 30}, {Item::ShipPropeller1, 1, 30}, {SoftCurrency, 50, 40}}},
        {Id::RewardSpecial10, 36, {{Item::TruckWheel1, 1, 30},  {Item::TrainAxle1, 1, 30},     {SoftCurrency, 50, 40}}},
    };
    // clang-format on
}

} // namespace tramvik
