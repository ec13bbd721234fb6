#pragma once

#include <map>
#include <set>
#include <string>

namespace tramvik {

class GameObject;

/// Of currencies and materials, by the names of their ids.
using Amounts = std::map<std::string, int>;

/// All that stand on the screen, or in the lists of the button's menu beyond their edges.
std::set<int> NumbersInSightOf(const GameObject& button);

/// What a player has read when tapping a button.
struct Promise {
    /// What the tap has taken or given otherwise; empty if it kept its word.
    std::string FindBreach(const Amounts& before, const Amounts& after) const;

    /// What stands on the button itself.
    Amounts price;
    std::set<int> numbers;
    /// Otherwise the tap is only given its time, so that the next one is not blamed for it.
    bool isBinding = true;
};

/// Empty if the button names none.
Amounts PriceOn(const GameObject& button);

} // namespace tramvik
