#pragma once

#include "platform/render/RenderFwd.h"
#include "ui/widgets/lists/MenuPopupList.h"
#include "ui/widgets/lists/UiPooledWidget.h"

namespace tramvik {

class CPlayerDataManagerFacade;
class Image;
class Label;

struct SWarehouseUpgradeBonusListTemplateData {
    SpritePtr Icon;
    int BonusValue = 0;
    std::string LocalizedDescription;
};

/// One source of bonus capacity.
class CWarehouseUpgradeBonusListTemplate final : public CUiPooledWidget {
public:
    static CWarehouseUpgradeBonusListTemplate& Build(GameObject& root);

    void Repaint(const SWarehouseUpgradeBonusListTemplateData& data);
    void HideLine() { line->SetActive(false); }

private:
    Ref<Image> icon;
    Ref<Label> bonusValue;
    Ref<Label> bonusSource;
    Ref<GameObject> line;
};

/// The bubble that says where the warehouse's bonus capacity comes from.
class CWarehouseUpgradeBonusList final : public CMenuPopupList<CWarehouseUpgradeBonusListTemplate> {
public:
    static CWarehouseUpgradeBonusList& Build(GameObject& root);

    void ShowPopup(RectTransform& target, CPlayerDataManagerFacade& facade);

    Action<> onHide;

private:
    void OnHideStart() override { onHide(); }
    void OnHideEnd() override { pool->ReturnAllRunningInstances(); }
};

/// The button with the bonus capacity, which lists its sources.
class CWarehouseUpgradeBonus final : public UiComponent {
public:
    static CWarehouseUpgradeBonus& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers);
    void Init(CWarehouseUpgradeBonusList& list);
    /// Hides it while there is no bonus.
    void Set();

private:
    void OnButtonClick();
    void TweenArrow(bool isPopupActive);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CWarehouseUpgradeBonusList> popupList;
    Ref<RectTransform> arrow;
};

} // namespace tramvik
