uniform sampler2DShadow shadowMap;

// Where a point lies on the map of what the sun sees first.
vec3 onShadowMap(vec3 at) { return (shadowProjection * vec4(at, 1)).xyz * 0.5 + vec3(0.5, 0.5, 0.4994); }

float sunlight(vec3 at, vec3 normal)
{
#ifdef PLAIN
    return 0.2;    // about as much as comes through the windows
#else
    if (sunDirection.w < 0.5) return 1.0;
    vec3 look = onShadowMap(at + normal * 0.03);
    if (any(lessThan(look, vec3(0))) || any(greaterThan(look, vec3(1)))) return 1.0;
    vec2 texel = 1.0 / vec2(textureSize(shadowMap, 0));
    float seen = 0.0;
    for (int x = -1; x <= 1; x++)
        for (int y = -1; y <= 1; y++)
            seen += texture(shadowMap, vec3(look.xy + vec2(x, y) * texel, look.z));
    return seen / 9.0;
#endif
}

// How far a surface turns away from the eye, 0 to 1. Where it turns within a pixel, the pixel's mean: else thin rims are dotted.
float turnedAway(vec3 normal, vec3 toEye)
{
    float turned = 1.0 - max(dot(normal, toEye), 0.0);
    return max(turned - fwidth(turned) * 0.5, 0.0);
}

// What stands between the eye and the sun gets a bright edge: so dark figures stay apart from a dark room.
vec3 edgeLight(vec3 at, vec3 normal, vec3 toEye)
{
    float edge = pow(turnedAway(normal, toEye), 3.0);
    float against = max(dot(sunDirection.xyz, toEye), 0.0) * smoothstep(-0.6, 0.4, dot(normal, -sunDirection.xyz));
    vec3 light = ambient.rgb * 0.4;
    if (edge * against > 0.01) light += sunColor.rgb * against * texture(shadowMap, onShadowMap(at - sunDirection.xyz * 0.4));
    return light * edge * (1.0 - 0.7 * max(normal.y, 0.0));
}

// White light that only fighters get: from the viewer's side and above, with a cool shadow.
vec3 portraitLight(vec3 normal)
{
    float lit = smoothstep(0.05, 0.75, dot(normal, normalize(vec3(-0.35, 0.6, -0.7))));
    return mix(vec3(0.48, 0.44, 0.58), vec3(1.0), lit);
}

// The bright edge of a fighter: from what shines in the room, from above and behind, but never nothing.
vec3 rimLight(vec3 normal, vec3 toEye)
{
    float edge = smoothstep(0.4, 0.95, turnedAway(normal, toEye)) * (0.65 + 0.35 * normal.y);
    return (ambient.rgb * 0.3 + sunColor.rgb * 0.05 + 0.4) * edge;
}

// In everybody's own hue. The pale need less of it, and the dead, who are grey, get none.
vec3 rimColor(vec3 color)
{
    float strongest = max(max(color.r, color.g), max(color.b, 0.01));
    float weakest = min(min(color.r, color.g), color.b);
    return (color / strongest + 0.1) * smoothstep(0.1, 0.6, 1.0 - weakest / strongest);
}

vec3 lamplight(int number, vec3 at, vec3 normal)
{
    vec4 lamp = lightPlace[number];
    vec4 cone = lightCone[number];
    vec3 way = lamp.xyz - at;
    float distance = length(way);
    float near = clamp(1.0 - distance / lamp.w, 0.0, 1.0);
    way /= distance;
    float within = cone.w < -1.5 ? 1.0 : smoothstep(cone.w, cone.w * 0.7 + 0.3, dot(-way, cone.xyz));
    return lightColor[number].rgb * near * near * within * max(dot(normal, way) * 0.75 + 0.25, 0.0);
}

vec3 illumination(vec3 at, vec3 normal)
{
    // Surfaces that look up get more of the light that is everywhere, and a bluer one.
    vec3 sum = ambient.rgb * mix(vec3(0.62, 0.5, 0.6), vec3(1.0, 1.02, 1.12), normal.y * 0.5 + 0.5);

    float towardSun = dot(normal, -sunDirection.xyz);
    if (towardSun > 0.0) sum += sunColor.rgb * smoothstep(0.0, 0.7, towardSun) * sunlight(at, normal);

    for (int i = 0; i < int(lightCount.x); i++)
        sum += skyColor[i].rgb * max(dot(normal, -skyDirection[i].xyz) * 0.8 + 0.2, 0.0);

    vec2 cell = floor(((lightGrid.w > 0.5 ? at.xz : at.xy) - lightGrid.xy) / lightGrid.z);
    if (any(lessThan(cell, vec2(0))) || cell.x >= 16.0 || cell.y >= 12.0) return sum;
    uvec4 numbers = lightCells[int(cell.y) * 16 + int(cell.x)];
    for (int i = 0; i < 16; i++)
    {
        uint number = numbers[i / 4] >> uint(i % 4 * 8) & 255u;
        if (number == 255u) break;
        sum += lamplight(int(number), at, normal);
    }
    return sum;
}

vec3 throughAir(vec3 color, vec3 at)
{
    float depth = clamp((at.z - depthRange.x) / depthRange.y, 0.0, 1.0) * depthRange.z;
    color = mix(color, quickLinear(depthColor.rgb), clamp(depth, 0.0, 1.0));
    float fog = clamp((distance(at, eye.xyz) - fogRange.x) / (fogRange.y - fogRange.x), 0.0, 1.0) * fogColor.w;
    return mix(color, fogColor.rgb, fog);
}
