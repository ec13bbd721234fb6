#include "menus/shop/ShopTabButton.h"

#include "config/store/ConfigStaticStoreSortiment.h"
#include "engine/localisation/Tr.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"
#include "ui/managers/MenuTabIds.h"

namespace tramvik {

CShopTabButton& CShopTabButton::Build(GameObject& root, const Picture& picture) {
    auto& button = root.Add<CShopTabButton>();
    button.BuildFace(picture);
    return button;
}

void CShopTabButton::Init(ITabMenu& tabMenu, int index) {
    if (const auto tab = static_cast<EShopMenuTab>(index); tab == EShopMenuTab::BestOffer) {
        SetUnlockLevel(CConfigStaticStoreSortiment::SPECIAL_OFFERS_UNLOCK_LEVEL,
                       ECustomPlayerData::SpecialOffersUnlockSeen);
    } else if (tab == EShopMenuTab::SkipIts) {
        SetUnlockLevel(CConfigStaticStoreSortiment::SKIP_ITS_UNLOCK_LEVEL, ECustomPlayerData::SkipItsUnlockSeen);
    }
    CUnlockingTabButton::Init(tabMenu, index);
}

std::string CShopTabButton::LockCaption() const {
    return Tr("ShopMenu.TabLocked", UnlockLevel());
}

void CShopTabButton::SetState(ETabMenuState state) {
    if (state != ETabMenuState::Active) {
        selectPunchTween.CompleteAndKill();
    } else if (!IsActive()) {
        selectPunchTween = tweens::PunchScale(*icon, Vec3(0.1f), 0.3f, 0, 0).OnComplete(Bind(this, [this] {
            icon->SetLocalScale(1);
        }));
    }
    CUnlockingTabButton::SetState(state);
}

} // namespace tramvik
