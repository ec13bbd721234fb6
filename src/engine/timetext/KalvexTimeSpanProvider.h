#pragma once

#include "platform/base/Enum.h"

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

namespace tramvik {

TRAMVIK_ENUM(EKalvexTimeSpanNumberType, int, None = 0, Seconds = 1, Minutes = 2, Hours = 3, Days = 4)

/// Decides which parts of a duration appear, how each is written and what separates them.
class IKalvexTimeSpanProvider {
public:
    virtual ~IKalvexTimeSpanProvider() = default;

    virtual int MaxDisplayParts() const = 0;
    virtual std::string_view Separator() const = 0;

    /// `isLastPart` says that this part and all smaller ones are zero. An empty result leaves the part out.
    virtual std::string ConvertNumberToString(std::int64_t value, EKalvexTimeSpanNumberType type,
                                              bool isLastPart) const = 0;
};

/// A provider with a label for each unit.
class CKalvexTimeSpanProviderBase : public IKalvexTimeSpanProvider {
public:
    std::string_view Separator() const override { return ""; }

    void SetLabel(EKalvexTimeSpanNumberType type, std::string label);
    const std::string& GetLabel(EKalvexTimeSpanNumberType type) const;

private:
    std::array<std::string, 5> labels;
};

/// Labelled parts, as in "1h 5m 20s".
class CKalvexTimeSpawnProviderDefault : public CKalvexTimeSpanProviderBase {
public:
    explicit CKalvexTimeSpawnProviderDefault(int maxParts);

    int MaxDisplayParts() const override { return maxDisplayParts; }
    std::string_view Separator() const override { return " "; }
    std::string ConvertNumberToString(std::int64_t value, EKalvexTimeSpanNumberType type,
                                      bool isLastPart) const override;

private:
    int maxDisplayParts;
};

/// At most two labelled parts and no zeros at the end, as in "1h".
class CKalvexTimeSpanProviderNoTrailingZeros final : public CKalvexTimeSpawnProviderDefault {
public:
    CKalvexTimeSpanProviderNoTrailingZeros() : CKalvexTimeSpawnProviderDefault(2) {}

    std::string ConvertNumberToString(std::int64_t value, EKalvexTimeSpanNumberType type,
                                      bool isLastPart) const override;
};

/// Clock style, as in "01:05:20". Days are dropped.
class CKalvexTimeSpanProviderHMS final : public CKalvexTimeSpanProviderBase {
public:
    int MaxDisplayParts() const override { return 3; }
    std::string_view Separator() const override { return ":"; }
    std::string ConvertNumberToString(std::int64_t value, EKalvexTimeSpanNumberType type,
                                      bool isLastPart) const override;
};

} // namespace tramvik
