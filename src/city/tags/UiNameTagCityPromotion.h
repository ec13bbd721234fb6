#pragma once

#include "protocol/ids/CityPromotion.h"
#include "protocol/ids/DynamicOfferTrayIcon.h"
#include "ui/tags/UiNameTagBase.h"

namespace tramvik {

class CUiNameTagManagerBase;
class CUiNameTagText;

/// Over the promotion building: the offer's icon, or a look of its own with "free".
class CUiNameTagCityPromotion final : public CUiNameTagBaseText {
public:
    static CUiNameTagCityPromotion& Build(GameObject& root);

    ENameTagType Type() const override { return ENameTagType::CityPromo; }
    void Init(CUiNameTagManagerBase& owner, int tagIndex) override;
    void OnNameTagSpawned(const CNameTagDataBase& data) override;
    void OnButtonClick() override { onButtonClickAction(); }

    void RefreshDynamicOfferTrayIcon(EDynamicOfferTrayIcon trayIcon, ECityPromotion cityPromotion);
    void SetButtonClickAction(Action<> action) { onButtonClickAction = std::move(action); }

private:
    void OnLanguageChanged() override;
    /// The plain look for a promotion that has no content.
    bool ShowContentOf(ECityPromotion cityPromotion);

    std::map<ECityPromotion, Ref<GameObject>> specificContentsMap;
    Ref<CUiNameTagText> infoText;
    Action<> onButtonClickAction;
};

} // namespace tramvik
