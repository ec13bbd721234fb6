/*
 * Keeps cargo models in a pool for each material and animates them as they come and go. The
 * manager fills a pool and hands out cargo, a holder or depot parents it to an anchor, and Return
 * brings it back, shrinking it first if it can be seen. The component is enabled only while a
 * motion runs, so resting cargo costs no updates. The isInPool flag keeps a cargo from being
 * queued twice.
 */
#include "traffic/depots/TrafficMaterial.h"

#include "art/models/Loads.h"
#include "art/pictures/IconLooks.h"
#include "core/assets/BundleLinkExtensions.h"
#include "core/assets/Looks.h"
#include "core/assets/Resources.h"
#include "core/audio/AudioController.h"
#include "engine/audio/AudioSourceWrapper.h"
#include "platform/animation/Ease.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "traffic/effects/TrafficAudio.h"
#include "traffic/effects/TrafficSound.h"
#include "traffic/manager/TrafficManager.h"

namespace tramvik {

namespace {

constexpr float PopSoundRange = 140;
constexpr Vec3 BelowDeck{0, -1.5f, 0};
constexpr float CargoRiseSeconds = 0.6f;
constexpr float CargoGrowSeconds = 0.1f;
constexpr float CargoShrinkSeconds = 0.25f;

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
    SetEnabled(false);
    SetState(false);
}

void CTrafficMaterial::SetParent(GameObject& anchor, bool force) {
    isInPool = false;
    Object().SetParent(anchor, KeepPose::Local);
    // The last shrink may have left the scale at zero, so the whole local pose is reset; from here
    // on the anchor alone decides size and place.
    GetTransform().SetLocalScale(1);
    GetTransform().SetLocalRotation(Quat(1, 0, 0, 0));
    GetTransform().SetLocalPosition(force ? Vec3(0) : BelowDeck);
    SetState(true);
    if (!force) {
        StartMotion(EMotion::Rise);
    }
}

void CTrafficMaterial::SetState(bool shown) const {
    renderer->SetEnabled(shown);
}

void CTrafficMaterial::ScaleUp() {
    GetTransform().SetLocalScale(0);
    PlayPopSound(EAudioSound::PopUpObject);
    StartMotion(EMotion::Grow);
}

void CTrafficMaterial::StartMotion(EMotion started) {
    motion = started;
    motionTime = 0;
    // Return moves the cargo to the Holder before it starts the shrink, so this is its scale under
    // the new parent, which need not be 1.
    startScale = GetTransform().LocalScale();
    SetEnabled(true);
}

void CTrafficMaterial::Update() {
    const float duration = motion == EMotion::Rise   ? CargoRiseSeconds
                           : motion == EMotion::Grow ? CargoGrowSeconds
                                                     : CargoShrinkSeconds;
    motionTime += Time::Delta();
    // OutQuad is quick at first: a rise that is half over, at 0.3 seconds, has progressed by 0.75
    // and stands at -0.375 instead of -1.5.
    const float progress = Eased(Ease::OutQuad, motionTime / duration);
    if (motion == EMotion::Rise) {
        GetTransform().SetLocalPosition(BelowDeck * (1 - progress));
    } else {
        GetTransform().SetLocalScale(motion == EMotion::Grow ? Vec3(progress) : startScale * (1 - progress));
    }
    if (motionTime < duration) {
        return;
    }
    SetEnabled(false);
    if (motion == EMotion::Shrink) {
        // Only a shrink ends in the pool; after a rise or a growth the cargo stays on its anchor.
        ReturnForce();
    }
}

void CTrafficMaterial::Return() {
    // With the traffic inactive, the renderer off or the cargo already tiny, there is nothing to
    // watch, so the shrink is skipped.
    if (!manager->TrafficManager->IsActive || !renderer->IsActiveAndEnabled() || GetTransform().WorldScale().x < 0.1f) {
        ReturnForce();
        return;
    }
    // Leaves the anchor before shrinking, so that the wagon or depot can take new cargo or go away
    // in the meantime.
    Object().SetParent(*manager->Holder);
    PlayPopSound(EAudioSound::PopDownObject);
    StartMotion(EMotion::Shrink);
}

void CTrafficMaterial::ReturnForce() {
    // Marks the cargo as pooled in the same step as the test, so a second return, such as
    // ReturnAll after a finished shrink, does not enqueue it again.
    if (std::exchange(isInPool, true) || IsDestroyed()) {
        return;
    }
    SetEnabled(false);
    SetState(false);
    Object().SetParent(*manager->Holder, KeepPose::Local);
    manager->ReturnMaterial(*this);
}

void CTrafficMaterial::PlayPopSound(EAudioSound sound) {
    if (manager->TrafficManager->IsActive && Object().IsActiveInHierarchy()) {
        CTrafficSound().Play(sound, *manager->TrafficManager, GetTransform().Position(), false, PopSoundRange);
    }
}

void CTrafficMaterialHolder::SetMaterials(const TrafficMaterials& cargo, bool force) {
    // The previous cargo goes back first; overwriting the list would leave it on the anchors with
    // nobody to return it.
    Release();
    materials = cargo;
    for (size_t index = 0; index < materials.size(); ++index) {
        materials[index]->SetParent(*materialTransforms.at(index), force);
    }
    // SetParent has just shown each cargo, so a hidden holder has to hide them again.
    SetState(isShown);
}

void CTrafficMaterialHolder::SetState(bool shown) {
    isShown = shown;
    for (const auto& cargo : materials) {
        cargo->SetState(shown);
    }
}

void CTrafficMaterialHolder::Release() {
    for (const auto& cargo : materials) {
        cargo->Return();
    }
    materials.clear();
}

CTrafficMaterialManager::CTrafficMaterialManager(CTrafficManager& traffic, ETrafficVehicleType vehicleType,
                                                 GameObject& parent)
    : TrafficManager(traffic), Holder(parent), type(vehicleType) {}

bool CTrafficMaterialManager::Fill(EMaterialId material, int count) {
    // Yields no pool for a material without a configuration or without a look for this vehicle
    // type; callers take that to mean that it cannot be carried here.
    const CConfigMaterial* config = CResources::Instance().Materials.GetConfig(material, false);
    const auto* look = config ? config->GetTrafficMaterial(type) : nullptr;
    if (!look) {
        return false;
    }
    // Creates the entry if it is new, which the later look-ups with At depend on.
    auto& pool = materials[material];
    // Adds only what is lacking: with 3 in the pool and 5 wanted, two are instantiated.
    while (pool.Size() < count) {
        auto& cargo =
            CBundleLinkExtensions::LoadItemFromBundleManager<CTrafficMaterial>(look->Material).Instantiate(*Holder);
        cargo.Init(*this);
        pool.Add(cargo);
    }
    return true;
}

ETrafficMaterialType CTrafficMaterialManager::GetMaterialType(EMaterialId material) {
    // A count of 0 creates no cargo and only asks whether the material can be carried.
    if (!Fill(material, 0)) {
        return ETrafficMaterialType::None;
    }
    return LookOf(material).IsBulk() ? ETrafficMaterialType::Bulk : ETrafficMaterialType::Solid;
}

const TrafficMaterials& CTrafficMaterialManager::GetMaterials(EMaterialId material, int count) {
    // The list is reused, so the returned reference holds its contents only until the next call;
    // holders and depots keep a copy. It stays empty for a material that cannot be carried.
    taken.clear();
    if (Fill(material, count)) {
        while (std::ssize(taken) < count) {
            taken.emplace_back(materials.At(material).Dequeue());
        }
    }
    return taken;
}

void CTrafficMaterialManager::ReturnMaterial(CTrafficMaterial& cargo) {
    materials.At(cargo.Material).Enqueue(cargo);
}

void CTrafficMaterialManager::ReturnAll() {
    for (CTrafficMaterial* cargo : Holder->FindAllInChildren<CTrafficMaterial>()) {
        // Cuts short any shrink still running under the Holder; cargo that has already come back
        // is skipped by ReturnForce.
        cargo->ReturnForce();
    }
}

} // namespace tramvik
