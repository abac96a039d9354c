// A beam whose picture runs along it. u_offset is the height at which it ends.
varying vec4 v_fragmentColor;
varying vec2 v_texCoord;
uniform sampler2D u_texture;
uniform float u_lighting;
uniform float u_speed;
uniform float u_offset;
uniform float u_time;

void main() {
  vec2 place = vec2(v_texCoord.x, fract(v_texCoord.y + u_time * u_speed));
  vec4 color = texture2D(u_texture, place) * v_fragmentColor;
  gl_FragColor = vec4(color.rgb * u_lighting, color.a * min(1.0, u_lighting));
}
