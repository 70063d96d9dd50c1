namespace Tessaroon;

/// <summary>Jumps up and down through the areas of the map that the player has unlocked.</summary>
public sealed partial class scnLevelSelect
{
    /// <summary>
    /// The areas in the order in which jumps lead up, each with the stage of overall progress that unlocks jumps to it.
    /// </summary>
    private static readonly (PositionState Area, int Stage)[] areas =
    [
        (PositionState.ChangingRoom2, 1), (PositionState.ChangingRoom, 1), (PositionState.Origin, -1),
        (PositionState.XtraIsland, 3), (PositionState.LyrrixIsland, 3), (PositionState.CrownIsland, 8),
    ];

    /// <summary>1 is up, -1 down.</summary>
    private int verticalDirection;

    private void JumpBetweenAreas(bool instant)
    {
        if (!responsive) return;
        int currentIndex = Array.FindIndex(areas, entry => IsAt(AnchorOf(entry.Area)!.Value));
        if (GCS.FOOL_JOKER || currentIndex < 0)
        {
            JumpTo(PositionState.Origin, instant && !GCS.FOOL_JOKER);
            return;
        }
        int next = FindNextArea(currentIndex, verticalDirection == 1 ? 1 : -1);
        if (next == currentIndex) return;
        PositionState area = areas[next].Area;
        if (IsFar(area) || IsFar(areas[currentIndex].Area)) JumpTo(area, instant: true, wipeFirst: true);
        else JumpTo(area, instant: false);
    }

    /// <summary>
    /// The next unlocked area, wrapping around at both ends. Islands without worlds in this release are skipped.
    /// </summary>
    private int FindNextArea(int currentIndex, int step)
    {
        int stage = Persistence.GetOverallProgressStage();
        // From the first changing room, players may jump down to the second even before it is unlocked.
        if (areas[currentIndex].Area == PositionState.ChangingRoom && step < 0) stage = Math.Max(stage, 1);
        int next = currentIndex;
        do next = (next + step + areas.Length) % areas.Length;
        while (next != currentIndex && (stage < areas[next].Stage || !HasTile(AnchorOf(areas[next].Area)!.Value)));
        return next;
    }

    private static bool IsFar(PositionState area) => area is PositionState.LyrrixIsland or PositionState.CrownIsland;
}
