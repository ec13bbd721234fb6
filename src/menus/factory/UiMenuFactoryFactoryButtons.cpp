#include "menus/factory/UiMenuFactoryFactoryButtons.h"

#include "art/kit/Kit.h"
#include "config/factories/ConfigStaticFactories.h"
#include "engine/localisation/Tr.h"
#include "game/assets/Looks.h"
#include "menus/factory/UiMenuFactory.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/factories/PlayerDataFactories.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CUiMenuFactoryFactoryButtons::OnFactoryChanged(const CFactoryDataPrototype&, bool isInitialSet) {
    if (!isInitialSet) {
        return;
    }
    bool isListed = true;
    for (const SButton& button : buttons) {
        const bool isUnlocked = facade->Progress->LastSeenLevel() >= button.Row->UnlockLevel;
        button.Face->Object().SetActive(isListed);
        if (isListed) {
            button.Face->SetColor(button.Row->Id == Factory().BuildingId() ? theme::Navigate : theme::Card);
            button.Icon->SetSprite(SpriteOf(button.Row->Id));
            button.Lock->SetActive(!isUnlocked);
            button.Level->SetText(Tr("BuildingDetail.Tab.Upgrade.LevelMax", button.Row->UnlockLevel));
        }
        isListed = isUnlocked;
    }
}

void CUiMenuFactoryFactoryButtons::button_SelectFactory(const CConfigStaticFactoryItem& row) {
    if (facade->Progress->LastSeenLevel() >= row.UnlockLevel) {
        factoryMenu->SetFactoryAnimated(row.Id, EFactoryOpenSource::BottomPanel);
    } else {
        CUiSimpleTooltip::Shared().ShowLocalized("Factory.UnlocksAt", NameOf(row.Id), row.UnlockLevel);
    }
}

} // namespace tramvik
