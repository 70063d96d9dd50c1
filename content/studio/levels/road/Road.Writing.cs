namespace Tessaroon.Studio;

// Writes the path into a level: directions, and the events that keep the planets in time with the song.
public sealed partial class Road
{
    private const double Midspin = 999;

    private readonly List<(double X, double Y)> positions = [(0, 0)];

    /// <summary>Writes the directions and events that the path needs: tempo, speed, twirls, rests, holds and fields.</summary>
    public void WriteTo(LevelDraft draft)
    {
        bool[] twirls = ChooseTwirls(draft.Warnings);
        var values = new WrittenValues(Tempo.BpmAt(0));
        double direction = 0;
        bool isCounterclockwise = false;
        AddTile(draft, 0, (1, 0));
        if (TileSize is { } size) draft.Add(0, "TileDimensions", ("length", 100 * size.Length), ("width", 100 * size.Width));
        for (int i = 0; i < steps.Count; i++)
        {
            Step step = steps[i];
            int tile = i + 1;
            bool isLast = tile == steps.Count;
            if (twirls[i])
            {
                isCounterclockwise = !isCounterclockwise;
                draft.Add(tile, "Twirl");
            }
            if (step.Planets != values.Planets) WritePlanetCount(draft, tile, values.Planets = step.Planets);
            double margin = i > 0 ? steps[i - 1].MarginScale : 1;
            if (margin != values.Margin) draft.Add(tile, "ScaleMargin", ("scale", Math.Round(100 * (values.Margin = margin), 2)));
            WriteSpeed(draft, tile, isLast ? step with { Speed = values.Speed } : step, values);
            if (i > 0 && steps[i - 1].HasChangedHoldSpeed && !step.HasChangedHoldSpeed && !twirls[i])
                draft.Add(tile, "SetFloorIcon", ("icon", "HoldReleaseLong"));
            if (step.Taps > 1) draft.Add(tile, "Multitap", ("taps", step.Taps));
            if (isLast) break;
            double next = NextDirection(direction, step, isCounterclockwise);
            WriteRadius(draft, tile, step, values);
            WriteJump(draft, tile, step);
            WriteWait(draft, tile, step, step.Beats * step.Speed - TurnBeats(direction, next, isCounterclockwise, step.EarlyArrivalDeg));
            AddTile(draft, step.Press == Press.Midspin ? Midspin : (next % 360 + 360) % 360, step.OffsetToNext(next));
            direction = next;
        }
    }

    /// <summary>Offset from one tile to another, in tiles to the right and up. Only known after <see cref="WriteTo"/>.</summary>
    public (double X, double Y) OffsetBetween(int from, int to)
    {
        to = Math.Min(to, positions.Count - 1);
        return (positions[to].X - positions[from].X, positions[to].Y - positions[from].Y);
    }

    /// <summary>
    /// The centre of the tiles from one up to another, relative to the first, in tiles; known after <see cref="WriteTo"/>.
    /// </summary>
    public (double X, double Y) Centre(int from, int to)
    {
        List<(double X, double Y)> offsets = [.. Enumerable.Range(from, to - from).Select(tile => OffsetBetween(from, tile))];
        return (offsets.Average(static offset => offset.X), offsets.Average(static offset => offset.Y));
    }

    /// <summary>The values of the last events, which also apply to the following tiles.</summary>
    private sealed class WrittenValues(double bpm)
    {
        public double Bpm = bpm, Speed = 1, Margin = 1;
        public int Planets = 2;
        public double Radius = 1, Length = 1;
    }

    private static void WriteSpeed(LevelDraft draft, int tile, Step step, WrittenValues values)
    {
        if (step.Bpm != values.Bpm) draft.Add(tile, "SetSpeed", ("speedType", "Bpm"), ("beatsPerMinute", step.Bpm * step.Speed));
        else if (step.Speed != values.Speed)
            draft.Add(tile, "SetSpeed", ("speedType", "Multiplier"), ("bpmMultiplier", step.Speed / values.Speed));
        (values.Bpm, values.Speed) = (step.Bpm, step.Speed);
    }

    private static void WritePlanetCount(LevelDraft draft, int tile, int planets)
    {
        if (planets <= 3) draft.Add(tile, "MultiPlanet", ("planets", planets));
        else draft.Add(tile, "MultiPlanet", ("planets", 3), ("ring", planets));
    }

    /// <summary>
    /// Sets the radius of the orbit, and makes tiles that are further apart longer, so that the path has no gaps. Tiles with a
    /// fixed <see cref="TileSize"/> keep it.
    /// </summary>
    private void WriteRadius(LevelDraft draft, int tile, Step step, WrittenValues values)
    {
        double length = TileSize != null ? 1 : step.Press == Press.Hold ? values.Radius : Math.Max(values.Radius, step.Radius);
        if (length != values.Length) draft.Add(tile, "TileDimensions", ("length", 100 * length), ("width", 100));
        if (step.Radius != values.Radius) draft.Add(tile + 1, "ScaleRadius", ("scale", 100 * step.Radius));
        (values.Radius, values.Length) = (step.Radius, length);
    }

    private static void WriteJump(LevelDraft draft, int tile, Step step)
    {
        if (step.Jump == default) return;
        double[] offset = [step.Jump.X, step.Jump.Y];
        draft.Add(tile + 1, "PositionTrack", ("positionOffset", offset));
        if (step.IsWarp)
            draft.Add(tile, "MoveTrack", ("startTile", new object[] { 0, "ThisTile" }), ("endTile", new object[] { 0, "ThisTile" }),
                ("duration", 0), ("positionOffset", offset));
        if (step.LineBreak is { } lineBreak)
            draft.Add(tile, "MoveTrack", ("startTile", new object[] { 0, "ThisTile" }), ("endTile", new object[] { 0, "ThisTile" }),
                ("duration", lineBreak.MoveBeats), ("positionOffset", offset), ("angleOffset", 180 * lineBreak.DelayBeats), ("ease", "InOutSine"));
    }

    /// <summary>
    /// Adds a hold, a field or a pause for the beats that the planets don't need for the turn. Pauses end with a countdown:
    /// otherwise, nobody would know when to press.
    /// </summary>
    private void WriteWait(LevelDraft draft, int tile, Step step, double beats)
    {
        if (step.Press == Press.Hold)
            draft.Add(tile, "Hold", ("duration", step.HoldTurns), ("distanceMultiplier", 100 * step.HoldLengthScale),
                ("landingAnimation", HasHoldLandingAnimation));
        // Show the icon for a hold instead of the one for a changed speed, which doesn't matter here.
        if (step.HasChangedHoldSpeed) draft.Add(tile, "SetFloorIcon", ("icon", "HoldArrowLong"));
        if (step.Field is { } field)
        {
            // Fields last whole beats, and their duration includes one for the step out of the field.
            double wholeBeats = Math.Floor(beats + 1e-6);
            draft.Add(tile, "FreeRoam", ("duration", (int)wholeBeats + 1), ("size", new[] { field.Columns, field.Rows }),
                ("positionOffset", new[] { 0, -field.EntryRow }), ("outTime", field.ReturnBeats));
            draft.Add(tile + 1, "PositionTrack", ("positionOffset", new[] { field.Columns - 1, field.ExitRise }), ("opacity", 100));
            beats -= wholeBeats;
        }
        if (step.RestBeats > 0 || step.Field != null && beats > 1e-4)
            draft.Add(tile, "Pause", ("duration", Math.Round(beats, 4)), ("countdownTicks", (int)step.RestBeats + 1));
    }

    private void AddTile(LevelDraft draft, double direction, (double X, double Y) offset)
    {
        draft.Directions.Add(direction);
        positions.Add((positions[^1].X + offset.X, positions[^1].Y + offset.Y));
    }
}
