using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon;

/// <summary>Sways with the song, and rises where it slows down.</summary>
public sealed class PondMoon : StoryPiece
{
    [Part] private Transform moon = null!;

    public override void WriteBeats() => mb(32, Rise, 9999);
    public override void Update() => moon.LocalEulerDeg = new Vector3(0, 0, 10 * MathF.Sin(MathF.PI / 2 * (float)songBeat));
    public void Rise() => moon.MoveLocalYTo(3, beats(8));
}
