#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/ids/Rarity.h"

namespace tramvik {

class CUiRarityIconWithBg;
class CUiRegionIcon;
class CVehicleTransportIconsContent;
class GameObject;
class Image;
class Label;
struct CConfigStaticWorldBuildingItem;

/// What a world building yields, how far it is, and which vehicles it accepts.
class CUiWorldBuildingWindow final : public UiComponent {
public:
    static CUiWorldBuildingWindow& Build(GameObject& root);

    void Set(const CConfigStaticWorldBuildingItem& building);

private:
    Ref<Label> buildingName;
    Ref<Image> buildingImage;
    Ref<Image> materialImage;
    Ref<Label> materialName;
    std::vector<Ref<CUiRarityIconWithBg>> rarities;
    Ref<CUiRegionIcon> region;
    Ref<CVehicleTransportIconsContent> transportIconsContent;
    Ref<Label> duration;
};

} // namespace tramvik
