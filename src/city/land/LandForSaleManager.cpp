#include "city/land/LandForSaleManager.h"

#include "city/buildings/BuildingParticleSystem.h"
#include "city/grid/CityGrid.h"
#include "city/land/LandForSaleField.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/city/ConfigStaticLandForSale.h"
#include "engine/injection/ContainerInjector.h"
#include "platform/base/Random.h"
#include "platform/di/Container.h"
#include "platform/render/Mesh.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Geometry.h"
#include "platform/scene/Template.h"
#include "platform/tween/Tweens.h"
#include "playerdata/city/PlayerDataOwnedLandForSaleManager.h"

namespace tramvik {

namespace {

/// Gathers objects, and merges them whenever the next would make their mesh too large.
class CStaticBatch {
public:
    void Add(GameObject& object) {
        constexpr std::size_t mostVertices = 64'000;
        const std::size_t vertices = object.Get<MeshRenderer>().GetMesh()->Vertices().size();
        if (vertexCount + vertices > mostVertices) {
            Combine();
        }
        gos.push_back(&object);
        vertexCount += vertices;
    }

    void Combine() {
        MeshRenderer::CombineStatic(std::exchange(gos, {}));
        vertexCount = 0;
    }

private:
    std::vector<GameObject*> gos;
    std::size_t vertexCount = 0;
};

} // namespace

void CLandForSaleManager::Construct(Container& container, CPlayerDataOwnedLandForSaleManager& ownedLand) {
    diContainer = container;
    ownedLandManager = ownedLand;
}

void CLandForSaleManager::Init() {
    buyParticleFx = CBuildingParticleSystem::Build(Object().CreateChild("Purchase"), EBuildingParticleType::Drop);
    InitFields();
    BatchAll();
    SetFields();
}

void CLandForSaleManager::InitFields() {
    Random random(42);
    for (const CConfigStaticLandForSaleItem& plot : CConfigStatic::LandForSale().GetAll()) {
        // Drawn for owned plots too, so that a purchase does not change the others.
        const Template<CLandForSaleField> look(EnumName(plot.Id), &CLandForSaleField::Build,
                                               random.Next(CLandForSaleField::TemplateCount));
        const float yaw = 90 * static_cast<float>(random.Next(4));
        if (!ownedLandManager->ContainsLand(plot.Id)) {
            CLandForSaleField& field = CContainerInjector::InstantiateTemplate(*diContainer, look, Object());
            const Vec2 center = plot.position + CConfigStaticLandForSale::LandSize * 0.5f;
            field.GetTransform().SetPositionAndRotation({center.x, 0, center.y}, Euler(0, yaw, 0));
            field.Init(plot.Id);
            fields.emplace_back(field);
        }
    }
}

void CLandForSaleManager::BatchAll() {
    for (const auto part : {&CLandForSaleField::Trees, &CLandForSaleField::Enviro, &CLandForSaleField::CenterPiece}) {
        CStaticBatch batch;
        for (const auto& field : fields) {
            batch.Add((*field.*part)());
        }
        batch.Combine();
    }
}

bool CLandForSaleManager::IsForSale(ELandForSale id) const {
    constexpr Vec2 cityCenter{0, -15};
    constexpr float side = CCityGrid::LandForSaleSize;
    const auto cornerOf = [](ELandForSale land) {
        return RequireRow(CConfigStatic::LandForSale().GetLand(land), land).position;
    };
    for (int i = 0; i < ownedLandManager->LandsCount(); ++i) {
        const auto* owned = CConfigStatic::LandForSale().GetLand(ownedLandManager->GetLandAt(i));
        if (owned && glm::distance(owned->position, cornerOf(id)) <= side + 1) {
            return true;
        }
    }
    return glm::distance(cornerOf(id), cityCenter) <= std::hypot(side, 2 * side) + 2;
}

CLandForSaleField* CLandForSaleManager::GetFirstFieldForSale() const {
    for (const auto& field : fields) {
        if (!ownedLandManager->ContainsLand(field->Id()) && IsForSale(field->Id())) {
            return field.Get();
        }
    }
    return nullptr;
}

void CLandForSaleManager::SetFields(ELandForSale bought) {
    constexpr float clearingSeconds = 0.7f;
    for (const auto& field : fields) {
        if (field->Id() != bought) {
            UpdateField(*field);
            continue;
        }
        buyParticleFx->SetParticleData(field->GetTransform().Position() + axis::Up,
                                       {CCityGrid::LandForSaleSize, CCityGrid::LandForSaleSize});
        buyParticleFx->Replay();
        field->LockInput();
        tweens::DelayedCall(*this, clearingSeconds, Bind(this, [field] { field->Set(false, true); }));
    }
}

void CLandForSaleManager::UpdateField(CLandForSaleField& field) const {
    field.Set(IsForSale(field.Id()), ownedLandManager->ContainsLand(field.Id()));
}

} // namespace tramvik
