/*
 * Keeps the order, the widths and the cards of the challenge places. The vector stays in the order
 * of adding; moving a place only renumbers the indexes, and positions are worked out from those.
 */
#include "menus/challenges/ChallengeRecords.h"

#include "menus/challenges/TransportPassMenuChallengesItem.h"

namespace tramvik {

bool CChallengeRecord::IsAnimation() const {
    return Width < DefaultWidth || (row && row->IsLockAnimation());
}

// A place that is animating counts as visible, so its card is not taken away halfway. Touching an
// edge is enough.
bool CChallengeRecord::ShouldBeVisible(float xMin, float visibleBoundsMin, float visibleBoundsMax) const {
    return IsAnimation() || (visibleBoundsMin <= xMin + Width && xMin <= visibleBoundsMax);
}

void CChallengesCollection::Add(std::string challengeGuid, float width) {
    records.push_back(std::make_shared<CChallengeRecord>(CChallengeRecord{
        .Index = Count(), .challengeGuid = std::move(challengeGuid), .DefaultWidth = width, .Width = width}));
}

// Indexes A0 B1 C2 become C0 A1 B2 when C moves. The loop needs the old index, so that is
// overwritten last.
void CChallengesCollection::MoveToStart(CChallengeRecord& record) {
    for (const auto& other : records) {
        other->Index += other->Index < record.Index;
    }
    record.Index = 0;
}

void CChallengesCollection::MoveToEnd(CChallengeRecord& record) {
    for (const auto& other : records) {
        other->Index -= other->Index > record.Index;
    }
    record.Index = Count() - 1;
}

// Adds up the current widths to the left, so a place that narrows pulls all later ones along.
float CChallengesCollection::XMinOf(const CChallengeRecord& record) const {
    float x = 0;
    for (const auto& other : records) {
        x += other->Index < record.Index ? other->Width : 0;
    }
    return x;
}

// Compares addresses, and a place that has returned its card no longer matches.
std::shared_ptr<CChallengeRecord> CChallengesCollection::RecordOf(const CTransportPassMenuChallengesItem& row) const {
    const auto found = std::ranges::find_if(records, [&](const auto& record) { return record->row == &row; });
    return found != records.end() ? *found : nullptr;
}

} // namespace tramvik
