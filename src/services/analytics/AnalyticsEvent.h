#pragma once

#include "engine/analytics/AnalyticsSink.h"
#include "platform/base/Format.h"

#include <initializer_list>
#include <optional>
#include <string_view>
#include <vector>

namespace tramvik {

/// One parameter of an event. Only a 32-bit integer travels as a number; anything else is turned into its text.
struct SAnalyticsParameter {
    SAnalyticsParameter(const char* name, int number) : name(name), value(number) {}
    SAnalyticsParameter(const char* name, const std::optional<std::string>& text)
        : name(name), value(text ? CAnalyticsValue(*text) : CAnalyticsValue()) {}
    template <class T> SAnalyticsParameter(const char* name, const T& any) : name(name), value(ToString(any)) {}

    const char* name;
    CAnalyticsValue value;
};

/// How the catalogue sends. Nothing is sent for a user who does not count.
class CAnalyticsEvent {
public:
    using Parameters = std::vector<SAnalyticsParameter>;

    /// To every provider.
    static void ToAll(std::string_view name, const Parameters& parameters = {});
    /// To the cloud analytics service alone.
    static void ToService(std::string_view name, const Parameters& parameters = {});
    /// The one parameter set that all events share, refilled. It is good until the next event.
    static const CAnalyticsEventData& Data(const Parameters& parameters);
};

} // namespace tramvik
