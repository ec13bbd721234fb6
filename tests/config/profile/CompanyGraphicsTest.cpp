#include "config/ConfigStatic.h"
#include "config/profile/ConfigStaticHeadquarters.h"
#include "platform/json/Json.h"
#include "protocol/competition/EventLeaderboardDto.h"

#include <gtest/gtest.h>

namespace tramvik {
namespace {

TEST(CompanyGraphics, ACompetitorIsReadWithAnIconAndAFrameThatCanBeDrawn) {
    const auto board = FromJson<CEventLeaderboardDto>(R"({"Players": [
        {}, {"CompanyIcon": 99999, "CompanyIconFrame": 99999},
        {"CompanyIcon": "BigBoy", "CompanyIconFrame": "Wood_Frame2"}]})");

    for (const CCompetitionPlayerDto& player : {board.Players.at(0), board.Players.at(1)}) {
        EXPECT_EQ(player.CompanyIcon, CConfigStatic::Headquarters().GetDefaultIcons().front());
        EXPECT_EQ(player.CompanyIconFrame, CConfigStatic::Headquarters().GetDefaultFrames().front());
    }
    EXPECT_EQ(board.Players.at(2).CompanyIcon, ECompanyIcon::BigBoy);
    EXPECT_EQ(board.Players.at(2).CompanyIconFrame, ECompanyIconFrame::Wood_Frame2);
}

} // namespace
} // namespace tramvik
