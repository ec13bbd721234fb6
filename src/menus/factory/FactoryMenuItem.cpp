#include "menus/factory/FactoryMenuItem.h"

#include "config/ConfigStatic.h"
#include "config/factories/ConfigStaticFactories.h"
#include "menus/factory/UiMenuFactory.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "protocol/ids/MaterialId.h"

namespace tramvik {

void CFactoryMenuItem::Init(CUiMenuFactory& menu, CPlayerDataManagerFacade& managers) {
    factoryMenu = menu;
    facade = managers;
}

CPlayerDataFactoryDecorator& CFactoryMenuItem::Factory() const {
    return *factoryMenu->CurrentFactory;
}

const CConfigStaticFactoryMaterial& CFactoryMenuItem::RecipeOf(EMaterialId product) const {
    return *CConfigStatic::Factories().GetFactory(Factory().BuildingId())->GetFactoryMaterial(product);
}

} // namespace tramvik
