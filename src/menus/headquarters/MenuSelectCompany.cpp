#include "menus/headquarters/MenuSelectCompany.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/profile/ConfigStaticHeadquarters.h"
#include "core/assets/Looks.h"
#include "engine/localisation/Tr.h"
#include "engine/localisation/TranslationLibrary.h"
#include "engine/logging/Debug.h"
#include "engine/menus/MenuBase.h"
#include "menus/headquarters/HeadquartersMenuCompanyLogoVisuals.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/di/Container.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "protocol/ids/League.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/TransportType.h"
#include "ui/managers/MenuIds.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

#include <algorithm>
#include <utility>

namespace tramvik {

namespace {

/// Null for a source that no text explains.
const char* LockReasonKey(const CConfigStaticIconBase& row) {
    if (row.UnlockLeague != ELeague::None) {
        return "MenuSelectCompanyGraphic.Item.NeedHigherLeague";
    }
    switch (row.Requirement) {
    case ECompanyGraphicSource::UnlockLevel:
        return "MenuSelectCompanyGraphic.Item.UnlockLevel";
    case ECompanyGraphicSource::Hyperloop:
        return "MenuSelectCompanyGraphic.Item.Hyperloop";
    case ECompanyGraphicSource::TransportPass:
        return "MenuSelectCompanyGraphic.Item.TransportPass";
    case ECompanyGraphicSource::TransportPassPremium:
        return "MenuSelectCompanyGraphic.Item.TransportPassPremium";
    case ECompanyGraphicSource::ClaimedContainers:
        return "MenuSelectCompanyGraphic.Item.ClaimedContainers";
    case ECompanyGraphicSource::FirstPlaceLeague:
        return "MenuSelectCompanyGraphic.Item.FirstPlaceLeague";
    case ECompanyGraphicSource::TheCompletionist:
        return "MenuSelectCompanyGraphic.Item.Completionist";
    case ECompanyGraphicSource::FirstPlaceLeaderboard:
        return "MenuSelectCompanyGraphic.Item.FirstPlaceLeaderboard";
    default:
        return nullptr;
    }
}

/// Null for a premium graphic that the player does not own.
template <class Entry>
std::shared_ptr<CCompanyGraphicData> GraphicItem(const CConfigStaticIconBase& row, const Entry& entry) {
    if (!entry && row.IsPremium) {
        return nullptr;
    }
    auto item = std::make_shared<CCompanyGraphicData>();
    item->StaticCfg = &row;
    item->IsLocked = !entry || entry->IsLocked();
    item->IsNew = !item->IsLocked && !entry->IsSeen();
    return item;
}

} // namespace

CMenuSelectCompany& CMenuSelectCompanyItemTemplate::Menu() const {
    return *Object().FindInParents<CMenuSelectCompany>(Inactive::Include);
}

void CMenuSelectCompanyItemTemplate::Set(const std::shared_ptr<CCompanyGraphicData>& data) {
    itemData = data;
    Object().SetName(data->Frame == ECompanyIconFrame::None ? Format("{0}", data->Icon) : Format("{0}", data->Frame));
    visuals->Set(data->Icon, data->Frame);
    lockGraphics->SetActive(data->IsLocked);
    selectedGraphics->SetActive(Menu().IsSelected(*data));
    marker->SetActive(data->IsNew);
    if (data->IsNew) {
        Menu().SetSeen(*data);
    }
}

void CMenuSelectCompanyItemTemplate::OnButtonClicked() {
    if (itemData->IsLocked) {
        ExplainLock();
    } else {
        Menu().Select(*itemData);
    }
}

void CMenuSelectCompanyItemTemplate::ExplainLock() const {
    const CConfigStaticIconBase& row = *itemData->StaticCfg;
    const char* key = LockReasonKey(row);
    const bool isLogo = itemData->Frame == ECompanyIconFrame::None;
    const ERegion region =
        isLogo ? RequireRow(CConfigStatic::Headquarters().GetConfig(itemData->Icon), itemData->Icon).Region
               : ERegion::None;
    CUiSimpleTooltip& tooltip = CUiSimpleTooltip::Shared();
    if (!key) {
        CDebug::LogError(Format("No text says how to get a frame or logo of the kind {0}", row.Requirement));
    } else if (region != ERegion::None) {
        tooltip.ShowLocalized(key, ToUnderlying(region), NameOf(region));
    } else if (row.UnlockLeague != ELeague::None) {
        tooltip.ShowLocalized(
            key, CTranslationLibrary::GetTranslationText(ETranslationLibraryVariable::LeagueName, row.UnlockLeague));
    } else {
        tooltip.ShowLocalized(key, row.MilestoneValue);
    }
}

void CMenuSelectCompany::Construct(Container& container, CPlayerDataProfileManager& profile) {
    diContainer = container;
    profileManager = profile;
}

void CMenuSelectCompany::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    title->SetText(
        Tr(isSelectingIcon ? "MenuSelectCompanyGraphic.Title.Logo" : "MenuSelectCompanyGraphic.Title.Frame"));
    SetPanel();
}

void CMenuSelectCompany::OnOtherMenuClosed(CMenuBase& closedMenu) {
    CMenuTramvikBase::OnOtherMenuClosed(closedMenu);
    if (IsActive() && IsMenu(closedMenu, EGlobalMenuId::Shop)) {
        SetPanel();
    }
}

void CMenuSelectCompany::SetPanel() {
    selectedIcon = profileManager->CompanyIcon();
    selectedFrame = profileManager->CompanyIconFrame();
    itemsPanel->SetActive(false);
    itemsPanel->Init(*diContainer, isSelectingIcon ? ListIcons() : ListFrames());
    itemsPanel->GetScrollRect().SetNormalizedPosition(AxisY, 1);
    itemsPanel->SetActive(true);
}

CMenuSelectCompany::Items CMenuSelectCompany::ListIcons() const {
    Items items;
    for (const CConfigStaticIcon& row : CConfigStatic::Headquarters().GetAllIcons()) {
        if (const auto item = GraphicItem(row, profileManager->GetIcon(row.Id))) {
            item->Icon = row.Id;
            items.push_back(item);
        }
    }
    std::ranges::stable_sort(items, {}, [](const auto& item) {
        const auto& row = static_cast<const CConfigStaticIcon&>(*item->StaticCfg);
        if (row.TransportType == ETransportType::None) {
            return std::tuple(item->IsLocked, true, ToUnderlying(row.Id), row.MilestoneValue);
        }
        return std::tuple(item->IsLocked, false, item->IsLocked ? row.MilestoneValue : 0,
                          -ToUnderlying(row.TransportType));
    });
    return items;
}

CMenuSelectCompany::Items CMenuSelectCompany::ListFrames() const {
    Items items;
    for (const CConfigStaticIconFrame& row : CConfigStatic::Headquarters().GetAllFrames()) {
        if (const auto item = GraphicItem(row, profileManager->GetFrame(row.Id))) {
            item->Icon = selectedIcon;
            item->Frame = row.Id;
            items.push_back(item);
        }
    }
    std::ranges::sort(items, {}, [](const auto& item) { return std::pair(item->IsLocked, item->Frame); });
    return items;
}

bool CMenuSelectCompany::IsSelected(const CCompanyGraphicData& item) const {
    return isSelectingIcon ? item.Icon == selectedIcon : item.Frame == selectedFrame;
}

void CMenuSelectCompany::Select(const CCompanyGraphicData& item) {
    if (isSelectingIcon) {
        selectedIcon = item.Icon;
    } else {
        selectedFrame = item.Frame;
    }
    itemsPanel->Reload();
}

void CMenuSelectCompany::SetSeen(const CCompanyGraphicData& item) {
    if (isSelectingIcon) {
        seenIcons.insert(item.Icon);
    } else {
        seenFrames.insert(item.Frame);
    }
}

void CMenuSelectCompany::OnConfirmButtonClicked() {
    confirmButtonClicked = true;
    QueuCloseThisMenu();
}

void CMenuSelectCompany::MenuCloseStart() {
    CMenuTramvikBase::MenuCloseStart();
    if (!seenIcons.empty() || !seenFrames.empty()) {
        profileManager->RequestCompanyVisualsSeen({seenIcons.begin(), seenIcons.end()},
                                                  {seenFrames.begin(), seenFrames.end()});
        seenIcons.clear();
        seenFrames.clear();
    }
    if (std::exchange(confirmButtonClicked, false)) {
        profileManager->UpdateCompanyIcon(selectedIcon);
        profileManager->UpdateCompanyIconFrame(selectedFrame);
    }
    profileManager->TryRequestChangeCompanyVisuals();
}

void CMenuSelectCompany::MenuCloseEnd() {
    itemsPanel->SetActive(false);
    CMenuTramvikBase::MenuCloseEnd();
}

} // namespace tramvik
