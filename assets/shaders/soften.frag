#version 330 core
// Takes the steps out of the plain scene's edges: each point is blended with its neighbours along the edge, not across.
in vec2 at;
out vec4 result;
uniform sampler2D source;

const vec3 brightness = vec3(0.3, 0.59, 0.11);

void main()
{
    ivec2 place = ivec2(gl_FragCoord.xy);
    vec3 here = texelFetch(source, place, 0).rgb;
    vec3 left = texelFetch(source, place - ivec2(1, 0), 0).rgb;
    vec3 right = texelFetch(source, place + ivec2(1, 0), 0).rgb;
    vec3 below = texelFetch(source, place - ivec2(0, 1), 0).rgb;
    vec3 above = texelFetch(source, place + ivec2(0, 1), 0).rgb;
    float across = abs(dot(left - right, brightness));
    float upward = abs(dot(above - below, brightness));
    vec3 along = mix(above + below, left + right, upward / (upward + across + 0.001));
    result = vec4(mix(here, along * 0.5, min((upward + across) * 4.0, 0.35)), 1);
}
