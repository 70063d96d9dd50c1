/*
 * Places its object on a circle around another transform, with an angle that depends on real time
 * alone.
 */
namespace Tessaroon;

/// <summary>Circles another planet while a scene is prepared.</summary>
public sealed class scrLoadingPlanet : QuorBase
{
    private const double SecondsPerTurn = 1.25;

    public Transform otherplanet = null!;
    public float radius = 1;
    public float anglerad;

    public override void OnCreate() => Update();

    public override void Update()
    {
        // At 2 seconds, 2 / 1.25 % 1 is 0.6 turns.
        anglerad = (float)(Time.RealNow / SecondsPerTurn % 1 * scrMisc.TwoPi);
        (float sin, float cos) = MathF.SinCos(anglerad);
        Transform.MoveXY(otherplanet.Position.xy() + radius * new Vector2(cos, sin));
    }
}
