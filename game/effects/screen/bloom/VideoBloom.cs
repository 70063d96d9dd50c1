namespace Tessaroon;

/// <summary>
/// A glow around bright parts of the main camera's picture. It is calculated on a small copy, whatever the size of the screen, so
/// that wide glows are fast.
/// </summary>
public sealed class VideoBloom : CameraEffect
{
    /// <summary>Height of the small copy, in pixels.</summary>
    private const float WorkingHeight = 198;
    private const float DefaultThreshold = 0.75f, DefaultAmount = 0.5f;

    private static readonly int mediumBloomId = Shader.PropertyId("_MediumBloom"), largeBloomId = Shader.PropertyId("_LargeBloom");
    private static readonly int param0Id = Shader.PropertyId("_Param0"), param1Id = Shader.PropertyId("_Param1");
    private static readonly int param2Id = Shader.PropertyId("_Param2");

    private readonly Material material = new("Screen/Bloom");

    public float Threshold = DefaultThreshold;
    public float MasterAmount = DefaultAmount;
    public float MediumAmount = 1;
    /// <summary>Strength of a second, wider glow; 0 turns it off.</summary>
    public float LargeAmount;
    public Color Tint = Color.White;
    /// <summary>Radius of the glow, in pixels of the camera's picture.</summary>
    public float KernelSize = 50;
    public float MediumKernelScale = 1;
    public float LargeKernelScale = 3;
    public BlendingMode BlendMode;

    /// <summary>Turns the glow off and restores the values from before an event set them.</summary>
    public void Reset() => (Enabled, Threshold, MasterAmount, Tint) = (false, DefaultThreshold, DefaultAmount, Color.White);

    public override void Render(RenderTexture source, RenderTexture destination)
    {
        if (MediumAmount == 0 && LargeAmount == 0 || MasterAmount == 0)
        {
            Drawing.Blit(source, destination);
            return;
        }
        float scale = WorkingHeight / source.Height;
        int width = (int)(scale * source.Width), height = (int)(scale * source.Height);
        RenderTexture bright = ExtractBrightParts(source, scale, width, height);
        RenderTexture medium = Drawing.Rent(width, height, isHalfFloat: true);
        RenderTexture? large = LargeAmount != 0 ? Drawing.Rent(width, height, isHalfFloat: true) : null;

        float mediumRadius = scale * KernelSize * MediumKernelScale;
        Blur(bright, medium, large, mediumRadius, MathF.Max(mediumRadius, scale * KernelSize * LargeKernelScale));
        Combine(source, destination, medium, large);

        Drawing.Return(bright);
        Drawing.Return(medium);
        if (large != null) Drawing.Return(large);
    }

    private RenderTexture ExtractBrightParts(RenderTexture source, float scale, int width, int height)
    {
        RenderTexture bright = Drawing.Rent(width, height, isHalfFloat: true);
        material.SetFloat(param2Id, Threshold);
        if (scale > 0.99f)
        {
            Drawing.Blit(source, bright, material, (int)Pass.Bright);
            return bright;
        }
        // Shrink the picture in two steps, so that small lights don't fall between the pixels and flicker.
        RenderTexture half = Drawing.Rent(2 * width, 2 * height, isHalfFloat: true);
        Drawing.Blit(source, half);
        Drawing.Blit(half, bright, material, (int)Pass.Bright);
        Drawing.Return(half);
        return bright;
    }

    private void Combine(RenderTexture source, RenderTexture destination, RenderTexture medium, RenderTexture? large)
    {
        material.SetTexture(mediumBloomId, medium);
        material.SetTexture(largeBloomId, large);
        material.SetVector(param0Id, new Vector4(MediumAmount, LargeAmount, 0, 0) * MasterAmount * 0.5f);
        material.SetVector(param1Id, new Vector4(Tint.R, Tint.G, Tint.B, 1));
        Drawing.Blit(source, destination, material, (int)(BlendMode == BlendingMode.Screen ? Pass.Screen : Pass.Add));
    }

    /// <summary>Number of blur steps for a radius. The fraction stands for a partial last step.</summary>
    private static double BlurStepsFor(float radius) => radius switch
    {
        < 10 => Math.Max(0, radius * 0.1 * 1.468417),
        < 36.3287f => radius * 0.127368 + 0.194737,
        _ => MathF.Sqrt(radius) * 0.8,
    };

    /// <summary>Blurs the bright parts. The large glow continues from the medium one.</summary>
    private void Blur(RenderTexture bright, RenderTexture medium, RenderTexture? large, float mediumRadius, float largeRadius)
    {
        if (mediumRadius == 0)
        {
            Drawing.Blit(bright, medium);
            return;
        }
        RenderTexture current = Drawing.Rent(bright.Width, bright.Height, isHalfFloat: true);
        Drawing.Blit(bright, current);
        int step = 0;
        float sampleDistance = 1;
        current = BlurTo(BlurStepsFor(mediumRadius), current, medium, ref step, ref sampleDistance);
        if (large != null) current = BlurTo(BlurStepsFor(largeRadius), current, large, ref step, ref sampleDistance);
        Drawing.Return(current);
    }

    private RenderTexture BlurTo(double steps, RenderTexture current, RenderTexture result, ref int step, ref float sampleDistance)
    {
        for (; step < (int)steps; step++, sampleDistance *= 1.4142135f)
        {
            RenderTexture next = Drawing.Rent(current.Width, current.Height, isHalfFloat: true);
            SetSampleDistance(step, sampleDistance);
            Drawing.Blit(current, next, material, (int)Pass.Step);
            Drawing.Return(current);
            current = next;
        }
        SetSampleDistance(step, sampleDistance);
        material.SetFloat(param2Id, (float)(steps - Math.Floor(steps)));
        Drawing.Blit(current, result, material, (int)Pass.LastStep);
        return current;
    }

    /// <summary>Sets the offsets at which a step samples the picture. Every other step is mirrored.</summary>
    private void SetSampleDistance(int step, float sampleDistance)
    {
        float signedDistance = step % 2 == 0 ? sampleDistance : -sampleDistance;
        material.SetVector(param0Id, new Vector4(signedDistance * 4, sampleDistance, signedDistance, -sampleDistance * 4) / 3);
    }

    private enum Pass
    {
        Step,
        LastStep,
        Bright,
        Add,
        Screen,
    }
}
