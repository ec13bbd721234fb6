#pragma once

namespace tramvik {

class CMenuBase;

/// Whether the player may come out of this menu with more to spend.
bool IsCurrencySourceMenu(const CMenuBase& menu);

} // namespace tramvik
