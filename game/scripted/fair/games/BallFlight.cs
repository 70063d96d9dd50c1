using System.Numerics;

namespace Tessaroon;

/// <summary>
/// How a ball flies and turns after a kick, in one or two moves, depending on how accurate the kick was. Times are in seconds of
/// the song.
/// </summary>
public readonly record struct BallFlight(
    Vector2 FirstOffset, float FirstSeconds, float FirstTurnDeg, Vector2 SecondOffset, float SecondSeconds, float SecondTurnDeg)
{
    private static readonly Dictionary<HitMargin, BallFlight> upright = new()
    {
        [HitMargin.Perfect] = new(new(0, 3.6f), 0.3f, 0, new(0, -0.8f), 0.4f, 210),
        [HitMargin.EarlyPerfect] = new(new(1.8f, 3.2f), 0.3f, -200, new(0.36f, -0.64f), 0.4f, 40),
        [HitMargin.LatePerfect] = new(new(-1.8f, 3.2f), 0.3f, 200, new(-0.36f, -0.64f), 0.4f, -40),
        [HitMargin.VeryEarly] = new(new(2.5f, 2.5f), 0.3f, 200, new(0.75f, 0.75f), 0.4f, 60),
        [HitMargin.VeryLate] = new(new(-2.5f, 2.5f), 0.3f, -200, new(-0.75f, 0.75f), 0.4f, -60),
    };

    private static readonly Dictionary<HitMargin, BallFlight> diagonal = new()
    {
        [HitMargin.Perfect] = new(new(2.5f, 2), 0.35f, 250, new(0.5f, -0.4f), 0.3f, -30),
        [HitMargin.EarlyPerfect] = new(new(4.5f, 1.1f), 0.4f, 250, new(0.9f, -0.22f), 0.25f, -10),
        [HitMargin.LatePerfect] = new(new(1, 1.2f), 0.18f, -120, new(-1, 0.1f), 0.4f, 250),
        [HitMargin.VeryEarly] = new(new(1, 0.2f), 0.3f, 90, default, 0, 0),
        [HitMargin.VeryLate] = new(new(-0.5f, 3), 0.3f, -150, new(-0.15f, 0.9f), 0.4f, -50),
    };

    private static readonly Dictionary<HitMargin, BallFlight> far = new()
    {
        [HitMargin.Perfect] = new(new(4, 4), 0.5f, 0, new(2, -2), 0.4f, 210),
        [HitMargin.EarlyPerfect] = new(new(6, 3), 0.6f, -200, new(1.2f, -0.6f), 0.3f, 40),
        [HitMargin.LatePerfect] = new(new(2.5f, 3.5f), 0.3f, 200, new(-0.5f, -0.7f), 0.4f, -40),
        [HitMargin.VeryEarly] = new(new(3, -3), 0.4f, 200, new(0.9f, -0.9f), 0.4f, 60),
        [HitMargin.VeryLate] = new(new(1, 6), 0.6f, -90, default, 0, 0),
    };

    private static readonly Dictionary<HitMargin, BallFlight> near = new()
    {
        [HitMargin.Perfect] = new(new(0, 1.8f), 0.15f, 0, new(0, -0.8f), 0.4f, 210),
        [HitMargin.EarlyPerfect] = new(new(-1, 1), 0.3f, -200, new(1.05f, -0.42f), 0.3f, 40),
        [HitMargin.LatePerfect] = new(new(2, 1), 0.3f, -200, new(0.5f, -0.5f), 0.3f, 40),
        [HitMargin.VeryEarly] = new(new(3, 0.5f), 0.3f, 90, default, 0, 0),
        [HitMargin.VeryLate] = new(new(-3, 0.5f), 0.3f, -90, default, 0, 0),
    };

    /// <summary>The possible flights of each ball, in the order of the kicks.</summary>
    public static IReadOnlyList<IReadOnlyDictionary<HitMargin, BallFlight>> GetAll(bool isExtra) =>
        isExtra ? [far, upright, diagonal, near] : [upright, diagonal];

    /// <summary>Offset from the ball's tile to where it comes to rest.</summary>
    public Vector2 TotalOffset => FirstOffset + SecondOffset;
}
