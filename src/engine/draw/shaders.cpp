/*
 * Builds shader programs on demand from one pair of sources. `use` turns the features into an
 * index and links that variant on its first call; later calls only bind it. All of it needs a
 * current GL context, the destructor included.
 */
#include "engine/draw/shaders.h"

#include "platform/log.h"

#include <epoxy/gl.h>

#include <string>

namespace {

constexpr const char* vertexShader = R"(
layout(location = 0) in vec4 position;
layout(location = 1) in vec2 cornerUv;
layout(location = 2) in vec4 cornerColor;
layout(location = 3) in vec4 cornerEffect;
out vec2 uv;
out vec4 color;
out vec4 effect;

void main() {
    gl_Position = position;
    uv = cornerUv;
    color = cornerColor;
    effect = cornerEffect;
})";

// The added light is scaled by the texel's alpha, so clear parts of a picture stay dark. The mask
// comes last and scales all four channels, fading that light too.
constexpr const char* fragmentShader = R"(
precision highp float;
uniform highp sampler2D picture;
uniform highp sampler2D mask;
in vec2 uv;
in vec4 color;
in vec4 effect;
out vec4 result;

void main() {
#if TEXTURED
    vec4 texel = texture(picture, uv);
#else
    vec4 texel = vec4(1.0);
#endif
#if CUT_OUT
    if (texel.a < 0.2) discard;
#endif
    result = texel * color;
#if EFFECTS
    float luma = dot(result.rgb, vec3(0.3, 0.59, 0.11));
    result.rgb = mix(result.rgb, vec3(luma), effect.a) + effect.rgb * texel.a;
#endif
#if MASKED
    result *= texelFetch(mask, ivec2(gl_FragCoord.xy), 0).a;
#endif
})";

GLuint link(const std::string& preamble) {
    const GLuint program = glCreateProgram();
    for (auto [kind, body] : {std::pair{GL_VERTEX_SHADER, vertexShader}, {GL_FRAGMENT_SHADER, fragmentShader}}) {
        const GLuint shader = glCreateShader(kind);
        // The preamble goes first because `#version` must open the source and the `#if` lines need
        // its defines.
        const char* parts[] = {preamble.c_str(), body};
        glShaderSource(shader, 2, parts, nullptr);
        glCompileShader(shader);
        glAttachShader(program, shader);
        // An attached shader is only marked for deletion, and goes when its program does.
        glDeleteShader(shader);
    }
    glLinkProgram(program);
    GLint linked = 0;
    glGetProgramiv(program, GL_LINK_STATUS, &linked);
    if (!linked) {
        char reason[512]{};
        glGetProgramInfoLog(program, sizeof reason, nullptr, reason);
        logError("The graphics driver refused a shader: {}", reason);
    }
    // `glUniform1i` acts on the program in use, so it is bound first. `picture` needs no such
    // call, since uniforms start at 0.
    glUseProgram(program);
    glUniform1i(glGetUniformLocation(program, "mask"), 1);
    return program;
}

} // namespace

Shaders::~Shaders() {
    for (GLuint program : programs) glDeleteProgram(program);
}

void Shaders::use(Features features) {
    const auto [textured, effects, cutOut, masked] = features;
    // Each feature owns one bit: textured and masked give 1 + 8 = 9.
    GLuint& program = programs[textured | effects << 1 | cutOut << 2 | masked << 3];
    if (!program)
        program = link(fmt::format("#version 300 es\n#define TEXTURED {:d}\n#define EFFECTS {:d}\n"
                                   "#define CUT_OUT {:d}\n#define MASKED {:d}\n",
                                   textured, effects, cutOut, masked));
    glUseProgram(program);
}
