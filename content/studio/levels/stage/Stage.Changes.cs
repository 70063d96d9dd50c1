using System.Numerics;

namespace Tessaroon.Studio;

// What happens to things while the road is walked. It begins so many beats after a tile, below 0 before it, and lasts as many as it says;
// 0 is at once.
public sealed partial class Stage
{
    /// <summary>While a level writes what comes again: the step with which it begins, and the tag by which the game repeats it.</summary>
    private (Step Step, string Tag)? round;
    private int rounds;
    /// <summary>The same where each round is written by itself.</summary>
    private double laterBeats;

    /// <summary>
    /// What things do comes again every so many beats, from one beat of the song up to another. The game repeats it by itself, which keeps
    /// levels small; only where the tempo changes on the way each round is written down.
    /// </summary>
    /// <param name="from">The first round's beat.</param>
    /// <param name="until">Rounds that would reach beyond are left out.</param>
    /// <param name="everyBeats">From round to round.</param>
    /// <param name="firstRound">Has things go by the beats of the first round.</param>
    /// <returns>The beat on which the last round ends.</returns>
    public double Repeat(double from, double until, double everyBeats, Action firstRound)
    {
        const double early = 0.01;
        int count = (int)Math.Floor((until - from + early) / everyBeats);
        double end = from + Math.Max(0, count) * everyBeats;
        if (Tempo.Changes.Any(change => change.Beat > from && change.Beat < end))
        {
            for (int i = 0; i < count; i++, laterBeats += everyBeats) firstRound();
            laterBeats = 0;
        }
        else if (count > 0)
        {
            Step first = At(from).Before;
            round = (first, $"round{++rounds}");
            firstRound();
            sheet.Add(first.Tile, "RepeatEvents", ("tag", round.Value.Tag), ("repetitions", count - 1), ("interval", everyBeats * first.Pace));
            round = null;
        }
        return end;
    }

    public void Fade(int tile, string tag, double beats, double opacity, double afterBeats = 0) =>
        Change(tile, tag, beats, "InOutSine", ("opacity", opacity), afterBeats);

    /// <summary>Its paper takes another colour.</summary>
    public void Tint(int tile, string tag, double beats, string color, double afterBeats = 0) =>
        Change(tile, tag, beats, "InOutSine", ("color", color), afterBeats);

    /// <summary>Another picture in its place.</summary>
    public void Show(int tile, string tag, string picture, double afterBeats = 0) =>
        Change(tile, tag, 0, "Linear", ("decorationImage", picture + ".png"), afterBeats);

    /// <summary>What hangs in the view goes to a place that is so far from where it was hung.</summary>
    public void Move(int tile, string tag, double beats, double x, double y, string ease = "InOutSine", double afterBeats = 0) =>
        Float(tile, tag, beats, x / UnitsPerTile, y / UnitsPerTile, ease, afterBeats);

    /// <summary>What stands beside a tile goes so many tiles from where it was put.</summary>
    public void Float(int tile, string tag, double beats, double x, double y, string ease = "InOutSine", double afterBeats = 0) =>
        Change(tile, tag, beats, ease, ("positionOffset", new[] { x, y }), afterBeats);

    /// <summary>In a bow to a place that is so many tiles from where it was put.</summary>
    public void Leap(int tile, string tag, double beats, Vector2 from, Vector2 to, double height, double afterBeats = 0)
    {
        double top = Math.Max(from.Y, to.Y) + height;
        Change(tile, tag, beats, "Linear", ("positionOffset", new double?[] { to.X, null }), afterBeats);
        Change(tile, tag, beats / 2, "OutQuad", ("positionOffset", new double?[] { null, top }), afterBeats);
        Change(tile, tag, beats / 2, "InQuad", ("positionOffset", new double?[] { null, to.Y }), afterBeats + beats / 2);
    }

    public void Turn(int tile, string tag, double beats, double toDeg, string ease = "OutBack", double afterBeats = 0) =>
        Change(tile, tag, beats, ease, ("rotationOffset", toDeg), afterBeats);

    public void Grow(int tile, string tag, double beats, double size, double afterBeats = 0) =>
        Change(tile, tag, beats, "OutBack", ("scale", new[] { size, size }), afterBeats);

    public void Squeeze(int tile, string tag, double beats, double width, double height, double afterBeats = 0) =>
        Change(tile, tag, beats, "InOutSine", ("scale", new[] { width, height }), afterBeats);

    /// <summary>A ring on water: after so many beats it opens from nothing to its size, and is gone.</summary>
    /// <param name="height">Its share of the width: little where one looks over the water, all from above.</param>
    public void Ripple(int tile, string tag, double afterBeats, double size, double opacity, double height = 0.28)
    {
        const double beats = 3;
        Change(tile, tag, 0, "Linear", ("scale", new[] { 0.0, 0.0 }), afterBeats);
        Fade(tile, tag, 0, opacity, afterBeats);
        Change(tile, tag, beats, "OutCubic", ("scale", new[] { size, size * height }), afterBeats + 0.01);
        Fade(tile, tag, beats, 0, afterBeats + 0.01);
    }

    public void RainHarder(int tile, string tag, int dropsPerSecond) =>
        sheet.Add(tile, "SetParticle", ("tag", tag), ("duration", 4), ("emissionRate", dropsPerSecond));

    /// <summary>The view leans to a side, and the road with it.</summary>
    public void Lean(int tile, double beats, double deg) =>
        sheet.Add(tile, "MoveCamera", ("duration", beats), ("rotation", deg), ("ease", "InOutSine"));

    /// <summary>A stretch of the road is not there until the planets land on a tile before it; then it flickers into view.</summary>
    /// <param name="tile">Where they land.</param>
    /// <param name="from">The first tile of the stretch.</param>
    /// <param name="until">The last one.</param>
    /// <param name="color">The road's.</param>
    public void LightUp(int tile, int from, int until, string color)
    {
        sheet.Add(from, "AnimateTrack", ("trackAnimation", "None"));
        sheet.Add(tile, "AddComponent", ("component", "ffxLightBridge"),
            ("properties", $"\"tilesAhead\": {from - tile}, \"tileRange\": {until - from}, \"brightness\": 0, \"color\": \"{color}\""));
    }

    /// <summary>Snow drives over the whole picture, road and all; 1 hides most of it. At low quality there is haze instead, with few effects neither.</summary>
    public void Blizzard(double songBeat, double beats, double from, double to)
    {
        const double haze = 0.4;
        Step step = At(songBeat).Before;
        Add("ffxTweenBlizzardPlus", $"\"hifiEffect\": true, \"durationBeats\": {beats * step.Pace}, \"startOpacity\": {from}, \"endOpacity\": {to}");
        Add("ffxLowQualityBlizzard", $"\"crotchets\": {beats}, \"color\": \"ffffff{(int)(255 * haze * to):x2}\"");

        void Add(string component, FormattableString properties) => sheet.Add(step.Tile, "AddComponent",
            ("component", component), ("properties", FormattableString.Invariant(properties)), ("eventTag", StillPicture.Moves));
    }

    /// <summary>Anything that makers find in the editor, by the names that level files have for it.</summary>
    public void Event(int tile, string type, params (string Name, object Value)[] properties) => sheet.Add(tile, type, properties);

    /// <summary>An effect of the game that has no event of its own.</summary>
    public void Component(int tile, string name, string properties) =>
        sheet.Add(tile, "AddComponent", ("component", name), ("properties", properties));

    /// <summary>For who opens the level in the editor.</summary>
    public void Note(int tile, string comment) => sheet.Add(tile, "EditorComment", ("comment", comment));

    /// <summary>Methods of the level's script.</summary>
    public void Call(int tile, params string[] methods)
    {
        foreach (string method in methods) sheet.Add(tile, "CallMethod", ("method", method));
    }

    private void Change(int tile, string tag, double beats, string ease, (string Name, object Value) change, double afterBeats = 0) =>
        sheet.Add(tile, "MoveDecorations", ("tag", tag), ("duration", beats), change, ("angleOffset", 180 * afterBeats), ("ease", ease));
}
