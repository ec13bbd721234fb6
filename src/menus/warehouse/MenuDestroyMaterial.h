#pragma once

#include "protocol/ids/MaterialId.h"
#include "ui/menubase/MenuTramvikBase.h"

#include <vector>

namespace tramvik {

class CMenuDestroyMaterialAnimation;
class CMenuDestroyMaterialButton;
class CPlayerDataManagerFacade;
class CUiMaterialWrapper;
class Label;

/// Throws material away to make room. Every tap counts at once.
class CMenuDestroyMaterial final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CMenuDestroyMaterial& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers);
    void InitOpening(EMaterialId material) { currentMaterial = material; }

private:
    void MenuOpenStart() override;
    void Repaint();
    void EnqueueMaterialToDestroy(int amount);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMenuDestroyMaterialAnimation> anim;
    Ref<CUiMaterialWrapper> materialIcon;
    Ref<Label> materialAmountText;
    std::vector<Ref<CMenuDestroyMaterialButton>> destroyButtons;
    EMaterialId currentMaterial{};
};

} // namespace tramvik
