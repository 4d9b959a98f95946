#version 330 core
// Half the size; the first time only what is bright enough to shine beyond its edges.
in vec2 at;
out vec4 result;
uniform sampler2D source;
uniform vec2 texel;
uniform float threshold;

// One pixel that is not a number would spread over the whole picture.
vec3 bright(vec2 from)
{
    vec3 color = texture(source, from).rgb;
    if (any(isnan(color))) return vec3(0);
    color = clamp(color, 0.0, 12.0);
    float light = max(color.r, max(color.g, color.b));
    return color * max(light - threshold, 0.0) / max(light, 0.001);
}

void main()
{
    vec3 sum = bright(at) * 4.0;
    sum += bright(at + texel) + bright(at - texel);
    sum += bright(at + vec2(texel.x, -texel.y)) + bright(at + vec2(-texel.x, texel.y));
    result = vec4(sum / 8.0, 1);
}
