/*
 * Checks which members of the user state may be absent or null when it is read from JSON, and
 * which make reading fail. Each case starts from the full JSON of a default record and damages one
 * member.
 */
#include "platform/json/Json.h"
#include "protocol/account/PremiumSupportEligibilityDto.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/Hit.h"
#include "protocol/state/TransportUserInfoComplement.h"
#include "protocol/state/TransportUserInfoDto.h"
#include <gtest/gtest.h>

namespace tramvik {

TEST(UserInfo, OnlyOptionalRecordsMayBeMissing) {
    const auto without = [](const std::string& key, const std::string& replacement, auto record) {
        // Only the name is swapped, so the value stays behind under an unknown one:
        // "Progress":{...} becomes "Progress":null,"Unknown":{...}, which is still valid JSON. If
        // the member is not found, replace throws std::out_of_range, so a misspelt key cannot pass
        // as accepted.
        std::string text = ToJson(record);
        const std::string member = '"' + key + "\":";
        return text.replace(text.find(member), member.size(), replacement + "\"Unknown\":");
    };

    using State = CTransportUserInfoDto;
    for (const std::string key : {"TradeCenter", "WeekendMiniEvent", "PityGacha"}) {
        EXPECT_NO_THROW(FromJson<State>(without(key, "", State()))) << key;
        EXPECT_NO_THROW(FromJson<State>(without(key, '"' + key + "\":null,", State()))) << key;
    }
    EXPECT_THROW(FromJson<State>(without("Progress", "", State())), JsonError);
    EXPECT_THROW(FromJson<State>(without("Progress", "\"Progress\":null,", State())), JsonError);

    using Day = CTransportUserInfoComplement;
    EXPECT_NO_THROW(FromJson<Day>(without("LeaguePass", "\"LeaguePass\":null,", Day())));
    EXPECT_THROW(FromJson<Day>(without("TransportPass", "\"TransportPass\":null,", Day())), JsonError);
}

} // namespace tramvik
