/*
 * Fills the shared dropdown for two enumerations, languages and regions, by deciding which members
 * are listed and how each is worded. The base asks `IsElementValid` about the candidates and
 * `Caption` for their texts, and sends a choice through `OnElementClick`. The region list leaves
 * the choice to the base's event, while the language list adds a callback of its own that may have
 * to wait for a font.
 */
#include "ui/widgets/dropdowns/DropdownMenus.h"

#include "core/assets/FontAssetMappings.h"
#include "core/assets/Looks.h"
#include "core/settings/SettingsData.h"
#include "engine/localisation/Translation.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/dialogs/UiMenuDownloadFont.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

CDropdownMenuLanguages& CDropdownMenuLanguages::Build(GameObject& root) {
    auto& dropdown = root.Add<CDropdownMenuLanguages>();
    dropdown.BuildDropdown(root, 5, EDirection::Down);
    return dropdown;
}

void CDropdownMenuLanguages::Construct(CMenuManagerGlobal& globalMenus) {
    menuManager = globalMenus;
}

void CDropdownMenuLanguages::OnElementClick(ELanguage id) {
    // The base selects the entry and raises `OnElementSelected` at once, even if the font is still
    // missing; only `onSelect` waits for the download.
    CDropdownMenuBase::OnElementClick(id);
    if (CFontAssetMappings::IsFontAvailable(id)) {
        onSelect(id);
        return;
    }
    // The id is captured by value because the download menu may run this long after the click has
    // returned.
    const Action<> select = Bind(this, [this, id] { onSelect(id); });
    menuManager->OpenMenu<CUiMenuDownloadFont>(
        EGlobalMenuId::DownloadFont,
        Unowned([select](CUiMenuDownloadFont& menu) { menu.DownloadLanguagePack(select); }));
}

bool CDropdownMenuLanguages::IsElementValid(ELanguage id) const {
    return id != ELanguage::None &&
           Contains(CTranslation::GetSupportedLanguages(), CSettingsData::StringFromLanguage(id));
}

std::string CDropdownMenuLanguages::Caption(ELanguage id) const {
    return CTranslation::Instance().GetTextDefaultLang(Format("Language.{0}", ToUnderlying(id)));
}

CDropdownMenuRegion& CDropdownMenuRegion::Build(GameObject& root) {
    auto& dropdown = root.Add<CDropdownMenuRegion>();
    dropdown.BuildDropdown(root, 4, EDirection::Up);
    return dropdown;
}

void CDropdownMenuRegion::Construct(CPlayerDataProgressManager& progress) {
    progressManager = progress;
}

bool CDropdownMenuRegion::IsElementValid(ERegion id) const {
    // Both ends count, so the highest unlocked region is itself listed.
    return id >= ERegion::Region1 && id <= progressManager->HighestUnlockedRegion();
}

std::string CDropdownMenuRegion::Caption(ERegion id) const {
    return Format("{0}. {1}", ToUnderlying(id), NameOf(id));
}

} // namespace tramvik
