namespace Tessaroon;

/// <summary>Jumps up and down through the areas of the map that the player has unlocked.</summary>
public sealed partial class scnLevelSelect
{
    /// <summary>
    /// The areas in the order in which jumps lead up, each with the stage of overall progress that unlocks jumps to it.
    /// </summary>
    private static readonly (PositionState Area, int Stage)[] parts =
    [
        (PositionState.ChangingRoom2, 1), (PositionState.ChangingRoom, 1), (PositionState.Origin, -1),
        (PositionState.XtraIsland, 3), (PositionState.LyrrixIsland, 3), (PositionState.CrownIsland, 8),
    ];

    /// <summary>1 is up, -1 down.</summary>
    public int verticalDirection;

    private void JumpUpOrDown(bool instant)
    {
        if (!responsive) return;
        int here = Array.FindIndex(parts, part => IsAt(AnchorOf(part.Area)!.Value));
        if (GCS.FOOL_JOKER || here < 0)
        {
            JumpTo(PositionState.Origin, instant && !GCS.FOOL_JOKER);
            return;
        }
        int next = NextPart(here, verticalDirection == 1 ? 1 : -1);
        if (next == here) return;
        PositionState area = parts[next].Area;
        if (IsFar(area) || IsFar(parts[here].Area)) JumpTo(area, instant: true, wipeFirst: true);
        else JumpTo(area, instant: false);
    }

    /// <summary>
    /// The next unlocked area, wrapping around at both ends. Islands without worlds in this release are skipped.
    /// </summary>
    private int NextPart(int here, int step)
    {
        int stage = Persistence.GetOverallProgressStage();
        // From the first changing room, players may jump down to the second even before it is unlocked.
        if (parts[here].Area == PositionState.ChangingRoom && step < 0) stage = Math.Max(stage, 1);
        int next = here;
        do next = (next + step + parts.Length) % parts.Length;
        while (next != here && (stage < parts[next].Stage || !HasTile(AnchorOf(parts[next].Area)!.Value)));
        return next;
    }

    private static bool IsFar(PositionState area) => area is PositionState.LyrrixIsland or PositionState.CrownIsland;
}
