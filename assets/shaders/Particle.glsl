// Unlit, see-through and two-sided: particles and trails.

#pragma pass blend=alpha cull=off
#include "Unlit.glsl"
