#include "city/buildings/CityBuildingLoader.h"

#include "city/buildings/CityBuildingVariant.h"
#include "config/ConfigStatic.h"
#include "config/buildings/BuildingVisual.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "engine/logging/Debug.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/CityBuildingVariant.h"

namespace tramvik {

std::int64_t CCityBuildingLoader::GetBuildingVariantId(ECityBuildingId id, ECityBuildingVariant variant,
                                                       EBuildingVisual visual) {
    return 7 * (ToUnderlying(id) * std::int64_t{10000} + ToUnderlying(variant) * 10 + ToUnderlying(visual));
}

void CCityBuildingLoader::LoadBuildingVariant(ECityBuildingId id, ECityBuildingVariant variant, EBuildingVisual visual,
                                              bool async, Action<const Look&> onComplete) {
    const bool hasVariant =
        variant >= ECityBuildingVariant::A && variant <= CConfigStatic::CityBuildings().RequireBuilding(id).MaxVariant;
    if (!hasVariant || visual == EBuildingVisual::None) {
        CDebug::LogError(Format("Building {0} has no look {1} at {2}", id, variant, visual));
        variant = hasVariant ? variant : ECityBuildingVariant::A;
        visual = std::max(visual, EBuildingVisual::Visual1);
    }

    const std::int64_t variantId = GetBuildingVariantId(id, variant, visual);
    if (!loadedVariants.Contains(variantId)) {
        loadedVariants.Add(variantId, Look(EnumName(visual), &CCityBuildingVariant::Build, id, variant, visual));
    }
    if (!async) {
        onComplete(Look(loadedVariants.At(variantId)));
        return;
    }
    if (!buildingVariantRequests.Contains(variantId)) {
        tweens::DelayedCall(*this, 0, Bind(this, [this, variantId] { Deliver(variantId); }));
    }
    buildingVariantRequests[variantId].push_back(std::move(onComplete));
}

void CCityBuildingLoader::Deliver(std::int64_t variantId) {
    const Look look = loadedVariants.At(variantId);
    const auto waiting = std::move(buildingVariantRequests.At(variantId));
    buildingVariantRequests.Remove(variantId);
    for (const auto& onComplete : waiting) {
        onComplete(look);
    }
}

} // namespace tramvik
