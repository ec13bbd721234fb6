#include "menus/shop/ShopTabButton.h"

#include "config/store/ConfigStaticStoreSortiment.h"
#include "engine/localisation/Tr.h"
#include "menus/shop/strip/ContinuousTabSegment.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"
#include "ui/managers/MenuTabIds.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

CShopTabButton& CShopTabButton::Build(GameObject& root, const Picture& picture, IContinuousTabSegment& segment) {
    auto& button = root.Add<CShopTabButton>();
    button.segment = segment;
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

bool CShopTabButton::CanOpen() const {
    return HasUnlockLevel() && segment->IsValid();
}

std::string CShopTabButton::LockCaption() const {
    return HasUnlockLevel() && !CanOpen() ? Tr("ShopMenu.TabComingSoon") : Tr("ShopMenu.TabLocked", UnlockLevel());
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

void CShopTabButton::ShowTooltipOnTabLocked() {
    if (HasUnlockLevel()) {
        CUiSimpleTooltip::Shared().ShowLocalized("ShopMenu.NoSpecialOffers");
    } else {
        CUnlockingTabButton::ShowTooltipOnTabLocked();
    }
}

} // namespace tramvik
