using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon;

/// <summary>A figure that sways with the song, and wanders to the other side when the tempo changes.</summary>
public sealed class PondFigure : StoryPiece
{
    private const float OtherSide = -5;

    [Part] private Transform figure = null!;

    /// <summary>
    /// Calls Wander on beat 32. Runs that start later, up to beat 9999, call StandThere instead, which has the same result
    /// immediately.
    /// </summary>
    public override void RegisterActions() => mbq(32, Wander, StandThere, 9999);

    public override void Update() => figure.LocalEulerDeg = new Vector3(0, 0, 10 * MathF.Sin(MathF.PI / 2 * (float)songBeat));

    /// <summary>
    /// Figures can also ScaleTo(2, beats(4)), TurnBy(360, beats(4)) and MoveLocalYTo(3, beats(4)); see TransformTweens.
    /// </summary>
    public void Wander() => figure.MoveLocalXTo(OtherSide, beats(8));

    public void StandThere() => figure.LocalPosition = figure.LocalPosition with { X = OtherSide };
}
