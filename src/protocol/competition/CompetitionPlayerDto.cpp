/*
 * Replaces undrawable company graphics in competitor records through one process-wide
 * ICompanyGraphics pointer, atomic because threads may read it while it is set.
 */
#include "protocol/competition/CompetitionPlayerDto.h"

#include <atomic>

namespace tramvik {
namespace {

constinit std::atomic<const ICompanyGraphics*> companyGraphics = nullptr;

} // namespace

void CCompetitionPlayerDto::SetGraphics(const ICompanyGraphics* graphics) {
    // Not owned: the object must outlive its last use in AfterRead.
    companyGraphics = graphics;
}

void CCompetitionPlayerDto::AfterRead() {
    // Loaded once, so both calls use the same object; while it is null, the values stay as read.
    if (const ICompanyGraphics* graphics = companyGraphics) {
        CompanyIcon = graphics->IconOrDefault(CompanyIcon);
        CompanyIconFrame = graphics->FrameOrDefault(CompanyIconFrame);
    }
}

bool CCompetitionPlayerDto::IsEqual(const CCompetitionPlayerDto& other) const {
    return Points == other.Points && Name == other.Name && PublicUid == other.PublicUid &&
           CompanyIcon == other.CompanyIcon && CompanyIconFrame == other.CompanyIconFrame && IsOnline == other.IsOnline;
}

} // namespace tramvik
