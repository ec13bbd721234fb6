#include "menus/shop/rewards/DynamicOfferPlusSignsLayout.h"

#include "art/kit/Kit.h"
#include "platform/base/Lists.h"

namespace tramvik {

CDynamicOfferPlusSignsLayout& CDynamicOfferPlusSignsLayout::Build(GameObject& root, float size) {
    auto& layout = root.Add<CDynamicOfferPlusSignsLayout>();
    layout.signSize = size;
    kit::Node(root).Fill();
    return layout;
}

void CDynamicOfferPlusSignsLayout::Set(std::span<const Positions> groups) {
    HideAll();
    for (const Positions& group : groups) {
        for (size_t i = 1; i < group.size(); ++i) {
            PlaceSign((group[i - 1] + group[i]) / 2.0f);
        }
    }
}

void CDynamicOfferPlusSignsLayout::Set(const Positions& positions) {
    HideAll();
    for (const Vec3& position : positions) {
        PlaceSign(position);
    }
}

void CDynamicOfferPlusSignsLayout::HideAll() {
    currentPoolHead = 0;
    for (const Ref<GameObject>& sign : pool) {
        sign->SetActive(false);
    }
}

void CDynamicOfferPlusSignsLayout::PlaceSign(Vec3 position) {
    if (currentPoolHead == CountOf(pool)) {
        const auto look = theme::OnScene(theme::Title.Sized(1.6f * signSize));
        pool.emplace_back(
            kit::Node(Object()).Label("Plus", look, kit::Literal("+")).Size(Vec2(2 * signSize)).At(anchor::Center));
    }
    GameObject& sign = *pool[static_cast<size_t>(currentPoolHead++)];
    sign.SetActive(true);
    sign.GetTransform().SetPosition(position);
}

} // namespace tramvik
