// Patterns that give a plain solid the detail of many. They are as large in the world whatever the solid's size.
uniform sampler2D image;
uniform int hasImage;
uniform vec4 imagePlace;    // offset, scale

const int Tiles = 1, Planks = 2, Carpet = 3, Facade = 4, Fade = 5, Halo = 6, Screen = 7, Books = 8, Lines = 9, Stripes = 10;

float hash(vec2 cell)
{
    vec3 p = fract(vec3(cell.xyx) * 0.1031);
    p += dot(p, p.yzx + 33.33);
    return fract((p.x + p.y) * p.z);
}

// 1 inside a box around the middle of a cell, soft when it is far away.
float patch(vec2 cell, vec2 halfSize)
{
    vec2 blur = fwidth(cell) * 0.75 + 0.0001;
    vec2 away = abs(cell - 0.5);
    vec2 within = smoothstep(halfSize + blur, halfSize - blur, away);
    return within.x * within.y;
}

// The place on the face that is looked at: along it, and up it.
vec2 onFace(vec3 inside, vec3 side)
{
    vec3 axis = abs(side);
    if (axis.y > axis.x && axis.y > axis.z) return inside.xz;
    return axis.x > axis.z ? inside.zy : inside.xy;
}

void decorate(int pattern, vec3 inside, vec3 side, vec3 halfSize, inout vec4 color, inout vec3 glow)
{
    if (pattern == 0 && hasImage == 0) return;
    vec2 at = onFace(inside, side);
    vec2 reach = onFace(halfSize, side);
    vec2 share = at / reach * 0.5 + 0.5;
    if (hasImage == 1)
    {
        vec4 texel = texture(image, share * imagePlace.zw + imagePlace.xy);
        color *= vec4(linear(texel.rgb), texel.a);
    }
    float detail = 1.0 - smoothstep(0.2, 0.6, max(fwidth(at.x), fwidth(at.y)) * 12.0);

    if (pattern == Tiles)
    {
        color.rgb *= 0.92 + 0.16 * hash(floor(at));
        color.rgb *= 0.6 + 0.4 * patch(fract(at), vec2(0.488));
    }
    else if (pattern == Planks)
    {
        float row = floor(at.y * 5.0);
        vec2 board = vec2(at.x * 0.6 + hash(vec2(row, 3)) * 7.0, at.y * 5.0);
        color.rgb *= 0.85 + 0.3 * hash(floor(board));
        color.rgb *= 0.7 + 0.3 * patch(fract(board), vec2(0.495, 0.46));
    }
    else if (pattern == Carpet)
    {
        color.rgb *= mix(1.0, 0.85 + 0.3 * hash(floor(at * 40.0)), detail);
        color.rgb *= mod(floor(at.x * 0.5) + floor(at.y * 0.5), 2.0) < 0.5 ? 0.94 : 1.06;
    }
    else if (pattern == Facade)
    {
        vec2 cell = at * vec2(2.2, 1.5);
        float lit = step(0.74, hash(floor(cell) + floor(reach * 7.0)));
        float pane = patch(fract(cell), vec2(0.28, 0.24)) * lit;
        glow += pane * vec3(1.0, 0.62, 0.25) * (0.3 + 0.7 * hash(floor(cell) + 7.0));
    }
    else if (pattern == Fade) color.a *= pow(max(1.0 - share.y, 0.0), 1.6);
    else if (pattern == Halo)
    {
        vec2 out_ = share * 2.0 - 1.0;
        color.a *= pow(max(1.0 - dot(out_, out_), 0.0), 2.0);
    }
    else if (pattern == Screen)
    {
        vec2 cell = vec2(share.x, at.y * 22.0 - floor(eye.w * 1.5));
        float row = floor(cell.y);
        float start = 0.08 + 0.14 * floor(hash(vec2(row, 1)) * 3.0);
        float end = start + 0.15 + 0.5 * hash(vec2(row, 2));
        float words = step(start, cell.x) * step(cell.x, end) * step(0.25, hash(vec2(floor(cell.x * 16.0), row)));
        float line = words * smoothstep(0.32, 0.22, abs(fract(cell.y) - 0.5)) * step(0.1, share.y) * step(share.y, 0.9);
        glow *= 0.45 + 1.1 * line;
    }
    else if (pattern == Books)
    {
        float spine = at.x * 16.0;
        float book = floor(spine);
        vec3 hue = 0.5 + 0.5 * cos(6.2832 * (hash(vec2(book, 5)) * 0.8 + vec3(0.0, 0.33, 0.67)));
        color.rgb *= mix(vec3(1), hue * 1.5, 0.55) * (0.6 + 0.6 * hash(vec2(book, 9)));
        color.rgb *= 0.45 + 0.55 * patch(vec2(fract(spine), 0.5), vec2(0.46, 1.0));
        float band = patch(vec2(0.5, share.y + 0.5 - 0.7 - 0.1 * hash(vec2(book, 2))), vec2(1.0, 0.05));
        color.rgb = mix(color.rgb, vec3(0.75, 0.68, 0.55), band * step(0.5, hash(vec2(book, 4))));
    }
    else if (pattern == Lines)
    {
        vec2 cell = vec2(share.x, at.y * 26.0);
        float row = floor(cell.y);
        float end = 0.55 + 0.38 * hash(vec2(row, 2));
        float ink = step(0.1, cell.x) * step(cell.x, end) * smoothstep(0.3, 0.15, abs(fract(cell.y) - 0.5));
        color.rgb *= 1.0 - 0.7 * ink * step(0.08, share.y) * step(share.y, 0.92);
    }
    else if (pattern == Stripes)
        color.rgb *= 0.25 + 0.75 * smoothstep(-0.1, 0.1, sin((at.x + at.y) * 25.0));
}
