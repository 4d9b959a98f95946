// Patterns that give a plain solid the detail of many. The numbers are those of the game's Pattern.
uniform sampler2D image;
uniform vec4 imagePlace;    // offset, scale

// A point of a face: where it is in units from the middle, and as a share of the whole, 0 to 1.
struct Spot
{
    vec2 at;
    vec2 share;
};

float hash(vec2 cell)
{
    vec3 p = fract(vec3(cell.xyx) * 0.1031);
    p += dot(p, p.yzx + 33.33);
    return fract((p.x + p.y) * p.z);
}

// 1 inside a box around the middle of a cell, soft when it is far away.
float pane(vec2 cell, vec2 reach)
{
    vec2 blur = fwidth(cell) * 0.75 + 0.0001;
    vec2 inside = 1.0 - smoothstep(reach - blur, reach + blur, abs(cell - 0.5));
    return inside.x * inside.y;
}

void tiles(Spot spot, inout vec4 color)
{
    color.rgb *= 0.92 + 0.16 * hash(floor(spot.at));
    color.rgb *= 0.6 + 0.4 * pane(fract(spot.at), vec2(0.488));
}

void planks(Spot spot, inout vec4 color)
{
    float row = floor(spot.at.y * 5.0);
    vec2 board = vec2(spot.at.x * 0.6 + hash(vec2(row, 3)) * 7.0, spot.at.y * 5.0);
    color.rgb *= 0.85 + 0.3 * hash(floor(board));
    color.rgb *= 0.7 + 0.3 * pane(fract(board), vec2(0.495, 0.46));
}

void carpet(Spot spot, inout vec4 color)
{
    float pixel = max(fwidth(spot.at.x), fwidth(spot.at.y));
    float seen = 1.0 - smoothstep(0.016, 0.05, pixel);
    color.rgb *= mix(1.0, 0.85 + 0.3 * hash(floor(spot.at * 40.0)), seen);
    vec2 square = floor(spot.at * 0.5);
    color.rgb *= mod(square.x + square.y, 2.0) < 0.5 ? 0.94 : 1.06;
}

void facade(Spot spot, vec2 reach, inout vec3 glow)
{
    vec2 cell = spot.at * vec2(2.2, 1.5);
    float isLit = step(0.74, hash(floor(cell) + floor(reach * 7.0)));
    float brightness = 0.3 + 0.7 * hash(floor(cell) + 7.0);
    glow += vec3(1.0, 0.62, 0.25) * brightness * isLit * pane(fract(cell), vec2(0.28, 0.24));
}

void fade(Spot spot, inout vec4 color)
{
    float left = max(1.0 - spot.share.y, 0.0);
    color.a *= left * (0.3 + 0.7 * left);
}

void halo(Spot spot, inout vec4 color)
{
    vec2 fromMiddle = spot.share * 2.0 - 1.0;
    float left = max(1.0 - dot(fromMiddle, fromMiddle), 0.0);
    color.a *= left * left;
}

void screen(Spot spot, inout vec3 glow)
{
    float line = spot.at.y * 22.0 - floor(eye.w * 1.5);
    float row = floor(line);
    float start = 0.08 + 0.14 * floor(hash(vec2(row, 1)) * 3.0);
    float end = start + 0.15 + 0.5 * hash(vec2(row, 2));
    float isWord = step(start, spot.share.x) * step(spot.share.x, end) * step(0.25, hash(vec2(floor(spot.share.x * 16.0), row)));
    float isInside = step(0.1, spot.share.y) * step(spot.share.y, 0.9);
    glow *= 0.45 + 1.1 * isWord * isInside * (1.0 - smoothstep(0.22, 0.32, abs(fract(line) - 0.5)));
}

void books(Spot spot, inout vec4 color)
{
    float spine = spot.at.x * 16.0;
    float book = floor(spine);
    vec3 hue = 0.5 + 0.5 * cos(6.2832 * (hash(vec2(book, 5)) * 0.8 + vec3(0.0, 0.33, 0.67)));
    color.rgb *= mix(vec3(1), hue * 1.5, 0.55) * (0.6 + 0.6 * hash(vec2(book, 9)));
    color.rgb *= 0.45 + 0.55 * pane(vec2(fract(spine), 0.5), vec2(0.46, 1.0));
    float label = pane(vec2(0.5, spot.share.y - 0.2 - 0.1 * hash(vec2(book, 2))), vec2(1.0, 0.05));
    color.rgb = mix(color.rgb, vec3(0.75, 0.68, 0.55), label * step(0.5, hash(vec2(book, 4))));
}

void lines(Spot spot, inout vec4 color)
{
    float line = spot.at.y * 26.0;
    float end = 0.55 + 0.38 * hash(vec2(floor(line), 2));
    float isInside = step(0.1, spot.share.x) * step(spot.share.x, end) * step(0.08, spot.share.y) * step(spot.share.y, 0.92);
    color.rgb *= 1.0 - 0.7 * isInside * (1.0 - smoothstep(0.15, 0.3, abs(fract(line) - 0.5)));
}

void stripes(Spot spot, inout vec4 color)
{
    color.rgb *= 0.25 + 0.75 * smoothstep(-0.1, 0.1, sin((spot.at.x + spot.at.y) * 25.0));
}

void beam(Spot spot, vec2 reach, inout vec4 color)
{
    float across = spot.share.x * 2.0 - 1.0;
    float drift = sin(across * 9.0 + eye.w * 0.21) * sin(across * 5.0 - eye.w * 0.13);
    float along = spot.share.y * spot.share.y * (1.0 - smoothstep(0.7, 1.0, spot.share.y));
    bool isBroad = min(reach.x, reach.y) > 0.05;    // not the narrow sides
    color.a *= isBroad ? max(1.0 - across * across, 0.0) * (0.8 + 0.35 * drift) * along : 0.0;
}

// The two of three values that lie along a face: across it, and up it.
vec2 onFace(vec3 inside, vec3 side)
{
    vec3 axis = abs(side);
    if (axis.y > axis.x && axis.y > axis.z) return inside.xz;
    return axis.x > axis.z ? inside.zy : inside.xy;
}

void decorate(int pattern, vec3 inside, vec3 side, vec3 halfSize, inout vec4 color, inout vec3 glow)
{
#ifdef PATTERN
    pattern = PATTERN;
#endif
#ifndef IMAGE
    if (pattern == 0) return;
#endif
    vec2 reach = onFace(halfSize, side);
    Spot spot;
    spot.at = onFace(inside, side);
    // On a face thinner than a pixel, the pixel's middle can lie far outside it.
    spot.share = clamp(spot.at / reach * 0.5 + 0.5, 0.0, 1.0);
#ifdef IMAGE
    vec4 texel = texture(image, spot.share * imagePlace.zw + imagePlace.xy);
    color *= vec4(linear(texel.rgb), texel.a);
#endif

    if (pattern == 1) tiles(spot, color);
    else if (pattern == 2) planks(spot, color);
    else if (pattern == 3) carpet(spot, color);
    else if (pattern == 4) facade(spot, reach, glow);
    else if (pattern == 5) fade(spot, color);
    else if (pattern == 6) halo(spot, color);
    else if (pattern == 7) screen(spot, glow);
    else if (pattern == 8) books(spot, color);
    else if (pattern == 9) lines(spot, color);
    else if (pattern == 10) stripes(spot, color);
    else if (pattern == 11) beam(spot, reach, color);
}
