#include "menus/headquarters/HeadquartersMenuCompanyLogoVisuals.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/profile/ConfigStaticHeadquarters.h"
#include "core/assets/Resources.h"
#include "core/assets/configs/ConfigPeople.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"

namespace tramvik {

void CHeadquartersMenuCompanyLogoVisuals::Set(ECompanyIcon icon, ECompanyIconFrame frame) {
    logoImage->SetSprite(CResources::Instance().PlayerIcons[icon].Icon());
    frameImage->Object().SetActive(frame != ECompanyIconFrame::None);
    if (frame != ECompanyIconFrame::None) {
        frameImage->SetSprite(CResources::Instance().PlayerFrames[frame].Frame());
    }
    const CConfigStaticIcon& row = RequireRow(CConfigStatic::Headquarters().GetConfig(icon), icon);
    regionNumber->SetText(
        row.Requirement == ECompanyGraphicSource::TheCompletionist ? Format("{0}", ToUnderlying(row.Region)) : "");
}

} // namespace tramvik
