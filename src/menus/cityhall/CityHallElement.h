#pragma once

#include "platform/base/Enum.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CMainMenu;
class CPlayerDataManagerFacade;
class GameObject;
class Label;

/// One line of the city hall's sum: a share of the population that is paid in coins.
class CCityHallElement final : public UiComponent {
public:
    TRAMVIK_NESTED_ENUM(EKind, int, TaxRate, Region, Vehicle, TransportPass, LeagueTaxRate, Corporation, Pollution)

    explicit CCityHallElement(EKind source) : kind(source) {}
    static CCityHallElement& Build(GameObject& root, EKind kind, const char* picture);

    void Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu);
    void UpdateData();
    /// In per cent. Both are 0 while the player does not have the bonus.
    double GetBonusValue() const { return IsBonusValid() ? elementBonus : 0; }
    int GetCoinsValue() const { return IsBonusValid() ? elementCoins : 0; }

private:
    double ComputeBonus() const;
    bool IsBonusValid() const;
    void OnInfoButtonClick();

    EKind kind;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMainMenu> mainMenu;
    Ref<Label> bonusText;
    Ref<Label> coinsText;
    Ref<GameObject> invalidBonus;
    double elementBonus = 0;
    int elementCoins = 0;
};

} // namespace tramvik
