/*
 * Builds a view as a tree of game objects through chained calls. A Node is only a pointer, so its
 * const methods change the object behind it. The LayoutElement tells the parent's layout what the
 * node wants, the SizeFitter sizes it to its content, and the RectTransform holds its place and
 * size. Several methods read the layout in force when they run, so a parent's arrangement must be
 * set before its children are added.
 */
#include "art/kit/Node.h"

#include "art/kit/Faces.h"
#include "art/kit/StackLayout.h"
#include "platform/base/Exception.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/Mask.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/layout/Fitters.h"
#include "platform/canvas/layout/GridLayout.h"
#include "platform/canvas/layout/LayoutElement.h"
#include "platform/canvas/layout/LinearLayout.h"
#include "platform/text/Label.h"

namespace tramvik::kit {

namespace {

/// Nothing unless the object is a row or a column.
std::optional<Axis> FlowOf(const GameObject* object) {
    const auto* linear = object ? object->Find<LinearLayout>() : nullptr;
    return linear ? std::optional(linear->Direction()) : std::nullopt;
}

} // namespace

Node::Node(GameObject& built) : object(&built) {
    RectOf(built);
}

Node Node::operator[](std::string_view name) const {
    // Breadth first: the list grows while it is read, by index since appending may move it. A
    // shallower match wins, and the node itself is not searched.
    std::vector<GameObject*> queue = object->Children();
    for (std::size_t i = 0; i < queue.size(); ++i) {
        if (queue[i]->Name() == name) {
            return *queue[i];
        }
        std::ranges::copy(queue[i]->Children(), std::back_inserter(queue));
    }
    throw Exception(object->Path() + " has no part called " + std::string(name));
}

// Spare room is claimed only across the flow. With `Both`, a child of a row gets flexible width 0
// and height 1, while in a plain node both are 1.
Node Node::Box(std::string name, Stretch stretch) const {
    const Node child = PartRoot(std::move(name));
    const std::optional<Axis> flow = FlowOf(object);
    child.Element().SetFlexible(AxisX, stretch != Stretch::None && flow != AxisX ? 1 : 0);
    child.Element().SetFlexible(AxisY, stretch == Stretch::Both && flow != AxisY ? 1 : 0);
    return child;
}

Node Node::Label(std::string name, const TextStyle& style, const Words& words) const {
    const Node child = Box(std::move(name), Stretch::Wide);
    words.ShowIn(child.Add<tramvik::Label>(style));
    return child;
}

Node Node::Icon(std::string name, float size, const Picture& picture) const {
    // A picture without a sprite still takes its room but draws nothing.
    static const SpritePtr nothing = MakeSprite({.top = Color::Clear, .bottom = Color::Clear});
    const Node child = Box(std::move(name)).Size(size, size);
    auto& image = child.Add<Image>(picture.sprite ? picture.sprite : nothing);
    image.SetPreserveAspect(true);
    image.raycastTarget = false;
    return child;
}

Node Node::Row(float gap) const {
    ReplaceGroup<HorizontalLayout>(gap);
    return *this;
}

Node Node::Column(float gap) const {
    ReplaceGroup<VerticalLayout>(gap);
    return *this;
}

Node Node::Grid(Vec2 cell, float gap, int columns) const {
    auto& grid = ReplaceGroup<GridLayout>(cell, Vec2(gap));
    grid.SetAlignment(anchor::Top);
    if (columns > 0) {
        grid.SetConstraint(GridConstraint::FixedColumnCount, columns);
    }
    return *this;
}

Node Node::Pad(const Padding& padding) const {
    Group().SetPadding(padding);
    return *this;
}

Node Node::Align(Vec2 point) const {
    Group().SetAlignment(point);
    return *this;
}

Node Node::MinWidth(float width) const {
    Element().SetMin(AxisX, width);
    return *this;
}

Node Node::MinHeight(float height) const {
    Element().SetMin(AxisY, height);
    return *this;
}

Node Node::Grow(float share) const {
    const std::optional<Axis> flow = FlowOf(object->Parent());
    if (flow != AxisY) {
        // Zero minimum and preferred widths make the share come from spare room alone, whatever
        // the content: beside a box of 100 in a row of 300 without gaps, `Grow(1)` and `Grow(3)`
        // get 50 and 150.
        Element().SetMin(AxisX, 0).SetPreferred(AxisX, 0).SetFlexible(AxisX, share);
    }
    if (flow != AxisX) {
        Element().SetFlexible(AxisY, share);
    }
    return *this;
}

Node Node::Hug() const {
    for (const Axis axis : {AxisX, AxisY}) {
        Element().SetFlexible(axis, 0);
        // A negative preferred size means that none was set, so a length given by `Width` or
        // `Height` survives.
        SetFits(axis, Element().Wish(axis).preferred < 0);
    }
    return *this;
}

Node Node::At(Vec2 point, Vec2 offset) const {
    Element().SetIgnoreLayout();
    GetRectTransform().Place(point, offset, GetRectTransform().SizeDelta());
    return Hug();
}

Node Node::Fill(const Padding& margins) const {
    Element().SetIgnoreLayout();
    // A fitter left on would pull the node back to its content's size.
    SetFits(AxisX, false);
    SetFits(AxisY, false);
    GetRectTransform().Stretch(margins);
    return *this;
}

Node Node::Dock(Vec2 edge, float thickness, const Padding& margins) const {
    Fill().GetRectTransform().Dock(edge, thickness, margins);
    return *this;
}

Node Node::Paint(Color color, float corner) const {
    return Paint({.corners = corner}).Tint(color);
}

Node Node::Paint(const Shape& shape) const {
    // Repainting keeps the image and its tap setting, so a solid node stays solid.
    if (auto* image = object->Find<Image>()) {
        image->SetShape(shape);
    } else {
        Add<Image>(shape).raycastTarget = false;
    }
    return *this;
}

Node Node::Tint(Color color) const {
    Get<Graphic>().SetColor(color);
    return *this;
}

Node Node::Solid() const {
    // Taps are caught by a Graphic, so an empty node gets a clear one.
    if (!object->Find<Graphic>()) {
        Paint(Color::Clear);
    }
    Get<Graphic>().raycastTarget = true;
    return *this;
}

Node Node::Tappable() const {
    Solid().Add<PressDip>(object->GetOrAdd<tramvik::Button>());
    return *this;
}

Node Node::Clip(float corner) const {
    Add<RectMask>(corner);
    return *this;
}

Node Node::Hidden() const {
    object->SetActive(false);
    return *this;
}

Node Node::PartRoot(std::string name) const {
    // Asked for before the child is made, so that a plain node has its StackLayout, which must be
    // told of the child below.
    LayoutGroup& group = Group();
    const Node child = object->CreateChild(std::move(name));
    child.GetRectTransform().SetSizeDelta({0, 0});
    if (auto* stack = dynamic_cast<StackLayout*>(&group)) {
        stack->Include(child.GetRectTransform());
    } else if (const std::optional<Axis> flow = FlowOf(object)) {
        child.Element().SetFlexible(*flow, 0);
    }
    return child;
}

// The length goes both to the layout and to the rectangle itself, because a node outside its
// parent's layout has nothing else to size it.
Node Node::Fix(Axis axis, float length) const {
    Element().SetFixed(axis, length);
    SetFits(axis, false);
    GetRectTransform().SetSize(axis, length);
    return *this;
}

void Node::SetFits(Axis axis, bool fits) const {
    auto* fitter = object->Find<SizeFitter>();
    if (!fitter && fits) {
        // Both axes start unconstrained, so that fitting one leaves the other alone.
        fitter = &Add<SizeFitter>(FitMode::Unconstrained, FitMode::Unconstrained);
    }
    if (fitter) {
        fitter->SetMode(axis, fits ? FitMode::Preferred : FitMode::Unconstrained);
    }
}

LayoutElement& Node::Element() const {
    return object->GetOrAdd<LayoutElement>();
}

LayoutGroup& Node::Group() const {
    auto* group = object->Find<LayoutGroup>();
    return group ? *group : Add<StackLayout>();
}

// Swaps the layout but carries the padding over, so `Pad` may come before `Row`. Alignment is not
// carried, so `Align` must follow.
template <class T, class... Arguments> T& Node::ReplaceGroup(Arguments... arguments) const {
    Padding padding;
    if (auto* previous = object->Find<LayoutGroup>()) {
        padding = previous->GetPadding();
        object->RemoveNow(*previous);
    }
    T& group = Add<T>(arguments...);
    group.SetPadding(padding);
    return group;
}

} // namespace tramvik::kit
