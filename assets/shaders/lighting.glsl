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

vec3 lamplight(int number, vec3 at, vec3 normal)
{
    vec4 lamp = lightPlace[number];
    vec4 cone = lightCone[number];
    vec3 way = lamp.xyz - at;
    float distance = max(length(way), 0.0001);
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
