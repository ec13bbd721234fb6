#pragma once

#include <map>

#include "platform/base/OrderedMap.h"
#include "platform/canvas/UiComponent.h"
#include "playerdata/safes/MenuSafeGridSectorHandler.h"

namespace tramvik {

class CMenuLiveEventMiniGameSafes;
class CMenuSafeGridItem;

/// What the broken boxes have laid open: the parts of the keys, and the special items.
class CMenuSafeGridItems final : public UiComponent {
public:
    static CMenuSafeGridItems& Build(GameObject& root) { return root.Add<CMenuSafeGridItems>(); }

    void Init(CMenuLiveEventMiniGameSafes& tab);
    void Clear();
    /// As the player's data has it.
    void Repaint();
    /// The last part of a key sends it to the safe.
    void RevealNewItemPart(const CMiniGameSafeSectorHit& hit);
    void FadeOutSpecialItem(SInt2 cell);
    void HideSpecialItems();

private:
    CMenuSafeGridItem& Take(SGrid2 size);
    void Return(CMenuSafeGridItem& item);
    CMenuSafeGridItem& Lay(const CMiniGameSafeSectorHit& hit);
    void RevealNewSpecialItem(const CMiniGameSafeSectorHit& hit);
    void RevealKeyPart(const CMiniGameSafeSectorHit& hit);
    void UseSpecialItem(SInt2 cell);

    Ref<CMenuLiveEventMiniGameSafes> parent;
    /// The views by the number of cells that they cover.
    std::map<std::uint32_t, std::vector<Ref<CMenuSafeGridItem>>> pool;
    /// By the key's sector.
    std::map<int, Ref<CMenuSafeGridItem>> activeKeys;
    OrderedMap<SInt2, Ref<CMenuSafeGridItem>> activeSpecialItems;
};

} // namespace tramvik
