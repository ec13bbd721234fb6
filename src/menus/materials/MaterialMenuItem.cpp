#include "menus/materials/MaterialMenuItem.h"

#include "core/assets/Looks.h"
#include "menus/materials/MaterialMenu.h"
#include "platform/canvas/Image.h"
#include "ui/widgets/abtesting/AbTestingAdjustable.h"
#include "ui/widgets/items/UiPlusIcon.h"
#include "ui/widgets/lists/UiSimplePooledScrollRect.h"

namespace tramvik {

void CMaterialMenuItem::CItemData::Set(IUiSimplePoolObject* view) {
    CUiSimplePooledScrollRectData::Set(view);
    if (auto* item = dynamic_cast<CMaterialMenuItem*>(view)) {
        item->Set(*this);
    }
}

void CMaterialMenuItem::Set(const CItemData& data) {
    materialMenu = data.MaterialMenu;
    material = data.MaterialId;
    Object().SetName(Format("{0}", material));
    materialIcon->SetSprite(SpriteOf(material));
    plusIcon->SetActive(data.IsUnlocked);
    plusIconAdjustable->TrySetVariant();
    lockedGraphics->SetActive(!data.IsUnlocked);
}

} // namespace tramvik
