#include "core/root/BaseGame.h"
#include "core/screens/WaitingScreen.h"
#include "engine/localisation/Tr.h"
#include "journeys/shop/OfferShop.h"
#include "platform/base/DeviceClock.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "sandbox/player/Records.h"
#include "support/ExpectedErrors.h"
#include "support/app/Economy.h"
#include "support/protocol/FaultyLine.h"

#include <gtest/gtest.h>
#include <list>

namespace tramvik {

namespace {

TRAMVIK_ENUM(ESpoiledRequest, int, Connect = 0, Ordinary = 1, Merged = 2, TokenRefresh = 3)

struct SLineCase {
    LineFault fault;
    /// What the dialog tells the player.
    EErrorState state;
    std::vector<std::string_view> loggedErrors = {};
};

// clang-format off
const SLineCase LineCases[] = {
    {LineFault::Refused,             EErrorState::ConnectionRejected},
    {LineFault::ResetMidRequest,     EErrorState::ConnectionResetByPeer},
    {LineFault::ClosedAfterRequest,  EErrorState::ConnectionTimeout},
    {LineFault::RequestGarbled,      EErrorState::InvalidCrypting,       {"InvalidCrypting", "cannot be read", "lacks its suffix"}},
    {LineFault::ResetBeforeAnswer,   EErrorState::ConnectionResetByPeer},
    {LineFault::NeverAnswered,       EErrorState::ConnectionTimeout},
    {LineFault::ResetMidAnswer,      EErrorState::ConnectionResetByPeer},
    {LineFault::ClosedMidAnswer,     EErrorState::ConnectionTimeout},
    {LineFault::AnswerTooLong,       EErrorState::TooLongData,           {"TooLongData"}},
    {LineFault::AnswerTooShort,      EErrorState::DataTransferError,     {"DataTransferError", "length does not fit"}},
    {LineFault::AnswerOfUnknownType, EErrorState::BadGameVersion,        {"BadGameVersion"}},
    {LineFault::AnswerOfOtherType,   EErrorState::InternalHitError,      {"InternalHitError", "The server answered with"}},
    {LineFault::AnswerGarbled,       EErrorState::InvalidCrypting,       {"InvalidCrypting", "cannot be read", "Base64"}},
    {LineFault::AnswerBadlyZipped,   EErrorState::ConnectionRejected},
    {LineFault::AnswerTrickles,      EErrorState::Ok},
};
// clang-format on

void ConnectThrough(std::optional<FaultyLine>& line, CGameHost& host) {
    CConfigServer& config = CConfigServer::Instance();
    config.endpoint = {"127.0.0.1", line.emplace(host.Sandbox().Port()).Port()};
    // Only a development server may be given less than twenty seconds.
    config.serverType = EServerType::Develop;
    config.overrideTimeoutTimeInSecs = 8;
}

void RetryFromDialog(Journey& game, FaultyLine& line, EErrorState state) {
    const bool isOffline = state == EErrorState::ConnectionRejected || state == EErrorState::DataTransferError;
    game.WaitFor(isOffline ? Tr("Server.Dialog.ClientOffline.Content", static_cast<int>(state))
                           : Tr("Server.Dialog.UnkownError.Content", state));
    EXPECT_FALSE(CBaseGame::Instance().WaitingScreen->Active());
    line.SetFault(LineFault::None);
    game.Tap(isOffline ? "Try again" : "Restart");
}

class BrokenLine : public testing::TestWithParam<ESpoiledRequest> {
protected:
    /// All that the actions below can change.
    using Company = std::tuple<std::string, int, int>;

    void Act() {
        if (GetParam() == ESpoiledRequest::Connect) {
            CBaseGameErrorManager::RestartGame();
        } else if (GetParam() == ESpoiledRequest::Merged) {
            Buy(EMaterialId::Coal);
            Buy(EMaterialId::Wood);
        } else {
            game.Managers().Profile->RequestChangeCompanyName(Format("Haulage {0}", ++renames));
        }
    }

    void Buy(EMaterialId material) {
        game.Managers().Materials->RequestBuyMaterialForHc(material, 1, nullptr, false, false, nullptr);
    }

    Company OnClient() const {
        return {game.Managers().Profile->CompanyName(), game.Stock(EMaterialId::Coal),
                game.Balance(ECurrency::HardCurrency)};
    }

    Company OnServer() const {
        CTransportUserInfoDto state = game.Server().Player().state;
        return {state.Profile.Name,
                sandbox::FindOrAdd(state.Materials, &CMaterialItemDto::Id, EMaterialId::Coal).Amount,
                sandbox::FindOrAdd(state.Currencies, &SCurrency::Id, ECurrency::HardCurrency).Value};
    }

    int renames = 0;
    std::optional<FaultyLine> line;
    Journey game{{.preset = ELikeABossPreset::PlayerLevel19,
                  .arrange =
                      [](sandbox::SPlayer& player) {
                          player.state.Materials.clear();
                          player.state.Profile.Name = "Haulage";
                          Give(player, {ECurrency::HardCurrency, 5000});
                      },
                  .beforeStart = [this](CGameHost& host) { ConnectThrough(line, host); }}};
};

TEST_P(BrokenLine, ShowsItsDialogAndARetryEndsInTheServersState) {
    for (const SLineCase& test : LineCases) {
        SCOPED_TRACE(EnumName(test.fault));
        game.Wait(1);
        game.Settle();
        if (GetParam() == ESpoiledRequest::TokenRefresh) {
            DeviceClock::Advance(20 * 60);
        }
        std::list<ExpectedErrors> errors;
        for (const std::string_view text : test.loggedErrors) {
            errors.emplace_back(std::initializer_list<std::string_view>{text});
        }
        const Company before = OnClient();

        line->SetFault(test.fault);
        Act();
        const Company intended = GetParam() == ESpoiledRequest::Connect ? before : OnClient();
        if (test.state != EErrorState::Ok) {
            RetryFromDialog(game, *line, test.state);
        }
        game.WaitUntilInGame();
        game.Settle();

        const bool isApplied = GetParam() == ESpoiledRequest::TokenRefresh ? test.state == EErrorState::Ok
                                                                           : test.fault >= LineFault::ResetBeforeAnswer;
        EXPECT_EQ(intended == before, GetParam() == ESpoiledRequest::Connect);
        EXPECT_EQ(OnServer(), isApplied ? intended : before);
        EXPECT_EQ(OnClient(), OnServer());
    }
}

INSTANTIATE_TEST_SUITE_P(Each, BrokenLine, testing::ValuesIn(EnumValues<ESpoiledRequest>()),
                         [](const auto& info) { return EnumName(info.param); });

/// Something that a player taps, and what it changes.
struct SMove {
    std::string name;
    JourneyOptions options;
    /// Goes there from the map.
    std::vector<std::string> way;
    std::vector<std::string> taps;
    ECurrency balance{};
};

void PrintTo(const SMove& move, std::ostream* out) {
    *out << move.name;
}

JourneyOptions EventPlayer(ELiveEvent event, std::vector<SCurrency> tools) {
    return {.preset = ELikeABossPreset::PlayerLevel50, .event = event, .arrange = [tools](sandbox::SPlayer& player) {
                for (const SCurrency& tool : tools) {
                    Give(player, tool);
                }
            }};
}

std::vector<SMove> Moves() {
    constexpr auto Pickaxe = ECurrency::MiniGameMiningPickaxe;
    constexpr auto Hammer = ECurrency::MiniGameSafesHammer;
    const JourneyOptions shopper = ShopWith([](sandbox::SPlayer& player) {
        SellOffers(player, "Pack", EDynamicOfferType::Normal,
                   {{.Currencies = {SomeKeys}, .Price = OfferForMoney, .MaxBuysCount = 2}});
    });
    return {
        {"PassClaim",
         EventPlayer(ELiveEvent::BigRigs, {}),
         {"LiveEventHud", "LiveEvent/Tabs/Rewards"},
         {"RewardsPage/Claim"},
         Pickaxe},
        {"PaidOffer", shopper, {"ShopHud", "BestOfferTab"}, {"Pack/Buy", "SandboxStore/Confirm"}, SomeKeys.Id},
        {"Mining",
         EventPlayer(ELiveEvent::BigRigs, {{Pickaxe, 9}}),
         {"LiveEventHud", "LiveEvent/Tabs/MiniGame"},
         {"Cell 2 0"},
         Pickaxe},
        {"Safes",
         EventPlayer(ELiveEvent::Halloween, {{Hammer, 9}}),
         {"LiveEventHud", "LiveEvent/Tabs/MiniGame"},
         {"Box 1 1"},
         Hammer},
        {"Negotiation",
         {.preset = ELikeABossPreset::Test_PlayerLevel30},
         {"MiniGameHud", "StandaloneMiniGame/Tabs/Gameplay"},
         {"Shelf/Goods1", "Shelf/Goods2", "Shelf/Goods3"},
         ECurrency::DeliveryNegotiationPatience},
    };
}

class CutMove : public testing::TestWithParam<SMove> {};

TEST_P(CutMove, CountsOnceOrNotAtAll) {
    const SMove& move = GetParam();
    std::optional<FaultyLine> line;
    JourneyOptions options = move.options;
    options.beforeStart = [&](CGameHost& host) { ConnectThrough(line, host); };
    Journey game(options);
    for (const LineFault fault : {LineFault::ResetMidRequest, LineFault::ResetBeforeAnswer}) {
        SCOPED_TRACE(EnumName(fault));
        for (const std::string& button : move.way) {
            game.Tap(button);
            game.Wait(1);
        }
        const int before = game.Balance(move.balance);
        line->SetFault(fault);
        for (const std::string& button : move.taps) {
            game.Tap(button);
        }
        RetryFromDialog(game, *line, EErrorState::ConnectionResetByPeer);
        // The store remembers a payment until the server has answered for it.
        const bool isPayment = move.taps.back() == "SandboxStore/Confirm";
        if (isPayment) {
            game.WaitFor(Tr("Shop.Payment.Delivered"));
            game.Tap("Dialog/Confirm");
        }
        game.Wait(1);
        game.WaitUntilInGame();
        game.Settle();
        EXPECT_EQ(game.Balance(move.balance) != before, isPayment || fault == LineFault::ResetBeforeAnswer);
    }
    ReconnectAndCompare(game);
}

INSTANTIATE_TEST_SUITE_P(Each, CutMove, testing::ValuesIn(Moves()), [](const auto& info) { return info.param.name; });

} // namespace

} // namespace tramvik
