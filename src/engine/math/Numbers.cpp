#include "engine/math/Numbers.h"

#include "platform/base/Format.h"
#include "platform/base/Numeric.h"

#include <unordered_map>

namespace tramvik {
namespace {

/// Keyed by tenths, which hold every integer exactly where a float would not.
const std::string& TextOfTenths(std::int64_t tenths) {
    static std::unordered_map<std::int64_t, std::string> db;
    const auto [entry, isNew] = db.try_emplace(tenths);
    if (isNew) {
        entry->second = ToString(static_cast<double>(tenths) / 10);
    }
    return entry->second;
}

} // namespace

const std::string& CNumbers::Get(float value) {
    return TextOfTenths(ToLong(RoundHalfEven(double{value} * 10)));
}

const std::string& CNumbers::Get(int value) {
    return TextOfTenths(std::int64_t{value} * 10);
}

} // namespace tramvik
