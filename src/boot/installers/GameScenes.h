#pragma once

namespace tramvik {

/// Makes every scene of `CConfigScene` loadable, each with its installer. Later calls do nothing.
void RegisterGameScenes();

} // namespace tramvik
