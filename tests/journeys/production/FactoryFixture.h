#pragma once

#include "config/ConfigStatic.h"
#include "config/factories/ConfigStaticFactories.h"
#include "menus/factory/UiMenuFactory.h"
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationBase.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "support/app/Economy.h"
#include "support/app/Journey.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerCity.h"

namespace tramvik {

inline const CConfigStaticFactoryMaterial& FirstRecipeOf(EFactoryBuildingId factory) {
    return CConfigStatic::Factories().GetFactory(factory)->FactoryMaterials.front();
}

inline CUiMenuFactory& FactoryMenuOf(Journey& game) {
    return *game.Get<CMenuManagerCity>().GetExistingMenu<CUiMenuFactory>(ECityMenuId::Factories);
}

inline CUiMenuFactoryMaterialMakeAnimationBase& ShownSceneOf(Journey& game) {
    return *FactoryMenuOf(game).Object().FindInChildren<CUiMenuFactoryMaterialMakeAnimationBase>();
}

/// Selects the recipe and confirms it.
inline void OrderByTouch(Journey& game, EMaterialId product) {
    game.Tap(Format("Recipes/{0}", product));
    game.Tap(Format("Recipes/{0}/Make", product));
}

} // namespace tramvik
