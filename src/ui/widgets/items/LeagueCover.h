#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/ids/League.h"

namespace tramvik {

class CMultiImage;
class GameObject;
class Label;

/// The badge of a league: its metal, its numeral, and its name where there is room for one.
class CLeagueCover final : public UiComponent {
public:
    enum class ETitle { None, Below };

    static CLeagueCover& Build(GameObject& root, float size, ETitle titlePlace = ETitle::None);

    void Set(ELeague league);
    /// Upper-cased and in the league's colour. Null without a title.
    Label* Title() const { return title.Get(); }

private:
    void SetNumber(int step);
    void SetTitle();

    /// Each has a picture for wood, bronze, silver and gold.
    std::vector<Ref<CMultiImage>> multiImages;
    // The strokes of the numeral.
    Ref<GameObject> centerNumber;
    Ref<GameObject> sideNumbers;
    Ref<GameObject> number2;
    Ref<Label> title;
    ELeague currentLeague = ELeague::None;
};

} // namespace tramvik
