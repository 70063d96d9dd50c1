using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon;

/// <summary>Sways with the song, and rises where the song changes its tempo.</summary>
public sealed class PondFigure : StoryPiece
{
    private const float Height = 3;

    [Part] private Transform figure = null!;

    public override void WriteBeats() => mbq(32, Rise, StandHigh, 9999);
    public override void Update() => figure.LocalEulerDeg = new Vector3(0, 0, 10 * MathF.Sin(MathF.PI / 2 * (float)songBeat));
    public void Rise() => figure.MoveLocalYTo(Height, beats(8));
    /// <summary>Play began behind the rise.</summary>
    public void StandHigh() => figure.LocalPosition = figure.LocalPosition with { Y = Height };
}
