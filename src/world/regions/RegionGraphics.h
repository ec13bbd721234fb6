#pragma once

#include "platform/base/Enum.h"
#include "platform/scene/Component.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/StoryContract.h"

namespace tramvik {

class CContinentGraphicsManager;
class CPlayerDataContractDecorator;
class CUiNameTagManagerWorld;
class ClipPlayer;
struct CContractDataPrototype;

TRAMVIK_ENUM(ERegionGraphicsType, int, None = 0, Cloud = 1, Outskirt = 2, Dependent = 3)

/// Scenery that shows while its region is locked.
class CRegionGraphicsBase : public Component {
public:
    explicit CRegionGraphicsBase(ERegion dressed) : region(dressed) {}

    virtual ERegionGraphicsType Type() const = 0;
    virtual void Init(CContinentGraphicsManager& owner);
    virtual void ProcessState() { SetState(IsRegionLocked()); }
    virtual void SetState(bool state);
    void Release() { SetState(false); }

    ERegion Region() const { return region; }
    bool IsActive() const;

protected:
    bool IsRegionLocked() const;

    ERegion region;
    Ref<CContinentGraphicsManager> manager;
};

/// The cloud over a locked region, which carries the region's name.
class CRegionGraphicsCloud final : public CRegionGraphicsBase {
public:
    using CRegionGraphicsBase::CRegionGraphicsBase;
    static CRegionGraphicsCloud& Build(GameObject& root, ERegion region);

    void Construct(CUiNameTagManagerWorld& nameTags);

    ERegionGraphicsType Type() const override { return ERegionGraphicsType::Cloud; }
    void SetState(bool state) override;
    void Dissolve();

private:
    Routine PlayAnimation();
    void SpawnNameTag();
    void ReleaseNameTag();

    Ref<Transform> nameTagTransform;
    Ref<ClipPlayer> animationComponent;
    Ref<CUiNameTagManagerWorld> nameTagManager;
    std::optional<int> nameTagIndex;
};

/// What stands on a locked region's plots in place of its sites.
class CRegionGraphicsOutskirt final : public CRegionGraphicsBase {
public:
    using CRegionGraphicsBase::CRegionGraphicsBase;

    ERegionGraphicsType Type() const override { return ERegionGraphicsType::Outskirt; }
};

/// An obstacle that stays until the story that clears it is within reach.
class CRegionGraphicsDependent final : public CRegionGraphicsBase {
public:
    CRegionGraphicsDependent(ERegion dressed, EStoryContract clearedBy)
        : CRegionGraphicsBase(dressed), dependentContract(clearedBy) {}

    ERegionGraphicsType Type() const override { return ERegionGraphicsType::Dependent; }
    void Init(CContinentGraphicsManager& owner) override;
    void ProcessState() override;

private:
    void OnContractChanged(CPlayerDataContractDecorator&, const CContractDataPrototype&);

    EStoryContract dependentContract;
};

} // namespace tramvik
