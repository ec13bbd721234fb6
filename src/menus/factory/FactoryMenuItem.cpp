/*
 * Looks up a factory's recipe for a product in the static configuration and throws if the factory
 * has none, so callers need no null check.
 */
#include "menus/factory/FactoryMenuItem.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/factories/ConfigStaticFactories.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"

namespace tramvik {

const CConfigStaticFactoryMaterial& RecipeOf(const CPlayerDataFactoryDecorator& factory, EMaterialId product) {
    const auto* recipe = RequireRow(CConfigStatic::Factories().GetFactory(factory.BuildingId()), factory.BuildingId())
                             .GetFactoryMaterial(product);
    if (!recipe) {
        throw Exception(Format("{0} cannot make {1}", factory.BuildingId(), product));
    }
    return *recipe;
}

} // namespace tramvik
