/*
 * Picks, shuffles and hashes an event category's challenges; the hash covers its completed-tasks
 * range but not the challenges, so shuffling leaves it unchanged.
 */
#include "config/liveevents/LiveEventChallengesCategory.h"

#include "engine/math/Math.h"
#include "platform/base/Lists.h"
#include "platform/base/Numeric.h"

#include <algorithm>

namespace tramvik {

int CLiveEventChallengesCategory::ChallengesCount() const {
    return CountOf(Challenges);
}

const CEventChallengeData& CLiveEventChallengesCategory::GetNext(int index) const {
    // With three challenges, index 7 gives element 1. An empty list takes the remainder by 1, so
    // at(0) throws rather than dividing by zero.
    return Challenges.at(index % std::max(1, ChallengesCount()));
}

int CLiveEventChallengesCategory::GetCategoryHash() const {
    return WrapAdd(WrapMul(CompletedTasksRange.min, CPrimeNumbers::Prime31),
                   WrapMul(CompletedTasksRange.max, CPrimeNumbers::Prime307));
}

void CLiveEventChallengesCategory::ShuffleChallenges() {
    for (int left = ChallengesCount(); left > 1; --left) {
        std::swap(Challenges[left - 1], Challenges[CThreadSafeRandom::Next(left)]);
    }
}

} // namespace tramvik
