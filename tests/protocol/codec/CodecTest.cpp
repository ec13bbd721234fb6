/*
 * Encodes hits into frames and decodes hand-made frames, checking the exact bytes, the JSON, the
 * error codes and the class that the registry builds. The fixture owns the buffers and the client
 * cipher, and both directions pass through it: a hit goes through the outgoing preparer into a
 * packet, and a frame goes through a packet into the incoming preparer. The client version is
 * static, so the test that compares a whole request sets it before building one. The registry test
 * stands apart and walks the enum of hit types.
 */
#include "platform/base/Log.h"
#include "platform/crypto/Gzip.h"
#include "platform/json/Json.h"
#include "platform/json/JsonValue.h"
#include "protocol/account/ConnectHits.h"
#include "protocol/codec/DataPreparers.h"
#include "protocol/codec/HitRegistry.h"
#include "protocol/competition/EventLeaderboardDto.h"
#include "protocol/contracts/DispatchHits.h"
#include "protocol/events/WeekendMiniEventDto.h"
#include "protocol/hits/BaseRequestData.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/profile/ProfileHits.h"
#include "protocol/state/TransportUserInfoDto.h"
#include "support/ExpectedErrors.h"
#include "support/protocol/Frames.h"

#include <gmock/gmock.h>

namespace tramvik {
namespace {

class Codec : public testing::Test {
protected:
    // The frame is copied into a string because the packet ends with this call. A failed encoding
    // is recorded without stopping, so the caller still gets whatever the packet holds.
    std::string Encode(const CHitBase& hit, bool doCrypt = false) {
        COutPacket packet(buffers);
        EXPECT_EQ(COutgoingDataPreparer(client).PrepareOutgoingData(hit, packet, doCrypt), EErrorState::Ok);
        return std::string(packet.Frame());
    }

    SHitWrapper Decode(std::string_view frame, bool doCrypt = false) {
        CInPacket packet(buffers);
        EXPECT_EQ(ReceiveFrom(frame, packet, 5), EErrorState::Ok);
        return CIncomingDataPreparer(client).DecodeIncomingHit(packet, doCrypt);
    }

    CBufferManager buffers;
    std::shared_ptr<ICrypt> client = std::make_shared<CClientCrypt>(SampleKeys);
};

TEST_F(Codec, WritesARequestWithItsBasesAndDelayButNotItsConsistencyFlag) {
    CBaseRequestData::SetVersion("1.2");
    CHitDispatcherSpeedupRequest request({EDispatcher::Lucy, 30});
    request.ClientTime = 10;
    request.ClientLocalTime = 20;
    request.CommunicationToken = "t";

    const std::string frame = Encode(request);

    // The header takes 13 bytes, so the payload starts at 13. Rebuilding the frame around that
    // payload checks the header without fixing the spacing of the JSON.
    EXPECT_EQ(frame, MakeFrame(EHit{18}, frame.substr(13)));
    EXPECT_EQ(
        JsonValue::Parse(frame.substr(13)).ToString(),
        R"({"Hit":18,"GameVersion":"1.2","Platform":0,"ClientTime":10,"ClientLocalTime":20,"Errors":null,)"
        R"("CommunicationToken":"t","MultiHitDelay":4,"SpeedupRecords":[{"Dispatcher":3,"SpeedupClickTime":30}]})");
}

TEST_F(Codec, CompressesFromTheFinalLength4097) {
    CHitChangeCompanyNameRequest request;
    // The size is taken while NewName is still empty, and each 'a' adds one byte without escaping,
    // so the JSON ends up exactly 4096 bytes long.
    request.NewName.assign(4096 - HitToJson(request).size(), 'a');
    EXPECT_EQ(Encode(request), MakeFrame(request.Hit, HitToJson(request)));
    // The same 4096 bytes grow past the limit once enciphered as Base64, and the frame is
    // compressed. The limit thus applies to the text after the cipher, not to the JSON before it.
    EXPECT_EQ(Encode(request, true), MakeFrame(request.Hit, Gzip(client->GetCrypted(HitToJson(request))), true));

    request.NewName += 'a';
    EXPECT_EQ(Encode(request), MakeFrame(request.Hit, Gzip(HitToJson(request)), true));
}

TEST_F(Codec, SpeaksTheChannelCipherAsOpenSslDoes) {
    EXPECT_EQ(client->GetCrypted(R"({"Hit":3,"Error":16})"), "Fvo/UnVzoLlufjUZGltu7y3QZEMN5//mIRM8Z9mVPJQ=-tail");

    // The sixteen '#' at the end are not Base64 characters, yet the answer must still decode.
    const SHitWrapper answer =
        Decode(MakeFrame(EHit::BaseResponse, "J5I7Xh/HS+R3VWmjnayzlPypOcC8+0Wb" + std::string(16, '#')), true);

    ASSERT_EQ(answer.error, EErrorState::Ok);
    EXPECT_EQ(dynamic_cast<CHitResponseBase&>(*answer.hit).Error, EErrorState::PlannedMaintenance);
}

TEST_F(Codec, NeverLogsAnAnswerThatCameInTheClear) {
    const ExpectedErrors errors{"not Base64", "An enciphered message cannot be read", "CommunicationToken"};
    std::string logged;
    const LogHook hook([&](const LogEntry& entry) { logged += entry.message; });
    // The payload is plain JSON whose token is an array. With the cipher on it fails as
    // unenciphered text; with it off it fails on the member's type. Both paths report an error
    // while holding the token's text, and neither may log it.
    const std::string frame = MakeFrame(EHit::RefreshTokenResponse, R"({"CommunicationToken": ["secret"], "A": 1})");

    EXPECT_EQ(Decode(frame, true).error, EErrorState::InvalidCrypting);
    EXPECT_EQ(Decode(frame, false).error, EErrorState::InternalHitError);
    EXPECT_THAT(logged, testing::Not(testing::HasSubstr("secret")));
}

TEST_F(Codec, ReadsASparseAnswerAsTheClassThatItsFrameNames) {
    // Dropping the opening brace lets these members continue the object that the handwritten text
    // below leaves open.
    std::string mandatoryRecords = ToJson(CTransportUserInfoDto()).substr(1);
    for (const char* given : {"Currencies", "Profile", "WeekendMiniEvent"}) {
        // Prefixing the name turns "Profile" into "UnknownProfile", so the full record is ignored
        // and the sparse one counts. A name that is not found makes insert throw.
        mandatoryRecords.insert(mandatoryRecords.find(given), "Unknown");
    }
    const std::string text = R"({"Hit": 175, "CommunicationToken": null, "New": 1, "userinfo": {
        "Currencies": [{"Id": "SoftCurrency", "Value": 7}], "Profile": {"Name": null},
        "WeekendMiniEvent": {"WeekendLeaderboard": {}}, )";
    const SHitWrapper decoded = Decode(MakeFrame(EHit::ServiceConnectResponse, text + mandatoryRecords + "}"));

    ASSERT_EQ(decoded.error, EErrorState::Ok);
    const auto& answer = dynamic_cast<CHitConnectResponse&>(*decoded.hit);
    EXPECT_EQ(answer.Hit, EHit::ServiceConnectResponse);
    EXPECT_EQ(answer.Error, EErrorState::Ok);
    EXPECT_FALSE(answer.UserInfo->League);
    EXPECT_FALSE(answer.UserInfo->Promo);
    EXPECT_THAT(answer.UserInfo->Currencies, testing::ElementsAre(SCurrency{ECurrency::SoftCurrency, 7}));
    // The leaderboard was given as an empty object, so this value comes from the member's default.
    EXPECT_TRUE(answer.UserInfo->WeekendMiniEvent.WeekendLeaderboard->LeaderboardEnabled);
}

TEST(HitRegistry, HasAClassForEveryTypeThatTheClientKnows) {
    std::vector<int> withoutClass;
    for (const EHit type : EnumValues<EHit>()) {
        // A type without a class yields null. For the others the new object must carry the type it
        // was asked for, or a decoded hit would report the wrong one.
        if (const auto hit = CConfigIncomingDataPreparer::GetIncomingEmptyHit(type)) {
            EXPECT_EQ(hit->Hit, type);
        } else if (!EnumName(type).starts_with("Admin")) {
            withoutClass.push_back(ToUnderlying(type));
        }
    }
    // These numbers are the accepted gaps, in enum order. A new enum value without a class fails
    // here until it is registered or listed.
    EXPECT_THAT(withoutClass,
                testing::ElementsAre(0, 6, 7, 103, 151, 176, 215, 216, 229, 230, 247, 248, 265, 266, 305, 306));
}

} // namespace
} // namespace tramvik
