// Thins out and turns blue towards its old end.
varying vec4 v_fragmentColor;
varying vec2 v_texCoord;
uniform sampler2D u_texture;

void main() {
  float life = v_fragmentColor.a;
  float across = (v_texCoord.y - 0.5) / max(life, 0.05) + 0.5;
  vec4 color = texture2D(u_texture, vec2(v_texCoord.x, clamp(across, 0.0, 1.0)));
  vec3 tint = mix(vec3(0.2, 0.4, 1.0), vec3(1.0), life);
  float tip = smoothstep(0.0, 0.08, 1.0 - v_texCoord.x);
  gl_FragColor = vec4(color.rgb * tint * v_fragmentColor.rgb, color.a * life * tip);
}
