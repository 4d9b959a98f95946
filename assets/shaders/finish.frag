#version 330 core
// From light to the colours of a screen.
in vec2 at;
out vec4 result;
uniform sampler2D scene;
uniform sampler2D shine;
uniform vec4 tint;          // w: exposure
uniform vec4 amounts;       // bloom, vignette, contrast, saturation

// Bright colours keep their hue instead of burning out to white.
vec3 toneMap(vec3 light)
{
    vec3 mapped = light * (2.51 * light + 0.03) / (light * (2.43 * light + 0.59) + 0.14);
    return clamp(mapped, 0.0, 1.0);
}

void main()
{
    vec3 color = texture(scene, at).rgb + texture(shine, at).rgb * amounts.x;
    vec2 fromMiddle = at - 0.5;
    color *= tint.rgb * tint.w * (1.0 - amounts.y * dot(fromMiddle, fromMiddle));
    color = pow(toneMap(color * 0.8), vec3(1.0 / 2.2));
    color = mix(vec3(dot(color, vec3(0.3, 0.59, 0.11))), color, amounts.w);
    color = (color - 0.5) * amounts.z + 0.5;

    // A grain too fine to see, against bands in the dark.
    color += (fract(sin(dot(gl_FragCoord.xy, vec2(12.9898, 78.233))) * 43758.5453) - 0.5) / 255.0;
    result = vec4(color, 1);
}
