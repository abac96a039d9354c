// Drifting clouds of gas behind two layers of stars. Cheap enough for a software renderer.
varying vec4 v_fragmentColor;
varying vec2 v_texCoord;
uniform float u_time;
uniform float u_shape;  // height over width

float chance(vec2 cell) { return fract(sin(dot(cell, vec2(12.9898, 78.233))) * 43758.5453); }

float stars(vec2 place, float size) {
  vec2 cell = floor(place * size), inside = fract(place * size) - 0.5;
  float luck = chance(cell);
  vec2 offset = (vec2(luck, chance(cell + 7.0)) - 0.5) * 0.7;
  float glow = max(0.0, 1.0 - length(inside - offset) * (9.0 + luck * 14.0));
  return luck > 0.55 ? glow * (0.65 + 0.35 * sin(u_time * 2.0 + luck * 60.0)) : 0.0;
}

void main() {
  vec2 p = vec2(v_texCoord.x, v_texCoord.y * u_shape);
  vec2 q = p * 2.4 - vec2(0.0, u_time * 0.05);
  q += 0.55 * sin(q.yx * 1.9 + u_time * 0.06 + vec2(0.0, 1.7));
  q += 0.28 * sin(q.yx * 4.1 + vec2(2.3, 0.4));
  float cloud = 0.5 + 0.5 * sin(q.x * 2.1 + sin(q.y * 2.7));
  float veil = 0.5 + 0.5 * sin(q.y * 1.7 - q.x * 1.3 + 2.0);
  vec3 color = mix(vec3(0.016, 0.027, 0.086), vec3(0.055, 0.12, 0.30), cloud * cloud);
  color += vec3(0.30, 0.07, 0.34) * veil * veil * veil * (0.35 + 0.4 * cloud);
  color += vec3(0.03, 0.20, 0.26) * pow(cloud * veil, 3.0);
  color += vec3(0.75, 0.85, 1.0) * stars(p - vec2(0.0, u_time * 0.03), 11.0);
  color += vec3(0.9, 0.8, 0.7) * 0.6 * stars(p - vec2(0.0, u_time * 0.015), 23.0);
  gl_FragColor = vec4(color, 1.0) * v_fragmentColor;
}
