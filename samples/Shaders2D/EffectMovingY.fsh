// The picture runs through its own outline.
varying vec4 v_fragmentColor;
varying vec2 v_texCoord;
uniform sampler2D u_texture;
uniform float u_speed;
uniform float u_time;

void main() {
  vec2 place = vec2(v_texCoord.x, fract(v_texCoord.y + u_time * u_speed));
  gl_FragColor = texture2D(u_texture, place) * v_fragmentColor;
}
