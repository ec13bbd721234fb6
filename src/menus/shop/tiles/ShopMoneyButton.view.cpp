/*
 * Turns the root itself into the button, because RefreshPrice looks for the ButtonFace on the
 * component's own object.
 */
#include "menus/shop/tiles/ShopMoneyButton.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "platform/base/Callback.h"

namespace tramvik {

CShopMoneyButton& CShopMoneyButton::Build(GameObject& root, Action<> onClick, float height) {
    kit::MakeButton(root, kit::Role::Confirm, {}, height).Get<Button>().OnClick.AddListener(onClick);
    return root.Add<CShopMoneyButton>();
}

} // namespace tramvik
