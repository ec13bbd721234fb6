#include "traffic/depots/TrafficMaterial.h"

#include "art/models/Loads.h"
#include "art/pictures/IconLooks.h"
#include "engine/audio/AudioSourceWrapper.h"
#include "game/assets/BundleManager.h"
#include "game/assets/Looks.h"
#include "game/assets/Resources.h"
#include "game/audio/AudioController.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"
#include "traffic/effects/TrafficAudio.h"
#include "traffic/manager/TrafficManager.h"

namespace tramvik {

namespace {

constexpr float PopSoundRange = 140;
constexpr Vec3 BelowDeck{0, -1.5f, 0};

} // namespace

void CTrafficMaterial::Build(GameObject& root, EMaterialId material) {
    const MaterialLook& look = LookOf(material);
    auto& cargo = root.Add<CTrafficMaterial>();
    cargo.Material = material;

    MeshBuilder mesh(MeshBuilder::Undersides::Drop);
    AddLoad(mesh, look.cargo, {}, Size, look.cargoColor);
    cargo.renderer = AddModel(root, mesh.Build()).Get<MeshRenderer>();
}

void CTrafficMaterial::Init(CTrafficMaterialManager& owner) {
    manager = owner;
    Object().SetActive(false);
}

void CTrafficMaterial::SetParent(GameObject& anchor, bool force) {
    isInPool = false;
    Object().SetParent(anchor, KeepPose::Local);
    GetTransform().SetLocalScale(1);
    GetTransform().SetLocalRotation(Quat(1, 0, 0, 0));
    GetTransform().SetLocalPosition(force ? Vec3(0) : BelowDeck);
    Object().SetActive(true);
    SetState(true);
    if (!force) {
        translateTween = tweens::LocalMove(GetTransform(), Vec3(0), 0.6f);
    }
}

void CTrafficMaterial::SetState(bool shown) const {
    renderer->SetEnabled(shown);
}

void CTrafficMaterial::ScaleUp() {
    GetTransform().SetLocalScale(0);
    PlayPopSound(EAudioSound::PopUpObject);
    scaleSequence = tweens::Scale(GetTransform(), 1.f, 0.1f);
}

void CTrafficMaterial::Detach() {
    scaleSequence.Kill();
    translateTween.Kill();
}

void CTrafficMaterial::Return() {
    if (!manager->TrafficManager->IsActive || !renderer->IsActiveAndEnabled() || GetTransform().WorldScale().x < 0.1f) {
        ReturnForce();
        return;
    }
    Detach();
    Object().SetParent(*manager->Holder);
    PlayPopSound(EAudioSound::PopDownObject);
    scaleSequence = tweens::Scale(GetTransform(), 0.f, 0.25f).OnComplete(Bind(this, &CTrafficMaterial::ReturnForce));
}

void CTrafficMaterial::ReturnForce() {
    if (std::exchange(isInPool, true) || IsDestroyed()) {
        return;
    }
    Detach();
    Object().SetActive(false);
    Object().SetParent(*manager->Holder, KeepPose::Local);
    manager->ReturnMaterial(*this);
}

void CTrafficMaterial::PlayPopSound(EAudioSound sound) {
    if (manager->TrafficManager->IsActive && Object().IsActiveInHierarchy()) {
        CTrafficSound pop;
        pop.Play(sound, GetTransform(), false, PopSoundRange);
        pop.LeaveBehind();
    }
}

void CTrafficMaterialHolder::SetMaterials(TrafficMaterials cargo, bool force) {
    Release();
    materials = std::move(cargo);
    for (size_t index = 0; index < materials.size(); ++index) {
        materials[index]->SetParent(*materialTransforms.at(index), force);
    }
    SetState(isShown);
}

void CTrafficMaterialHolder::SetState(bool shown) {
    isShown = shown;
    for (const auto& cargo : materials) {
        cargo->SetState(shown);
    }
}

void CTrafficMaterialHolder::Release() {
    for (const auto& cargo : std::exchange(materials, {})) {
        cargo->Return();
    }
}

CTrafficMaterialManager::CTrafficMaterialManager(CTrafficManager& traffic, ETrafficVehicleType vehicleType,
                                                 GameObject& parent)
    : TrafficManager(traffic), Holder(parent), type(vehicleType) {}

bool CTrafficMaterialManager::Fill(EMaterialId material, int count) {
    const CConfigMaterial* config = CResources::Instance().Materials.GetConfig(material, false);
    const auto* look = config ? config->GetTrafficMaterial(type) : nullptr;
    if (!look) {
        return false;
    }
    auto& pool = materials[material];
    while (pool.Size() < count) {
        auto& cargo =
            CBundleLinkExtensions::LoadItemFromBundleManager<CTrafficMaterial>(look->Material).Instantiate(*Holder);
        cargo.Init(*this);
        pool.Add(cargo);
    }
    return true;
}

ETrafficMaterialType CTrafficMaterialManager::GetMaterialType(EMaterialId material) {
    if (!Fill(material, 0)) {
        return ETrafficMaterialType::None;
    }
    return LookOf(material).IsBulk() ? ETrafficMaterialType::Bulk : ETrafficMaterialType::Solid;
}

TrafficMaterials CTrafficMaterialManager::GetMaterials(EMaterialId material, int count) {
    TrafficMaterials cargo;
    if (Fill(material, count)) {
        while (std::ssize(cargo) < count) {
            cargo.emplace_back(materials.At(material).Dequeue());
        }
    }
    return cargo;
}

void CTrafficMaterialManager::ReturnMaterial(CTrafficMaterial& cargo) {
    materials.At(cargo.Material).Enqueue(cargo);
}

void CTrafficMaterialManager::ReturnAll() {
    for (CTrafficMaterial* cargo : Holder->FindAllInChildren<CTrafficMaterial>()) {
        cargo->ReturnForce();
    }
}

} // namespace tramvik
