namespace Tessaroon;

/// <summary>A pose of the Overseer. Horns turn outwards, in degrees; a hand that is null is out of sight.</summary>
/// <param name="Lid">"wide", "awake", "stern", "tired", "heavy" or "shut".</param>
/// <param name="IsDark">Whether he is only a shadow with a glowing eye.</param>
public sealed record OverseerPose(
    string Lid, float LeftHornDeg, float RightHornDeg, float HeadDeg, OverseerHand? LeftHand, OverseerHand? RightHand, bool IsDark = false)
{
    public static readonly OverseerPose
        Awake = new("awake", 0, 0, 0, new("open", -0.84f, -0.3f, 10), new("open", 0.84f, -0.3f, -10)),
        // Both hands on what he reads.
        AtBook = new("awake", 0, 0, 0, new("hold", -0.63f, -0.54f, 4), new("hold", 0.63f, -0.58f, -4)),
        Pleased = new("awake", 10, 6, -6, new("open", -0.92f, -0.06f, 20), new("open", 0.9f, 0.12f, -26)),
        Warning = new("stern", 4, 4, 0, new("reach", -0.88f, 0.06f, 8), new("hold", 0.63f, -0.58f, -4)),
        // Right hand on the cord of his curtain.
        AtCurtain = new("stern", -4, -8, -3, new("open", -0.88f, -0.34f, 18), new("hold", 0.9f, 0.35f, 14)),
        Stern = Awake with { Lid = "stern" },
        Struck = new("wide", 30, 34, -7, new("open", -1, -0.22f, 44), new("open", 0.76f, 0.34f, -40)),
        Shadow = new("stern", 6, -5, 0, new("open", -0.92f, -0.22f, 24), new("open", 0.94f, -0.04f, -34), IsDark: true),
        // His eye is above the point where four beams cross.
        Judging = new("stern", 6, 6, 0, new("open", -1.12f, -0.08f, 26), new("open", 1.12f, -0.08f, -26), IsDark: true),
        // A hand in front of his face, because a beam that was meant to miss has hit.
        Ashamed = new("tired", 15, 9, 7, new("reach", -0.34f, -0.23f, -34, 0.91f), new("rest", 0.84f, -0.52f, -164), IsDark: true);
}
