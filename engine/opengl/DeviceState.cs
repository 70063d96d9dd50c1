using Silk.NET.OpenGL;

namespace Tessaroon.Engine.OpenGL;

/// <summary>Remembers the device's state, so that only changes are sent, and counts these changes.</summary>
internal sealed class DeviceState(GL gl)
{
    private readonly (uint Texture, uint Sampler)[] units = new (uint, uint)[GLProgram.UsesUnit];
    private uint program, vertexArray;
    private BlendMode? blend;
    private MaskUse mask;
    private int changeCount;

    /// <summary>Forgets the state, except that of masks, because other code may have changed it.</summary>
    public void Forget()
    {
        Array.Clear(units);
        program = vertexArray = 0;
        blend = null;
    }

    /// <summary>Forgets the program and vertex array, because uploading and compiling change them.</summary>
    public void ForgetObjects() => program = vertexArray = 0;

    public int TakeChangeCount()
    {
        int count = changeCount;
        changeCount = 0;
        return count;
    }

    public void UseProgram(uint id)
    {
        if (program == id) return;
        gl.UseProgram(program = id);
        changeCount++;
    }

    public void UseVertices(uint id)
    {
        if (vertexArray == id) return;
        gl.BindVertexArray(vertexArray = id);
        changeCount++;
    }

    public void UseTexture(int unit, uint texture, uint sampler)
    {
        if (units[unit] == (texture, sampler)) return;
        units[unit] = (texture, sampler);
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        gl.BindTexture(TextureTarget.Texture2D, texture);
        gl.BindSampler((uint)unit, sampler);
        changeCount++;
    }

    /// <summary>
    /// Sets up the stencil test. Masks are numbered from 1, and again from 1 after 255; drawing mask 1 clears what earlier ones
    /// have left.
    /// </summary>
    public void UseMask(MaskUse use)
    {
        if (mask == use) return;
        mask = use;
        changeCount++;
        bool isDrawn = use.Step == MaskStep.Draw;
        gl.ColorMask(!isDrawn, !isDrawn, !isDrawn, !isDrawn);
        Switch(EnableCap.StencilTest, use.Step != MaskStep.None);
        // For soft edges: half opacity covers half of a pixel's samples.
        Switch(EnableCap.SampleAlphaToCoverage, isDrawn);
        StencilFunction test = use.Step switch
        {
            MaskStep.KeepInside => StencilFunction.Equal,
            MaskStep.KeepOutside => StencilFunction.Notequal,
            _ => StencilFunction.Always,
        };
        gl.StencilFunc(test, use.Number, byte.MaxValue);
        gl.StencilOp(StencilOp.Keep, StencilOp.Keep, isDrawn ? StencilOp.Replace : StencilOp.Keep);
        if (isDrawn && use.Number == 1) gl.Clear(ClearBufferMask.StencilBufferBit);
    }

    /// <summary>All colours are premultiplied.</summary>
    public void UseBlend(BlendMode mode)
    {
        if (blend == mode) return;
        blend = mode;
        changeCount++;
        if (mode == BlendMode.Replace)
        {
            gl.Disable(EnableCap.Blend);
            return;
        }
        gl.Enable(EnableCap.Blend);
        (BlendingFactor source, BlendingFactor there) = mode switch
        {
            BlendMode.Add => (BlendingFactor.One, BlendingFactor.One),
            BlendMode.Multiply => (BlendingFactor.DstColor, BlendingFactor.OneMinusSrcAlpha),
            BlendMode.Screen => (BlendingFactor.One, BlendingFactor.OneMinusSrcColor),
            _ => (BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha),
        };
        gl.BlendFuncSeparate(source, there, BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
    }

    private void Switch(EnableCap what, bool on)
    {
        if (on) gl.Enable(what);
        else gl.Disable(what);
    }
}
