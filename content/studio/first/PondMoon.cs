using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon;

/// <summary>Sways with the song, and rises where it slows down.</summary>
public sealed class PondMoon : StoryPiece
{
    private const float Height = 3;

    [Part] private Transform moon = null!;

    public override void WriteBeats() => mbq(32, Rise, StandHigh, 9999);
    public override void Update() => moon.LocalEulerDeg = new Vector3(0, 0, 10 * MathF.Sin(MathF.PI / 2 * (float)songBeat));
    public void Rise() => moon.MoveLocalYTo(Height, beats(8));
    /// <summary>Play began behind the rise.</summary>
    public void StandHigh() => moon.LocalPosition = moon.LocalPosition with { Y = Height };
}
