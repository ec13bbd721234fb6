/*
 * Answers what a player can see and tap by walking the canvas trees anew for a query, with no
 * results kept in between. `AllVisible` gathers the objects that a filter wants, in hierarchy
 * order, while a window carried down the tree tells how much of the screen the masks leave.
 * Lookups by name pass that list to `Resolve`, which takes a path apart step by step with
 * `Narrow`. `WhyUntappable` then casts a ray at the middle of what still shows and judges whatever
 * it hits. Rectangles have y pointing up, as in `Input`, until `BoxOf` flips them.
 */
#include "support/platform/ScreenReader.h"

#include "platform/base/Format.h"
#include "platform/base/FunctionRef.h"
#include "platform/base/Strings.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/Mask.h"
#include "platform/canvas/controls/Selectable.h"
#include "platform/canvas/events/EventSystem.h"
#include "platform/render/Screen.h"
#include "platform/render/Sprite.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "platform/text/TextLayout.h"

namespace tramvik::screen_reader {

namespace {

// Anything fainter counts as invisible. Group alpha and a label's own alpha are each held against
// it, not their product.
constexpr float FaintestAlpha = 0.02f;

Rect WholeScreen() {
    return {0, 0, 1.0f * Screen::Width(), 1.0f * Screen::Height()};
}

/// What is left of the screen for an object and its children, when its parent leaves them `window`.
Rect NarrowWindow(const RectTransform& rect, Rect window) {
    // Such a canvas escapes the masks above it, so its window starts again from the whole screen.
    // A mask on the same object still narrows it below.
    if (rect.slots.canvas && rect.slots.canvas->OverridesSorting()) {
        window = WholeScreen();
    }
    const bool masks = IfEnabled(rect.slots.rectMask) || IfEnabled(rect.slots.mask);
    return masks ? window.Intersection(rect.ScreenRect()) : window;
}

// Works upwards from one object, where `CollectVisible` carries the window down. An object without
// a rectangle hands on its parent's window unchanged.
Rect WindowOf(const GameObject* object) {
    if (!object) {
        return WholeScreen();
    }
    const RectTransform* rect = FindRect(*object);
    return rect ? NarrowWindow(*rect, WindowOf(object->Parent())) : WindowOf(object->Parent());
}

/// What the screen's edges and the masks above leave of the object, in the pixels of `Input`.
Rect ShownPart(const GameObject& object) {
    return FindRect(object)->ScreenRect().Intersection(WindowOf(&object));
}

using Filter = FunctionRef<bool(const GameObject&)>;

// Adds an object before its children, which gives the hierarchy order that "#3" counts in.
void CollectVisible(GameObject& object, Rect window, Filter isWanted, std::vector<GameObject*>& found) {
    const RectTransform* rect = object.IsActiveInHierarchy() ? FindRect(object) : nullptr;
    // An inactive object, one without a rectangle or a disabled canvas hides its whole subtree, so
    // the walk ends here.
    if (!rect || (rect->slots.canvas && !rect->slots.canvas->IsEnabled())) {
        return;
    }
    window = NarrowWindow(*rect, window);
    // Failing this test leaves out the object alone. Its children are still visited, as they may
    // reach beyond its rectangle or be wanted when it is not.
    if (isWanted(object) && CanvasGroup::AlphaOf(object) >= FaintestAlpha &&
        !rect->ScreenRect().Intersection(window).IsEmpty()) {
        found.push_back(&object);
    }
    for (int i = 0; i < object.ChildCount(); ++i) {
        CollectVisible(object.Child(i), window, isWanted, found);
    }
}

/// The filter is asked first, since finding out whether an object shows costs more.
std::vector<GameObject*> AllVisible(Filter isWanted) {
    // Comes before the walk, which reads rectangles that pending canvas changes could still alter.
    Canvas::UpdateAll();
    std::vector<GameObject*> found;
    for (Canvas* canvas : Canvas::Roots()) {
        CollectVisible(canvas->Object(), WholeScreen(), isWanted, found);
    }
    return found;
}

// The object's label if it can be read, else null: a disabled, faint or empty one does not count.
// The object must have a rectangle, as those from `AllVisible` do.
const Label* ShownLabel(const GameObject& object) {
    const auto* label = dynamic_cast<const Label*>(IfEnabled(FindRect(object)->slots.graphic));
    return label && label->Alpha() >= FaintestAlpha && label->CharacterCount() > 0 ? label : nullptr;
}

std::vector<GameObject*> VisibleLabels() {
    return AllVisible([](const GameObject& object) { return ShownLabel(object) != nullptr; });
}

/// The objects that one step of a path names, inside any of `within`; anywhere when that is null.
std::vector<GameObject*> Narrow(const std::vector<GameObject*>& all, const std::vector<GameObject*>* within,
                                std::string_view step) {
    std::size_t ordinal = 0;
    const std::size_t mark = step.rfind('#');
    // Only a mark in the last step counts here: "Card#3" gives ordinal 3 and step "Card", while
    // "Card#3/Collect" is left whole for `Resolve` to split. A leading "#" is part of the name.
    if (mark != std::string_view::npos && mark > 0 && step.find('/', mark) == std::string_view::npos) {
        ordinal = std::strtoul(std::string(step.substr(mark + 1)).c_str(), nullptr, 10);
        // Ordinals start at 1. Zero means that none was given, so "Card#new" keeps its mark and is
        // looked up as it stands.
        step = ordinal > 0 ? step.substr(0, mark) : step;
    }
    const auto isInside = [&](const GameObject* object) {
        return !within || std::ranges::any_of(*within, [&](const GameObject* outer) {
            // An object is not inside itself, so "Row/Row" needs a second Row below the first.
            return outer != object && object->IsWithin(*outer);
        });
    };
    std::vector<GameObject*> named;
    std::vector<GameObject*> reading;
    for (GameObject* object : all) {
        const Label* label = ShownLabel(*object);
        if (object->Name() == step && isInside(object)) {
            named.push_back(object);
        } else if (label && label->PlainText() == step && isInside(object)) {
            reading.push_back(object);
        }
    }
    // Names win over texts: once any object is called so, labels that merely read so are ignored.
    // With an ordinal, the count runs within the chosen list, and one past its end finds nothing.
    const std::vector<GameObject*>& found = named.empty() ? reading : named;
    if (ordinal == 0) {
        return found;
    }
    return ordinal <= found.size() ? std::vector{found[ordinal - 1]} : std::vector<GameObject*>();
}

// "Card#3/Collect" matches nothing as a whole, so "Card#3" is narrowed to the third card and
// "Collect" is then sought inside it. Each round drops one step, which ends the recursion. An
// outer step that finds nothing leaves an empty list, not null, so the rest finds nothing either.
std::vector<GameObject*> Resolve(const std::vector<GameObject*>& all, const std::vector<GameObject*>* within,
                                 std::string_view name) {
    // The whole name comes first, since a text may hold a slash.
    const std::vector<GameObject*> whole = Narrow(all, within, name);
    const std::size_t slash = name.find('/');
    if (!whole.empty() || slash == std::string_view::npos) {
        return whole;
    }
    const std::vector<GameObject*> outer = Narrow(all, within, name.substr(0, slash));
    return Resolve(all, &outer, name.substr(slash + 1));
}

/// The object's name, with as much of its path as it takes to find it alone.
std::string ShortName(const std::vector<GameObject*>& all, const GameObject& object) {
    const std::vector<GameObject*> namesakes = Narrow(all, nullptr, object.Name());
    if (namesakes.size() <= 1) {
        return object.Name();
    }
    // Tries one ancestor at a time, the nearest first, and takes the first path that finds a
    // single object. If none does, the object's place among its namesakes serves, counted from 1
    // as `Narrow` reads it.
    for (const GameObject* above = object.Parent(); above; above = above->Parent()) {
        const std::string path = above->Name() + "/" + object.Name();
        if (Resolve(all, nullptr, path).size() == 1) {
            return path;
        }
    }
    return Format("{0}#{1}", object.Name(), std::ranges::find(namesakes, &object) - namesakes.begin() + 1);
}

/// "Shop.Title", but neither "1.5" nor "example.com" nor "U.S.A".
bool LooksLikeKey(std::string_view text) {
    const auto isKeyCharacter = [](unsigned char c) { return std::isalnum(c) || c == '.' || c == '_'; };
    const std::size_t dot = text.find('.');
    // The first dot needs three characters before it and two after. "Shop.Title" has its dot at 4
    // and passes, "1.5" and "U.S.A" have theirs at 1, and "example.com" fails for its small first
    // letter.
    return dot != std::string_view::npos && dot > 2 && dot + 2 < text.size() &&
           std::ranges::all_of(text, isKeyCharacter) && std::isupper(text[0]) && std::isupper(text[dot + 1]);
}

bool HandlesTaps(const GameObject& object) {
    return object.Find<IPointerClickHandler>() || object.Find<IPointerDownHandler>();
}

} // namespace

std::vector<GameObject*> FindVisible(std::string_view name) {
    const auto isMentioned = [name](const GameObject& object) {
        const Label* label = ShownLabel(object);
        // Keeps whatever the query mentions, ancestors in a path included, since `Resolve` can
        // only find outer steps that are in the list. Chance matches do no harm, as `Narrow`
        // compares whole names.
        return ContainsText(name, object.Name()) || (label && ContainsText(name, label->PlainText()));
    };
    return Resolve(AllVisible(isMentioned), nullptr, name);
}

std::vector<const Label*> Labels() {
    std::vector<const Label*> labels;
    for (const GameObject* object : VisibleLabels()) {
        labels.push_back(ShownLabel(*object));
    }
    return labels;
}

std::vector<std::string> Texts() {
    std::vector<std::string> texts;
    for (const Label* label : Labels()) {
        texts.push_back(label->PlainText());
    }
    return texts;
}

std::string TextOf(const GameObject& object) {
    std::string text;
    for (const GameObject* inner : VisibleLabels()) {
        if (const Label* label = inner->IsWithin(object) ? ShownLabel(*inner) : nullptr) {
            text += (text.empty() ? "" : " ") + label->PlainText();
        }
    }
    return text;
}

Rect BoxOf(const GameObject& object) {
    const Rect shown = ShownPart(object);
    // The upper edge becomes y: on a screen 720 high, a box from 100 to 150 in `Input` starts at
    // 720 - 150 = 570 in the picture.
    return {shown.x, FlipY(shown.Max()).y, shown.width, shown.height};
}

std::string WhyUntappable(const GameObject& object) {
    const Rect shown = ShownPart(object);
    if (shown.IsEmpty()) {
        return "it is out of sight";
    }
    // The middle of the visible part is tested, not that of the whole object, so a half-scrolled
    // row can still be tapped.
    const Graphic* top = EventSystem::Raycast(shown.Center());
    if (!top) {
        return "nothing there takes taps";
    }
    const GameObject* handler = &top->Object();
    while (handler && !HandlesTaps(*handler)) {
        handler = handler->Parent();
    }
    // Either the hit lies inside the object, like an icon on a button, or the object lies inside
    // what handles the hit, like the caption of a button.
    const bool reaches = top->Object().IsWithin(object) || (handler && object.IsWithin(*handler));
    // A hit on an ancestor, such as the panel behind the object, is no cover. It falls through to
    // the next answer.
    if (!reaches && !object.IsWithin(top->Object())) {
        return "it is covered by " + top->Object().Path();
    }
    if (!reaches || !handler) {
        return "nothing there takes taps";
    }
    const auto* control = handler->Find<Selectable>();
    return control && !control->AcceptsInput() ? "it is disabled" : "";
}

GameObject* FindTappable(std::string_view name) {
    // Goes on past covered or disabled namesakes, so a later one can be returned.
    for (GameObject* object : FindVisible(name)) {
        if (WhyUntappable(*object).empty()) {
            return object;
        }
    }
    return nullptr;
}

std::vector<std::string> Faults() {
    std::vector<std::string> faults;
    for (const GameObject* object : VisibleLabels()) {
        const Label* label = ShownLabel(*object);
        const auto report = [&](const std::string& fault) {
            faults.push_back(Format("{0} {1}: \"{2}\"", object->Path(), fault, label->PlainText()));
        };
        // Stands before the test for rich text, so that overflow is reported for players' texts
        // too.
        if (label->Overflows()) {
            const Vec2 box = label->GetRectTransform().Size();
            report(Format("overflows its box of {0:0} x {1:0}", box.x, box.y));
        }
        // What players write may be anything.
        if (!label->Style().richText) {
            continue;
        }
        if (LooksLikeKey(label->PlainText())) {
            report("shows a text key");
        }
        if (std::ranges::count(label->Arranged().Glyphs(), 0u, &PlacedGlyph::id) > 0) {
            report("has a character that no font draws");
        }
    }
    return faults;
}

std::vector<GameObject*> Controls() {
    // A rectangle and a graphic alone handle nothing.
    return AllVisible([](const GameObject& object) {
        const int plainComponents = FindRect(object)->slots.graphic ? 2 : 1;
        return object.ComponentCount() > plainComponents && HandlesTaps(object);
    });
}

std::uint64_t Look() {
    // Rounds a channel to one of five steps, 0 to 'a' and 1 to 'e', so slight changes of colour
    // seldom show. Letters are needed because digits are erased below.
    const auto shade = [](float channel) { return static_cast<char>('a' + std::lround(4 * channel)); };
    std::string look;
    for (const GameObject* object :
         AllVisible([](const GameObject& any) { return FindRect(any)->slots.graphic != nullptr; })) {
        const Graphic& graphic = *FindRect(*object)->slots.graphic;
        const Label* label = ShownLabel(*object);
        const auto* image = dynamic_cast<const Image*>(&graphic);
        const Color color = graphic.GetColor();
        look += object->Name() + (label ? label->Text() : "") +
                (image && image->GetSprite() ? image->GetSprite()->name : "") + shade(color.r) + shade(color.g) +
                shade(color.b);
    }
    // Makes "Coins 99" and "Coins 125" alike, so counting leaves the digest unchanged. Digits in
    // object and sprite names go too.
    std::erase_if(look, [](unsigned char c) { return std::isdigit(c); });
    return std::hash<std::string>()(look);
}

std::string List() {
    const std::vector<GameObject*> all = AllVisible([](const GameObject&) { return true; });
    std::string list;
    for (const GameObject* object : all) {
        const Rect box = BoxOf(*object);
        const std::string place = Format("[{0:0} {1:0} {2:0}x{3:0}]", box.x, box.y, box.width, box.height);
        if (const Label* label = ShownLabel(*object)) {
            list += Format("text  \"{0}\" {1}\n", label->PlainText(), place);
        }
        const auto* control = object->Find<Selectable>();
        // An object with both a label and a handler gets two lines. A control whose component is
        // switched off gets no tap line, while other obstacles are added in brackets.
        if (HandlesTaps(*object) && (!control || control->IsEnabled())) {
            const std::string obstacle = WhyUntappable(*object);
            list += Format("tap   {0} {1}{2}\n", ShortName(all, *object), place,
                           obstacle.empty() ? "" : " (" + obstacle + ")");
        }
    }
    return list;
}

// Its own inverse, so it serves both ways: at a height of 720, 100 becomes 620 and 620 becomes
// 100.
Vec2 FlipY(Vec2 point) {
    return {point.x, static_cast<float>(Screen::Height()) - point.y};
}

} // namespace tramvik::screen_reader
