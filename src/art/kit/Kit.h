#pragma once

#include "art/kit/Faces.h"
#include "art/kit/Node.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "platform/text/Label.h"

/// The elements that every view is made of; docs/views.md shows them in use. Each function adds one to `parent`.
/// Names in quotes are its parts, reached as `node["Name"]`.
namespace tramvik::kit {

// Windows

struct WindowParts {
    /// Covers the screen. Move or scale this one to animate the window.
    Node root;
    Node frame;
    /// A row: the title, whatever is added to `extras`, the close button.
    Node header;
    Node title;
    Node extras;
    Node close;
    /// A padded column.
    Node body;
};

struct DialogParts : WindowParts {
    /// A row under the body, for buttons that `Grow`.
    Node buttons;
};

/// Stretches `menu` over the screen and puts a window under the status bar. It narrows on a screen that is too small.
WindowParts Window(Node menu, const Words& title, Vec2 size = theme::WindowLarge);
/// The same in the middle of the screen, as high as its content.
DialogParts Dialog(Node menu, const Words& title, float width = theme::DialogWidth);
/// Dims and blocks what is behind.
Node Scrim(Node parent, std::string name = "Scrim");

// Surfaces

/// A padded white column with a shadow.
Node Card(Node parent, std::string name = "Card");
/// A coloured backdrop for a picture, reaching the edges of the card whose first child it is.
Node CardArt(Node card, Color color, float height, std::string name = "Art");
/// A coloured line along the edge of a card, which marks it out.
Node Rim(Node card, std::string name, Color color);
/// A padded, tinted column inside a card.
Node Inset(Node parent, std::string name = "Inset");
/// A small rounded row, as wide as its content.
Node Chip(Node parent, std::string name = "Chip", Color color = theme::Panel);
/// A coloured chip with a white "Text": a level, a rarity, "New".
Node Badge(Node parent, std::string name, Color color, const Words& words = {});
Node Divider(Node parent);
/// A row of an "Icon" and a "Text".
Node Amount(Node parent, std::string name, const Picture& icon = {}, const TextStyle& style = theme::Strong);
/// Covers its parent, and stops taps on it, with an "Icon" and a "Text".
Node LockOverlay(Node parent, const Words& reason = {}, float corner = theme::CardCorner);
/// Puts an "Icon" and a "Text" in the middle of a place that has nothing else to show.
Node EmptyState(Node place, const Picture& picture, const Words& words);

// Buttons: each has a `Button` and a `ButtonFace`, and the parts "Face", "Icon", "Caption", "PriceIcon" and "Price".

Node Button(Node parent, std::string name, Role role, const Words& caption = {});
Node SmallButton(Node parent, std::string name, Role role, const Words& caption = {});
/// With its price showing, after the caption if it has one.
Node PriceButton(Node parent, std::string name, Role role, const Picture& currency = {}, const Words& caption = {});
/// Square.
Node IconButton(Node parent, std::string name, Role role, const Picture& icon, float size = 72);
Node CloseButton(Node parent, std::string name = "Close");
/// Makes the node itself a button, such as a template's root. A `Button` subclass that it already has is used.
Node MakeButton(Node node, Role role, const Words& caption = {}, float height = theme::ButtonHeight);

// Controls

Node TabBar(Node parent, std::string name = "Tabs");
/// A `Button` with a `TabFace`, a "Caption" and a hidden "Marker".
Node Tab(Node bar, std::string name, const Words& caption = {});
/// A `Slider` from 0 to 1 that only shows; its "Fill" is a filled image, and a "Text" lies on top.
Node ProgressBar(Node parent, std::string name, Color color = theme::Confirm, float height = theme::BarHeight);
Node Slider(Node parent, std::string name);
/// A `Toggle`.
Node Switch(Node parent, std::string name);
Node TextField(Node parent, std::string name, const Words& placeholder = {});

struct ScrollParts {
    /// Has the `ScrollRect`, and takes the spare room of its parent.
    Node view;
    Node content;
};

/// Its content is a column, or a row, that grows with its children. `content.Grid(...)` makes it a grid.
ScrollParts ScrollList(Node parent, std::string name, Axis axis = AxisY, float gap = theme::Gap);
/// The same with no layout, for code that sizes the content and places its children.
ScrollParts ScrollArea(Node parent, std::string name, Axis axis = AxisY);
/// For a row that reaches its window's edges: brings the bar, which otherwise lies under the list, inside it.
void TuckScrollbar(const ScrollParts& row);

// Over the scene

/// An empty tile that is a `Button`.
Node HudPanel(Node parent, std::string name, Vec2 size = theme::HudTile);
/// A `Button` with an "Icon", a "Caption" and a hidden "Marker".
Node HudTile(Node parent, std::string name, const Picture& icon, const Words& caption = {});
/// The same for a column of many. Its caption is hidden, for it would need a higher tile.
Node SmallHudTile(Node parent, std::string name, const Picture& icon, const Words& caption = {});
/// A dark row of an "Icon" and a "Text".
Node Pill(Node parent, std::string name, const Picture& icon = {});
/// The round green `Button` at the end of a pill.
Node PillPlus(Node pill, std::string name = "Plus");
/// A `ProgressBar` in the pills' colours.
Node HudBar(Node parent, std::string name, Color color = theme::Navigate);
/// A red dot on its parent's top right corner, with a `MarkerFace`. It starts out showing "!".
Node Marker(Node parent, std::string name = "Marker");
/// A white column with a "Tail" on one side. Its pivot is the tail's tip, so place it by what it points at.
Node Bubble(Node parent, std::string name, Vec2 tailSide = anchor::Bottom);
/// Moves a bubble's tail, and its pivot, to `anchor::Top`, `Bottom`, `Left` or `Right`, and `shift` along that side.
void PointBubble(Node bubble, Vec2 tailSide, float shift = 0);
/// A bright arrow that points down at its parent's middle. Its pivot is its tip.
Node PointerArrow(Node parent, std::string name);
/// A bubble with a wrapped "Text".
Node Tooltip(Node parent, std::string name, const Words& words = {}, float width = 480);
/// A bubble that is a row of an "Icon" and a "Text".
Node NameTag(Node parent, std::string name, const Picture& icon = {});

} // namespace tramvik::kit
