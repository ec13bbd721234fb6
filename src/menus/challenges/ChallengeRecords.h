#pragma once

#include "platform/base/Ref.h"

#include <memory>
#include <string>
#include <vector>

namespace tramvik {

class CTransportPassMenuChallengesItem;

/// A place in the row of challenges. It has a card only while that is in sight.
struct CChallengeRecord {
    static constexpr float CardStagger = 0.05f;

    /// When its card appears, counted as `Time::SinceLoad`.
    float StartScaleTime() const { return startTime + static_cast<float>(Index) * CardStagger; }
    bool IsAnimation() const;
    bool ShouldBeVisible(float xMin, float visibleBoundsMin, float visibleBoundsMax) const;

    /// From the left. The indexes of a collection are its numbers from 0, in some order.
    int Index = 0;
    std::string challengeGuid;
    float DefaultWidth = 0;
    /// Less than the default while it collapses.
    float Width = 0;
    float startTime = 0;
    Ref<CTransportPassMenuChallengesItem> row{};
};

/// The places of one day's challenges, in an order that never changes. What the player sees follows their indexes.
class CChallengesCollection {
public:
    using Records = std::vector<std::shared_ptr<CChallengeRecord>>;

    int Count() const { return static_cast<int>(records.size()); }
    const Records& All() const { return records; }
    void Add(std::string challengeGuid, float width);
    void Clear() { records.clear(); }

    void MoveToStart(CChallengeRecord& record);
    void MoveToEnd(CChallengeRecord& record);
    float XMinOf(const CChallengeRecord& record) const;
    /// Null when no place has that card.
    std::shared_ptr<CChallengeRecord> RecordOf(const CTransportPassMenuChallengesItem& row) const;

private:
    Records records;
};

} // namespace tramvik
