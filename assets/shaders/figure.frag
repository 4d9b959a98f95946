#version 330 core
// Fighters bring most of their light with them, so that they keep their colours in every room. A bright edge keeps them apart
// from the darkest wall.
#define FIGURE
#include "lit.glsl"
