#pragma once

#include "art/kit/Icons.h"
#include "art/kit/Words.h"
#include "art/theme/Theme.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/GameObject.h"

namespace tramvik {
class LayoutElement;
class LayoutGroup;
struct Shape;
} // namespace tramvik

namespace tramvik::kit {

/// The room that a new node takes beyond its content: across a column or a row, or either way in a plain node.
enum class Stretch { None, Wide, Both };

/// An object of a view that is being built. It converts to a `Ref` to the object or to any of its components:
/// `menu.title = body.Label("Title", theme::Heading).Grow();`
///
/// Its children lie over one another until it is made a row, a column or a grid. Do not keep one past `Build`.
class Node {
public:
    Node(GameObject& built);

    GameObject& Object() const { return *object; }
    RectTransform& GetRectTransform() const { return RectOf(*object); }
    template <class T> T& Get() const { return object->Get<T>(); }
    template <class T, class... Arguments> T& Add(Arguments&&... arguments) const {
        return object->Add<T>(std::forward<Arguments>(arguments)...);
    }
    /// The nearest descendant of that name; throws when there is none.
    Node operator[](std::string_view name) const;

    operator GameObject&() const { return *object; }
    template <class T> operator Ref<T>() const {
        if constexpr (std::is_same_v<T, GameObject>) {
            return Ref<T>(object);
        } else {
            return Ref<T>(Get<T>());
        }
    }

    // Each of these adds a child and returns it.
    Node Box(std::string name, Stretch stretch = Stretch::Both) const;
    Node Row(std::string name, float gap) const { return Box(std::move(name)).Row(gap); }
    Node Column(std::string name, float gap) const { return Box(std::move(name)).Column(gap); }
    Node Label(std::string name, const TextStyle& style, const Words& words = {}) const;
    Node Icon(std::string name, float size, const Picture& picture = {}) const;
    /// Takes the spare room of a row or a column.
    Node Spacer() const { return Box("Spacer", Stretch::None).Grow(); }
    /// Builds another view in a child: `row.Part<CStockBadge>("Stock")`.
    template <class T, class... Arguments> Node Part(std::string name, Arguments&&... arguments) const {
        const Node part = PartRoot(std::move(name));
        T::Build(part.Object(), std::forward<Arguments>(arguments)...);
        return part;
    }

    // The rest change this node and return it. First, how it arranges its children: say so before adding them.
    Node Row(float gap = theme::Gap) const;
    Node Column(float gap = theme::Gap) const;
    /// Without `columns`, as many as fit.
    Node Grid(Vec2 cell, float gap = theme::Gap, int columns = 0) const;
    Node Pad(float all) const { return Pad(Padding::All(all)); }
    Node Pad(float sides, float ends) const { return Pad(Padding::Symmetric(sides, ends)); }
    Node Pad(const Padding& padding) const;
    /// Where the children gather, one of `anchor`'s points. A row starts at `Left`, a column at `Top`.
    Node Align(Vec2 point) const;

    // Its size. Without any of these, that of its content.
    Node Size(Vec2 size) const { return Width(size.x).Height(size.y); }
    Node Size(float width, float height) const { return Width(width).Height(height); }
    Node Width(float width) const { return Fix(AxisX, width); }
    Node Height(float height) const { return Fix(AxisY, height); }
    Node MinWidth(float width) const;
    Node MinHeight(float height) const;
    /// In a row, takes a share of the width that the others leave; in a column, of the spare height.
    Node Grow(float share = 1) const;
    /// Stays as small as its content, in a layout or out of one.
    Node Hug() const;

    // These take it out of its parent's layout, so that code may move it.
    /// Puts that point of the node on the same point of its parent, moved by `offset` (y up).
    Node At(Vec2 point, Vec2 offset = {0, 0}) const;
    Node Fill(const Padding& margins = {}) const;
    /// A bar along the parent's `anchor::Top`, `Bottom`, `Left` or `Right`.
    Node Dock(Vec2 edge, float thickness, const Padding& margins = {}) const;

    // Its look.
    /// Gives it a rounded background, which taps pass through.
    Node Paint(Color color, float corner = 0) const;
    Node Paint(const Shape& shape) const;
    Node Tint(Color color) const;
    /// Stops taps, even where it draws nothing.
    Node Solid() const;
    /// Adds a `Button` that dips under the finger, for a card or a picture that is tapped.
    Node Tappable() const;
    Node Clip(float corner = 0) const;
    Node Hidden() const;

private:
    Node PartRoot(std::string name) const;
    Node Fix(Axis axis, float length) const;
    void SetFits(Axis axis, bool fits) const;
    LayoutElement& Element() const;
    LayoutGroup& Group() const;
    template <class T, class... Arguments> T& ReplaceGroup(Arguments... arguments) const;

    GameObject* object;
};

} // namespace tramvik::kit
