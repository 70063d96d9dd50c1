/*
 * Builds the GLSL text of both stages from fixed pieces, the shader's own functions and
 * declarations generated from its textures, properties and varyings. The vertex stage finds the
 * object's record, calls place() and passes its results on; the pixel stage copies them back into
 * globals of the same names and calls paint(). Both sides must agree on the record's layout and on
 * the names made by WriteVaryings, so a change to one stage usually needs the same change in the
 * other.
 */
using System.Text;

namespace Tessaroon.Engine.OpenGL;

/// <summary>
/// Wraps the functions of a shader file into a complete program. Every object drawn has a record in one texture buffer: its
/// position, colour and rectangles, then the values of its material. So objects with different values can still share a draw
/// call.
/// </summary>
internal static class ShaderWriter
{
    /// <summary>
    /// Number of vec4s before the material's values: two rows of the matrix, tint, part of the picture, rectangle. For cameras
    /// with perspective, the matrix's third row (depth) follows after the values.
    /// </summary>
    public const int RecordHeaderLength = 5;

    /// <summary>
    /// The first values of a material, up to this many vec4s, are passed from the vertex to the pixel stage, which costs less than
    /// reading them again.
    /// </summary>
    private const int MaxFlatVectors = 8;

    /// <summary>
    /// Both programs begin with this text, because GLSL wants #version before any other code. The
    /// plain globals can be read and written by the shader's functions in either stage.
    /// </summary>
    private const string Inputs = """
        #version 330 core
        uniform samplerBuffer records;
        uniform vec2 screenSize;
        uniform float time;
        vec3 position;
        vec2 uv, uv2;
        vec4 tint, shape;
        float kind;
        vec4 premultiplied(vec4 c) { return vec4(c.rgb * c.a, c.a); }
        vec4 straight(vec4 c) { return c.a > 0.0 ? vec4(c.rgb / c.a, c.a) : vec4(0.0); }
        vec4 over(vec4 top, vec4 below) { return top + below * (1.0 - top.a); }

        """;

    private const string VertexInputs = """
        layout(location = 0) in vec3 vertexPosition;
        layout(location = 1) in vec2 vertexUv;
        layout(location = 2) in vec4 vertexColor;
        layout(location = 3) in vec4 vertexShape;
        layout(location = 4) in int vertexCopy;
        layout(location = 5) in float vertexKind;
        uniform isamplerBuffer recordOffsets;
        uniform ivec2 run;
        uniform vec4 view[3];
        uniform bool hasDepth;

        """;

    /// <summary>
    /// With run.x at 0 or more, the record is at run.x plus the sprite's number times run.y; a
    /// stride of 0 gives all vertices the same record. A negative run.x looks the offset up by
    /// vertexCopy. For example, vertex 6 belongs to sprite 1 and is its corner (1, 1). Record must
    /// be set before place(), since the property macros read from it. Clipping needs z &lt;= w, so
    /// 0.02 - width cuts off widths below 0.01. The text leaves main() open for MakeVertexShader to
    /// add lines and the closing brace.
    /// </summary>
    private const string VertexMain = """
        void main()
        {
            int at = run.x >= 0 ? run.x + (gl_VertexID >> 2) * run.y : texelFetch(recordOffsets, vertexCopy).x;
            // Sprites have no vertices, only their numbers: four for each, around it.
            bool isSprite = run.y > 0;
            vec2 corner = vec2(gl_VertexID + 1 >> 1 & 1, gl_VertexID >> 1 & 1);
            vec3 vertex = isSprite ? vec3(corner, 0.0) : vertexPosition;
            vec4 part = texelFetch(records, at + 3), rect = texelFetch(records, at + 4);
            position = vec3(rect.xy + vertex.xy * rect.zw, vertex.z);
            uv = part.xy + (isSprite ? corner : vertexUv) * part.zw;
            shape = isSprite ? vec4(corner, 0.0, 1.0) : vertexShape;
            uv2 = shape.xy;
            kind = vertexKind;
            tint = premultiplied((isSprite ? vec4(1.0) : vertexColor) * texelFetch(records, at + 2));
            record = at + 5;
            place();
            vec4 local = vec4(position, 1.0);
            vec4 world = vec4(dot(texelFetch(records, at), local), dot(texelFetch(records, at + 1), local), 0.0, 1.0);
            if (hasDepth) world.z = dot(texelFetch(records, record + valueLength), local);
            float width = dot(view[2], world);
            // Cuts off what is too near.
            gl_Position = vec4(dot(view[0], world), dot(view[1], world), 0.02 - width, width);
            positionOut = position;
            uvOut = vec4(uv, uv2);
            tintOut = tint;
            shapeOut = shape;
            kindOut = kind;

        """;

    /// <summary>
    /// In cover, a distance of 0 gives 0.5, and half a pixel inside (negative) gives 1; the lower
    /// limit of 1e-6 avoids dividing by zero where the distance is constant. It uses fwidth, which
    /// only the pixel stage has. The noise in grain shifts a colour by at most half of 1/255.
    /// </summary>
    private const string FragmentInputs = """
        float cover(float distance) { return clamp(0.5 - distance / max(fwidth(distance), 1e-6), 0.0, 1.0); }
        vec4 grain(vec4 c)
        {
            float noise = fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715))));
            return vec4(c.rgb + (noise - 0.5) / 255.0, c.a);
        }
        out vec4 pixelColor;

        """;

    private const string FragmentMain = """
        void main()
        {
            position = positionOut;
            uv = uvOut.xy;
            uv2 = uvOut.zw;
            tint = tintOut;
            shape = shapeOut;
            kind = kindOut;

        """;

    public static string MakeVertexShader(ShaderSource source, ShaderPass pass)
    {
        var code = new StringBuilder(Inputs).Append(VertexInputs);
        WriteVaryings(code, source, "out");
        code.Append($"const int valueLength = {source.VectorCount};\n");
        // No flat vectors here: in this stage they are outputs that are filled only at the end of
        // main(), after place() has run, so place() must read its values from the record.
        WriteValues(code, source, flatCount: 0);
        // VertexMain calls place() in any case, so a pass without one gets an empty one. The
        // values and varyings are declared before it, because GLSL needs names declared before
        // their use.
        code.Append(pass.Vertex.Contains("void place(") ? pass.Vertex : "void place() { }\n").Append(VertexMain);
        for (int i = 0; i < FlatVectorCount(source); i++) code.Append($"    flat{i} = texelFetch(records, record + {i});\n");
        foreach (string varying in source.Varyings) code.Append($"    {NameOf(varying)}Out = {NameOf(varying)};\n");
        return code.Append("}\n").ToString();
    }

    public static string MakeFragmentShader(ShaderSource source, ShaderPass pass)
    {
        var code = new StringBuilder(Inputs).Append(FragmentInputs);
        WriteVaryings(code, source, "in");
        WriteValues(code, source, FlatVectorCount(source));
        code.Append(pass.Fragment).Append(FragmentMain);
        foreach (string varying in source.Varyings) code.Append($"    {NameOf(varying)} = {NameOf(varying)}Out;\n");
        return code.Append("    pixelColor = paint();\n}\n").ToString();
    }

    /// <summary>
    /// With 11 vectors, 8 are passed on and the pixel stage fetches the other 3 itself.
    /// </summary>
    private static int FlatVectorCount(ShaderSource source) => Math.Min(source.VectorCount, MaxFlatVectors);

    private static void WriteVaryings(StringBuilder code, ShaderSource source, string qualifier)
    {
        // Both stages get their declarations from here and differ only in the qualifier, because
        // outputs and inputs are matched by name and type. GLSL demands flat for the integer. A
        // varying "vec2 wave" becomes a global wave and a passed waveOut.
        code.Append($"flat {qualifier} int record;\n{qualifier} vec3 positionOut;\n")
            .Append($"{qualifier} vec4 uvOut, tintOut, shapeOut;\nflat {qualifier} float kindOut;\n");
        for (int i = 0; i < FlatVectorCount(source); i++) code.Append($"flat {qualifier} vec4 flat{i};\n");
        foreach (string varying in source.Varyings) code.Append($"{varying};\n{qualifier} {varying}Out;\n");
    }

    private static void WriteValues(StringBuilder code, ShaderSource source, int flatCount)
    {
        // A texture named "dirt" gives the sampler dirtPicture, a function dirt(at) and a macro
        // dirtSize. GLProgram looks up the sampler with the same suffix.
        foreach (ShaderTexture texture in source.Textures)
            code.Append($"uniform sampler2D {texture.Name}Picture;\n")
                .Append($"vec4 {texture.Name}(vec2 at) {{ return texture({texture.Name}Picture, at); }}\n")
                .Append($"#define {texture.Name}Size vec2(textureSize({texture.Name}Picture, 0))\n");
        // Properties are macros, so that values which aren't passed on are only read where they are used.
        foreach (ShaderProperty property in source.Properties)
        {
            // Offsets count floats. Offset 6 with two floats gives index 1 and "zw", so flat1.zw
            // if passed on. A property must fit within one vec4, otherwise Substring throws.
            // Integers are stored as floats, hence the rounding.
            int index = property.Offset / 4;
            string vector = index < flatCount ? $"flat{index}" : $"texelFetch(records, record + {index})";
            string value = $"{vector}.{"xyzw".Substring(property.Offset % 4, property.FloatCount)}";
            code.Append($"#define {property.Name} {(property.Type == "int" ? $"int(round({value}))" : value)}\n");
        }
    }

    /// <summary>
    /// Takes what follows the first space: "vec2 wave" gives "wave".
    /// </summary>
    private static string NameOf(string varying) => varying[(varying.IndexOf(' ') + 1)..];
}
