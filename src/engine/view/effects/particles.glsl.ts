/**
 * Draws particles without textures: the vertex shader spreads a square from centre and half axes,
 * and the fragment shader computes the shape for each pixel. `aShape` carries two values, so age
 * must stay below 1: 2.25 is shape 2, the slash, at a quarter of its life. The cases in `inside`
 * must keep the order of `SHAPES`. Pixels at depth 0 or less are dropped, a thin rim takes the
 * colour and what lies deeper the core. Colour leaves multiplied by alpha; a core alpha of 0 then
 * makes it add to the background under premultiplied blending.
 */
export const vertex = /* glsl */ `#version 300 es
precision highp float;

in vec2 aCorner;
in vec2 aPlace;
in vec4 aAxes;
in float aShape;
in vec4 aColour;
in vec4 aCore;

uniform mat3 uProjectionMatrix;
uniform mat3 uWorldTransformMatrix;
uniform vec4 uWorldColorAlpha;

out vec2 vPoint;
flat out int vShape;
flat out float vAge;
flat out vec4 vColour;
flat out vec4 vCore;

void main() {
  vec2 place = aPlace + aAxes.xy * aCorner.x + aAxes.zw * aCorner.y;
  gl_Position = vec4((uProjectionMatrix * uWorldTransformMatrix * vec3(place, 1.0)).xy, 0.0, 1.0);
  vPoint = aCorner;
  vShape = int(aShape);
  vAge = fract(aShape);
  vColour = aColour * uWorldColorAlpha;
  vCore = vec4(aCore.rgb * uWorldColorAlpha.rgb, aCore.a);
}`

/**
 * Every shape tells how far inside it a place lies, in its square from -1 to 1, at the particle's age t.
 * The place is taken at the middle of a block of 2 x 2 pixels, like everything else on the map, and the rim is at least
 * one such block wide: so shapes stay crisp at any size and angle.
 */
export const fragment = /* glsl */ `#version 300 es
precision highp float;

in vec2 vPoint;
flat in int vShape;
flat in float vAge;
flat in vec4 vColour;
flat in vec4 vCore;
out vec4 finalColor;

const float RIM = 0.11;

float line(vec2 p, vec2 a, vec2 b) {
  vec2 ab = b - a;
  return distance(p, a + ab * clamp(dot(p - a, ab) / dot(ab, ab), 0.0, 1.0));
}

float ring(vec2 p, float t, float block) {
  float width = max(mix(0.24, 0.02, t), block * 0.6);
  return width - abs(length(p) - 0.98 + width);
}

float burst(vec2 p, float t) {
  float ray = abs(fract(atan(p.y, p.x) * 1.2732) * 2.0 - 1.0);
  float reach = mix(0.46, 0.98, ray);
  float r = length(p);
  return min((reach - r) * 0.6, r - mix(-0.5, 1.0, t * t) * reach);
}

float slash(vec2 p, float t) {
  float crescent = min(0.97 - length(p), length(p - vec2(0.0, mix(0.5, 0.24, t))) - 0.98);
  float front = mix(-0.6, 1.6, min(t * 4.0, 1.0)) - p.x;
  float back = p.x - mix(-2.4, 1.0, t * t);
  return min(crescent, min(front, back));
}

float spark(vec2 p, float t) {
  float thin = mix(1.9, 3.0, t);
  return (0.96 - abs(p.x) - abs(p.y) * thin) / thin;
}

float puff(vec2 p, float t) {
  float left = 0.6 - distance(p, vec2(-0.3, 0.16));
  float right = 0.52 - distance(p, vec2(0.34, 0.22));
  float top = 0.58 - distance(p, vec2(0.06, -0.3));
  float hole = distance(p, vec2(0.3, 0.34)) - mix(-0.4, 1.5, t * t);
  return min(max(left, max(right, top)), hole);
}

float petal(vec2 p) {
  float leaf = 1.1 - max(distance(p, vec2(0.0, 0.5)), distance(p, vec2(0.0, -0.5)));
  float notch = abs(p.y) * 1.4 + 0.7 - p.x;
  return min(leaf, notch);
}

float bolt(vec2 p, float t) {
  float flip = mod(floor(t * 9.0), 2.0) * 2.0 - 1.0;
  float zigzag = (abs(fract(p.x * 1.25 + 0.5) - 0.5) * 4.0 - 1.0) * 0.4 * flip;
  return (0.56 * (1.0 - p.x * p.x) * (1.0 - t * 0.7) - abs(p.y - zigzag)) * 0.5;
}

float beam(vec2 p, float t) {
  return 0.96 * (1.0 - pow(abs(p.x), 12.0)) * (1.0 - t * t) - abs(p.y);
}

float bubble(vec2 p, float t, float block) {
  float skin = max(0.09, block * 0.6) - abs(length(p) - 0.84);
  float torn = sin(atan(p.y, p.x) * 5.0) - mix(-1.1, 1.0, clamp(t * 6.0 - 5.0, 0.0, 1.0));
  float shine = t < 0.84 ? 0.2 - distance(p, vec2(-0.36, -0.36)) : 0.0;
  return max(min(skin, torn), shine * 2.0);
}

float letter(vec2 p) {
  float top = line(p, vec2(-0.5, -0.62), vec2(0.5, -0.62));
  float middle = line(p, vec2(0.5, -0.62), vec2(-0.5, 0.62));
  float bottom = line(p, vec2(-0.5, 0.62), vec2(0.55, 0.62));
  return 0.28 - min(top, min(middle, bottom));
}

/** As far open as it is old. */
float eye(vec2 p, float t) {
  if (t < 0.1) {
    float lid = abs(length(p - vec2(0.0, -0.75)) - 1.05);
    float lashes = min(line(p, vec2(0.0, 0.3), vec2(0.0, 0.62)), line(vec2(abs(p.x), p.y), vec2(0.42, 0.2), vec2(0.58, 0.48)));
    return min(0.1 - min(p.y > -0.1 ? lid : 1.0, lashes), 0.04);
  }
  float high = 0.62 * t;
  float radius = (0.92 + high * high) / (2.0 * high);
  float almond = radius - length(vec2(p.x, abs(p.y) + radius - high));
  float slit = abs(p.x) - 0.16 * (1.0 - p.y * p.y / (high * high));
  return min(almond, max(slit, 0.02));
}

float inside(vec2 p, float t, float block) {
  switch (vShape) {
    case 0: return ring(p, t, block);
    case 1: return burst(p, t);
    case 2: return slash(p, t);
    case 3: return spark(p, t);
    case 4: return puff(p, t);
    case 5: return petal(p);
    case 6: return bolt(p, t);
    case 7: return beam(p, t);
    case 8: return bubble(p, t, block);
    case 9: return letter(p);
    default: return eye(p, t);
  }
}

void main() {
  vec2 right = dFdx(vPoint);
  vec2 up = dFdy(vPoint);
  vec2 toMiddle = 1.0 - mod(gl_FragCoord.xy, 2.0);
  float block = 2.0 * max(length(right), length(up));
  float depth = inside(vPoint + right * toMiddle.x + up * toMiddle.y, vAge, block);
  if (depth <= 0.0) discard;
  vec3 colour = depth > clamp(RIM, block, block * 3.0) ? vCore.rgb : vColour.rgb;
  finalColor = vec4(colour * vColour.a, vColour.a * vCore.a);
}`
