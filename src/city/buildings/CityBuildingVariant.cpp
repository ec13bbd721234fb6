#include "city/buildings/CityBuildingVariant.h"

#include "art/buildings/BuildingModels.h"
#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/CityBuildingBatcher.h"
#include "city/landscape/CityLooks.h"
#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "engine/logging/Debug.h"
#include "platform/scene/Collider.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

void CCityBuildingCollider::OnPointerClick() {
    Building->OnPointerClick();
}

void CCityBuildingCollider::OnPointerHold() {
    Building->OnPointerHold();
}

void CCityBuildingCollider::SetState(bool enabled) {
    Object().Get<BoxCollider>().SetEnabled(enabled);
}

float CCityBuildingCollider::GetBoundsHeight() const {
    constexpr float lowest = 1.5f;
    return std::max(lowest, Object().Get<BoxCollider>().size.y);
}

CCityBuildingVariant& CCityBuildingVariant::Build(GameObject& root, ECityBuildingId id, ECityBuildingVariant variant,
                                                  EBuildingVisual visual) {
    // Spires and masts neither take taps nor lift the tag out of sight.
    constexpr float solidShare = 0.85f;
    const BuildingModel& model = BuildingModels::Of(id, visual, variant);
    auto& look = root.Add<CCityBuildingVariant>();
    look.BuildingVariant = variant;
    look.BuildingVisual = visual;
    look.BatchBase = CCityBuildingBatchBase::Build(root, model.mesh);
    // A new building starts turned by half, and should then face the camera.
    root.GetTransform().SetLocalEulerAngles({0, 180, 0});

    GameObject& body = root.CreateChild("Collider");
    cityLooks::AddTapBox(body, model.footprint * 0.9f, model.height * solidShare);
    look.buildingCollider = body.Add<CCityBuildingCollider>();
    look.nameTagPosition = root.CreateChild("NameTag").GetTransform();
    look.nameTagPosition->SetLocalPosition({0, model.height * solidShare, 0});
    return look;
}

void CCityBuildingVariant::Init(CCityBuildingBase& building) {
    buildingCollider->Building = building;
    BuildingHeight = buildingCollider->GetBoundsHeight();
    VertexAnimationIntensity = 1 / (BuildingHeight * BuildingHeight * 0.9f);
    SetState(false);
}

void CCityBuildingVariant::SetState(bool enabled) {
    buildingCollider->SetState(enabled);
    BatchBase->SetState(enabled);
}

void CCityBuildingVariant::SetCollisionLayer(Layer layer) {
    buildingCollider->Object().SetLayer(layer);
}

Vec3 CCityBuildingVariant::NameTagPosition() const {
    return nameTagPosition->Position();
}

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
