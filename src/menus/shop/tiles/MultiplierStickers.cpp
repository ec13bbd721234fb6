/*
 * Fills the two badges of shop tiles. The value badge turns a ratio into a percentage, worded as
 * the remote config chooses. The offerwall badge asks its manager for the bonus each time it is
 * set, and sets itself again when its countdown ends, so it hides without help from its tile. Its
 * Construct and Init have to run before the first Set.
 */
#include "menus/shop/tiles/MultiplierStickers.h"

#include "config/ConfigStatic.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/Tr.h"
#include "engine/logging/Debug.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/messages/PlayerDataOfferwallManager.h"
#include "playerdata/store/DataDynamicOffer.h"
#include "services/remoteconfig/RemoteConfigTramvik.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

void CValueMultiplierSticker::Set(EProductId product) {
    const auto row = CConfigStatic::StoreSortiment().Products.GetOr(product);
    // A product without a row, or one of another kind, is logged, and the sticker stays as it was.
    if (const auto* forMoney = row ? row->As<CProductStore>() : nullptr) {
        Set(forMoney->relativeValue);
    } else {
        CDebug::LogError(Format("Product {0} is not sold for money, so its sticker shows no value", product));
    }
}

void CValueMultiplierSticker::Set(float value) {
    enum class ERibbonVisual { Value, Bonus, BonusWithWord };
    // A value of 1.5 gives 150, shown as "150%" in the first style and as "+50%" in the other two,
    // which take off the 100 that the player pays for anyway.
    const auto percent = static_cast<int>(std::lrint(value * 100));
    // The word below is set at about two thirds of the number's size: 33 under a 50.
    const auto wordSize = static_cast<int>(std::lrint(0.66f * valueText->Style().size));
    switch (static_cast<ERibbonVisual>(
        CBaseGameShortcut::RemoteConfig().GetValue(ERemoteConfigKey::RibbonVisualAB)->IntValue)) {
    case ERibbonVisual::Value:
        valueText->SetText(Format("{0}%\n<size={1}>{2}</size>", percent, wordSize, Tr("Shop.Sticker.Value")));
        break;
    case ERibbonVisual::Bonus:
        valueText->SetText(Format("+{0}%", percent - 100));
        break;
    case ERibbonVisual::BonusWithWord:
        valueText->SetText(Format("+{0}%\n<size={1}>{2}</size>", percent - 100, wordSize, Tr("Shop.Sticker.More")));
        break;
    }
    SetVisible(true);
}

void CValueMultiplierSticker::SetVisible(bool state) {
    canvasGroup->SetShown(state);
}

void COfferwallMultiplierSticker::Construct(CPlayerDataOfferwallManager& offerwall) {
    offerwallManager = offerwall;
}

void COfferwallMultiplierSticker::Init() {
    // The bonus includes its last second.
    const auto ended = [this] { tweens::DelayedCall(*this, 1, Bind(this, [this] { Set(currentData); })); };
    bonusCountdown->Init({}, {}, Bind(this, ended));
}

void COfferwallMultiplierSticker::Set(Nullable<CDataDynamicOfferSet> data) {
    // The argument is a copy, so the countdown's callback can pass currentData itself.
    currentData = std::move(data);
    const std::optional<std::int64_t> bonusEnd = offerwallManager->GetBonusTimeLeft();
    // Without an offer only the bonus counts. With one, the offer has to be an offerwall promotion
    // as well.
    if (!bonusEnd || (currentData && currentData->Type != EDynamicOfferType::OfferwallPromotion)) {
        Disable();
        return;
    }
    Object().SetActive(true);
    bonusMultiplier->SetText(offerwallManager->GetBonusMultiplierFormatted());
    bonusCountdown->SetTargetTime(*bonusEnd);
    bonusCountdown->SetEnabled(true);
}

void COfferwallMultiplierSticker::Disable() {
    bonusCountdown->SetEnabled(false);
    Object().SetActive(false);
}

} // namespace tramvik
