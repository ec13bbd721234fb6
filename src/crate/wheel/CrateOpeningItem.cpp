/*
 * Builds the meshes for screw piles and special items, and turns a special item into a number and
 * back. Both kinds of mesh go through ArrangeOnTray. A special item's id is computed from its size
 * and materials, so FromId works it out again for the configured items in turn until one matches.
 */
#include "crate/wheel/CrateOpeningItem.h"

#include "art/models/ItemModels.h"
#include "art/models/MeshBuilder.h"
#include "art/pictures/IconLooks.h"
#include "art/theme/Theme.h"
#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticSpecialItem.h"
#include "platform/base/Exception.h"

namespace tramvik {
namespace {

/// One piece alone, or several smaller ones in a ring.
MeshPtr ArrangeOnTray(std::span<const MeshPtr> pieces) {
    const auto count = static_cast<float>(pieces.size());
    MeshBuilder mesh;
    float yaw = pieces.size() == 3 ? 240 : 90;
    for (const MeshPtr& piece : pieces) {
        // More pieces stand further out and shrink: three sit 0.41 from the middle at scale 0.63,
        // while a single one stays in the centre at 0.9.
        const Vec3 out = Euler({0, yaw, 0}) * Vec3(0, 0, count > 1 ? 0.26f + 0.05f * count : 0);
        const auto place = mesh.At(out, 0, count > 1 ? 0.78f - 0.05f * count : 0.9f);
        mesh.Append(*piece);
        yaw += 360 / count;
    }
    return mesh.Build();
}

} // namespace

MeshPtr CCrateOpeningScrew::BuildMesh() const {
    return ArrangeOnTray(std::vector(ToUnderlying(ScrewSize), BuildItem(Item::Screw, theme::RarityColor(Rarity))));
}

int CCrateOpeningSpecialItem::GetSpecialItemId(const CSpecialItem& item) {
    constexpr int firstSpecialMaterial = 10'000;
    int id = ToUnderlying(item.Size);
    int position = 0;
    for (const CSpecialItemMaterial& material : item.Materials) {
        // The weight grows with the place in the list, so order counts: size 2 with materials
        // 10003 and 10001 gives 2 + 30 + 20 = 52, and the other way round 2 + 10 + 60 = 72.
        id += (ToUnderlying(material.MaterialId) - firstSpecialMaterial) * 10 * ++position;
    }
    return id;
}

const CSpecialItem& CCrateOpeningSpecialItem::FromId(int id) {
    for (const CSpecialItem& item : CConfigStatic::SpecialItem().GetSpecialItemCrateItems()) {
        if (GetSpecialItemId(item) == id) {
            return item;
        }
    }
    throw Exception(Format("No crate holds the special item {0}", id));
}

MeshPtr CCrateOpeningSpecialItem::BuildMesh(const CSpecialItem& item) {
    std::vector<MeshPtr> pieces;
    for (const CSpecialItemMaterial& material : item.Materials) {
        const IconLook& icon = LookOf(material.MaterialId).icon;
        pieces.push_back(BuildItem(icon.item, icon.recipe.tint.value()));
    }
    return ArrangeOnTray(pieces);
}

} // namespace tramvik
