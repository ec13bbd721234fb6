#include "platform/os/Files.h"
#include "protocol/values/ServerData.h"
#include "support/protocol/StrangeNumbers.h"
#include "support/sandbox/WireClient.h"

#include <iostream>

namespace tramvik::sandbox {
namespace {

TEST(StrangeSave, IsServedTodayAndTomorrow) {
    SandboxRig rig;
    rig.client.Connect(ELikeABossPreset::PlayerLevel50);
    SPlayer player = rig.server.Player();
    const std::string saved = ToJson(player);
    int at = 0;
    const char* from = std::getenv("STRANGE_FROM");

    for (const std::string& place : NumberPlacesIn(player)) {
        for (const int number : {-1, 99'999}) {
            if (at++ < (from ? std::atoi(from) : 0)) {
                continue;
            }
            std::cerr << "CASE " << at - 1 << " " << place << " " << number << std::endl;
            SCOPED_TRACE(Format("{0}: {1}", place, number));
            rig.server.Arrange([&](SPlayer& stored) {
                stored = FromJson<SPlayer>(saved);
                PutNumber(stored, place, number);
            });
            EXPECT_EQ(rig.client.TryConnect()->Error, EErrorState::Ok);
            rig.server.Clock().Advance(CServerData::SecondsPerDay);
            EXPECT_EQ(rig.client.TryConnect()->Error, EErrorState::Ok);
            rig.server.Clock().Advance(-CServerData::SecondsPerDay);
        }
    }
}

} // namespace
} // namespace tramvik::sandbox
