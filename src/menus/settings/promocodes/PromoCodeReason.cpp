/*
 * Picks the translated reason for a promo code state and turns its square brackets into rich text
 * tags, so that the words between them come out blue and underlined.
 */
#include "menus/settings/promocodes/PromoCodeReason.h"

#include "engine/localisation/Tr.h"
#include "platform/base/Strings.h"

namespace tramvik {

namespace {

// Only fills in the number in the text. The state passed in has already settled the refusal.
constexpr int LevelForEventCodes = 20;

std::string PlainReason(EPromoCodeState state) {
    switch (state) {
    case EPromoCodeState::Expired:
        return Tr("PromoCodes.Menu.CodeExpired");
    case EPromoCodeState::AlreadyUsed:
        return Tr("PromoCodes.Menu.CodeAlreadyUsed");
    case EPromoCodeState::LowLevel:
        return Tr("PromoCodes.Menu.LevelTooLowForEvent", LevelForEventCodes);
    // Also covers None, which the input menu shows before any answer has come.
    default:
        return Tr("PromoCodes.Menu.InvalidCode");
    }
}

} // namespace

std::string PromoCodeReason(EPromoCodeState state) {
    return Replace(Replace(PlainReason(state), "[", "<color=#1b74e4><u>"), "]", "</u></color>");
}

} // namespace tramvik
