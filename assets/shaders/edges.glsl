// The light along the outlines of things.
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
