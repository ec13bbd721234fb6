/*
 * Sends the sandbox server a long run of requests with scribbled contents and checks that no
 * answer is an internal error or a timeout, and that no currency or material is below zero
 * afterwards. The scribbler first collects the numbers and texts in the JSON of a connected
 * player, then draws from them when it fills a request. Function pointers, one for each request
 * type in the catalogue, let the test pick a type at random. Since the random source has a fixed
 * seed, a run draws the same sequence again.
 */
#include "platform/base/Lists.h"
#include "platform/base/Random.h"
#include "platform/json/Json.h"
#include "protocol/codec/HitCatalogue.h"
#include "protocol/hits/ErrorMessages.h"
#include "protocol/ids/CityBuildingId.h"
#include "support/sandbox/WireClient.h"

namespace tramvik::sandbox {
namespace {

/// Fills requests with the player's own numbers and texts, wherever those belong, and with absurd ones.
class CScribbler {
public:
    // The list must not be empty, as there would be no element to pick. The element is returned as
    // a copy, so the list may grow afterwards.
    template <class Items> auto Draw(const Items& items) { return items[random.Next(CountOf(items))]; }

    void Learn(const JsonNode& node) {
        if (node.Kind() == JsonKind::Integer) {
            numbers.push_back(node.AsInteger(INT64_MIN, INT64_MAX));
        } else if (node.Kind() == JsonKind::String) {
            texts.emplace_back(node.AsString());
        } else if (node.Kind() == JsonKind::Array || node.Kind() == JsonKind::Object) {
            for (const JsonNode& item : node) {
                Learn(item);
            }
        }
    }

    // VisitMembers of a record calls this with a name and its members. The name is not needed, and
    // the fold fills the members from left to right, nested records included.
    template <class... Members> void operator()(std::string_view, Members&... members) { (Fill(members), ...); }

    template <class T> void Fill(T& value) {
        // This has to come before the arithmetic case, because bool is an arithmetic type too and
        // would otherwise be cast from a number, which gives true for anything but zero.
        if constexpr (std::is_same_v<T, bool>) {
            value = random.Next(2) == 0;
        } else if constexpr (std::is_same_v<T, std::string>) {
            value = Draw(texts);
        } else if constexpr (std::is_enum_v<T>) {
            // One time in eight the enum gets a raw number, which need not belong to an
            // enumerator. Otherwise it gets one of its declared values.
            value = random.Next(8) == 0 ? static_cast<T>(Draw(numbers))
                                        : static_cast<T>(Draw(EnumInfoOf<T>().Distinct()).value);
        } else if constexpr (std::is_arithmetic_v<T>) {
            // A third of the numbers are small, from 0 to 11, to hit plausible indices and
            // amounts. The cast may cut a drawn number: INT64_MAX becomes -1 in a 32-bit int.
            value = static_cast<T>(random.Next(3) == 0 ? random.Next(12) : Draw(numbers));
        } else if constexpr (detail::JsonRecord<T>) {
            value.VisitMembers(*this);
        } else if constexpr (detail::JsonPointer<T>) {
            Fill(value.Ensure());
        } else if constexpr (detail::JsonOptional<T>) {
            Fill(value.emplace());
        } else {
            // What is left are lists. They get zero to three items, which also keeps the recursion
            // small.
            value.resize(random.Next(4));
            for (auto& item : value) {
                Fill(item);
            }
        }
    }

private:
    Random random{1};
    // These are there before Learn runs, so Draw finds something even for a player without
    // numbers.
    std::vector<std::int64_t> numbers{-1, 99'999, INT_MAX, INT_MIN, INT64_MAX};
    std::vector<std::string> texts{"", "'"};
};

using RequestMaker = std::shared_ptr<CHitRequestBase> (*)(CScribbler&);

// Fill may overwrite Hit like any other member, so the type is saved before and put back after.
// Without that, a request would claim to be of another type than its class.
template <class Request> std::shared_ptr<CHitRequestBase> MakeRequest(CScribbler& scribbler) {
    const auto request = std::make_shared<Request>();
    const EHit type = request->Hit;
    scribbler.Fill(*request);
    request->Hit = type;
    request->GameVersion.clear();
    return request;
}

// The lambda takes the request types out of the catalogue's type alone, so a type added there is
// tested without a change here.
std::vector<RequestMaker> AllRequests() {
    return []<class... Requests>(HitList<Requests...>) {
        return std::vector<RequestMaker>{&MakeRequest<Requests>...};
    }(RequestCatalogue());
}

/// These are for developers, or end the game.
constexpr EHit Excluded[] = {CHitConnectRequest::HitType, CHitDeleteAccountRequest::HitType,
                             CHitPlayerDeleteRequest::HitType, EHit::ForceInternalError};

TEST(StrangeClient, IsRefusedOrServedWithoutHarm) {
    SandboxRig rig;
    CScribbler scribbler;
    scribbler.Learn(JsonDocument(ToJson(rig.client.Connect(ELikeABossPreset::PlayerLevel50))).Root());
    const std::vector<RequestMaker> requests = AllRequests();
    for (int i = 0; i < 400; ++i) {
        const std::shared_ptr<CHitRequestBase> request = scribbler.Draw(requests)(scribbler);
        // A skipped draw still counts as one of the 400 rounds, so fewer requests than that may be
        // sent.
        if (Contains(Excluded, request->Hit)) {
            continue;
        }
        SCOPED_TRACE(ToString(request->Hit));
        const EErrorState answer = rig.client.Exchange(request)->Error;
        EXPECT_NE(answer, EErrorState::InternalServerError);
        EXPECT_NE(answer, EErrorState::ConnectionTimeout);
    }
    // The damage of all rounds adds up in one player, who is looked at once, at the end.
    const CTransportUserInfoDto state = rig.client.Connect();
    EXPECT_TRUE(std::ranges::all_of(state.Currencies, [](const SCurrency& held) { return held.Value >= 0; }));
    EXPECT_TRUE(std::ranges::all_of(state.Materials, [](const CMaterialItemDto& held) { return held.Amount >= 0; }));
}

} // namespace
} // namespace tramvik::sandbox
