// What lies beyond the picture is see-through.
varying vec4 v_fragmentColor;
varying vec2 v_texCoord;
uniform sampler2D u_texture;

void main() {
  vec2 inside = step(vec2(0.0), v_texCoord) * step(v_texCoord, vec2(1.0));
  vec4 color = texture2D(u_texture, v_texCoord) * v_fragmentColor;
  gl_FragColor = vec4(color.rgb, color.a * inside.x * inside.y);
}
