// One colour, tinted and faded with the model.
uniform vec3 OutLineColor;
uniform vec4 u_color;

void main() { gl_FragColor = u_color * vec4(OutLineColor, 1.0); }
