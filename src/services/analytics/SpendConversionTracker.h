#pragma once

namespace tramvik {

/// Turns the player's total real-money spending into milestones, each sent once for an installation.
class CSpendConversionTracker {
public:
    /// In US dollars.
    static void ProcessNewSpendInfo(double totalSpent);

private:
    static void Spend5Usd();
    static void Spend10Usd();
    static void Spend25Usd();
};

} // namespace tramvik
