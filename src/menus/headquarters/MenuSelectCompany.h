#pragma once

#include "platform/canvas/UiComponent.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "protocol/ids/CompanyIcon.h"
#include "protocol/ids/CompanyIconFrame.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/widgets/lists/UiPooledLayout.h"

#include <set>

namespace tramvik {

class CHeadquartersMenuCompanyLogoVisuals;
class CMenuBase;
class CMenuSelectCompany;
class CPlayerDataProfileManager;
class Container;
class GameObject;
class Label;
struct CConfigStaticIconBase;

/// One logo or frame of the list.
struct CCompanyGraphicData : CUiPoolData {
    const CConfigStaticIconBase* StaticCfg = nullptr;
    /// A frame is shown around the company's present logo; a logo has no frame.
    ECompanyIcon Icon{};
    ECompanyIconFrame Frame{};
    bool IsLocked = false;
    bool IsNew = false;
};

/// The card of one logo or frame.
class CMenuSelectCompanyItemTemplate final : public UiComponent, public IUiPooledLayoutObject<CCompanyGraphicData> {
public:
    static CMenuSelectCompanyItemTemplate& Build(GameObject& root);

    void Set(const std::shared_ptr<CCompanyGraphicData>& data) override;

private:
    CMenuSelectCompany& Menu() const;
    void OnButtonClicked();
    void ExplainLock() const;

    Ref<CHeadquartersMenuCompanyLogoVisuals> visuals;
    Ref<GameObject> lockGraphics;
    Ref<GameObject> selectedGraphics;
    Ref<GameObject> marker;
    std::shared_ptr<CCompanyGraphicData> itemData;
};

/// Where the company's logo or its frame is chosen.
class CMenuSelectCompany final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CMenuSelectCompany& Build(GameObject& root);

    void Construct(Container& container, CPlayerDataProfileManager& profile);
    void SetCompanyVisualsOnMenuOpen(ECompanyVisualChange kind) {
        isSelectingIcon = kind == ECompanyVisualChange::Icon;
    }
    void OnOtherMenuClosed(CMenuBase& closedMenu) override;

    // For the cards.
    bool IsSelected(const CCompanyGraphicData& item) const;
    void Select(const CCompanyGraphicData& item);
    void SetSeen(const CCompanyGraphicData& item);

private:
    using Items = CUiPooledLayout<CCompanyGraphicData>::Items;

    void MenuOpenStart() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;
    void SetPanel();
    Items ListIcons() const;
    Items ListFrames() const;
    void OnConfirmButtonClicked();

    Ref<Container> diContainer;
    Ref<CPlayerDataProfileManager> profileManager;
    Ref<Label> title;
    Ref<CUiPooledLayout<CCompanyGraphicData>> itemsPanel;
    std::set<ECompanyIcon> seenIcons;
    std::set<ECompanyIconFrame> seenFrames;
    ECompanyIcon selectedIcon{};
    ECompanyIconFrame selectedFrame{};
    bool isSelectingIcon = true;
    bool confirmButtonClicked = false;
};

} // namespace tramvik
