#include "config/ConfigStatic.h"
#include "config/profile/ConfigStaticHeadquarters.h"
#include "protocol/competition/CompetitionPlayerDto.h"

namespace tramvik {
namespace {

/// Lets the protocol, which lies below the tables, check a competitor's icon and frame against them.
class CCompanyGraphics final : public ICompanyGraphics {
public:
    CCompanyGraphics() { CCompetitionPlayerDto::SetGraphics(this); }

    ECompanyIcon IconOrDefault(ECompanyIcon icon) const override {
        const CConfigStaticHeadquarters& table = CConfigStatic::Headquarters();
        return icon != ECompanyIcon::None && table.IsIconValid(icon) ? icon : table.GetDefaultIcons().front();
    }

    ECompanyIconFrame FrameOrDefault(ECompanyIconFrame frame) const override {
        const CConfigStaticHeadquarters& table = CConfigStatic::Headquarters();
        return frame != ECompanyIconFrame::None && table.IsFrameValid(frame) ? frame : table.GetDefaultFrames().front();
    }
};

const CCompanyGraphics installedCompanyGraphics;

} // namespace
} // namespace tramvik
