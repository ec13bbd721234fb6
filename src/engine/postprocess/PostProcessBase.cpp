/*
 * Stores the stack that a module belongs to; the bloom and blur overrides call this first.
 */
#include "engine/postprocess/PostProcessBase.h"

#include "engine/postprocess/PostProcessStack.h"

namespace tramvik {

void CPostProcessBase::Init(CPostProcessStack& postProcessStack) {
    postProcessController = postProcessStack;
    isInitialized = true;
}

} // namespace tramvik
