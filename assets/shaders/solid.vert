#version 330 core
#include "solid.glsl"
