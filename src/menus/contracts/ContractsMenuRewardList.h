#pragma once

#include "config/materials/SpecialItemType.h"
#include "engine/pools/SimplePoolable.h"
#include "platform/canvas/UiComponent.h"
#include "protocol/ids/MaterialId.h"
#include "ui/widgets/lists/MenuPopupList.h"

namespace tramvik {

class CUiMaterialWrapper;
class GameObject;
class Label;
class RectTransform;

/// One material of a special-item group, with its chance.
class CContractsMenuRewardListTemplate final : public UiComponent, public ISimplePoolable {
public:
    static CContractsMenuRewardListTemplate& Build(GameObject& root);

    void Enable() override;
    void Disable(Action<> onComplete) override;
    void Repaint(EMaterialId materialId, int dropChanceValue, bool isLastItem);

private:
    Ref<CUiMaterialWrapper> materialGraphics;
    Ref<Label> materialName;
    Ref<Label> dropChance;
    Ref<GameObject> separator;
};

/// The pop-up that lists what a contract's special item may turn out to be.
class CContractsMenuRewardList final : public CMenuPopupList<CContractsMenuRewardListTemplate> {
public:
    static CContractsMenuRewardList& Build(GameObject& root);

    void Show(RectTransform& targetPosition, ESpecialItemType itemsType);

private:
    Ref<Label> itemsTypeName;
};

} // namespace tramvik
