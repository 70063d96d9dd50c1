namespace Tessaroon.Studio;

// Changes to tiles that AddTune has added. They are possible until the path is written.
public sealed partial class Road
{
    /// <summary>Makes the path leave this tile in a direction, as far as notes and twirls allow: 0 is right, 90 up.</summary>
    public void PreferDirection(int tile, double directionDeg) => steps[tile - 1] = steps[tile - 1] with { PreferredDeg = directionDeg };

    /// <summary>
    /// Sets the direction of the path after a tile on which the planets wait. On other tiles, the notes determine it.
    /// </summary>
    public void SetDirectionAfterWait(int tile, double directionDeg)
    {
        if (tile > 0 && steps[tile - 1].RestBeats > 0) steps[tile - 1] = steps[tile - 1] with { DirectionDeg = directionDeg };
    }

    /// <summary>Keeps the planets from changing their direction after one tile, up to and including another.</summary>
    public void ForbidTwirls(int after, int last)
    {
        for (int tile = after + 1; tile <= last; tile++) steps[tile - 1] = steps[tile - 1] with { MayTwirl = false };
    }

    /// <summary>
    /// Makes the path bend only to the left from one tile to another, in a circle that it then leaves outwards.
    /// </summary>
    public void BendIntoCircle(int first, int last)
    {
        PreferDirection(first, 90);
        ForbidTwirls(first, last);
        PreferDirection(last + 1, -45);
    }

    /// <summary>
    /// Makes the planets step back and forth between the first two tiles of a range, always turning the same way.
    /// </summary>
    public void StepBackAndForth(int first, int last)
    {
        ForbidTwirls(first - 1, last);
        for (int tile = first + 2; tile <= last; tile++) steps[tile - 1] = steps[tile - 1] with { IsOnEarlierTile = true };
    }

    /// <summary>Sets the speed at which the planets leave this tile, and thereby the angle.</summary>
    public void SetPace(int tile, double pace) => steps[tile - 1] = steps[tile - 1] with { Speed = pace };

    /// <summary>
    /// Makes the planets wait on the last note so far, and count the wait at a tempo of its own. Its last beat is the step to the
    /// next tile.
    /// </summary>
    public void SetWaitTempo(double bpm)
    {
        Step wait = steps[^1];
        double beats = wait.Beats * bpm / wait.Bpm;
        steps[^1] = wait with { Bpm = bpm, Beats = beats, RestBeats = beats - 1 };
    }

    /// <summary>
    /// Sets the radius of the planets' orbit where they leave this tile, and the distance to the next one, in tiles.
    /// </summary>
    public void SetRadius(int tile, double radius) => steps[tile - 1] = steps[tile - 1] with { Radius = radius };

    /// <summary>Moves the path after this tile by a number of tiles.</summary>
    /// <param name="isWarp">Whether the tile takes the planets along as soon as they land on it.</param>
    public void Jump(int tile, double x, double y, bool isWarp = false) =>
        steps[tile - 1] = steps[tile - 1] with { Jump = (x, y), IsWarp = isWarp };

    /// <summary>Begins a new line of the path with this tile, below the tile with which an earlier line began.</summary>
    public void BeginLine(int tile, int tileAbove, LineBreak lineBreak)
    {
        double width = steps[(tileAbove - 1)..(tile - 1)].Sum(static step => step.OffsetToNext(0).X);
        steps[tile - 2] = steps[tile - 2] with { Jump = (-width, -lineBreak.DownTiles), LineBreak = lineBreak };
    }

    /// <summary>
    /// Puts a mirror after the last note so far, in which the path continues as its own image. The following notes must repeat
    /// the previous ones backwards, each as long as before.
    /// </summary>
    public void Mirror() => PreferDirection(mirrorTile = steps.Count, 0);

    /// <summary>Like <see cref="OpenField"/>, but on an earlier tile.</summary>
    public void OpenFieldAt(int tile, int columns, int rows, int entryRow = 0, int returnBeats = 4, int exitRise = 0) =>
        steps[tile - 1] = steps[tile - 1] with { Field = new Field(columns, rows, entryRow, returnBeats, exitRise), RestBeats = 0, DirectionDeg = 0 };

    /// <summary>Keeps the path clear of the word that will appear above this tile, where it can.</summary>
    public void ReserveSpaceAbove(int tile) => steps[tile - 1] = steps[tile - 1] with { HasWordAbove = true };
}
