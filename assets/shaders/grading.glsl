// From light to the colours of a screen.
uniform vec4 grade;         // tint; w: exposure
uniform vec4 amounts;       // bloom, vignette, contrast, saturation

// Bright colours keep their hue instead of burning out to white.
vec3 toneMap(vec3 light)
{
    vec3 mapped = light * (2.51 * light + 0.03) / (light * (2.43 * light + 0.59) + 0.14);
    return clamp(mapped, 0.0, 1.0);
}

// The place counts from the middle of the picture, to 0.5 at its edges.
vec3 graded(vec3 light, vec2 fromMiddle)
{
    vec3 color = toneMap(0.8 * light * grade.rgb * grade.w * (1.0 - amounts.y * dot(fromMiddle, fromMiddle)));
#ifdef PLAIN
    // The same power within half a step of 255, in a third of the time.
    vec3 root = sqrt(color);
    color = root + 0.0724 * (sqrt(root) - color);
#else
    color = pow(color, vec3(1.0 / 2.2));
#endif
    color = mix(vec3(dot(color, vec3(0.3, 0.59, 0.11))), color, amounts.w);
    return (color - 0.5) * amounts.z + 0.5;
}
