#include "platform/json/Json.h"
#include "protocol/account/PremiumSupportEligibilityDto.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/state/TransportUserInfoDto.h"
#include <gtest/gtest.h>

namespace tramvik {

TEST(UserInfo, OnlyOptionalRecordsMayBeMissing) {
    const auto without = [](const std::string& key, const std::string& replacement) {
        std::string text = ToJson(CTransportUserInfoDto());
        const std::string member = '"' + key + "\":";
        return text.replace(text.find(member), member.size(), replacement + "\"Unknown\":");
    };

    EXPECT_NO_THROW(FromJson<CTransportUserInfoDto>(without("TradeCenter", "")));
    EXPECT_THROW(FromJson<CTransportUserInfoDto>(without("Progress", "")), JsonError);
    EXPECT_THROW(FromJson<CTransportUserInfoDto>(without("Progress", "\"Progress\":null,")), JsonError);
}

} // namespace tramvik
