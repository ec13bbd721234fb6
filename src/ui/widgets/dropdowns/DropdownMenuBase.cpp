/*
 * Drives a dropdown: a header button with the chosen caption and a scrolling table of rows.
 * BuildDropdown makes the frame, Construct connects input, escape and language, and Init adds the
 * rows, so they run in that order before Show. Select records the chosen id, repaints and folds
 * the table, and an id of 0 means that nothing is chosen. Opening and closing go through SetOpen,
 * whether they come from the header, a choice, escape or a press outside.
 */
#include "ui/widgets/dropdowns/DropdownMenuBase.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "core/scenes/CanvasOrder.h"
#include "engine/localisation/Translation.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "ui/widgets/buttons/UiButtonSound.h"

namespace tramvik {

namespace {

constexpr float DropdownRowHeight = 72;
constexpr float DropdownFadeSeconds = 0.2f;

} // namespace

void CDropdownMenuCore::BuildDropdown(GameObject& root, int visibleElements, EDirection direction) {
    const bool dropsUp = direction == EDirection::Up;
    maxVisibleElements = visibleElements;
    root.Add<CanvasGroup>();
    const auto button = kit::Button(kit::Node(root).MinWidth(350), "Header", kit::Role::Quiet);
    button.Get<kit::ButtonFace>().SetIcon(dropsUp ? Symbol::Up : Symbol::Down);
    button.Get<Button>().OnClick.AddListener(Bind(this, &CDropdownMenuCore::OnButtonClick));
    button.Add<CUiButtonSound>();
    header = button["Caption"];

    const auto table = kit::Card(root, "Table").Pad(10).Dock(dropsUp ? anchor::Top : anchor::Bottom, 0);
    table.Paint({.corners = theme::CardCorner,
                 .borderWidth = 2,
                 .borderColor = theme::Track,
                 .shadowColor = theme::Shadow,
                 .shadowOffset = {0, -6},
                 .shadowBlur = 24});
    // A sorting order of its own lets the table lie over its neighbours in the menu.
    table.Add<Canvas>().SetSortingOrder(canvasOrder::HintBubble);
    table.Add<CanvasGroup>().SetShown(false);
    tableRoot = table;
    // The pivot is on the edge next to the header, so a change of height in Init makes the table
    // grow away from it.
    tableRoot->SetPivot(dropsUp ? anchor::Bottom : anchor::Top);
    tableRoot->SetAnchoredPosition({0, dropsUp ? theme::GapSmall : -theme::GapSmall});
    const auto list = kit::ScrollList(table, "Elements", AxisY, 0);
    list.content.Pad(0);
    scrollRect = list.view;
}

GameObject& CDropdownMenuCore::BuildElement(int id) {
    const auto row = kit::Node(scrollRect->Content()->Object()).Box(Format("Element{0}", id)).Height(DropdownRowHeight);
    row.Paint(theme::Card, theme::InsetCorner).Tappable().Label("Caption", theme::Strong);
    // Init stores a row only after this returns, so the first row still sees a count of 0 and gets
    // no dividing line.
    if (ElementCount() > 0) {
        row.Box("Line").Dock(anchor::Top, 2, Padding::Symmetric(theme::GapLarge, 0)).Paint(theme::Track);
    }
    row.Add<CUiButtonSound>();
    row.Get<Button>().OnClick.AddListener(Bind(this, [this, id] { Choose(id); }));
    return row;
}

void CDropdownMenuCore::Construct(CInputController& input, CEscapeController& escape) {
    inputController = input;
    escapeController = escape;
    input.AddKeyListener(EInputKey::LeftMouseButton, Bind(this, &CDropdownMenuCore::OnPointerChanged));
    // Captions are asked for again on each repaint, which is enough to translate an existing list.
    CTranslation::Instance().OnLanguageChanged += Bind(this, &CDropdownMenuCore::Repaint);
}

void CDropdownMenuCore::Init() {
    for (const int id : ValidIds()) {
        // A repeated Init keeps the rows it has and builds only the missing ones.
        if (!ElementRect(id)) {
            GameObject& element = BuildElement(id);
            elements[id] = element;
        }
    }
    // Half a row more shows that there is more.
    const float rows = std::min(static_cast<float>(ElementCount()), static_cast<float>(maxVisibleElements) + 0.5f);
    // The 20 is the table's padding of 10 above and below. With 5 visible at most, 3 rows give 3 *
    // 72 + 20 = 236, and 8 rows give 5.5 * 72 + 20 = 416.
    tableRoot->SetHeight(rows * DropdownRowHeight + 20);
    Release();
}

void CDropdownMenuCore::Show(int defaultId) {
    auto& group = Object().Get<CanvasGroup>();
    // A fade still running from FadeOut would go on dimming the group after it is shown.
    tweens::Kill(group);
    group.SetShown(true);
    Object().SetActive(true);
    Choose(defaultId);

    const int index = IndexOf(elements.Keys(), defaultId);
    // The first row gives 1 and the last 0: index 2 of 5 gives 1 - 2 / 4 = 0.5. An unknown id
    // gives 0, and the max avoids a division by zero for a single row.
    scrollRect->SetNormalizedPosition(
        AxisY, index < 0 ? 0 : 1 - static_cast<float>(index) / static_cast<float>(std::max(ElementCount() - 1, 1)));
}

void CDropdownMenuCore::Release() {
    Select(0);
    Object().SetActive(false);
}

void CDropdownMenuCore::Select(int id) {
    activeId = id;
    Repaint();
    SetOpen(false);
}

void CDropdownMenuCore::Repaint() {
    // With nothing chosen the header keeps its last caption.
    if (activeId != 0) {
        header->SetText(CaptionOf(activeId));
    }
    for (const auto& [id, element] : elements) {
        kit::Node(*element).Tint(id == activeId ? theme::Sky : theme::Card)["Caption"].Get<Label>().SetText(
            CaptionOf(id));
    }
}

RectTransform* CDropdownMenuCore::ElementRect(int id) const {
    const Ref<GameObject>* element = elements.Find(id);
    return element ? &RectOf(**element) : nullptr;
}

void CDropdownMenuCore::OnButtonClick() {
    SetOpen(!isOpen);
    // Raised on folding as well as on unfolding.
    OnDropdownExpanded.Invoke();
}

void CDropdownMenuCore::SetOpen(bool state) {
    // A call that changes nothing leaves a running fade alone.
    if (std::exchange(isOpen, state) != state) {
        auto& group = tableRoot->Object().Get<CanvasGroup>();
        group.SetInteractable(state);
        group.SetBlocksRaycasts(state);
        tweens::Kill(group);
        tweens::Fade(group, state ? 1 : 0, DropdownFadeSeconds);
        if (state) {
            escapeController->SetActiveEscapeHandler(*this);
        }
    }
}

bool CDropdownMenuCore::ProcessEscape() {
    // The handler is not withdrawn on closing, so a closed or hidden list has to pass the key on.
    if (!isOpen || !Object().IsActiveInHierarchy()) {
        return false;
    }
    // While input is locked the key is still used up, but the list stays open.
    if (!InputLocked()) {
        SetOpen(false);
    }
    return true;
}

void CDropdownMenuCore::OnPointerChanged(EInputKeyState state) {
    const Vec2 pointer = inputController->PointerPosition();
    // A press on the dropdown itself is left to its button: folding here on the press would let
    // the click that follows open the table again. A press inside the table has to reach its row.
    if (isOpen && state == EInputKeyState::Down && !InputLocked() && !tableRoot->ContainsScreenPoint(pointer) &&
        !GetRectTransform().ContainsScreenPoint(pointer)) {
        SetOpen(false);
    }
}

void CDropdownMenuCore::SetInteractable(bool state) {
    Object().Get<CanvasGroup>().SetInteractable(state);
}

void CDropdownMenuCore::FadeOut() {
    auto& group = Object().Get<CanvasGroup>();
    group.SetInteractable(false);
    group.SetBlocksRaycasts(false);
    // Only the group fades; the object stays active until Release, and Show restores the group.
    tweens::Fade(group, 0, DropdownFadeSeconds);
}

} // namespace tramvik
