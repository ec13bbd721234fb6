#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/ids/Currency.h"

namespace tramvik {

class Image;

enum class ECurrencySpritePlacement : int;

/// Shows a currency in the image on its object: `row.Icon("Icon", size).Add<CCurrencyIcon>()`.
class CCurrencyIcon final : public UiComponent {
public:
    CCurrencyIcon();
    explicit CCurrencyIcon(ECurrencySpritePlacement shownIn) : placement(shownIn) {}

    void SetCurrency(ECurrency currency);
    void SetVisible(bool state);
    ECurrency CurrentId() const { return currentId; }

private:
    Image* FindImage() const;

    ECurrencySpritePlacement placement;
    ECurrency currentId = ECurrency::None;
};

} // namespace tramvik
