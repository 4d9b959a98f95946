#version 330 core
// Takes the steps out of edges, for machines that look only once at each pixel.
in vec2 at;
out vec4 result;
uniform sampler2D source;
uniform vec2 texel;

// Light squeezed below 1, so that a single bright dot cannot outshine the edge that it sits on.
vec3 squeezed(vec2 from)
{
    vec3 light = texture(source, from).rgb;
    return light / (1.0 + max(light.r, max(light.g, light.b)));
}

float brightness(vec3 color) { return sqrt(max(dot(color, vec3(0.3, 0.59, 0.11)), 0.0)); }

void main()
{
    vec3 color = squeezed(at);
    float here = brightness(color);
    float upLeft = brightness(squeezed(at + texel * vec2(-1, 1)));
    float upRight = brightness(squeezed(at + texel));
    float downLeft = brightness(squeezed(at - texel));
    float downRight = brightness(squeezed(at + texel * vec2(1, -1)));
    float darkest = min(here, min(min(upLeft, upRight), min(downLeft, downRight)));
    float brightest = max(here, max(max(upLeft, upRight), max(downLeft, downRight)));
    if (brightest - darkest > max(0.03, brightest * 0.1))
    {
        // The way the edge runs: it is blended along that, not across.
        vec2 along = vec2(upLeft + upRight - downLeft - downRight, upLeft + downLeft - upRight - downRight);
        along = clamp(along / (min(abs(along.x), abs(along.y)) + 0.05), -3.0, 3.0) * texel;
        vec3 near = (squeezed(at - along / 4.0) + squeezed(at + along / 4.0)) * 0.5;
        vec3 far = near * 0.5 + (squeezed(at - along * 0.5) + squeezed(at + along * 0.5)) * 0.25;
        float reached = brightness(far);
        color = reached < darkest || reached > brightest ? near : far;
    }
    result = vec4(color / (1.0 - min(max(color.r, max(color.g, color.b)), 0.99)), 1);
}
