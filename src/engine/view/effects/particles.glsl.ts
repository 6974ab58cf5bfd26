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
 * Every shape is a function of the place in its square (-1 to 1) and of the particle's age: above 0 inside,
 * above 1 in the core. The place is taken at the middle of a block of 2 x 2 pixels, like everything else on the map,
 * so shapes stay crisp at any size and angle.
 */
export const fragment = /* glsl */ `#version 300 es
precision highp float;

in vec2 vPoint;
flat in int vShape;
flat in float vAge;
flat in vec4 vColour;
flat in vec4 vCore;
out vec4 finalColor;

float disc(vec2 p, vec2 centre, float radius) {
  return (radius - distance(p, centre)) / radius;
}

float line(vec2 p, vec2 a, vec2 b) {
  vec2 ab = b - a;
  return distance(p, a + ab * clamp(dot(p - a, ab) / dot(ab, ab), 0.0, 1.0));
}

float ring(vec2 p, float t) {
  float width = mix(0.3, 0.03, t);
  return 2.2 - 2.2 * abs(length(p) - 0.96 + width) / width;
}

float burst(vec2 p, float t) {
  float ray = abs(fract(atan(p.y, p.x) * 1.2732) * 2.0 - 1.0);
  float reach = mix(0.46, 0.98, ray);
  float r = length(p);
  float hole = r - mix(-0.5, 1.0, t * t) * reach;
  return min((reach - r) * 4.5, hole * 7.0);
}

float slash(vec2 p, float t) {
  float crescent = min(0.97 - length(p), length(p - vec2(0.0, mix(0.5, 0.24, t))) - 0.98);
  float front = mix(-0.6, 1.6, min(t * 4.0, 1.0)) - p.x;
  float back = p.x - mix(-2.4, 1.0, t * t);
  return min(crescent * 8.0, min(front, back) * 5.0);
}

float spark(vec2 p, float t) {
  return (0.94 - abs(p.x) - abs(p.y) * mix(2.2, 4.0, t)) * 3.2;
}

float puff(vec2 p, float t) {
  float cloud = max(disc(p, vec2(-0.3, 0.16), 0.6), max(disc(p, vec2(0.34, 0.22), 0.52), disc(p, vec2(0.06, -0.3), 0.58)));
  float hole = distance(p, vec2(0.3, 0.34)) - mix(-0.2, 1.5, t * t);
  return min(cloud * 2.4, hole * 6.0);
}

float petal(vec2 p, float t) {
  float leaf = min(1.1 - distance(p, vec2(0.0, 0.5)), 1.1 - distance(p, vec2(0.0, -0.5)));
  float notch = abs(p.y) * 1.4 + 0.7 - p.x;
  return min(leaf * 3.4, notch * 5.0);
}

float bolt(vec2 p, float t) {
  float flip = mod(floor(t * 9.0), 2.0) * 2.0 - 1.0;
  float zigzag = (abs(fract(p.x * 1.25 + 0.5) - 0.5) * 4.0 - 1.0) * 0.4 * flip;
  float width = 0.56 * (1.0 - p.x * p.x) * (1.0 - t * 0.7);
  return 2.0 - 2.0 * abs(p.y - zigzag) / max(width, 0.001);
}

float beam(vec2 p, float t) {
  float width = 0.94 * (1.0 - pow(abs(p.x), 12.0)) * (1.0 - t * t);
  return 1.8 - 1.8 * abs(p.y) / max(width, 0.001);
}

float bubble(vec2 p, float t) {
  float r = length(p);
  float skin = 0.1 - abs(r - 0.84);
  float burstOpen = sin(atan(p.y, p.x) * 5.0) - mix(-1.1, 1.0, clamp(t * 6.0 - 5.0, 0.0, 1.0));
  float shine = disc(p, vec2(-0.36, -0.36), 0.2) * 4.0 * step(t, 0.84);
  return max(min(skin * 9.0, burstOpen * 9.0), shine);
}

float letter(vec2 p, float t) {
  float d = min(line(p, vec2(-0.5, -0.62), vec2(0.5, -0.62)), line(p, vec2(0.5, -0.62), vec2(-0.5, 0.62)));
  d = min(d, line(p, vec2(-0.5, 0.62), vec2(0.55, 0.62)));
  return (0.27 - d) * 8.0;
}

void main() {
  vec2 toMiddle = 1.0 - mod(gl_FragCoord.xy, 2.0);
  vec2 p = vPoint + dFdx(vPoint) * toMiddle.x + dFdy(vPoint) * toMiddle.y;
  float t = vAge;
  float depth;
  switch (vShape) {
    case 0: depth = ring(p, t); break;
    case 1: depth = burst(p, t); break;
    case 2: depth = slash(p, t); break;
    case 3: depth = spark(p, t); break;
    case 4: depth = puff(p, t); break;
    case 5: depth = petal(p, t); break;
    case 6: depth = bolt(p, t); break;
    case 7: depth = beam(p, t); break;
    case 8: depth = bubble(p, t); break;
    default: depth = letter(p, t);
  }
  if (depth <= 0.0) discard;
  vec3 colour = depth > 1.0 ? vCore.rgb : vColour.rgb;
  finalColor = vec4(colour * vColour.a, vColour.a * vCore.a);
}`
