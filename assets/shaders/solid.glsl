// Shapes a solid from its corners and its instance.
#include "frame.glsl"
#ifdef PLAIN
#include "lighting.glsl"
// Worked out at the corners, of which there are fewer than pixels. Each shader reads only what its solids need.
out vec3 roomLight; // that falls on it
out vec3 light;     // the part of it that comes back through the air, in the floor's tone
out vec4 air;       // what is added before it; w: how much of it is seen
out vec3 unpatterned;   // all that is seen of it where no pattern changes its colour
#endif

layout(location = 0) in vec3 corner;    // the corner, end or rim that a vertex belongs to; for meshes its place
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 columnX;   // the solid's axes, as long as it is; w: where it stands
layout(location = 3) in vec4 columnY;
layout(location = 4) in vec4 columnZ;
layout(location = 5) in vec4 tint;
layout(location = 6) in vec4 ownLight;  // of its own; w: share of its colour that glows
layout(location = 7) in vec4 form;      // rounding, or -1 for a mesh; size of the upper face; pattern

out vec3 place;
out vec3 facing;
flat out vec4 surface;
flat out vec4 emission;
out vec3 inside;
out vec3 side;
flat out vec3 halfSize;
flat out int pattern;

void main()
{
    // What has shrunk to nothing still has directions.
    vec3 size = max(vec3(length(columnX.xyz), length(columnY.xyz), length(columnZ.xyz)), 0.000001);
    vec3 base = vec3(columnX.w, columnY.w, columnZ.w);
    mat3 axes = mat3(columnX.xyz / size.x, columnY.xyz / size.y, columnZ.xyz / size.z);
    vec3 local, direction;
    if (form.x < 0.0)
    {
        local = corner * size;
        direction = normal / size;
        halfSize = size * 0.5;
    }
    else
    {
        // Edges and ends keep their curve however long the solid is: they are put on after the stretch.
        halfSize = size * 0.5;
        vec3 curve = min(halfSize, vec3(form.x, min(form.x, halfSize.x), form.x));
        local = corner * (halfSize - curve) + normal * curve;
        vec2 narrowing = 1.0 - form.yz;
        local.xz *= 1.0 - narrowing * (local.y / halfSize.y * 0.5 + 0.5);
        direction = normal + vec3(0, dot(abs(normal.xz) * halfSize.xz, narrowing) / size.y, 0);
    }
    place = base + axes * local;
    facing = axes * direction;
    inside = local;
    side = normal;
    surface = vec4(linear(tint.rgb), tint.a);
    emission = vec4(linear(ownLight.rgb) + surface.rgb * ownLight.w, tint.a < 1.0 ? min(ownLight.w, 1.0) : 0.0);
    pattern = int(form.w + 0.5);
#ifdef PLAIN
    vec3 outward = normalize(facing);
    vec3 haze = throughAir(vec3(0), place);
    air.w = throughAir(vec3(1), place).r - haze.r;
    air.rgb = haze + quickLinear(upwardColor.rgb) * max(outward.y, 0.0) * 0.5 * air.w;
    roomLight = illumination(place, outward);
    light = levelColor.rgb * roomLight * air.w;
    unpatterned = surface.rgb * light + emission.rgb * air.w + air.rgb;
#endif
#ifdef OUTLINE
    // The solid once more, swollen and pushed back so far that it shows only around the whole figure.
    float away = distance(place, eye.xyz);
    place += normalize(facing) * (0.008 + 0.0011 * away) + (place - eye.xyz) / away * 0.16;
#endif
#ifdef SHADOW
    gl_Position = shadowProjection * vec4(place, 1);
#else
    gl_Position = viewProjection * vec4(place, 1);
#endif
}
