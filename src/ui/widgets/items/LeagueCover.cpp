#include "ui/widgets/items/LeagueCover.h"

#include "config/leagues/ConfigStaticLeagues.h"
#include "core/assets/Resources.h"
#include "engine/localisation/TranslationLibrary.h"
#include "platform/text/Label.h"
#include "platform/text/RichText.h"
#include "ui/widgets/effects/MultiImage.h"

namespace tramvik {

void CLeagueCover::Set(ELeague league) {
    currentLeague = league;
    const auto [tier, step] = CConfigStaticLeagues::GetIndexes(league);
    for (const Ref<CMultiImage>& image : multiImages) {
        image->SetImage(tier);
    }
    SetNumber(step);
    SetTitle();
}

void CLeagueCover::SetNumber(int step) {
    sideNumbers->SetActive(step == 2);
    centerNumber->SetActive(step != 1);
    number2->SetActive(step == 1);
}

void CLeagueCover::SetTitle() {
    if (!title || currentLeague == ELeague::None) {
        return;
    }
    const int tier = CConfigStaticLeagues::GetIndexes(currentLeague).first;
    title->SetText(RichText::Capitals(
        CTranslationLibrary::GetTranslationText(ETranslationLibraryVariable::LeagueName, ToUnderlying(currentLeague))));
    title->SetColor(CResources::Instance().ConfigColors.League.at(static_cast<size_t>(tier)).Dark);
}

} // namespace tramvik
