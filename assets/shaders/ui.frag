#version 330 core
#ifdef SHARP
#include "depths.glsl"
#endif
in vec2 texel, at;
flat in vec4 shape;
flat in float turn;
flat in int kind, mask;
in vec4 fill, edge;
out vec4 result;
uniform sampler2D atlas;
uniform sampler2D image;
uniform vec4 masks[96];                   // three for each mask

vec4 cover(vec4 color) { return vec4(color.rgb * color.a, color.a); }

// How far a point lies outside of a rounded rectangle.
float outside(vec2 point, vec2 halfSize, float corner)
{
    vec2 beyond = abs(point) - halfSize + corner;
    return length(max(beyond, 0.0)) + min(max(beyond.x, beyond.y), 0.0) - corner;
}

vec4 panel()
{
    float distance = outside(at, shape.xy, shape.z);
    if (shape.w < 0.0) return cover(fill) * smoothstep(shape.w, -shape.w, -distance);

    float pixel = max(length(vec2(dFdx(distance), dFdy(distance))), 0.00001);
    float inBorder = shape.w > 0.0 ? clamp((distance + shape.w) / pixel + 0.5, 0.0, 1.0) : 0.0;
    return mix(cover(fill), cover(edge) + cover(fill) * (1.0 - edge.a), inBorder) * clamp(0.5 - distance / pixel, 0.0, 1.0);
}

// Each mask names the one around it.
float visible()
{
    float part = 1.0;
#ifdef SHARP
    part = beforeScene();
#endif
#ifdef MASKS
    for (int i = mask; i >= 0; i = int(masks[i * 3 + 2].w))
    {
        vec4 place = masks[i * 3], size = masks[i * 3 + 1], form = masks[i * 3 + 2];
        vec2 from = gl_FragCoord.xy - place.xy;
        vec2 point = vec2(dot(from, place.zw), dot(from, size.xy));
        float inside = clamp(-outside(point, size.zw, form.x) / form.y, 0.0, 1.0);
        part *= form.z > 0.5 ? 1.0 - inside : inside;
    }
#endif
    return part;
}

void main()
{
    if (turn < 1.0 && atan(-at.x, -at.y) / 6.2831853 + 0.5 > turn) discard;
    vec4 color;
#ifdef IMAGE
    color = texture(image, texel) * vec4(fill.rgb, 1) * fill.a;
#else
    if (kind == 0) color = panel();
    else color = texture(atlas, texel / vec2(textureSize(atlas, 0))) * vec4(fill.rgb, 1) * fill.a;
#endif
    result = color * visible();
}
