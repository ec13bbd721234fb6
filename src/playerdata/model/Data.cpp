/*
 * Defines the looser comparisons between local and server copies, one by a fixed closeness and one
 * by the configured validation rule.
 */
#include "playerdata/model/Data.h"

#include "config/ConfigStatic.h"
#include "config/game/ConfigStaticValidation.h"
#include "engine/math/Math.h"

namespace tramvik {

template <class T> bool CDataApproximate<T>::IsConsistent(bool, bool) const {
    constexpr float Closeness = 0.01f;
    return CMath::Approx(static_cast<float>(this->LocalValue), static_cast<float>(this->ServerValue), Closeness);
}

template <class T> bool CDataTolerance<T>::IsConsistent(bool, bool) const {
    return CConfigStatic::Validation().IsValueConsistent(this->ServerValue, this->LocalValue);
}

// The member bodies are visible only here, so a further number type needs its own line or it won't
// link.
template class CDataApproximate<float>;
template class CDataApproximate<double>;
template class CDataTolerance<int>;
template class CDataTolerance<std::int64_t>;
template class CDataTolerance<float>;
template class CDataTolerance<double>;

} // namespace tramvik
