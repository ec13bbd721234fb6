/*
 * Runs a building on the city grid from its pool setup to its return: its looks, gliding,
 * scaffolding, upgrades, taps and name tags. Init ties it to a manager, which most other methods
 * reach through, and requests the first look. Looks load one at a time and are kept by variant and
 * visual, with the Loading state as the lock. Moves and turns change only the grid position and
 * rotation, and UpdateBuilding then eases the transform towards them. Level and upgrade data come
 * from the player's city data, and name tags are chosen anew after each change that affects them
 * here.
 */
#include "city/buildings/CityBuildingBase.h"

#include "art/sounds/AudioSound.h"
#include "city/GameModeControllerCity.h"
#include "city/builder/BuildingBuilder.h"
#include "city/builder/BuildingHammer.h"
#include "city/buildings/BuildingParticleSystem.h"
#include "city/buildings/CityBuildingBatcher.h"
#include "city/buildings/CityBuildingCityHall.h"
#include "city/buildings/CityBuildingHeadquarters.h"
#include "city/buildings/CityBuildingLoader.h"
#include "city/buildings/CityBuildingManager.h"
#include "city/buildings/CityBuildingPackageManager.h"
#include "city/buildings/CityBuildingScaffolding.h"
#include "city/buildings/CityBuildingVariant.h"
#include "city/buildings/CityBuildingWarehouse.h"
#include "city/buildings/CityBuildingWorkshop.h"
#include "city/landscape/CityLooks.h"
#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildingItem.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "core/assets/PoolHolder.h"
#include "core/audio/AudioController.h"
#include "core/root/BaseGameShortcut.h"
#include "platform/base/Random.h"
#include "platform/canvas/RectTransform.h"
#include "platform/render/Mesh.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Geometry.h"
#include "platform/scene/Time.h"
#include "platform/tween/Tweens.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCityBuilding.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "ui/tags/NameTagData.h"
#include "ui/tags/UiNameTagManagerCity.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

ECityBuildingUpgradeState UpgradeStateOf(const CPlayerDataBuildingDecorator& building) {
    // Readiness is tested first, so an upgrade that counts as both running and ready is shown as
    // waiting for approval.
    if (building.IsReadyForLevelUp()) {
        return ECityBuildingUpgradeState::Approval;
    }
    return building.IsUpgradeRunning() ? ECityBuildingUpgradeState::Upgrading : ECityBuildingUpgradeState::None;
}

ENameTagBuildingState UpgradeHintOf(const CPlayerDataCityManager& city, int uid) {
    if (city.CanUpgradeBuilding(uid, false)) {
        return ENameTagBuildingState::UpgradeAvailable;
    }
    // Reached only when the upgrade is not possible now. If a builder is free and the level allows
    // it, the price is taken to be what is lacking.
    const bool lacksOnlyPrice = !city.IsMaxBuilderLimitReached() && city.CanUpgradeBuildingOnLevel(uid);
    return lacksOnlyPrice ? ENameTagBuildingState::ResourcesRequired : ENameTagBuildingState::None;
}

CCityBuildingBase& CCityBuildingBase::Build(GameObject& root, ECityBuildingId id) {
    // OnPoolInit looks up the hammer and scaffolding components on this same object, so they are
    // added along with the building.
    root.Add<CPoolIdBuilding>();
    root.Add<CBuildingHammerController>();
    root.Add<CCityBuildingScaffoldingManager>();
    switch (id) {
    case ECityBuildingId::CityHall:
        return root.Add<CCityBuildingCityHall>(id);
    case ECityBuildingId::Headquarters:
        return root.Add<CCityBuildingHeadquarters>(id);
    case ECityBuildingId::Workshop:
        return root.Add<CCityBuildingWorkshop>(id);
    case ECityBuildingId::Warehouse:
        return root.Add<CCityBuildingWarehouse>(id);
    default:
        return root.Add<CCityBuildingBase>(id);
    }
}

void CCityBuildingBase::OnPoolInit() {
    hammerController = Object().Get<CBuildingHammerController>();
    scaffoldingManager = Object().Get<CCityBuildingScaffoldingManager>();
    // The config and size depend only on the kind of building, so they are fetched once here and
    // stay valid through later trips to the pool.
    staticConfig = &CConfigStatic::CityBuildings().RequireBuilding(cityBuildingId);
    buildingSize = staticConfig->Size;
}

void CCityBuildingBase::OnReturnToPool() {
    // The tween goes first, because its ticks use the manager and the active look, which are both
    // cleared below.
    placing.Kill();
    Release();
    scaffoldingManager->Remove();
    scaffoldingManager->Release();
    hammerController->Release();
    manager.Reset();
    state = ECityBuildingState::None;
    loadingQueue.clear();
    activeVariant.Reset();
    // The exchange empties the map before the looks are destroyed, so the building keeps no entry
    // for a look that is gone.
    for (const auto& [key, variant] : std::exchange(buildingVariants, {})) {
        variant->Object().DestroyNow();
    }
}

void CCityBuildingBase::Init(CCityBuildingManager& owner, SInt2 position, ECityBuildingVariant variant,
                             std::optional<int> uid, Action<> onLoaded, Action<> onComplete, bool async) {
    // The order matters: City() needs the manager, Level() needs the uid, and BuildScaffolding
    // needs both of them, the upgrade state and an initialised scaffolding manager. A given uid
    // must already exist in the city data, as its entry is read without a check.
    manager = owner;
    hammerController->Init(*this);
    scaffoldingManager->Init(cityBuildingId);
    buildingUid = uid.value_or(0);
    upgradeState = uid ? UpgradeStateOf(*City().GetBuilding(*uid)) : ECityBuildingUpgradeState::None;
    BuildScaffolding(true);
    SetBuildingDataFromCache(position, 0);
    OnInit();
    // Runs before the load begins, so a state set in this callback is the one that returns when
    // loading ends.
    onComplete();

    // The tag is refreshed last because its position comes from the active look. Nothing is
    // batched at this point, as the bake argument is false.
    const auto show = [this, onLoaded](CCityBuildingVariant& loaded) {
        ChangeBuildingVariant(loaded, false);
        onLoaded();
        UpdateNameTag();
    };
    LoadBuildingVariant({variant, VisualOf(Level()), Bind(this, show), async});
}

void CCityBuildingBase::Activate() {
    UpdateNameTag();
    BuildScaffolding(true);
}

void CCityBuildingBase::Release() {
    DisableNameTag();
    scaffoldingManager->Release();
}

CPlayerDataCityManager& CCityBuildingBase::City() const {
    return *manager->PlayerDataManagerFacade->City;
}

int CCityBuildingBase::Level() const {
    // A building without an entry in the city data, such as one not yet bought, counts as level 1.
    const auto data = City().GetBuilding(buildingUid);
    return data ? data->Level() : 1;
}

EBuildingVisual CCityBuildingBase::VisualOf(int level) const {
    return staticConfig->GetBuildingVisualForLevel(level);
}

// Takes the variant from the active look, so it may be called only after the first look has
// loaded.
std::shared_ptr<CPlayerDataCityBuilding> CCityBuildingBase::GetBuildingServerData() const {
    return std::make_shared<CPlayerDataCityBuilding>(
        gridPosition, ServerRotation(), cityBuildingId, activeVariant->BuildingVariant, buildingUid, Level(),
        std::nullopt, City().CurrentPlayerLevel(), false, isConnectedToHighway, CBaseGameShortcut::EpochTime());
}

void CCityBuildingBase::SetImpostor(int level) {
    // A visual with the number 3 gives a height of 1 + 3 / 2 = 2.5. The cube is then raised by
    // half of that, 1.25, to stand on the ground, and each side is one cell shorter than the
    // footprint.
    const float height = 1 + static_cast<float>(ToUnderlying(VisualOf(level))) / 2;
    impostor = cityLooks::AddFlat(Object(), "Impostor", Mesh::Cube()).Object();
    impostor->GetTransform().SetLocalPosition({0, height / 2, 0});
    impostor->GetTransform().SetLocalScale({buildingSize.x - 1, height, buildingSize.y - 1});
}

ECityBuildingVariant CCityBuildingBase::GetRandomBuildingVariant() const {
    return static_cast<ECityBuildingVariant>(SharedRandom::Range(1, ToUnderlying(staticConfig->MaxVariant) + 1));
}

void CCityBuildingBase::LoadBuildingVariant(CLoadBuildingVariantData request) {
    // Requests made during a load wait in order, so the look asked for last is also the one shown
    // last.
    if (state == ECityBuildingState::Loading) {
        loadingQueue.push_back(std::move(request));
        return;
    }
    ChangeState(ECityBuildingState::Loading);
    // The draw has to come before the key is formed, so that the look is stored under the variant
    // really loaded and not under None.
    if (request.Variant == ECityBuildingVariant::None) {
        request.Variant = GetRandomBuildingVariant();
    }
    const std::pair key(request.Variant, request.Visual);
    // A look loaded earlier is reused, and its callback then runs within this call even for an
    // async request.
    if (buildingVariants.contains(key)) {
        FinishLoading(*buildingVariants[key], request.OnLoadingDone);
        return;
    }
    const auto onTemplate = [this, key, onDone = request.OnLoadingDone](const CCityBuildingLoader::Look& look) {
        // The building may have gone back to the pool while the template was loading; its manager
        // is then null and the result is dropped.
        if (!manager) {
            return;
        }
        CCityBuildingVariant& loaded = look.Instantiate(Object());
        loaded.Init(*this);
        buildingVariants[key] = loaded;
        if (impostor) {
            impostor->DestroyNow();
        }
        FinishLoading(loaded, onDone);
    };
    manager->BuildingLoader.LoadBuildingVariant(cityBuildingId, request.Variant, request.Visual, request.UseAsync,
                                                Bind(this, onTemplate));
}

void CCityBuildingBase::FinishLoading(CCityBuildingVariant& loaded, const Action<CCityBuildingVariant&>& onDone) {
    // The state is restored before anything else, or the next request would find Loading and queue
    // itself again. A building that was Static goes Static, Loading, Static.
    ChangeState(previousState);
    onDone(loaded);
    if (!loadingQueue.empty()) {
        // The request is moved out and popped before it starts, since a cached look finishes at
        // once and comes back here for the following one.
        CLoadBuildingVariantData next = std::move(loadingQueue.front());
        loadingQueue.pop_front();
        LoadBuildingVariant(std::move(next));
    }
}

// The old look is only switched off and stays in buildingVariants for reuse. Switching off comes
// before switching on, so passing the look already shown leaves it visible. With bake set, the
// batcher swaps the two as well.
void CCityBuildingBase::ChangeBuildingVariant(CCityBuildingVariant& variant, bool bake) {
    if (activeVariant) {
        if (bake) {
            manager->BuildingBatcher->RemoveBuilding(*activeVariant->BatchBase);
        }
        activeVariant->SetState(false);
    }
    activeVariant = variant;
    variant.SetState(true);
    if (bake) {
        manager->BuildingBatcher->AddBuilding(*variant.BatchBase, true);
    }
}

void CCityBuildingBase::ChangeState(ECityBuildingState newState) {
    // Remembers one step only. The argument is a copy, so FinishLoading can pass previousState
    // itself although it is overwritten here.
    previousState = std::exchange(state, newState);
}

EBuildingRotation CCityBuildingBase::ServerRotation() const {
    // Only quarter turns are passed on: 270 stays 270, while 45 becomes 0. Size() relies on this
    // too, so a building at an odd angle has its unturned footprint.
    return static_cast<EBuildingRotation>(rotation % 90 == 0 ? rotation : 0);
}

SInt2 CCityBuildingBase::Size() const {
    return staticConfig->GetBuildingSize(ServerRotation());
}

Vec3 CCityBuildingBase::CenterPosition() const {
    return GetTransform().Position();
}

Vec3 CCityBuildingBase::TargetPosition() const {
    // A building being moved floats one unit above its cells. Leaving the Moving state lowers the
    // target, which is what makes it sink when placed.
    return CenterOf(gridPosition, Size()) + (state == ECityBuildingState::Moving ? axis::Up : Vec3(0));
}

void CCityBuildingBase::RotateBuilding(int degrees) {
    // Adding 360 keeps the result from going negative: 0 turned by -90 gives 270, and 270 turned
    // by 450 gives 720 % 360 = 0. Only the target changes here.
    rotation = (rotation + degrees % 360 + 360) % 360;
}

void CCityBuildingBase::SetBuildingDataFromCache(SInt2 position, int degrees) {
    gridPosition = position;
    rotation = degrees;
    RefreshBuildingData();
}

void CCityBuildingBase::RefreshBuildingData() {
    GetTransform().SetPositionAndRotation(TargetPosition(), Euler(0, static_cast<float>(rotation), 0));
    // Clears the smoothed movement, so that the jump does not leave a sway behind for the next
    // glide.
    targetDeltaMovement = Vec3(0);
}

void CCityBuildingBase::SetLayer(Layer layer) {
    activeVariant->SetCollisionLayer(layer);
}

void CCityBuildingBase::UpdateBuilding() {
    if (state != ECityBuildingState::None) {
        InterpolatePosition();
        UpdateShaderUniforms();
    }
}

void CCityBuildingBase::InterpolatePosition() {
    // The part of the remaining way covered in this frame. At 0.02 seconds and speed 20 it is 0.4,
    // and the cap of 1 keeps a long frame from overshooting.
    const auto share = [](float speed) { return std::min(1.0f, Time::Delta() * speed); };
    Transform& pose = GetTransform();
    const Vec3 step = (TargetPosition() - pose.Position()) * share(TranslationSpeed);
    pose.SetPositionAndRotation(
        pose.Position() + step,
        Slerp(pose.Rotation(), Euler(0, static_cast<float>(rotation), 0), share(RotationSpeed)));
    // Follows the step with a delay, so the bending builds up and fades instead of starting and
    // stopping abruptly.
    targetDeltaMovement += (step - targetDeltaMovement) * share(VertexMovementSpeed);
    manager->UpdateBuildingHighwayConnectionRealtime(*this);
}

void CCityBuildingBase::UpdateShaderUniforms() {
    constexpr float landingEmphasis = 4;
    const float intensity =
        activeVariant->VertexAnimationIntensity * (state == ECityBuildingState::Moving ? 1 : landingEmphasis);
    // The movement is in world space and is turned into the look's own space, or a rotated
    // building would bend the wrong way. Outside the Moving state the intensity is four times as
    // high.
    manager->SetShaderUniforms(activeVariant->GetTransform().InverseTransformDirection(targetDeltaMovement), intensity);
}

void CCityBuildingBase::PlaceBuilding(Action<> onComplete) {
    constexpr float settleSeconds = 1;
    // The tween's value is ignored; it serves as a one-second clock that calls UpdateBuilding. The
    // state should have left Moving by then, or the target is still the raised one.
    placing = tweens::Value(*this, 0.0f, 1.0f, settleSeconds, Bind(this, [this](float) { UpdateBuilding(); }));
    placing.OnComplete(Bind(this, [this, onComplete] {
        // Easing only gets close to the target, so the rest of the way is closed with a jump.
        RefreshBuildingData();
        UpdateNameTag();
        onComplete();
    }));
}

void CCityBuildingBase::FinishPlacing() {
    placing.Complete();
}

void CCityBuildingBase::BuildScaffolding(bool force) {
    if (upgradeState == ECityBuildingUpgradeState::None) {
        return;
    }
    const EBuildingVisual visual = VisualOf(Level());
    const auto* next = staticConfig->GetUpgradeConfigForLevel(Level() + 1);
    // Scaffolding is for upgrades that change the look. If levels 3 and 4 share a visual, an
    // upgrade from 3 builds none, and neither does one at the last level.
    if (!next || next->Visual == EBuildingVisual::None || next->Visual == visual) {
        return;
    }
    scaffoldingManager->Build(visual, force);
    // Forced calls restore a state that is already known, as on entering the city, and so skip the
    // particle effect.
    if (!force) {
        manager->BuildingBuilder->PlayParticleSystem(EBuildingParticleType::Scaffolding, *this);
    }
}

void CCityBuildingBase::UpdateUpgrade(const CPlayerDataBuildingDecorator& building) {
    upgradeState = UpgradeStateOf(building);
    // Must follow the new state, which BuildScaffolding reads. An upgrade that is already finished
    // gets its scaffolding without the effect.
    BuildScaffolding(upgradeState == ECityBuildingUpgradeState::Approval);
    UpdateNameTag();
}

void CCityBuildingBase::OnLevelUpClaim() {
    upgradeState = ECityBuildingUpgradeState::None;
    if (scaffoldingManager->Remove()) {
        manager->BuildingBuilder->PlayParticleSystem(EBuildingParticleType::Scaffolding, *this);
    }
    const auto show = [this](CCityBuildingVariant& loaded) {
        ChangeBuildingVariant(loaded, true);
        UpdateNameTag();
    };
    // The level is read from the city data, which must hold the new one by now. The variant is
    // kept, and the old look stays up until the new one is ready.
    LoadBuildingVariant({activeVariant->BuildingVariant, VisualOf(Level()), Bind(this, show), true});
}

bool CCityBuildingBase::ClaimBuildingUpgrade() {
    if (upgradeState != ECityBuildingUpgradeState::Approval) {
        return false;
    }
    City().ClaimBuildingUpgrade(buildingUid, approvalNameTag.Rectangle());
    // Asked after the claim, so that the level just gained counts.
    if (City().GetBuilding(buildingUid)->IsMaxedOut()) {
        manager->OpenMenuBuildingComplete();
    }
    return true;
}

void CCityBuildingBase::OnPointerClick() {
    if (isConnectedToHighway) {
        OnConnectedClick();
        return;
    }
    PlaySound(EAudioSound::Block);
    CUiSimpleTooltip::Shared().ShowLocalized("BuildingStateNameTag.Error");
}

void CCityBuildingBase::OnConnectedClick() {
    if (ClaimBuildingUpgrade()) {
        return;
    }
    // A waiting package takes precedence over the menu. If its tag is not showing, the tap does
    // nothing.
    if (!manager->PackageManager->IsPackageAvailable(buildingUid)) {
        manager->OpenBuildingUpgradeMenu(buildingUid);
    } else if (stateNameTag.IsShown()) {
        manager->PackageManager->TryClaimPackage(buildingUid, stateNameTag.Rectangle());
    }
}

void CCityBuildingBase::OnPointerHold() {
    hammerController->StartHammerAnimation(IsMovementAvailable() ? EBuildingHammerState::Base
                                                                 : EBuildingHammerState::Error);
}

Vec3 CCityBuildingBase::NameTagPosition() const {
    constexpr float outOfSight = 1000;
    // Without a look there is no roof to place the tag on, so it is put far away.
    return activeVariant ? activeVariant->NameTagPosition() : Vec3(outOfSight);
}

RectTransform* CCityBuildingBase::GetNameTagTransform() const {
    return stateNameTag.IsShown() ? stateNameTag.Rectangle() : approvalNameTag.Rectangle();
}

void CCityBuildingBase::UpdateNameTag() {
    // The manager is tested first, as this can be called while the building has none. If a test
    // fails, tags already shown stay as they are.
    if (manager && manager->ControllerCity->IsActive() && City().IsCityAvailable()) {
        UpdateNameTagInternal();
    }
}

void CCityBuildingBase::DisableNameTag() {
    stateNameTag.Release();
    approvalNameTag.Release();
}

ENameTagBuildingState CCityBuildingBase::ChooseStateTag() const {
    // The missing road outranks everything else, even in building mode and during an upgrade.
    // Approval yields None further down because it has a tag of its own.
    if (!isConnectedToHighway) {
        return ENameTagBuildingState::RoadError;
    }
    if (manager->IsBuildingMode() || upgradeState == ECityBuildingUpgradeState::Approval) {
        return ENameTagBuildingState::None;
    }
    if (upgradeState == ECityBuildingUpgradeState::Upgrading) {
        return ENameTagBuildingState::UpgradeProcess;
    }
    if (manager->PackageManager->IsPackageAvailable(buildingUid)) {
        return ENameTagBuildingState::Package;
    }
    return UseCustomUpgradeNametag() || buildingUid == 0 ? ENameTagBuildingState::None
                                                         : UpgradeHintOf(City(), buildingUid);
}

void CCityBuildingBase::UpdateNameTagInternal() {
    CUiNameTagManagerCity& tags = *manager->NameTagManager;
    if (const ENameTagBuildingState shown = ChooseStateTag(); shown != ENameTagBuildingState::None) {
        stateNameTag.Show(tags, ENameTagType::BuildingState,
                          CNameTagDataBuildingState()
                              .SetBuildingUid(buildingUid)
                              .SetBuildingState(shown)
                              .SetWorldPosition(NameTagPosition()));
    } else {
        stateNameTag.Release();
    }

    // These conditions make ChooseStateTag return None, so the two tags are never up together.
    if (upgradeState == ECityBuildingUpgradeState::Approval && isConnectedToHighway && !manager->IsBuildingMode()) {
        // The waiting level is not yet claimed, hence the + 1: with a maximum of 5, a building at
        // level 4 is about to reach it.
        approvalNameTag.Show(tags, ENameTagType::BuildingApproval,
                             CNameTagDataBuildingApproval()
                                 .SetBuildingUid(buildingUid)
                                 .SetIsMaxLevel(staticConfig->MaxLevel() == Level() + 1)
                                 .SetWorldPosition(NameTagPosition()));
    } else {
        approvalNameTag.Release();
    }
}

bool CCityBuildingBase::HasRoomForCustomTag() const {
    // Goes by the tags shown at this moment, so both must be up to date before a building's own
    // tag asks.
    return !manager->IsBuildingMode() && !stateNameTag.IsShown() && !approvalNameTag.IsShown();
}

} // namespace tramvik
