using Silk.NET.OpenGL;

namespace Tessaroon.Engine.OpenGL;

/// <summary>One pass of a shader, compiled.</summary>
internal sealed class GLProgram
{
    public const int RecordsUnit = 15, UsesUnit = 14;

    private GLProgram(GL gl, uint id, ShaderText text, ShaderPass pass)
    {
        Id = id;
        Blend = pass.Blend;
        Run = gl.GetUniformLocation(id, "run");
        View = gl.GetUniformLocation(id, "view");
        HasDepth = gl.GetUniformLocation(id, "hasDepth");
        ScreenSize = gl.GetUniformLocation(id, "screenSize");
        Time = gl.GetUniformLocation(id, "time");
        gl.UseProgram(id);
        gl.Uniform1(gl.GetUniformLocation(id, "records"), RecordsUnit);
        gl.Uniform1(gl.GetUniformLocation(id, "uses"), UsesUnit);
        for (int i = 0; i < text.Textures.Count; i++)
            gl.Uniform1(gl.GetUniformLocation(id, text.Textures[i].Name + "Picture"), i);
    }

    public uint Id { get; }
    public BlendMode Blend { get; }
    public int Run { get; }
    public int View { get; }
    public int HasDepth { get; }
    public int ScreenSize { get; }
    public int Time { get; }

    /// <summary>The run of records that was last set. Comparing costs less than setting it again.</summary>
    public (int First, int Stride) LastRun { get; set; } = (int.MinValue, 0);
    /// <summary>The number of the draw list for which the view was last set.</summary>
    public int LastLook { get; set; } = -1;

    /// <summary>Throws a <see cref="FormatException"/> with the compiler's message if the source is wrong.</summary>
    public static GLProgram Compile(GL gl, ShaderText text, ShaderPass pass)
    {
        uint vertex = CompileStage(gl, ShaderType.VertexShader, ShaderWriter.Vertex(text, pass));
        uint fragment = CompileStage(gl, ShaderType.FragmentShader, ShaderWriter.Fragment(text, pass));
        uint id = gl.CreateProgram();
        gl.AttachShader(id, vertex);
        gl.AttachShader(id, fragment);
        gl.LinkProgram(id);
        gl.DeleteShader(vertex);
        gl.DeleteShader(fragment);
        if (gl.GetProgram(id, ProgramPropertyARB.LinkStatus) == 0) throw new FormatException(gl.GetProgramInfoLog(id));
        return new GLProgram(gl, id, text, pass);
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
