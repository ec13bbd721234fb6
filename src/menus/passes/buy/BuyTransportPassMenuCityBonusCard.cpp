/*
 * Fills in the city hall badge, shows or hides it by remote configuration, and punches it when the
 * neighbouring badges' wave has ended. Build has to have set the text and the wave before
 * InitMenuPart runs.
 */
#include "menus/passes/buy/BuyTransportPassMenuCityBonusCard.h"

#include "core/root/BaseGameShortcut.h"
#include "platform/base/Format.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "protocol/ids/RemoteConfigKey.h"
#include "services/remoteconfig/RemoteConfigTramvik.h"
#include "ui/widgets/effects/PulseController.h"
#include "ui/widgets/effects/PunchWave.h"

namespace tramvik {

void CBuyTransportPassMenuCityBonusCard::InitMenuPart() {
    constexpr float CityHallBonus = 20;
    bonusText->SetText(Format("+{0}%", CityHallBonus));
    // The configuration decides only whether the badge shows; the percentage is the constant
    // above.
    Object().SetActive(
        CBaseGameShortcut::RemoteConfig().GetValue(ERemoteConfigKey::ShowCityHallBonusInSeasonPassMenu)->BoolValue);
    punchWave->OnAnimationComplete.AddListener(Bind(this, &CBuyTransportPassMenuCityBonusCard::Punch));
}

void CBuyTransportPassMenuCityBonusCard::Punch() {
    const float strength = punchWave->punchStrength;
    // An unfinished punch is completed first, so that the new one does not start from a scale
    // already pushed out.
    tweens::Complete(GetTransform());
    tweens::PunchScale(GetTransform(), {strength, strength, 0}, punchWave->punchDuration, 0, 0);
}

} // namespace tramvik
