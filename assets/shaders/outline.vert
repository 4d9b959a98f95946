#version 330 core
#define OUTLINE
#include "solid.glsl"
