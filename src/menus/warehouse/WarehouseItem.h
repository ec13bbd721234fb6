#pragma once

#include "config/materials/SpecialItemType.h"
#include "platform/canvas/UiComponent.h"
#include "protocol/ids/MaterialId.h"
#include "ui/widgets/lists/UiSimplePooledScrollRect.h"

namespace tramvik {

class Button;
class CAbTestingAdjustableImage;
class CHintArrowController;
class CMenuManagerGlobal;
class CPlayerDataProgressManager;
class CUiMaterialWrapper;
class CUiPlusIcon;
class Label;
class RectTransform;

/// One material's card in the warehouse, with the ways to get more of it and to throw it away.
class CWarehouseItem final : public UiComponent, public IUiSimplePoolObject {
public:
    static constexpr Vec2 CardSize{284, 200};

    struct CItemData final : CUiSimplePooledScrollRectData {
        void Set(IUiSimplePoolObject* view) override;

        EMaterialId Id{};
        int Amount = 0;
        ESpecialItemType SpecialType{};
    };

    static CWarehouseItem& Build(GameObject& root);

    void Construct(CMenuManagerGlobal& menus, CPlayerDataProgressManager& progress, CHintArrowController& arrows);
    void Set(const CItemData& data);
    void PulseDestroyButton();

private:
    void button_AddMaterial();
    void button_DeleteMaterial();

    Ref<CMenuManagerGlobal> menuManager;
    Ref<CPlayerDataProgressManager> playerDataProgressManager;
    Ref<CHintArrowController> hintArrowController;
    Ref<CUiMaterialWrapper> materialWrapper;
    Ref<Label> nameText;
    Ref<Label> amountText;
    Ref<RectTransform> trashcan;
    Ref<CUiPlusIcon> plus;
    Ref<CAbTestingAdjustableImage> plusIconAdjustable;
    Ref<Button> btn;
    EMaterialId material{};
    int amount = 0;
};

} // namespace tramvik
