#pragma once

#include "core/assets/Resources.h"

namespace tramvik {

class GameObject;

// The usual questions to `CResources`, each in one call. An id without a row is logged and gives nothing.

SpritePtr SpriteOf(EMaterialId id, EImageSize size = EImageSize::S_or_M);
/// A single piece of it.
SpritePtr SpriteOf(ECurrency id, EImageSize size = EImageSize::S_or_M);
SpritePtr SpriteOf(ECityBuildingId id, EImageSize size = EImageSize::S_or_M);
SpritePtr SpriteOf(ECustomer id, EImageSize size = EImageSize::S_or_M);
SpritePtr SpriteOf(EVehicleId id);
SpritePtr SpriteOf(ETransportType id);
SpritePtr SpriteOf(EFactoryBuildingId id);
SpritePtr SpriteOf(EWorldBuildingId id);
SpritePtr SpriteOf(EDispatcher id);
SpritePtr SpriteOf(ERegion id);
SpritePtr SpriteOf(ERewardId crate);
SpritePtr SpriteOf(ELiveEvent id);

std::string NameOf(EMaterialId id);
std::string NameOf(ECurrency id);
std::string NameOf(ECityBuildingId id);
std::string NameOf(ECustomer id);
std::string NameOf(EVehicleId id);
std::string NameOf(EFactoryBuildingId id);
std::string NameOf(EWorldBuildingId id);
std::string NameOf(EDispatcher id);
std::string NameOf(ERegion id);
std::string NameOf(ERarity id);
std::string NameOf(ERewardId crate);
std::string NameOf(ELiveEvent id);
std::string NameOf(EStandAloneMiniGame id);

// Each adds a child named "Model" that draws the thing, standing on its parent's origin.

/// With a `length`, it is scaled so that its longest side measures that.
GameObject& AddModel(GameObject& parent, EVehicleId id, std::optional<float> length = {});
/// As it looks at that level.
GameObject& AddModel(GameObject& parent, ECityBuildingId id, int level = 1,
                     ECityBuildingVariant variant = ECityBuildingVariant::A);
GameObject& AddModel(GameObject& parent, MeshPtr mesh);

} // namespace tramvik
