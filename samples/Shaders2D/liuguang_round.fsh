// A light runs around the middle.
varying vec4 v_fragmentColor;
varying vec2 v_texCoord;
uniform sampler2D u_texture;
uniform float u_rate;  // share of the circle that is lit
uniform float u_speed;  // turns a second
uniform float u_time;

void main() {
  vec4 color = texture2D(u_texture, v_texCoord) * v_fragmentColor;
  vec2 place = v_texCoord - 0.5;
  float turn = fract(atan(place.y, place.x) / 6.2831853 - u_time * u_speed);
  float light = max(0.0, 1.0 - turn / max(u_rate, 0.01));
  gl_FragColor = vec4(color.rgb * (1.0 + light), color.a);
}
