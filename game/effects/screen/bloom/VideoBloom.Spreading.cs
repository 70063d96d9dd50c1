/*
 * Blurs the bright picture into a medium and an optional large glow by repeated shader passes,
 * each reaching about 1.41 times farther than the last. Spread turns each radius into a step
 * count. Step number and reach go by reference through SpreadTo, so the large glow resumes where
 * the medium one stopped.
 */
namespace Tessaroon;

public sealed partial class VideoBloom
{
    /// <summary>The parts of the shader.</summary>
    private enum Pass
    {
        /// <summary>
        /// Cast to int as the shader's pass index, so the order must match the shader.
        /// </summary>
        Step,
        LastStep,
        Bright,
        Add,
        Screen,
    }

    /// <summary>How many steps of spreading reach a radius; the fraction is a step done in part.</summary>
    private static double StepsFor(float radius) => radius switch
    {
        < 10 => Math.Max(0, radius * 0.1 * 1.468417),
        < 36.3287f => radius * 0.127368 + 0.194737,
        _ => MathF.Sqrt(radius) * 0.8,
    };

    /// <summary>The large glow is the medium one carried on.</summary>
    private void Spread(RenderTexture bright, RenderTexture medium, RenderTexture? large, float mediumRadius, float largeRadius)
    {
        if (mediumRadius == 0)
        {
            Drawing.Blit(bright, medium);
            return;
        }
        // A copy, because SpreadTo gives back the texture it reads from, and bright is returned by
        // the caller.
        RenderTexture current = Drawing.Rent(bright.Width, bright.Height, isHalfFloat: true);
        Drawing.Blit(bright, current);
        int step = 0;
        float reach = 1;
        current = SpreadTo(StepsFor(mediumRadius), current, medium, ref step, ref reach);
        if (large != null) current = SpreadTo(StepsFor(largeRadius), current, large, ref step, ref reach);
        Drawing.Return(current);
    }

    private RenderTexture SpreadTo(double steps, RenderTexture current, RenderTexture result, ref int step, ref float reach)
    {
        for (; step < (int)steps; step++, reach *= 1.4142135f)
        {
            RenderTexture next = Drawing.Rent(current.Width, current.Height, isHalfFloat: true);
            SetReach(step, reach);
            Drawing.Blit(current, next, material, (int)Pass.Step);
            Drawing.Return(current);
            current = next;
        }
        SetReach(step, reach);
        // Radius 20 gives 2.74 steps: two whole ones, then this pass with 0.74. It writes only to
        // result, so current stays at whole steps for the next glow.
        material.SetFloat(param2, (float)(steps - Math.Floor(steps)));
        Drawing.Blit(current, result, material, (int)Pass.LastStep);
        return current;
    }

    /// <summary>Each step takes its four points from the other diagonal.</summary>
    private void SetReach(int step, float reach)
    {
        float side = step % 2 == 0 ? reach : -reach;
        material.SetVector(param0, new Vector4(side * 4, reach, side, -reach * 4) / 3);
    }
}
