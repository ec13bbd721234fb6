#pragma once

namespace tramvik {

class CPoolHolderCity;
class GameObject;

/// Gives the city's pools their templates, and keeps their objects under `holder`.
void AddCityPools(CPoolHolderCity& pools, GameObject& holder);

} // namespace tramvik
