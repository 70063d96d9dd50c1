namespace Tessaroon.Studio;

// What can be changed of tiles that have been followed, until the road is laid.
public sealed partial class Road
{
    /// <summary>From this tile the road leads in a direction, as far as notes and twirls allow: 0 is right, 90 up.</summary>
    public void Lead(int tile, double directionDeg) => steps[tile - 1] = steps[tile - 1] with { LeadDeg = directionDeg };

    /// <summary>Where the road leads after a tile on which the planets wait; elsewhere the notes decide.</summary>
    public void BendAfter(int tile, double directionDeg)
    {
        if (tile > 0 && steps[tile - 1].RestBeats > 0) steps[tile - 1] = steps[tile - 1] with { BendDeg = directionDeg };
    }

    /// <summary>From the tile after one tile up to another the planets never change their direction.</summary>
    public void KeepTurning(int after, int last)
    {
        for (int tile = after + 1; tile <= last; tile++) steps[tile - 1] = steps[tile - 1] with { MayTwirl = false };
    }

    /// <summary>From one tile on the road bends to the left and no other way, up to another: it runs round, and leaves the round outwards.</summary>
    public void GoRound(int first, int last)
    {
        Lead(first, 90);
        KeepTurning(first, last);
        Lead(last + 1, -45);
    }

    /// <summary>From one tile to another the planets step to and fro between the first two of them, and never change their direction.</summary>
    public void Row(int first, int last)
    {
        KeepTurning(first - 1, last);
        for (int tile = first + 2; tile <= last; tile++) steps[tile - 1] = steps[tile - 1] with { IsBack = true };
    }

    /// <summary>The planets leave this tile at another pace, and so at another angle.</summary>
    public void GoAt(int tile, double pace) => steps[tile - 1] = steps[tile - 1] with { Speed = pace };

    /// <summary>The last note so far is a wait that the planets count at a tempo of their own, a step at its end.</summary>
    public void CountAt(double bpm)
    {
        Step wait = steps[^1];
        double beats = wait.Beats * bpm / wait.Bpm;
        steps[^1] = wait with { Bpm = bpm, Beats = beats, RestBeats = beats - 1 };
    }

    /// <summary>The planets circle so wide where they leave this tile, and the next one lies as far away, in tiles.</summary>
    public void Widen(int tile, double radius) => steps[tile - 1] = steps[tile - 1] with { Radius = radius };

    /// <summary>The road goes on elsewhere after this tile, so many tiles from where it would.</summary>
    /// <param name="isWarp">The tile takes the planets there as soon as they stand on it.</param>
    public void Jump(int tile, double x, double y, bool isWarp = false) =>
        steps[tile - 1] = steps[tile - 1] with { Jump = (x, y), IsWarp = isWarp };

    /// <summary>From a tile on the road goes on as a new line, under the one that began with an earlier tile.</summary>
    public void BeginLine(int tile, int above, LineBreak lineBreak)
    {
        double width = steps[(above - 1)..(tile - 1)].Sum(static step => step.Way(0).X);
        steps[tile - 2] = steps[tile - 2] with { Jump = (-width, -lineBreak.DownTiles), Break = lineBreak };
    }

    /// <summary>
    /// Between the last note and the next one stands a mirror: the road goes on as its own image. The notes must come back as well, each
    /// as long as before.
    /// </summary>
    public void Mirror() => Lead(mirrorTile = steps.Count, 0);

    /// <summary>As <see cref="OpenField"/>, on an earlier tile.</summary>
    public void OpenFieldAt(int tile, int columns, int rows, int row = 0, int outBeats = 4, int climb = 0) =>
        steps[tile - 1] = steps[tile - 1] with { Field = new Field(columns, rows, row, outBeats, climb), RestBeats = 0, BendDeg = 0 };

    /// <summary>A word will show over this tile: where the road can, it stays clear of it.</summary>
    public void LeaveRoomAbove(int tile) => steps[tile - 1] = steps[tile - 1] with { HasWordAbove = true };
}
