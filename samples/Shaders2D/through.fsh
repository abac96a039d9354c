// Rings that rush outwards.
varying vec4 v_fragmentColor;
varying vec2 v_texCoord;
uniform float u_time;

void main() {
  float away = length(v_texCoord - 0.5);
  float light = away * (0.5 + 0.5 * sin(40.0 * away - 14.0 * u_time));
  gl_FragColor = vec4(0.4, 0.7, 1.0, 1.0) * light * v_fragmentColor.a;
}
