#include "art/models/PackModels.h"

#include "art/models/MeshBuilder.h"
#include "art/models/Palette.h"
#include "platform/base/Exception.h"
#include "platform/base/Format.h"
#include "protocol/ids/RewardId.h"

namespace tramvik {

namespace {

enum class Paper { Notes, Tickets };

/// Heaps up one kind of goods.
class PackBuilder {
public:
    /// 1 long: notes with a band round them, or tickets with a star and a stub.
    void Bundle(Vec3 base, float yaw, Paper paper) {
        constexpr float Top = BundleHeight - 0.04f;
        const Color color = paper == Paper::Notes ? Color::Hex(0x45A84A) : Color::Hex(0xE5484D);
        const auto frame = mesh.At(base, yaw);
        mesh.Box({}, {0.98f, Top, 0.48f}, Color::Lerp(color, palette::White, 0.55f));
        mesh.Box({0, 0.07f, 0}, {0.99f, 0.02f, 0.49f}, color);
        mesh.Box({0, Top, 0}, {1, 0.03f, 0.5f}, color);
        if (paper == Paper::Notes) {
            mesh.Box({0, Top, 0}, {0.86f, 0.036f, 0.37f}, color.Shaded(1.22f));
            mesh.Box({}, {0.22f, BundleHeight + 0.004f, 0.52f}, palette::Yellow);
            return;
        }
        mesh.Row(4, {0.28f, Top, -0.19f}, {0.28f, Top, 0.19f},
                 [&] { mesh.Box({}, {0.035f, 0.036f, 0.07f}, palette::White); });
        const auto middle = mesh.At({-0.11f, Top + 0.02f, 0});
        Star(0);
    }

    /// Layers of bundles, each a bundle narrower than the one under it.
    void Heap(Vec3 base, int columns, int rows, int layers, Paper paper) {
        for (int layer = 0; layer < layers; ++layer) {
            const int across = std::max(columns - layer / 2, 1);
            const int deep = std::max(rows - (layer + 1) / 2, 1);
            for (int i = 0; i < across * deep; ++i) {
                const Vec3 place{(i % across - (across - 1) / 2.0) * 1.04, layer * BundleHeight,
                                 (i / across - (deep - 1) / 2.0) * 0.55};
                Bundle(base + place, Jitter(across * deep == 1 ? 18 : 5), paper);
            }
        }
    }

    void CoinStack(Vec3 base, int coins) {
        constexpr float Thickness = 0.1f;
        for (int i = 0; i < coins; ++i) {
            const Vec3 at = base + Vec3(Jitter(0.03f), Thickness * static_cast<float>(i), Jitter(0.03f));
            mesh.Cylinder(at, 0.3f, Thickness - 0.015f, i % 2 == 0 ? palette::Gold : palette::Yellow, 14);
            mesh.Cylinder(at, 0.21f, Thickness - 0.005f, palette::Orange, 14);
        }
    }

    void StandingCoin(Vec3 base) {
        const auto upright = mesh.Turned(base + Vec3(0, 0.32f, 0), {1, 0, 0}, -72);
        mesh.Cylinder({}, 0.34f, 0.08f, palette::Yellow, 16);
        mesh.Cylinder({}, 0.26f, 0.09f, palette::Gold, 16);
        Star(0.09f);
    }

    /// An open sack that is full of coins.
    void Sack(Vec3 base) {
        mesh.Lathe(base, {{0.5f, 0}, {0.74f, 0.25f}, {0.72f, 0.8f}, {0.5f, 1.15f}, {0.66f, 1.35f}}, palette::Wood, 12);
        mesh.Cylinder(base + Vec3(0, 1.09f, 0), 0.56f, 0.1f, palette::Red, 12);
        CoinMound(base + Vec3(0, 1.33f, 0), {0.56f, 0.56f});
    }

    void CoinMound(Vec3 base, Vec2 radii) {
        constexpr float Height = 0.36f;
        {
            const auto stretched = mesh.Stretched(base, {radii.x, Height, radii.y});
            mesh.Dome({}, 1, 1, palette::Gold, 12);
        }
        for (int i = 0; i < static_cast<int>(60 * radii.x); ++i) {
            const Vec2 at{Jitter(0.72f), Jitter(0.72f)};
            const float y = Height * std::sqrt(std::max(1 - at.x * at.x - at.y * at.y, 0.0f));
            const auto tilted = mesh.Turned(base + Vec3(at.x * radii.x, y, at.y * radii.y), {1, 0, 0}, Jitter(30) - 20);
            mesh.Cylinder({}, 0.16f, 0.05f, i % 3 == 0 ? palette::Lamp : palette::Yellow, 10);
        }
    }

    /// A case or a chest 2.3 wide, with its lid thrown back. What it holds starts at `height`.
    void OpenBox(float height, Color color, Color trim) {
        constexpr Vec2 Plan{2.3f, 1.35f};
        const auto shell = [&](float thickness) {
            mesh.Box({}, {Plan.x, thickness, Plan.y}, color);
            mesh.Mirrored([&] { mesh.Box({0.85f, -0.02f, 0}, {0.18f, thickness + 0.03f, Plan.y + 0.06f}, trim); });
        };
        shell(height);
        mesh.Box({0, height - 0.3f, -Plan.y / 2}, {0.36f, 0.26f, 0.12f}, trim);
        const auto hinge = mesh.Turned({0, height, Plan.y / 2}, {1, 0, 0}, 100);
        const auto lid = mesh.At({0, 0, -Plan.y / 2});
        shell(0.22f);
        mesh.Box({0, -0.04f, 0}, {Plan.x - 0.3f, 0.04f, Plan.y - 0.3f}, palette::Maroon);
    }

    /// A safe whose door stands open on its shelves.
    void Safe() {
        mesh.Box({0, 0, 1}, {2.7f, 2.7f, 0.2f}, palette::Charcoal);
        mesh.Row(2, {0, 0, 0.35f}, {0, 2.5f, 0.35f}, [&] { mesh.Box({}, {2.76f, 0.22f, 1.5f}, palette::Slate); });
        mesh.Mirrored([&] { mesh.Box({1.25f, 0, 0.35f}, {0.24f, 2.7f, 1.48f}, palette::Slate); });
        mesh.Box({0, 1.25f, 0.3f}, {2.4f, 0.1f, 1.3f}, palette::Chrome);
        for (int i = 0; i < 20; ++i) {
            const int layer = i / 2;
            const double y = (layer < 5 ? 0.22 : 0.35) + layer * BundleHeight;
            Bundle({i % 2 == 0 ? -0.55 : 0.55, y, -0.1}, Jitter(5), Paper::Notes);
        }
        const auto door = mesh.At({-1.37f, 0, -0.35f}, -20);
        mesh.Box({-0.5f, 0.1f, 0}, {1, 2.5f, 0.24f}, palette::Grey);
        mesh.Rod({-0.5f, 1.35f, -0.24f}, {-0.5f, 1.35f, 0}, 0.3f, palette::Gold, 12);
    }

    MeshBuilder mesh;

private:
    static constexpr float BundleHeight = 0.2f;

    void Star(float y) {
        mesh.Around(
            5, [&] { mesh.Slab({{-0.06f, 0.06f}, {0, 0.2f}, {0.06f, 0.06f}, {0, -0.01f}}, y, 0.02f, palette::Lamp); });
    }

    /// Within plus and minus `range`, and the same in every run.
    float Jitter(float range) {
        ++draws;
        return range * std::sin(static_cast<float>(draws * draws) * 1.7f);
    }

    int draws = 0;
};

} // namespace

MeshPtr BuildPack(ERewardId pack) {
    using enum ERewardId;
    using enum Paper;
    PackBuilder builder;
    switch (pack) {
    case MicroGoldPack:
        builder.Heap({}, 1, 1, 1, Notes);
        break;
    case MicroGoldPack2:
    case TinyGoldPack:
        builder.Heap({}, 1, 1, 3, Notes);
        break;
    case SmallGoldPack:
        builder.Heap({}, 2, 2, 5, Notes);
        break;
    case NormalGoldPack:
        builder.OpenBox(0.4f, palette::Brown, palette::Gold);
        builder.Heap({0, 0.35f, 0}, 2, 2, 3, Notes);
        break;
    case BigGoldPack:
        builder.OpenBox(1, palette::Blue, palette::Gold);
        builder.Heap({0, 0.95f, 0}, 2, 2, 4, Notes);
        builder.Heap({-0.6f, 0, -1.15f}, 1, 1, 3, Notes);
        builder.Heap({0.6f, 0, -1.2f}, 1, 1, 2, Notes);
        break;
    case MonsterGoldPack:
        builder.Safe();
        builder.Heap({0.2f, 0, -1.2f}, 3, 2, 3, Notes);
        break;
    case SmallSilverPack:
        builder.CoinStack({0, 0, 0.3f}, 9);
        builder.CoinStack({-0.58f, 0, 0}, 5);
        builder.CoinStack({0.6f, 0, 0.05f}, 3);
        builder.StandingCoin({0.05f, 0, -0.4f});
        break;
    case NormalSilverPack:
        builder.Sack({0, 0, 0.3f});
        builder.CoinStack({-0.8f, 0, -0.4f}, 6);
        builder.CoinStack({0.85f, 0, -0.3f}, 4);
        builder.StandingCoin({0.1f, 0, -0.7f});
        break;
    case BigSilverPack:
        builder.OpenBox(1, palette::Red, palette::Gold);
        builder.CoinMound({0, 1, 0}, {1.05f, 0.62f});
        builder.CoinStack({-0.9f, 0, -1.1f}, 7);
        builder.CoinStack({1, 0, -1.05f}, 5);
        builder.CoinStack({0.5f, 0, -1.4f}, 2);
        builder.StandingCoin({-0.3f, 0, -1.2f});
        break;
    case SmallSkipItTokensPack:
        builder.Heap({}, 1, 1, 2, Tickets);
        break;
    case NormalSkipItTokensPack:
        builder.Heap({}, 2, 2, 4, Tickets);
        break;
    case BigSkipItTokensPack:
        builder.OpenBox(0.4f, palette::Navy, palette::Chrome);
        builder.Heap({0, 0.35f, 0}, 2, 2, 3, Tickets);
        break;
    case MonsterSkipItTokensPack:
        builder.OpenBox(1, palette::Teal, palette::Gold);
        builder.Heap({0, 0.95f, 0}, 2, 2, 4, Tickets);
        builder.Heap({0, 0, -1.15f}, 2, 1, 3, Tickets);
        break;
    default:
        throw Exception(Format("{0} is no pack", pack));
    }
    return builder.mesh.Build();
}

} // namespace tramvik
