#version 330 core
// How much of the light that is everywhere is kept out by what stands close by.
in vec2 at;
out vec4 result;
uniform sampler2D depths;
uniform vec4 lens;          // half the picture's width and height one unit before the eye; near; far
uniform vec4 search;        // radius, bias, intensity, exponent

float distanceAt(vec2 from)
{
    float depth = texture(depths, from).r * 2.0 - 1.0;
    return 2.0 * lens.z * lens.w / (lens.w + lens.z - depth * (lens.w - lens.z));
}

vec3 placeAt(vec2 from)
{
    float distance = distanceAt(from);
    return vec3((from * 2.0 - 1.0) * lens.xy, 1) * distance;
}

void main()
{
    vec3 place = placeAt(at);
    vec3 upright = cross(dFdy(place), dFdx(place));
    vec3 normal = upright / max(length(upright), 1e-15);
    vec2 reach = search.x / (place.z * lens.xy) * 0.5;
    float turn = fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715)))) * 6.2832;
    float hidden = 0.0;
    const int Samples = 10;
    for (int i = 0; i < Samples; i++)
    {
        float angle = turn + float(i) * 2.4;
        vec2 from = at + vec2(cos(angle), sin(angle)) * sqrt((float(i) + 0.5) / float(Samples)) * reach;
        vec3 way = placeAt(from) - place;
        float distance = length(way);
        float rises = dot(way / max(distance, 0.0001), normal);
        hidden += max(rises - search.y, 0.0) * (1.0 - smoothstep(search.x * 0.5, search.x * 2.0, distance));
    }
    hidden = clamp(hidden / float(Samples) * 2.5, 0.0, 1.0);
    result = vec4(pow(max(1.0 - search.z * hidden, 0.0), search.w));
}
