using Silk.NET.OpenGL;

namespace Tessaroon.Engine.OpenGL;

/// <summary>Remembers the device's state, so that only changes are sent, and counts these changes.</summary>
internal sealed class DeviceState(GL gl)
{
    private readonly (uint Texture, uint Sampler)[] textureUnits = new (uint, uint)[GLProgram.MeshRecordOffsetsUnit];
    private uint program, vertexArray;
    private BlendMode? blend;
    private MaskUse mask;
    private int changeCount;

    /// <summary>Forgets the state, except that of masks, because other code may have changed it.</summary>
    public void Invalidate()
    {
        Array.Clear(textureUnits);
        program = vertexArray = 0;
        blend = null;
    }

    /// <summary>Forgets the program and vertex array, because uploading and compiling change them.</summary>
    public void InvalidateProgramAndVertexArray() => program = vertexArray = 0;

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

    public void UseVertexArray(uint id)
    {
        if (vertexArray == id) return;
        gl.BindVertexArray(vertexArray = id);
        changeCount++;
    }

    public void UseTexture(int unit, uint texture, uint sampler)
    {
        if (textureUnits[unit] == (texture, sampler)) return;
        textureUnits[unit] = (texture, sampler);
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
        bool isDrawn = use.Mode == MaskMode.Draw;
        gl.ColorMask(!isDrawn, !isDrawn, !isDrawn, !isDrawn);
        SetEnabled(EnableCap.StencilTest, use.Mode != MaskMode.None);
        // For soft edges: half opacity covers half of a pixel's samples.
        SetEnabled(EnableCap.SampleAlphaToCoverage, isDrawn);
        StencilFunction test = use.Mode switch
        {
            MaskMode.KeepInside => StencilFunction.Equal,
            MaskMode.KeepOutside => StencilFunction.Notequal,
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
        (BlendingFactor source, BlendingFactor destination) = mode switch
        {
            BlendMode.Add => (BlendingFactor.One, BlendingFactor.One),
            BlendMode.Multiply => (BlendingFactor.DstColor, BlendingFactor.OneMinusSrcAlpha),
            BlendMode.Screen => (BlendingFactor.One, BlendingFactor.OneMinusSrcColor),
            _ => (BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha),
        };
        gl.BlendFuncSeparate(source, destination, BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
    }

    private void SetEnabled(EnableCap capability, bool isEnabled)
    {
        if (isEnabled) gl.Enable(capability);
        else gl.Disable(capability);
    }
}
