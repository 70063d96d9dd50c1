using Silk.NET.OpenGL;

namespace Tessaroon.Engine.OpenGL;

/// <summary>Compiles each shader on first use. A broken one is reported once, then copies its picture unchanged.</summary>
internal sealed class ProgramStore(GL gl) : IDisposable
{
    private readonly List<GLProgram> programs = [];

    public GLProgram Get(Shader shader, int pass)
    {
        if (shader.Program is not ProgramSet known || known.Store != this)
            shader.Program = known = new ProgramSet(this, Compile(shader));
        return known.Passes[Math.Clamp(pass, 0, known.Passes.Length - 1)];
    }

    public void Dispose()
    {
        foreach (GLProgram program in programs) gl.DeleteProgram(program.Id);
    }

    private GLProgram[] Compile(Shader shader)
    {
        try
        {
            return CompilePasses(shader.Text);
        }
        catch (FormatException error)
        {
            // Harmless warnings can come before the error.
            string[] lines = error.Message.Split('\n');
            string? firstError = lines.FirstOrDefault(static line => line.Contains("error", StringComparison.OrdinalIgnoreCase));
            string complaint = (firstError ?? lines[0]).Trim();
            Log.Warning($"{Content.PathOf($"shaders/{shader.Name}.glsl")}: {complaint}; what uses it is drawn unchanged");
            shader.FallBack();
            return CompilePasses(shader.Text);
        }
    }

    private GLProgram[] CompilePasses(ShaderText text)
    {
        GLProgram[] passes = text.Passes.Select(pass => GLProgram.Compile(gl, text, pass)).ToArray();
        programs.AddRange(passes);
        return passes;
    }

    private sealed record ProgramSet(ProgramStore Store, GLProgram[] Passes);
}
