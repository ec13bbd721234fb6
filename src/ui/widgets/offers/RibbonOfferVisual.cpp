/*
 * Builds a hidden ribbon under a card's root and later fills it from a fixed table that gives a
 * background and a text key for a ribbon type. Build has to come first, since Repaint works on the
 * parts that it stores.
 */
#include "ui/widgets/offers/RibbonOfferVisual.h"

#include "art/kit/Kit.h"

namespace tramvik {

namespace {

struct SRibbonViewData {
    ERibbonOfferType Type;
    Color Background;
    const char* TextKey;
};

constexpr SRibbonViewData Ribbons[] = {
    {ERibbonOfferType::BestValue, theme::Danger, "Offer.Ribbon.BestValue"},
    {ERibbonOfferType::MostPopular, theme::Special, "Offer.Ribbon.MostPopular"},
    {ERibbonOfferType::OnlyOne, theme::Spend, "Offer.Ribbon.OnlyOne"},
};

} // namespace

CRibbonOfferVisual& CRibbonOfferVisual::Build(GameObject& root) {
    auto& visual = root.Add<CRibbonOfferVisual>();
    const auto ribbon = kit::Node(root).Row("Ribbon", 0).Hug().Pad(theme::GapLarge, 6).Hidden();
    ribbon.Paint(
        {.corners = theme::InsetCorner, .shadowColor = theme::Shadow, .shadowOffset = {0, -3}, .shadowBlur = 8});
    visual.ribbon = ribbon;
    // The same node is kept twice: as the object that is switched on and off, and as the image
    // that takes the colour.
    visual.face = ribbon;
    visual.text = ribbon.Label("Text", theme::OnColor(theme::SmallStrong));
    return visual;
}

void CRibbonOfferVisual::Repaint(ERibbonOfferType type) {
    // A type without a row in the table, such as None, gives the end and so hides the ribbon.
    const auto* data = std::ranges::find(Ribbons, type, &SRibbonViewData::Type);
    ribbon->SetActive(data != std::end(Ribbons));
    if (data != std::end(Ribbons)) {
        face->SetColor(data->Background);
        kit::Words(data->TextKey).ShowIn(*text);
    }
}

} // namespace tramvik
