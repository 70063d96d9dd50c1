/*
 * Turns one pass of a shader into a linked OpenGL program and holds what is needed to draw with
 * it. Compile takes the code of both stages from ShaderWriter, compiles and links it, then calls
 * the private constructor, which looks up the uniforms and assigns texture units. LastRecordRun
 * and LastDrawListNumber start at int.MinValue and -1; this class doesn't update them, so whoever
 * sets those uniforms must.
 */
using Silk.NET.OpenGL;

namespace Tessaroon.Engine.OpenGL;

/// <summary>One pass of a shader, compiled.</summary>
internal sealed class GLProgram
{
    /// <summary>
    /// Pictures take the units from 0 up, in the order of source.Textures, and TextureStore binds
    /// unit 13 for uploads. So a shader's pictures must stay below 13.
    /// </summary>
    public const int RecordsUnit = 15, MeshRecordOffsetsUnit = 14;

    private GLProgram(GL gl, uint id, ShaderSource source, ShaderPass pass)
    {
        Id = id;
        Blend = pass.Blend;
        RecordRunLocation = gl.GetUniformLocation(id, "run");
        ViewLocation = gl.GetUniformLocation(id, "view");
        HasDepthLocation = gl.GetUniformLocation(id, "hasDepth");
        ScreenSizeLocation = gl.GetUniformLocation(id, "screenSize");
        TimeLocation = gl.GetUniformLocation(id, "time");
        // Uniform1 writes to the program in use, so this comes first. The program keeps its unit
        // numbers, so they needn't be set again for each draw.
        gl.UseProgram(id);
        gl.Uniform1(gl.GetUniformLocation(id, "records"), RecordsUnit);
        gl.Uniform1(gl.GetUniformLocation(id, "recordOffsets"), MeshRecordOffsetsUnit);
        for (int i = 0; i < source.Textures.Count; i++)
            gl.Uniform1(gl.GetUniformLocation(id, source.Textures[i].Name + "Picture"), i);
    }

    public uint Id { get; }
    public BlendMode Blend { get; }
    public int RecordRunLocation { get; }
    public int ViewLocation { get; }
    public int HasDepthLocation { get; }
    public int ScreenSizeLocation { get; }
    public int TimeLocation { get; }

    /// <summary>The run of records that was last set. Comparing costs less than setting it again.</summary>
    public (int First, int Stride) LastRecordRun { get; set; } = (int.MinValue, 0);
    /// <summary>The number of the draw list for which the view was last set.</summary>
    public int LastDrawListNumber { get; set; } = -1;

    /// <summary>Throws a <see cref="FormatException"/> with the compiler's message if the source is wrong.</summary>
    public static GLProgram Compile(GL gl, ShaderSource source, ShaderPass pass)
    {
        uint vertex = CompileStage(gl, ShaderType.VertexShader, ShaderWriter.MakeVertexShader(source, pass));
        uint fragment = CompileStage(gl, ShaderType.FragmentShader, ShaderWriter.MakeFragmentShader(source, pass));
        uint id = gl.CreateProgram();
        gl.AttachShader(id, vertex);
        gl.AttachShader(id, fragment);
        gl.LinkProgram(id);
        // While attached, the shaders are only marked for deletion; OpenGL frees them together
        // with the program.
        gl.DeleteShader(vertex);
        gl.DeleteShader(fragment);
        if (gl.GetProgram(id, ProgramPropertyARB.LinkStatus) == 0) throw new FormatException(gl.GetProgramInfoLog(id));
        return new GLProgram(gl, id, source, pass);
    }

    private static uint CompileStage(GL gl, ShaderType type, string code)
    {
        uint id = gl.CreateShader(type);
        gl.ShaderSource(id, code);
        gl.CompileShader(id);
        if (gl.GetShader(id, ShaderParameterName.CompileStatus) == 0) throw new FormatException(gl.GetShaderInfoLog(id));
        return id;
    }
}
