/*
 * Builds a GL program from two shared source texts, of which the preprocessor keeps just what one
 * variant needs. The constructor turns the variant into #define lines, Compile() puts them in
 * front of each source, and the linked program's attribute slots and uniform locations are what
 * drawing code works with. Both stages must get the same defines, since a varying such as v_mask
 * has to be declared on both sides. A GL context must be current while the constructor runs.
 */
#include "engine/render/Shader.h"

#include "engine/render/GlContext.h"

#include <stdexcept>
#include <string>

// The mask coordinates come from the same a_position as the place on the screen, before the
// projection. So u_maskMatrix must lead from the space of the vertices to 0 to 1 across the mask.
static const char* kVertexShader = R"(
attribute vec3 a_position;
attribute vec2 a_uv;
attribute vec4 a_tint;
uniform mat4 u_projection;
varying vec2 v_uv;
varying vec4 v_tint;
#ifdef MASKED
uniform mat4 u_maskMatrix;
varying vec2 v_mask;
#endif

void main() {
    gl_Position = u_projection * vec4(a_position, 1.0);
    v_uv = a_uv;
    v_tint = a_tint;
#ifdef MASKED
    v_mask = (u_maskMatrix * vec4(a_position, 1.0)).xy;
#endif
}
)";

// Each kind brings its own Shade(), and main() multiplies the result by Mask() if there is one.
// Colours are premultiplied: rgb is kept at or below alpha, and a mask scales all four channels.
// The shine's centre runs from -0.3 to 1.6 while a sprite spans 0 to 1.35, so at both ends the
// band, 0.16 to each side, is out of sight. The outline takes the highest opacity of eight
// neighbours; 0.7071 keeps the diagonal ones equally far away, and Opacity() is 0 outside
// u_region, so that neighbouring pictures on the texture add no rim.
static const char* kFragmentShader = R"(
precision highp float;
uniform sampler2D u_texture;
varying vec2 v_uv;
varying vec4 v_tint;

#ifdef SHARPER
#define SAMPLE(uv) texture2D(u_texture, uv, -0.6)
#else
#define SAMPLE(uv) texture2D(u_texture, uv)
#endif

#if defined(SHINY) || defined(PULSING)
uniform vec4 u_region;  // the sprite's part of the texture: corner and size
#endif

#ifdef SHINY
uniform mat3 u_hue;
uniform float u_shine;

vec4 Shade(vec2 uv) {
    vec4 color = SAMPLE(uv);
    color.rgb = clamp(u_hue * color.rgb, 0.0, color.a);
    vec2 place = (uv - u_region.xy) / u_region.zw;
    // A slanted band that starts and ends outside the sprite.
    float distance = abs(place.x + place.y * 0.35 - (u_shine * 1.9 - 0.3));
    color.rgb += (color.a - color.rgb) * 0.75 * (1.0 - smoothstep(0.05, 0.16, distance));
    return color * v_tint;
}
#endif

#ifdef PULSING
uniform vec4 u_color;
uniform float u_glow;
uniform float u_outline;

float Opacity(vec2 uv) {
    vec2 place = (uv - u_region.xy) / u_region.zw;
    vec2 inside = step(vec2(0.0), place) * step(place, vec2(1.0));
    return SAMPLE(uv).a * inside.x * inside.y;
}

vec4 Shade(vec2 uv) {
    vec2 place = (uv - u_region.xy) / u_region.zw;
    vec2 inside = step(vec2(0.0), place) * step(place, vec2(1.0));
    vec4 color = SAMPLE(uv) * (inside.x * inside.y);
    color.rgb = min(color.rgb * u_color.rgb * (1.0 + u_glow * 0.5), color.a);
    vec2 reach = u_outline * u_region.zw;
    vec2 slant = reach * 0.7071;
    float around = 0.0;
    around = max(around, Opacity(uv + vec2(reach.x, 0.0)));
    around = max(around, Opacity(uv - vec2(reach.x, 0.0)));
    around = max(around, Opacity(uv + vec2(0.0, reach.y)));
    around = max(around, Opacity(uv - vec2(0.0, reach.y)));
    around = max(around, Opacity(uv + slant));
    around = max(around, Opacity(uv - slant));
    around = max(around, Opacity(uv + vec2(slant.x, -slant.y)));
    around = max(around, Opacity(uv + vec2(-slant.x, slant.y)));
    vec3 rim = min(u_color.rgb * (1.0 + u_glow * 0.25), 1.0);
    return (color + vec4(rim, 1.0) * around * (1.0 - color.a)) * v_tint;
}
#endif

#ifdef GREYSCALE
vec4 Shade(vec2 uv) {
    vec4 color = SAMPLE(uv) * v_tint;
    return vec4(vec3(dot(color.rgb, vec3(0.299, 0.587, 0.114))), color.a);
}
#endif

#ifdef DEFAULT
#define Shade(uv) SAMPLE(uv) * v_tint
#endif

#ifdef MASKED
uniform sampler2D u_mask;
uniform vec4 u_maskRegion;
varying vec2 v_mask;

float Mask() {
    vec2 inside = step(vec2(0.0), v_mask) * step(v_mask, vec2(1.0));
    return texture2D(u_mask, u_maskRegion.xy + v_mask * u_maskRegion.zw).a * inside.x * inside.y;
}
#endif

void main() {
#ifdef MASKED
    gl_FragColor = Shade(v_uv) * Mask();
#else
    gl_FragColor = Shade(v_uv);
#endif
}
)";

// Gives back the compiled shader, which the caller has to delete, or throws with the driver's
// message, cut to 999 characters.
static unsigned Compile(unsigned type, const std::string& defines, const char* source) {
    const unsigned shader = glCreateShader(type);
    // GL reads both strings as one source. The defines must come first, as an #ifdef sees only
    // what stands above it; the null lengths mean that both strings end with a zero.
    const char* parts[] = {defines.c_str(), source};
    glShaderSource(shader, 2, parts, nullptr);
    glCompileShader(shader);
    GLint compiled = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
    if (compiled) return shader;
    char message[1000] = "";
    glGetShaderInfoLog(shader, sizeof message, nullptr, message);
    throw std::runtime_error("Shader: " + std::string(message));
}

Shader::Shader(const Variant& variant) {
    // The value of the kind is the index here, so the names must keep the order of Material::Kind.
    static const char* kKinds[] = {"DEFAULT", "GREYSCALE", "SHINY", "PULSING"};
    std::string defines = "#define " + std::string(kKinds[int(variant.kind)]) + "\n";
    if (variant.masked) defines += "#define MASKED\n";
    if (variant.sharper) defines += "#define SHARPER\n";
    const unsigned vertex = Compile(GL_VERTEX_SHADER, defines, kVertexShader);
    const unsigned fragment = Compile(GL_FRAGMENT_SHADER, defines, kFragmentShader);
    program = glCreateProgram();
    glAttachShader(program, vertex);
    glAttachShader(program, fragment);
    // Bound locations count only from the next link on, so this has to come before
    // glLinkProgram(). With the same slots in every variant, one vertex layout serves all
    // programs.
    glBindAttribLocation(program, Position, "a_position");
    glBindAttribLocation(program, Uv, "a_uv");
    glBindAttribLocation(program, Tint, "a_tint");
    glLinkProgram(program);
    // Attached shaders are only marked here; GL frees them together with the program.
    glDeleteShader(vertex);
    glDeleteShader(fragment);
    // A uniform that the variant lacks gets -1, which glUniform calls ignore. A plain unmasked
    // program, for example, has only the projection and the texture.
    const auto find = [this](const char* name) { return glGetUniformLocation(program, name); };
    projection = find("u_projection");
    texture = find("u_texture");
    region = find("u_region");
    hue = find("u_hue");
    shine = find("u_shine");
    color = find("u_color");
    glow = find("u_glow");
    outline = find("u_outline");
    mask = find("u_mask");
    maskRegion = find("u_maskRegion");
    maskMatrix = find("u_maskMatrix");
}
