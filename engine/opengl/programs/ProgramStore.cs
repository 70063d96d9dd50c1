/*
 * Compiles the passes of a shader when Get first asks for one, and keeps them in a ProgramSet on
 * the shader itself, so that later calls only pick from an array. If compiling throws a
 * FormatException, the error is logged, the shader switches to its fallback and is compiled again.
 * Dispose deletes the programs that CompilePasses has put on the list.
 */
using Silk.NET.OpenGL;

namespace Tessaroon.Engine.OpenGL;

/// <summary>Compiles each shader on first use. A broken one is reported once, then copies its picture unchanged.</summary>
internal sealed class ProgramStore(GL gl) : IDisposable
{
    private readonly List<GLProgram> programs = [];

    public GLProgram Get(Shader shader, int pass)
    {
        // A set from another store holds ids that this store didn't make, so it is replaced.
        if (shader.Program is not ProgramSet programSet || programSet.Store != this)
            shader.Program = programSet = new ProgramSet(this, Compile(shader));
        // Numbers out of range give the nearest pass: with two passes, 5 gives the second.
        return programSet.Passes[Math.Clamp(pass, 0, programSet.Passes.Length - 1)];
    }

    public void Dispose()
    {
        foreach (GLProgram program in programs) gl.DeleteProgram(program.Id);
    }

    private GLProgram[] Compile(Shader shader)
    {
        try
        {
            return CompilePasses(shader.Source);
        }
        catch (FormatException error)
        {
            // Harmless warnings can come before the error.
            string[] lines = error.Message.Split('\n');
            string? firstError = lines.FirstOrDefault(static line => line.Contains("error", StringComparison.OrdinalIgnoreCase));
            string message = (firstError ?? lines[0]).Trim();
            Log.Warning($"{Content.PathOf($"shaders/{shader.Name}.glsl")}: {message}; what uses it is drawn unchanged");
            // Must come before Source is read again for the second attempt.
            shader.UseFallback();
            return CompilePasses(shader.Source);
        }
    }

    private GLProgram[] CompilePasses(ShaderSource source)
    {
        GLProgram[] passes = source.Passes.Select(pass => GLProgram.Compile(gl, source, pass)).ToArray();
        programs.AddRange(passes);
        return passes;
    }

    private sealed record ProgramSet(ProgramStore Store, GLProgram[] Passes);
}
