#include "sandbox/services/ReportStandIns.h"

namespace tramvik::sandbox {

namespace {

constexpr std::size_t BreadcrumbsKept = 32;

// Picks the JSON type from the type the variant holds, so a number stays a number in the journal.
// An empty value becomes a default `JsonValue`, since `std::monostate` has nothing to convert.
JsonValue JsonOfParameter(const CAnalyticsValue& value) {
    return std::visit(
        []<class T>(const T& held) {
            if constexpr (std::is_same_v<T, std::monostate>) {
                return JsonValue();
            } else {
                return JsonValue(held);
            }
        },
        value);
}

} // namespace

void CAnalyticsStandIn::LogEvent(const std::string& name, const CAnalyticsEventData& parameters) {
    // Events that come while collection is off are dropped, not kept for later.
    if (!isCollecting) {
        return;
    }
    JsonValue values = JsonValue::Object();
    for (const auto& [key, value] : parameters) {
        values.Set(key, JsonOfParameter(value));
    }
    journal.Append(JsonValue::Object({{"event", name}, {"parameters", values}, {"user", userId}}));
}

void CAnalyticsStandIn::SetUserProperty(const std::string& key, const std::string& value) {
    const std::string* old = userProperties.Find(key);
    // Setting the same value again writes nothing, so the journal shows changes only. For example,
    // setting "level" to "3" twice gives one line.
    if (old && *old == value) {
        return;
    }
    // Kept even while collection is off; only the journal line depends on the switch.
    userProperties.Set(key, value);
    if (isCollecting) {
        journal.Append(JsonValue::Object({{"property", key}, {"value", value}, {"user", userId}}));
    }
}

std::vector<std::string> CAnalyticsStandIn::Events(std::string_view name) const {
    std::vector<std::string> events;
    // This reads both journal files again on each call, so events of earlier runs are returned
    // too, oldest first.
    for (const JsonValue& entry : journal.Entries()) {
        if (entry["event"].AsString() == name) {
            events.push_back(entry["parameters"].ToString());
        }
    }
    return events;
}

void CCrashStandIn::SetCustomKey(const std::string& key, const std::string& value) {
    const std::scoped_lock lock(mutex);
    keys.Set(key, value);
}

void CCrashStandIn::SetUserMetadata(const std::string& key, const std::string& value) {
    const std::scoped_lock lock(mutex);
    user.Set(key, value);
}

void CCrashStandIn::Log(const std::string& line) {
    const std::scoped_lock lock(mutex);
    breadcrumbs.push_back(line);
    // One line comes in per call, so removing one is enough: the 33rd line pushes out the first,
    // and 32 remain.
    if (breadcrumbs.size() > BreadcrumbsKept) {
        breadcrumbs.pop_front();
    }
}

void CCrashStandIn::RecordNonFatal(const std::string& text) {
    const std::scoped_lock lock(mutex);
    // The lock is held while the entry is built, so user, keys and breadcrumbs belong to the same
    // moment. The journal then takes its own lock inside this one. Nothing is cleared afterwards,
    // so the next report repeats whatever breadcrumbs are still kept.
    journal.Append(JsonValue::Object({
        {"report", text},
        {"user", CJournal::ObjectOf(user)},
        {"keys", CJournal::ObjectOf(keys)},
        {"log", JsonValue::Array({breadcrumbs.begin(), breadcrumbs.end()})},
    }));
}

void CAttributionStandIn::Start(const std::string&, const std::string&, SAttributionListeners given) {
    // Stored before the answer is queued, because the answer calls them through the member. A
    // second `Start` before then replaces them, and both answers go to the new ones.
    listeners = std::move(given);
    Later([this] {
        if (fails) {
            listeners.OnConversionFailed("The attribution service is switched off");
        } else {
            listeners.OnConversionData(conversionData);
        }
    });
}

void CAttributionStandIn::SendEvent(const std::string& name, const Values& values) {
    journal.Append(
        JsonValue::Object({{"event", name}, {"parameters", CJournal::ObjectOf(values)}, {"user", customerId}}));
}

void CAttributionStandIn::LogAdRevenue(const std::string& monetizationNetwork, const std::string& mediationNetwork,
                                       double revenue, const std::string& currency, const Values& values) {
    journal.Append(JsonValue::Object({
        {"adRevenue", revenue},
        {"currency", currency},
        {"network", monetizationNetwork},
        {"mediation", mediationNetwork},
        {"parameters", CJournal::ObjectOf(values)},
        {"user", customerId},
    }));
}

void CSocialStandIn::Init(Action<> onDone) {
    Later([this, onDone] {
        isInitialized = !fails;
        // Called after a failure as well and without a result, so the caller has to ask
        // `IsInitialized` how it went.
        onDone();
    });
}

void CSocialStandIn::LogAppEvent(const std::string& name, float valueToSum,
                                 const OrderedMap<std::string, std::string>& parameters) {
    journal.Append(JsonValue::Object(
        {{"event", name}, {"value", double{valueToSum}}, {"parameters", CJournal::ObjectOf(parameters)}}));
}

} // namespace tramvik::sandbox
