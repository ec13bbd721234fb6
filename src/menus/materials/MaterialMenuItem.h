#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Region.h"
#include "ui/widgets/lists/UiSimplePooledScrollRect.h"

namespace tramvik {

class CAbTestingAdjustableImage;
class CMaterialMenu;
class CUiPlusIcon;
class Image;

/// One raw material on the world map's bar, which flies the camera to where it is found.
class CMaterialMenuItem final : public UiComponent, public IUiSimplePoolObject {
public:
    static constexpr float MaterialItemWidth = 104;

    struct CItemData final : CUiSimplePooledScrollRectData {
        void Set(IUiSimplePoolObject* view) override;

        Ref<CMaterialMenu> MaterialMenu;
        EMaterialId MaterialId{};
        ERegion Region{};
        bool IsUnlocked = false;
    };

    static CMaterialMenuItem& Build(GameObject& root);

    void Set(const CItemData& data);

private:
    Ref<CMaterialMenu> materialMenu;
    Ref<Image> materialIcon;
    Ref<CUiPlusIcon> plusIcon;
    Ref<CAbTestingAdjustableImage> plusIconAdjustable;
    Ref<GameObject> lockedGraphics;
    EMaterialId material{};
};

} // namespace tramvik
