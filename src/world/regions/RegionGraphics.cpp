#include "world/regions/RegionGraphics.h"

#include "platform/animation/ClipPlayer.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/tags/NameTagData.h"
#include "ui/tags/UiNameTagManagerWorld.h"
#include "world/regions/ContinentGraphicsManager.h"

namespace tramvik {

void CRegionGraphicsBase::Init(CContinentGraphicsManager& owner) {
    manager = owner;
    SetState(false);
}

void CRegionGraphicsBase::SetState(bool state) {
    Object().SetActive(state);
}

bool CRegionGraphicsBase::IsActive() const {
    return Object().IsActiveSelf();
}

bool CRegionGraphicsBase::IsRegionLocked() const {
    return manager->ProgressManager->HighestUnlockedRegion() < region;
}

void CRegionGraphicsCloud::Construct(CUiNameTagManagerWorld& nameTags) {
    nameTagManager = nameTags;
}

void CRegionGraphicsCloud::SetState(bool state) {
    CRegionGraphicsBase::SetState(state);
    if (state) {
        SpawnNameTag();
    } else {
        ReleaseNameTag();
    }
}

void CRegionGraphicsCloud::Dissolve() {
    SetState(true);
    StartRoutine(PlayAnimation());
}

Routine CRegionGraphicsCloud::PlayAnimation() {
    constexpr float NameTagSeconds = 2;
    animationComponent->Play();
    animationComponent->Rewind();
    animationComponent->Sample();
    co_await WaitSeconds(NameTagSeconds);
    ReleaseNameTag();
}

void CRegionGraphicsCloud::SpawnNameTag() {
    if (!nameTagIndex) {
        nameTagIndex = nameTagManager->SpawnNameTag(
            ENameTagType::Region,
            CNameTagDataRegion().SetWorldRegion(region).SetWorldPosition(nameTagTransform->Position()));
    }
}

void CRegionGraphicsCloud::ReleaseNameTag() {
    if (const auto id = std::exchange(nameTagIndex, std::nullopt)) {
        nameTagManager->ReleaseNameTag(*id);
    }
}

void CRegionGraphicsDependent::Init(CContinentGraphicsManager& owner) {
    CRegionGraphicsBase::Init(owner);
    owner.ContractManager->OnContractChanged += Bind(this, &CRegionGraphicsDependent::OnContractChanged);
}

void CRegionGraphicsDependent::ProcessState() {
    const CPlayerDataContractsManager& contracts = *manager->ContractManager;
    SetState(IsRegionLocked() ||
             (!contracts.IsStoryContractFinished(dependentContract) && !contracts.GetStoryContract(dependentContract)));
}

void CRegionGraphicsDependent::OnContractChanged(CPlayerDataContractDecorator&, const CContractDataPrototype&) {
    if (IsActive()) {
        ProcessState();
    }
}

} // namespace tramvik
