#pragma once

#include "platform/scene/Component.h"

namespace tramvik {

class CCrateRewardCard;
struct CSpecialItem;
class Container;

/// A row or grid of reward cards that are kept for the next filling.
class CCrateRewardCards final : public Component {
public:
    /// The cards go under the object that this is added to.
    explicit CCrateRewardCards(float cardWidth) : width(cardWidth) {}

    void Construct(Container& services);
    void Clear();
    CCrateRewardCard& Add();
    void SetSpecialItem(const CSpecialItem& item);

private:
    Ref<Container> container;
    std::vector<Ref<CCrateRewardCard>> cards;
    std::size_t used = 0;
    float width;
};

} // namespace tramvik
