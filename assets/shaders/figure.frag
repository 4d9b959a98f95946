#version 330 core
// Lit like everything else, with a bright edge that keeps fighters apart from the darkest wall.
#define FIGURE
#include "lit.glsl"
