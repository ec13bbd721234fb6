#include "menus/shop/cards/TreasureJourneySpaces.h"

#include "art/kit/Kit.h"
#include "platform/base/Lists.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

namespace {

constexpr Vec2 SpaceSize{206, 232};
constexpr Vec2 SpaceStep{222, 246};

/// The path goes up or down within a column, and then sideways to the next one.
bool IsInLowerRow(int index, int count) {
    const bool isInner = index % 4 == 1 || index % 4 == 2;
    const bool startsLow = count % 4 == 1;
    return isInner != startsLow;
}

Vec2 CenterOf(int index, int count) {
    return {SpaceSize.x / 2 + SpaceStep.x * static_cast<float>(index / 2),
            SpaceStep.y / (IsInLowerRow(index, count) ? -2 : 2)};
}

} // namespace

CTreasureJourneySpaceConnection& CTreasureJourneySpaceConnection::Build(GameObject& root, Vec2 direction) {
    auto& connection = root.Add<CTreasureJourneySpaceConnection>();
    connection.offset = direction * 35.0f;
    const auto box = kit::Node(root).Size(0, 0);
    const Symbol sign = direction.x > 0 ? Symbol::Right : direction.y > 0 ? Symbol::Up : Symbol::Down;
    for (const float place : {-0.5f, 0.5f}) {
        box.Icon("Arrow", theme::IconSmall, sign).At(anchor::Center, direction * 30.0f * place);
    }
    connection.arrows = box.Add<CanvasGroup>();
    connection.arrows->SetAlpha(0);
    return connection;
}

void CTreasureJourneySpaceConnection::SetTail(bool isNext) {
    if (isNext == arrowsTween.IsActive()) {
        return;
    }
    if (!isNext) {
        arrowsTween.Rewind();
        arrowsTween.Kill();
        arrows->SetAlpha(0);
        return;
    }
    RectTransform& rect = GetRectTransform();
    const Vec2 rest = rect.AnchoredPosition();
    arrowsTween = tweens::Sequence(*this)
                      .Append(tweens::Fade(*arrows, 1, 0.4f))
                      .Insert(0, tweens::AnchoredMove(rect, rest + offset, 1.2f).SetEase(Ease::Linear))
                      .Insert(0.8f, tweens::Fade(*arrows, 0, 0.4f))
                      .Append(tweens::AnchoredMove(rect, rest, 0.5f).SetEase(Ease::Linear))
                      .SetLoops(Tween::Forever);
}

CTreasureJourneySpaces& CTreasureJourneySpaces::Build(GameObject& root) {
    return root.Add<CTreasureJourneySpaces>();
}

void CTreasureJourneySpaces::Init(int count) {
    for (int index = 0; index < count; ++index) {
        AddSpace(index, count);
    }
}

void CTreasureJourneySpaces::AddSpace(int index, int count) {
    const kit::Node path(Object());
    const Vec2 center = CenterOf(index, count);
    const auto place = path.Box("Space").Size(SpaceSize).At(anchor::Left, {center.x - SpaceSize.x / 2, center.y});
    const bool isSpecial = index == count - 1;
    place.Paint({.corners = theme::CardCorner,
                 .top = (isSpecial ? theme::Sand : theme::White).WithAlpha(0.85f),
                 .bottom = (isSpecial ? theme::Spend : theme::White).WithAlpha(0.45f),
                 .borderWidth = 3,
                 .borderColor = theme::White});
    const auto active = place.Box("Current").Fill(Padding::All(-5)).Hidden();
    active.Paint({.corners = theme::CardCorner,
                  .top = Color::Clear,
                  .bottom = Color::Clear,
                  .borderWidth = 8,
                  .borderColor = theme::Spend});
    SSpace& space = spaces.emplace_back(SSpace{.place = place, .activeCurrent = active});
    if (index > 0) {
        const Vec2 way = center - CenterOf(index - 1, count);
        const Vec2 direction = way.x > 0 ? Vec2(1, 0) : Vec2(0, way.y > 0 ? 1 : -1);
        const Vec2 middle = center - way / 2.0f;
        space.connection = path.Part<CTreasureJourneySpaceConnection>("Connection", direction).At(anchor::Left, middle);
    }
}

void CTreasureJourneySpaces::Set(int activeIndex) {
    for (int index = 0; index < CountOf(spaces); ++index) {
        const SSpace& space = spaces[static_cast<size_t>(index)];
        space.activeCurrent->SetActive(index == activeIndex);
        if (space.connection) {
            space.connection->SetTail(index == activeIndex + 1);
        }
    }
}

void CTreasureJourneySpaces::Unset() {
    for (const SSpace& space : spaces) {
        if (space.connection) {
            space.connection->SetTail(false);
        }
    }
}

GameObject& CTreasureJourneySpaces::PlaceOf(int index) const {
    return *spaces.at(static_cast<size_t>(index)).place;
}

float CTreasureJourneySpaces::PathWidth() const {
    const int columns = (CountOf(spaces) + 1) / 2;
    return SpaceStep.x * static_cast<float>(columns) - (SpaceStep.x - SpaceSize.x);
}

} // namespace tramvik
