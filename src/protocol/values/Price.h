#pragma once

namespace tramvik {

/// What something costs in each of the two main currencies.
struct SPrice {
    int SoftCurrency = 0;
    int HardCurrency = 0;

    bool operator==(const SPrice&) const = default;
};

} // namespace tramvik
