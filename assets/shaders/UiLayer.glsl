// The kept picture of the interface. Pass 0 blanks a part of it; pass 1 lays it, pixel for pixel, over the target.

#pragma pass blend=opaque cull=off depth=off
#pragma pass blend=premultiplied cull=off depth=off

#ifdef VERTEX
layout(location = 0) in vec2 position;

void main() {
    gl_Position = vec4(position, 0.0, 1.0);
}
#else
uniform sampler2D _Texture0;

out vec4 fragColor;

void main() {
#if PASS == 0
    fragColor = vec4(0.0);
#else
    fragColor = texelFetch(_Texture0, ivec2(gl_FragCoord.xy), 0);
#endif
}
#endif
