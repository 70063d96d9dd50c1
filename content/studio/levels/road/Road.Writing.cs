namespace Tessaroon.Studio;

// Writes the path into a level: directions, and the events that keep the planets in time with the song.
public sealed partial class Road
{
    private const double Midspin = 999;

    private readonly List<(double X, double Y)> places = [(0, 0)];

    /// <summary>Writes the directions and events that the path needs: tempo, speed, twirls, rests, holds and fields.</summary>
    public void Lay(LevelSheet sheet)
    {
        bool[] twirls = ChooseTwirls(sheet.Remarks);
        var state = new Pace(Tempo.BpmAt(0));
        double direction = 0;
        bool isCounter = false;
        Add(sheet, 0, (1, 0));
        if (TileSize is { } size) sheet.Add(0, "TileDimensions", ("length", 100 * size.Length), ("width", 100 * size.Width));
        for (int i = 0; i < steps.Count; i++)
        {
            Step step = steps[i];
            int tile = i + 1;
            bool isLast = tile == steps.Count;
            if (twirls[i])
            {
                isCounter = !isCounter;
                sheet.Add(tile, "Twirl");
            }
            if (step.Planets != state.Planets) SetRing(sheet, tile, state.Planets = step.Planets);
            double margin = i > 0 ? steps[i - 1].Margin : 1;
            if (margin != state.Margin) sheet.Add(tile, "ScaleMargin", ("scale", Math.Round(100 * (state.Margin = margin), 2)));
            SetSpeed(sheet, tile, isLast ? step with { Speed = state.Speed } : step, state);
            if (i > 0 && steps[i - 1].IsSlowed && !step.IsSlowed && !twirls[i])
                sheet.Add(tile, "SetFloorIcon", ("icon", "HoldReleaseLong"));
            if (step.Taps > 1) sheet.Add(tile, "Multitap", ("taps", step.Taps));
            if (isLast) break;
            double next = Turn(direction, step, isCounter);
            Widen(sheet, tile, step, state);
            Jump(sheet, tile, step);
            Wait(sheet, tile, step, step.Beats * step.Speed - TurnBeats(direction, next, isCounter, step.EarlierDeg));
            Add(sheet, step.Press == Press.Midspin ? Midspin : (next % 360 + 360) % 360, step.Way(next));
            direction = next;
        }
    }

    /// <summary>The way from one tile to another, in tiles to the right and up. Only known after <see cref="Lay"/>.</summary>
    public (double X, double Y) Way(int from, int to)
    {
        to = Math.Min(to, places.Count - 1);
        return (places[to].X - places[from].X, places[to].Y - places[from].Y);
    }

    /// <summary>
    /// The centre of the tiles from one up to another, relative to the first, in tiles; known after <see cref="Lay"/>.
    /// </summary>
    public (double X, double Y) Middle(int from, int to)
    {
        List<(double X, double Y)> ways = [.. Enumerable.Range(from, to - from).Select(tile => Way(from, tile))];
        return (ways.Average(static way => way.X), ways.Average(static way => way.Y));
    }

    /// <summary>The values of the last events, which also apply to the following tiles.</summary>
    private sealed class Pace(double bpm)
    {
        public double Bpm = bpm, Speed = 1, Margin = 1;
        public int Planets = 2;
        public double Radius = 1, Length = 1;
    }

    private static void SetSpeed(LevelSheet sheet, int tile, Step step, Pace pace)
    {
        if (step.Bpm != pace.Bpm) sheet.Add(tile, "SetSpeed", ("speedType", "Bpm"), ("beatsPerMinute", step.Bpm * step.Speed));
        else if (step.Speed != pace.Speed)
            sheet.Add(tile, "SetSpeed", ("speedType", "Multiplier"), ("bpmMultiplier", step.Speed / pace.Speed));
        (pace.Bpm, pace.Speed) = (step.Bpm, step.Speed);
    }

    private static void SetRing(LevelSheet sheet, int tile, int planets)
    {
        if (planets <= 3) sheet.Add(tile, "MultiPlanet", ("planets", planets));
        else sheet.Add(tile, "MultiPlanet", ("planets", 3), ("ring", planets));
    }

    /// <summary>
    /// Sets the radius of the orbit, and makes tiles that are further apart longer, so that the path has no gaps. Tiles with a
    /// fixed <see cref="TileSize"/> keep it.
    /// </summary>
    private void Widen(LevelSheet sheet, int tile, Step step, Pace pace)
    {
        double length = TileSize != null ? 1 : step.Press == Press.Hold ? pace.Radius : Math.Max(pace.Radius, step.Radius);
        if (length != pace.Length) sheet.Add(tile, "TileDimensions", ("length", 100 * length), ("width", 100));
        if (step.Radius != pace.Radius) sheet.Add(tile + 1, "ScaleRadius", ("scale", 100 * step.Radius));
        (pace.Radius, pace.Length) = (step.Radius, length);
    }

    private static void Jump(LevelSheet sheet, int tile, Step step)
    {
        if (step.Jump == default) return;
        double[] way = [step.Jump.X, step.Jump.Y];
        sheet.Add(tile + 1, "PositionTrack", ("positionOffset", way));
        if (step.IsWarp)
            sheet.Add(tile, "MoveTrack", ("startTile", new object[] { 0, "ThisTile" }), ("endTile", new object[] { 0, "ThisTile" }),
                ("duration", 0), ("positionOffset", way));
        if (step.Break is { } ride)
            sheet.Add(tile, "MoveTrack", ("startTile", new object[] { 0, "ThisTile" }), ("endTile", new object[] { 0, "ThisTile" }),
                ("duration", ride.RideBeats), ("positionOffset", way), ("angleOffset", 180 * ride.AfterBeats), ("ease", "InOutSine"));
    }

    /// <summary>
    /// Adds a hold, a field or a pause for the beats that the planets don't need for the turn. Pauses end with a countdown:
    /// otherwise, nobody would know when to press.
    /// </summary>
    private void Wait(LevelSheet sheet, int tile, Step step, double beats)
    {
        if (step.Press == Press.Hold)
            sheet.Add(tile, "Hold", ("duration", step.HoldTurns), ("distanceMultiplier", 100 * step.HoldReach), ("landingAnimation", HasLandings));
        // Show the icon for a hold instead of the one for a changed speed, which doesn't matter here.
        if (step.IsSlowed) sheet.Add(tile, "SetFloorIcon", ("icon", "HoldArrowLong"));
        if (step.Field is { } field)
        {
            // Fields last whole beats, and their duration includes one for the step out of the field.
            double whole = Math.Floor(beats + 1e-6);
            sheet.Add(tile, "FreeRoam", ("duration", (int)whole + 1), ("size", new[] { field.Columns, field.Rows }),
                ("positionOffset", new[] { 0, -field.Row }), ("outTime", field.OutBeats));
            sheet.Add(tile + 1, "PositionTrack", ("positionOffset", new[] { field.Columns - 1, field.Climb }), ("opacity", 100));
            beats -= whole;
        }
        if (step.RestBeats > 0 || step.Field != null && beats > 1e-4)
            sheet.Add(tile, "Pause", ("duration", Math.Round(beats, 4)), ("countdownTicks", (int)step.RestBeats + 1));
    }

    private void Add(LevelSheet sheet, double direction, (double X, double Y) way)
    {
        sheet.Directions.Add(direction);
        places.Add((places[^1].X + way.X, places[^1].Y + way.Y));
    }
}
