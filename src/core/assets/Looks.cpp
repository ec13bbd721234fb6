/*
 * Turns ids into what the player sees: sprites, names and models. Most SpriteOf and NameOf
 * overloads look the id up in its CResources table and give null or an empty string if it has no
 * entry, so callers may pass ids without a config. The AddModel overloads for vehicles and
 * buildings choose a mesh and pass it to the one that creates the child object.
 */
#include "core/assets/Looks.h"

#include "art/buildings/BuildingModels.h"
#include "art/vehicles/VehicleModels.h"
#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "engine/localisation/Tr.h"
#include "platform/render/Mesh.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

SpritePtr SpriteOf(EMaterialId id, EImageSize size) {
    const auto* config = CResources::Instance().Materials.GetConfig(id);
    return config ? config->GetImage(size) : nullptr;
}

// Asks for the unit sprite, where the other overloads with a size ask for GetImage.
SpritePtr SpriteOf(ECurrency id, EImageSize size) {
    const auto* config = CResources::Instance().Currencies.GetConfig(id);
    return config ? config->GetUnitSprite(size) : nullptr;
}

SpritePtr SpriteOf(ECityBuildingId id, EImageSize size) {
    const auto* config = CResources::Instance().CityBuildings.GetConfig(id);
    return config ? config->GetImage(size) : nullptr;
}

SpritePtr SpriteOf(ECustomer id, EImageSize size) {
    const auto* config = CResources::Instance().Customers.GetConfig(id);
    return config ? config->GetImage(size) : nullptr;
}

// This overload and those below take no size, as their configs are asked for a single picture.
SpritePtr SpriteOf(EVehicleId id) {
    const auto* config = CResources::Instance().Vehicles.GetConfig(id);
    return config ? config->VehicleImage() : nullptr;
}

SpritePtr SpriteOf(ETransportType id) {
    const auto* config = CResources::Instance().TransportTypes.GetConfig(id);
    return config ? config->VehicleIcon() : nullptr;
}

SpritePtr SpriteOf(EFactoryBuildingId id) {
    const auto* config = CResources::Instance().Factories.GetConfig(id);
    return config ? config->FactoryIcon() : nullptr;
}

SpritePtr SpriteOf(EWorldBuildingId id) {
    const auto* config = CResources::Instance().WorldBuildings.GetConfig(id);
    // The config holds only a reference to the picture, so LoadSprite runs on each call.
    return config ? LoadSprite(config->environmentImage) : nullptr;
}

SpritePtr SpriteOf(EDispatcher id) {
    const auto* config = CResources::Instance().Dispatchers.GetConfig(id);
    return config ? config->Sprite() : nullptr;
}

SpritePtr SpriteOf(ERegion id) {
    const auto* config = CResources::Instance().Regions.GetConfig(id);
    return config ? config->RegionImage() : nullptr;
}

// Accepts any reward id but looks only among the crates, so a reward without an entry there gives
// null.
SpritePtr SpriteOf(ERewardId crate) {
    const auto* config = CResources::Instance().Crates.GetConfig(crate);
    return config ? config->CrateIcon() : nullptr;
}

SpritePtr SpriteOf(ELiveEvent id) {
    const auto* config = CResources::Instance().LiveEvents.GetConfig(id);
    return config ? config->MainIcon() : nullptr;
}

// An empty result can come from a missing config or from an empty name, so it does not prove that
// the id is unknown.
std::string NameOf(EMaterialId id) {
    const auto* config = CResources::Instance().Materials.GetConfig(id);
    return config ? config->LocalizedName() : std::string();
}

std::string NameOf(ECurrency id) {
    const auto* config = CResources::Instance().Currencies.GetConfig(id);
    return config ? config->LocalizedName() : std::string();
}

std::string NameOf(ECityBuildingId id) {
    const auto* config = CResources::Instance().CityBuildings.GetConfig(id);
    return config ? config->BuildingName() : std::string();
}

// Customers, vehicles and dispatchers give a name field just as the config stores it, while
// materials, currencies and regions, among others, go through LocalizedName().
std::string NameOf(ECustomer id) {
    const auto* config = CResources::Instance().Customers.GetConfig(id);
    return config ? config->contractorName : std::string();
}

std::string NameOf(EVehicleId id) {
    const auto* config = CResources::Instance().Vehicles.GetConfig(id);
    return config ? config->vehicleName : std::string();
}

std::string NameOf(EFactoryBuildingId id) {
    const auto* config = CResources::Instance().Factories.GetConfig(id);
    return config ? config->LocalizedName() : std::string();
}

std::string NameOf(EWorldBuildingId id) {
    const auto* config = CResources::Instance().WorldBuildings.GetConfig(id);
    return config ? config->LocalizedName() : std::string();
}

std::string NameOf(EDispatcher id) {
    const auto* config = CResources::Instance().Dispatchers.GetConfig(id);
    return config ? config->Name : std::string();
}

std::string NameOf(ERegion id) {
    const auto* config = CResources::Instance().Regions.GetConfig(id);
    return config ? config->LocalizedName() : std::string();
}

std::string NameOf(ERarity id) {
    const auto* config = CResources::Instance().Rarity.GetConfig(id);
    return config ? config->RarityName() : std::string();
}

std::string NameOf(ERewardId crate) {
    const auto* config = CResources::Instance().Crates.GetConfig(crate);
    return config ? config->Name() : std::string();
}

std::string NameOf(ELiveEvent id) {
    const auto* config = CResources::Instance().LiveEvents.GetConfig(id);
    return config ? config->Name() : std::string();
}

// The enum's number is part of the translation key: the value 3 gives
// StandaloneMiniGame.GameId.3.Name. Renumbering the enum would therefore pair games with the wrong
// texts. No config is checked, so for an unknown id the result is whatever Tr makes of the key.
std::string NameOf(EStandAloneMiniGame id) {
    return Tr(Format("StandaloneMiniGame.GameId.{0}.Name", ToUnderlying(id)));
}

// With a length, the model is scaled evenly until its longest side, on whichever axis, has that
// length in the parent's units. Without one, the scale is left alone.
GameObject& AddModel(GameObject& parent, EVehicleId id, std::optional<float> length) {
    const MeshPtr& mesh = VehicleModels::Of(id).whole;
    GameObject& model = AddModel(parent, mesh);
    if (length) {
        const Vec3 size = mesh->LocalBounds().Size();
        // Bounds of 2 by 1 by 4 and a length of 6 give 6 / 4 = 1.5, so the model becomes 3 by 1.5
        // by 6. The largest side is the divisor, so the mesh must have some extent.
        model.GetTransform().SetLocalScale(*length / std::max({size.x, size.y, size.z}));
    }
    return model;
}

// The level matters only through the visual that the building's config assigns to it, so levels
// with the same visual share a model. The building must have a config, as the result is used
// unchecked.
GameObject& AddModel(GameObject& parent, ECityBuildingId id, int level, ECityBuildingVariant variant) {
    const EBuildingVisual visual = CConfigStatic::CityBuildings().RequireBuilding(id).GetBuildingVisualForLevel(level);
    // A level whose visual ranks below Visual1 still gets the model of Visual1.
    return AddModel(parent, BuildingModels::Of(id, std::max(visual, EBuildingVisual::Visual1), variant).mesh);
}

// Each call adds a further child and leaves earlier models in place, so a caller that swaps models
// must remove the old one itself.
GameObject& AddModel(GameObject& parent, MeshPtr mesh) {
    GameObject& model = parent.CreateChild("Model");
    model.Add<MeshRenderer>(std::move(mesh));
    return model;
}

} // namespace tramvik
