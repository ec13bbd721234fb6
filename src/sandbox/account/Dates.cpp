/*
 * Walks a player's records recursively through their VisitMembers methods and hands 64-bit
 * integers to a callback by reference, so that it can change them in place. A number is chosen by
 * its type and size alone, strictly between the two bounds, so the name of a member plays no part.
 */
#include "sandbox/account/Dates.h"

#include "platform/json/Json.h"
#include "sandbox/player/Player.h"

namespace tramvik::sandbox {

namespace {

/// In seconds. Smaller numbers are durations and amounts, and larger ones are random or in milliseconds.
constexpr std::int64_t EarliestDate = 1'000'000'000;
constexpr std::int64_t LatestDate = 17'000'000'000;

class CDateVisitor {
public:
    explicit CDateVisitor(const std::function<void(std::int64_t&)>& change) : change(change) {}

    template <class... Members> void operator()(std::string_view, Members&... members) { (Visit(members), ...); }

private:
    template <class T> void Visit(T& value) {
        if constexpr (std::is_same_v<T, std::int64_t>) {
            if (value > EarliestDate && value < LatestDate) {
                change(value);
            }
        } else if constexpr (requires { value.VisitMembers(*this); }) {
            value.VisitMembers(*this);
        } else if constexpr (detail::JsonPointer<T> || detail::JsonOptional<T>) {
            // An empty pointer or optional is passed over and stays empty.
            if (value) {
                Visit(*value);
            }
        } else if constexpr (detail::JsonMap<T>) {
            // Only the values are visited, so a date that serves as a key stays as it is.
            for (auto&& [key, entry] : value) {
                Visit(entry);
            }
        } else if constexpr (requires { value.push_back({}); } && !std::is_same_v<T, std::string>) {
            for (auto& entry : value) {
                Visit(entry);
            }
        }
    }

    // A reference, so the function has to outlive the visitor.
    const std::function<void(std::int64_t&)>& change;
};

} // namespace

void ForEachDate(SPlayer& player, const std::function<void(std::int64_t&)>& change) {
    CDateVisitor visitor(change);
    player.VisitMembers(visitor);
}

} // namespace tramvik::sandbox
