#pragma once

namespace tramvik {

/// Hands the heap's unused pages back to the system. It takes milliseconds, so call it behind a loading screen.
void ReturnFreeMemory();

} // namespace tramvik
