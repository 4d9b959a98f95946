#version 330 core
// Half the size; the first time only what is bright enough to shine beyond its edges.
in vec2 at;
out vec4 result;
uniform sampler2D source;
uniform vec2 texel;
uniform float threshold;

vec3 bright(vec2 from)
{
    vec3 color = min(texture(source, from).rgb, vec3(12));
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
