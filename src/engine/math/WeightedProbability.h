#pragma once

#include "platform/base/FunctionRef.h"
#include "platform/base/Numeric.h"
#include "platform/base/Random.h"

#include <iterator>
#include <string>

namespace tramvik {

/// Picks one of several items by weight. Each pick draws exactly one number, so a seeded generator repeats it.
class CWeightedProbability {
public:
    /// An item that knows its own weight.
    class IItem {
    public:
        virtual ~IItem() = default;
        virtual std::string Name() const = 0;
        virtual int WeightedProbability() const = 0;
    };

    template <class Range> using ItemOf = std::iter_value_t<decltype(std::begin(std::declval<const Range&>()))>;
    template <class Range, class Result> using Property = FunctionRef<Result(const ItemOf<Range>&)>;

    /// For a range of pointers to `IItem`s. Null when nothing has any weight.
    template <class Range>
    static ItemOf<Range> GetRandomItem(const Range& items, Property<Range, bool> meetsCondition = nullptr,
                                       Random* customRandom = nullptr) {
        const auto name = [](const auto& item) { return item->Name(); };
        const auto weight = [](const auto& item) { return item->WeightedProbability(); };
        return GetRandomItem(items, nullptr, meetsCondition, weight, Sum(items, name, weight, meetsCondition),
                             customRandom);
    }

    template <class Range>
    static ItemOf<Range> GetRandomItem(const Range& items, ItemOf<Range> defaultItem, Property<Range, std::string> name,
                                       Property<Range, int> weight, Property<Range, bool> meetsCondition = nullptr,
                                       Random* customRandom = nullptr) {
        return GetRandomItem(items, defaultItem, meetsCondition, weight, Sum(items, name, weight, meetsCondition),
                             customRandom);
    }

    /// The same, with the total weight already known.
    template <class Range>
    static ItemOf<Range> GetRandomItem(const Range& items, ItemOf<Range> defaultItem,
                                       Property<Range, bool> meetsCondition, Property<Range, int> weight,
                                       int weightedProbabilitySum, Random* customRandom) {
        const int drawn = Draw(weightedProbabilitySum, customRandom);
        std::int64_t runningSum = 0;
        for (const auto& item : items) {
            if (meetsCondition && !meetsCondition(item)) {
                continue;
            }
            runningSum += weight(item);
            if (drawn < runningSum) {
                return item;
            }
        }
        return defaultItem;
    }

    /// Throws on a negative weight, and on a total that overflows.
    template <class Range>
    static int Sum(const Range& items, Property<Range, std::string> name, Property<Range, int> weight,
                   Property<Range, bool> meetsCondition = nullptr) {
        int sum = 0;
        for (const auto& item : items) {
            if (!meetsCondition || meetsCondition(item)) {
                sum = AddWeight(sum, weight(item), [&] { return name(item); });
            }
        }
        return sum;
    }

private:
    static int Draw(int total, Random* customRandom);
    static int AddWeight(int sum, int weight, FunctionRef<std::string()> name);
};

} // namespace tramvik
