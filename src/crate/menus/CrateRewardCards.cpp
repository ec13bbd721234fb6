#include "crate/menus/CrateRewardCards.h"

#include "config/materials/ConfigStaticSpecialItem.h"
#include "crate/menus/CrateRewardCard.h"
#include "platform/di/Container.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Template.h"

namespace tramvik {

void CCrateRewardCards::Construct(Container& services) {
    container = services;
}

void CCrateRewardCards::Clear() {
    used = 0;
    for (const Ref<CCrateRewardCard>& card : cards) {
        card->Object().SetActive(false);
    }
}

CCrateRewardCard& CCrateRewardCards::Add() {
    if (used == cards.size()) {
        cards.push_back(Template<CCrateRewardCard>("Reward", &CCrateRewardCard::Build, width).Instantiate(Object()));
        container->InjectTree(cards.back()->Object());
    }
    CCrateRewardCard& card = *cards[used++];
    card.Object().SetActive(true);
    return card;
}

void CCrateRewardCards::SetSpecialItem(const CSpecialItem& item) {
    Clear();
    const ERarity rarity = CConfigStaticSpecialItem::GetSpecialItemRarity(item.Size);
    for (const CSpecialItemMaterial& material : item.Materials) {
        Add().SetItem(material.MaterialId, material.Count, rarity);
    }
}

} // namespace tramvik
