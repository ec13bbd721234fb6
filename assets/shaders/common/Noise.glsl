float Hash(vec2 cell) {
    vec3 p = fract(cell.xyx * 0.1031);
    p += dot(p, p.yzx + 33.33);
    return fract((p.x + p.y) * p.z);
}

// Smooth noise from 0 to 1, with features about one unit wide.
float Noise(vec2 point) {
    vec2 cell = floor(point);
    vec2 t = smoothstep(0.0, 1.0, point - cell);
    return mix(mix(Hash(cell), Hash(cell + vec2(1, 0)), t.x),
               mix(Hash(cell + vec2(0, 1)), Hash(cell + vec2(1, 1)), t.x), t.y);
}
