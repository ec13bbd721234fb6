#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/ids/League.h"

namespace tramvik {

class CLeagueCardDropIn;
class CLeagueCover;
class CPlayerDataLeagueManager;
class GameObject;
class Graphic;
class Image;
class Label;

/// One thing that a league gives while the player is in it.
class CLeagueBonusLine final : public UiComponent {
public:
    enum class ELeagueBonusLineType { None = 0, WarehouseCapacity = 1, CityTaxRate = 2, Dispatcher = 3 };

    static CLeagueBonusLine& Build(GameObject& root);

    /// `value` is an amount, a percentage or the dispatcher's id. `None` hides the line.
    void Set(ELeagueBonusLineType type, int value = 0);

private:
    Ref<Image> icon;
    Ref<Label> text;
    Ref<Label> description;
};

/// A league with its rewards and bonuses. The player's own stands out.
class CLeagueTierItem final : public UiComponent {
public:
    static constexpr float Width = 328;

    static CLeagueTierItem& Build(GameObject& root);

    void Construct(CPlayerDataLeagueManager& league);
    void Set(ELeague league);
    void Punch();
    CLeagueCardDropIn& DropIn() const { return *dropIn; }

private:
    void SetSelected(bool state);
    void SetBonuses(ELeague league);

    Ref<CLeagueCover> cover;
    Ref<Label> coinsReward;
    Ref<GameObject> outline;
    Ref<Graphic> background;
    Ref<Graphic> colorBand;
    std::vector<Ref<CLeagueBonusLine>> bonusLines;
    Ref<GameObject> noBonuses;
    Ref<CLeagueCardDropIn> dropIn;
    Ref<CPlayerDataLeagueManager> leagueManager;
};

} // namespace tramvik
