#include "core/root/BaseGame.h"
#include "protocol/account/ConnectHits.h"
#include "sandbox/player/Player.h"
#include "support/app/Journey.h"
#include "support/platform/ScreenReader.h"
#include "support/protocol/StrangeNumbers.h"

#include <gtest/gtest.h>
#include <iostream>

namespace tramvik {
namespace {

TEST(StrangeAnswer, IsPlayedOnOrSaysWhatIsWrong) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    CTransportUserInfoDto state = game.Server().Player().state;
    int at = 0;
    const char* from = std::getenv("STRANGE_FROM");
    std::string wanted;
    int value = 0;
    game.Server().InterceptAnswers([&](std::shared_ptr<CHitResponseBase>& answer) {
        if (auto* connected = dynamic_cast<CHitConnectResponse*>(answer.get()); connected && connected->UserInfo) {
            connected->UserInfo = FromJson<CTransportUserInfoDto>(ToJson(*connected->UserInfo));
            PutNumber(*connected->UserInfo, wanted, value);
        }
    });

    for (const std::string& place : NumberPlacesIn(state)) {
        for (const int number : {-1, 99'999}) {
            if (at++ < (from ? std::atoi(from) : 0)) {
                continue;
            }
            std::cerr << "CASE " << at - 1 << " " << place << " " << number << std::endl;
            SCOPED_TRACE(Format("{0}: {1}", place, number));
            wanted = place;
            value = number;
            try {
                CBaseGameErrorManager::RestartGame();
                game.WaitUntil([] { return !GameStage::IsInGame(); }, "the start");
                game.WaitUntil([&] { return GameStage::IsInGame() || game.Sees("Restart"); }, "the game or a dialog");
                std::cerr << "CAME " << (GameStage::IsInGame() ? "in game" : screen_reader::List()) << std::endl;
            } catch (const std::exception& error) {
                std::cerr << "STUCK " << error.what() << std::endl;
                std::abort();
            }
        }
    }
    game.Server().InterceptAnswers({});
}

} // namespace
} // namespace tramvik
