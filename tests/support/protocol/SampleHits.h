/*
 * Makes messages filled with sample values and pairs each request with a response. SampleFiller
 * walks a record through VisitMembers, which calls it back with the members, and Fill picks a
 * value by the member's type, going into nested records, pointers, optionals and lists. One
 * running counter feeds the numbers, so neighbouring fields differ. MakeSampleExchanges covers the
 * types in both catalogues.
 */
#pragma once

#include "platform/json/Json.h"
#include "protocol/codec/HitCatalogue.h"
#include "protocol/hits/ErrorMessages.h"
#include "protocol/ids/CityBuildingId.h"

namespace tramvik {

/// Gives every member of a record, at every depth, a value that is not its default.
class SampleFiller {
public:
    explicit SampleFiller(int itemsPerList = 1) : listLength(itemsPerList) {}

    template <class... Members> void operator()(std::string_view, Members&... members) { (Fill(members), ...); }

    template <class T> void Fill(T& value) {
        ++counter;
        if constexpr (std::is_same_v<T, bool>) {
            value = !value;
        } else if constexpr (std::is_same_v<T, std::int64_t>) {
            // More than 32 bits can hold, so a value cut short on the way would show.
            value = 5'000'000'000 + counter;
        } else if constexpr (std::is_integral_v<T>) {
            value = counter;
        } else if constexpr (std::is_floating_point_v<T>) {
            value = static_cast<T>(counter) / 7;
        } else if constexpr (std::is_enum_v<T>) {
            const auto members = EnumInfoOf<T>().Distinct();
            // Skips index 0: with 4 members, counters 3, 4 and 5 give 1, 2 and 3. The enum needs
            // at least two members, or the remainder divides by zero.
            value = static_cast<T>(members[1 + counter % (members.size() - 1)].value);
        } else if constexpr (std::is_same_v<T, std::string>) {
            value = "Žilina " + std::to_string(counter);
        } else if constexpr (detail::JsonRecord<T>) {
            value.VisitMembers(*this);
        } else if constexpr (detail::JsonPointer<T>) {
            Fill(value.Ensure());
        } else if constexpr (detail::JsonOptional<T>) {
            Fill(value.emplace());
        } else {
            value.resize(listLength);
            for (auto& item : value) {
                Fill(item);
            }
        }
    }

private:
    int listLength;
    int counter = 0;
};

template <class Hit> std::shared_ptr<Hit> MakeSampleHit(int itemsPerList = 1) {
    const auto hit = std::make_shared<Hit>();
    const EHit type = hit->Hit;
    SampleFiller(itemsPerList).Fill(*hit);
    // Puts back the type that the new object came with, since the filler writes over the members
    // it visits.
    hit->Hit = type;
    return hit;
}

struct SampleExchange {
    std::shared_ptr<CHitRequestBase> request;
    std::shared_ptr<CHitResponseBase> response;
};

/// Every request with its response; a response that no request names answers a connect request.
inline std::vector<SampleExchange> MakeSampleExchanges() {
    return []<class... Requests, class... Responses>(HitList<Requests...>, HitList<Responses...>) {
        return std::vector<SampleExchange>{{MakeSampleHit<Requests>(), MakeSampleHit<typename Requests::Response>()}...,
                                           {MakeSampleHit<CHitConnectRequest>(), MakeSampleHit<Responses>()}...};
    }(RequestCatalogue(), LoneResponseCatalogue());
}

} // namespace tramvik
