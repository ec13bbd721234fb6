#pragma once

#include "platform/render/RenderFwd.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/MaterialId.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/widgets/lists/UiPooledLayout.h"

namespace tramvik {

class CTweener;
class CanvasParticles;
class CRewardTile;
class Container;
class Image;
class Label;
class CPlayerDataProgressManager;
struct SRewardLook;

TRAMVIK_ENUM(EUnlockType, int, None = 0, Region = 1, Building = 2, Material = 3, Factory = 4, Evolution = 5)

/// One thing that a level unlocks.
struct CLevelUnlockData : CUiPoolData {
    CLevelUnlockData(EUnlockType type, int id, int count = 0);

    EUnlockType Type;
    int Id;
    /// How many of a building.
    int Value;
};

using CLevelUpUnlocksPool = CUiPooledLayout<CLevelUnlockData>;

/// The card of one unlock.
class CLevelUpUnlockVisual final : public UiComponent, public IUiPooledLayoutObject<CLevelUnlockData> {
public:
    /// In the order of the list's templates.
    enum class ECard { Plain, Region, Evolution };

    static CLevelUpUnlockVisual& Build(GameObject& root, ECard kind);

    void Set(const std::shared_ptr<CLevelUnlockData>& data) override;

private:
    void Show(const SpritePtr& picture, const std::string& name);

    Ref<Label> typeText;
    Ref<Label> title;
    Ref<Image> icon;
    Ref<Label> buildingCount;
};

/// One reward of a level, or one kind of special items.
class CLevelUpRewardVisual final : public UiComponent {
public:
    static CLevelUpRewardVisual& Build(GameObject& root);

    void Set(ECurrency currency, int count);
    void SetMaterial(EMaterialId material, int count);
    void SetEvolution(int count);
    void SetSpecial(int count);
    int Amount() const { return amount; }

private:
    void Show(const SRewardLook& look);

    Ref<CRewardTile> tile;
    Ref<GameObject> evolutionGraphics;
    int amount = 0;
};

/// The new level, its rewards and what it unlocks. Only claiming closes it.
class CNewLevelMenu final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CNewLevelMenu& Build(GameObject& root, bool hasUnlocks);
    static CLevelUpUnlocksPool::Items GetUnlocksForLevel(int level);

    void Construct(CPlayerDataProgressManager& progress, Container& container);
    bool CanBeClosedByEscape() const override { return false; }

    /// Opens it.
    void Set(int level, Action<> claimed, Action<> opened);
    /// From `Set` until the claim.
    bool Active() const { return active; }

private:
    static void AddMedal(CNewLevelMenu& menu, const kit::Node& stage, float badgeSize);
    void MenuOpenEnd() override;
    void MenuCloseEnd() override;
    void Fill(int level);
    void SetRewards();
    void OnClaim();

    struct SParticleStarts;

    Ref<CPlayerDataProgressManager> playerDataProgressManager;
    Ref<Container> diContainer;
    Ref<Label> levelNumber;
    Ref<CTweener> rays;
    Ref<CanvasParticles> confetti;
    Ref<CTweener> claimButtonTween;
    std::vector<Ref<CLevelUpRewardVisual>> rewardVisuals;
    Ref<CLevelUpUnlocksPool> unlocksPool;
    Ref<Label> unlocksHeading;
    std::shared_ptr<SParticleStarts> particleStarts;
    Action<> onClaim;
    std::vector<Action<>> onOpenEnd;
    int currentLevel = 0;
    bool active = false;
};

} // namespace tramvik
