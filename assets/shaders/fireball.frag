#version 330 core
// Three patterns of hot and cool blotches, mixed by shares that add up to 1.
uniform vec4 _ChannelFactor;

in vec3 place;

out vec4 result;

float blotches(vec3 at)
{
    return sin(at.x + 1.7 * sin(at.y)) * sin(at.y * 1.3 + 1.5 * sin(at.z + at.x));
}

void main()
{
    vec3 at = place * 5.0;
    float heat = 0.5 + 0.6 * dot(_ChannelFactor.xyz, vec3(blotches(at), blotches(at.yzx + 2.0), blotches(at.zxy + 4.0)));
    result = vec4(mix(vec3(0.9, 0.06, 0.01), vec3(3.0, 1.5, 0.25), smoothstep(0.15, 0.9, heat)), 1.0);
}
