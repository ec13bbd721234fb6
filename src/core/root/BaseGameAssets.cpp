/*
 * Registers CBaseGame::Build in the asset catalog as a template of the CoreSingleton bundle, under
 * the name in CBaseGame::Attribute.
 */
#include "core/root/BaseGame.h"
#include "platform/assets/AssetCatalog.h"
#include "platform/scene/Template.h"

namespace tramvik {

namespace {

const AssetProvider gameRootAssets([](AssetCatalog& catalog) {
    catalog.Add(EnumName(EBundleId::CoreSingleton),
                Template<CBaseGame>(std::string(CBaseGame::Attribute.bundledName), &CBaseGame::Build));
});

} // namespace

} // namespace tramvik
