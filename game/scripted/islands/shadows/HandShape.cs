namespace Tessaroon;

/// <summary>A shadow that hands can make, in parts that turn on their joints. <see cref="HandShadow"/> shows it.</summary>
/// <param name="PositionY">Usual height on the wall.</param>
/// <param name="HopHeight">How high it jumps on a note.</param>
internal sealed record HandShape(float Scale, float PositionY, float HopHeight, params HandShape.Limb[] Limbs)
{
    /// <param name="Frame">Name of the frame in the drawing.</param>
    /// <param name="SwingDeg">How far a note turns the part.</param>
    internal sealed record Limb(string Frame, float X, float Y, float TurnDeg = 0, float SwingDeg = 0, bool IsMirrored = false);

    private const string Arm = "arm";

    public static readonly HandShape
        Bird = new(1.1f, 1.6f, 0.3f, new(Arm, 0.3f, -0.4f, 32), new(Arm, -0.3f, -0.4f, -32, 0, true),
            new("wing", 0, 0, -8, 28), new("wing", 0, 0, 8, -28, true), new("thumbs", 0, 0)),
        Dog = new(1.25f, 1.75f, 0.12f, new(Arm, -0.5f, -0.7f, -18),
            new("ear", -0.44f, 0.7f, 0, 14), new("jaw", 0.1f, -0.72f, 0, -24), new("muzzle", 0, 0, 0, 5)),
        Snail = new(1.25f, 1.1f, 0, new(Arm, -0.4f, -0.2f, 8), new(Arm, -1.5f, -0.4f, -66),
            new("feeler", 1.3f, 0.1f, 6, 16), new("feeler", 1.76f, 0.1f, -12, -16), new("sole", 0, 0), new("shell", -0.6f, 0.8f)),
        Hare = new(1.05f, 0.9f, 0.5f, new(Arm, -0.2f, -0.7f, -8),
            new("finger", -0.3f, 0.6f, 10, 16), new("finger", 0.16f, 0.6f, -8, -20), new("face", 0, 0)),
        Sun = new(0.9f, 2f, 0.1f, new("light", 0, 0), new(Arm, 1.5f, -0.9f, 16), new(Arm, -1.5f, -0.9f, -16, 0, true),
            new("ring", 0, 0, -2, 7), new("ring", 0, 0, 2, -7, true)),
        Hand = new(1.3f, 0.4f, 0, new(Arm, 0, 0, 0, 5), new("open", 0, 0, -14, 28));

    /// <summary>For the small copies in spots of light.</summary>
    public IEnumerable<Limb> WithoutArms => Limbs.Where(static limb => limb.Frame != Arm);
}
