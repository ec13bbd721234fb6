// Linear fog. A material leaves it out with _NO_FOG.

#if defined(_FOG) && !defined(_NO_FOG)
#define FOGGED
uniform vec4 _FogColor;
// The plane that gives 0 where the fog starts and 1 where it ends.
uniform vec4 _FogPlane;
VARYING float vFog;
#endif

#ifdef VERTEX
void PassFog(vec3 world) {
#ifdef FOGGED
    vFog = dot(_FogPlane, vec4(world, 1.0));
#endif
}
#else
vec3 ApplyFog(vec3 rgb) {
#ifdef FOGGED
    return mix(rgb, _FogColor.rgb, clamp(vFog, 0.0, 1.0));
#else
    return rgb;
#endif
}
#endif
