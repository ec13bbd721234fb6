#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CSimpleInfoButton;
class GameObject;
class Image;
class Label;
struct CConfigStaticStoryContractFinalReward;

/// The vehicle or the world building that finishing a whole story gives.
class CContractsMenuItemFinalReward final : public UiComponent {
public:
    static CContractsMenuItemFinalReward& Build(GameObject& root);

    void Set(const CConfigStaticStoryContractFinalReward& reward);

private:
    Ref<Image> picture;
    Ref<GameObject> vehicleVariant;
    Ref<Image> rarityMark;
    Ref<Label> rarityName;
    Ref<Label> capacity;
    Ref<GameObject> factoryVariant;
    Ref<Image> materialImage;
    Ref<CSimpleInfoButton> infoButton;
};

} // namespace tramvik
