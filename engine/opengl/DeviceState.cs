using Silk.NET.OpenGL;

namespace Tessaroon.Engine.OpenGL;

/// <summary>Remembers what the device is set to, so that it is told only what changes, and counts how often it was.</summary>
internal sealed class DeviceState(GL gl)
{
    private readonly (uint Texture, uint Sampler)[] units = new (uint, uint)[GLProgram.UsesUnit];
    private uint program, vertexArray;
    private BlendMode? blend;
    private MaskUse mask;
    private int changeCount;

    /// <summary>Others have set the device up in between.</summary>
    public void Forget()
    {
        Array.Clear(units);
        program = vertexArray = 0;
        blend = null;
    }

    /// <summary>Sending and compiling use programs and vertices of their own.</summary>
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

    /// <summary>The first mask of a picture wipes what others have left.</summary>
    public void UseMask(MaskUse use)
    {
        if (mask == use) return;
        mask = use;
        changeCount++;
        bool isDrawn = use.Step == MaskStep.Draw;
        gl.ColorMask(!isDrawn, !isDrawn, !isDrawn, !isDrawn);
        Switch(EnableCap.StencilTest, use.Step != MaskStep.None);
        // Soft edges: half an opacity is half of a pixel's samples.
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
