// Darkness with a round hole.
varying vec4 v_fragmentColor;
varying vec2 v_texCoord;
uniform vec2 u_center;
uniform float u_radius, u_ratio;

void main() {
  float away = length((v_texCoord - u_center) * vec2(1.0, u_ratio));
  gl_FragColor = vec4(0.0, 0.0, 0.0, smoothstep(u_radius - 0.1, u_radius, away) * v_fragmentColor.a);
}
