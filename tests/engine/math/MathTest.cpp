#include "engine/math/Math.h"
#include "engine/math/Numbers.h"
#include "engine/math/WeightedProbability.h"
#include "platform/base/Exception.h"

#include <gmock/gmock.h>

namespace tramvik {
namespace {

TEST(Math, RoundsPositivesHalfUpAndTruncatesNegatives) {
    EXPECT_EQ(CMath::Round(0.125, 2), 0.13);
    EXPECT_EQ(CMath::Round(-0.125, 2), -0.12);
    EXPECT_EQ(CMath::Round(1.005, 2), 1.0);
    EXPECT_EQ(CMath::RoundToInt(2.5f), 3);
    EXPECT_EQ(CMath::RoundToInt(-2.7), -2);
    EXPECT_EQ(RoundHalfEvenToInt(2.5), 2);
    EXPECT_EQ(CMath::RoundToInt(INFINITY), std::numeric_limits<int>::max());
}

TEST(Math, CopesWithDegenerateRanges) {
    EXPECT_EQ(CMath::Clamp(5.0f, 10, 0), 10);
    EXPECT_EQ(CMath::InverseLerp(1, 1, 5), 0);
    EXPECT_EQ(CMath::LerpAngle(350, 10, 0.5f), 360);
    EXPECT_EQ(CMath::PingPong(5, 2), 1);
}

TEST(Numbers, KeepsOneDecimalAndEveryDigitOfAnInteger) {
    EXPECT_EQ(CNumbers::Get(12.34f), "12.3");
    EXPECT_EQ(CNumbers::Get(0.25f), "0.2");
    EXPECT_EQ(CNumbers::Get(7.0f), "7");
    EXPECT_EQ(CNumbers::Get(16'777'217), "16777217");
}

TEST(WeightedProbability, DrawsOnceAndFollowsTheWeights) {
    const auto name = [](int) { return std::string("Coal"); };
    const auto weight = [](int item) { return item; };
    Random picks(5);
    Random expected(5);
    for (int i = 0; i < 50; ++i) {
        ASSERT_EQ(CWeightedProbability::GetRandomItem(
                      std::array{0, 3, 9, 1}, -1, name, weight, [](int item) { return item != 9; }, &picks),
                  expected.Next(0, 4) < 3 ? 3 : 1);
    }
    EXPECT_EQ(CWeightedProbability::GetRandomItem(std::vector{0}, -1, name, weight), -1);
    EXPECT_THAT([&] { CWeightedProbability::Sum(std::vector{-1}, name, weight); },
                testing::ThrowsMessage<Exception>("The weight of Coal is negative"));
    EXPECT_THROW(CWeightedProbability::Sum(std::vector{1 << 30, 1 << 30}, name, weight), Exception);
}

} // namespace
} // namespace tramvik
