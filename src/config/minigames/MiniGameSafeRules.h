#pragma once

#include "protocol/ids/MiniGameSafeItem.h"
#include "protocol/ids/MiniGameSafeItemPart.h"
#include "protocol/values/Grid2.h"
#include "protocol/values/MiniGameSafeBox.h"

/// What the items and the boxes of a safe are like.
namespace tramvik::safes {

/// The wheels count as keys.
bool IsKey(EMiniGameSafeItem item);
bool IsSpecialItem(EMiniGameSafeItem item);
/// The unrotated footprint; each of its cells holds one part. Throws for `None`.
SGrid2 ItemSize(EMiniGameSafeItem item);
/// 0 for the first part.
int ToIndex(EMiniGameSafeItemPart part);

/// The last stage that a box survives. Like the three below, it throws for the type `None`.
EMiniGameSafeBoxDurability MaxDurability(EMiniGameSafeBoxType type);
bool IsAboutToBeDestroyed(SMiniGameSafeBox box);
bool IsDestroyed(SMiniGameSafeBox box);
/// The box after one more hit.
SMiniGameSafeBox GetNext(SMiniGameSafeBox box);

} // namespace tramvik::safes
