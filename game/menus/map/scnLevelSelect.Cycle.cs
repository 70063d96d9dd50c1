namespace Tessaroon;

/// <summary>Up and down through the parts of the map, as far as the player has opened them.</summary>
public sealed partial class scnLevelSelect
{
    /// <summary>1 is up, -1 down.</summary>
    public int verticalDirection;

    private void JumpUpOrDown(bool instant)
    {
        if (!responsive) return;
        if (GCS.FOOL_JOKER) JumpTo(PositionState.Origin, false);
        else if (verticalDirection == 1) JumpUp(Persistence.GetOverallProgressStage(), instant);
        else JumpDown(Persistence.GetOverallProgressStage(), instant);
    }

    private void JumpUp(int stage, bool instant)
    {
        PositionState bottom = stage >= 1 ? PositionState.ChangingRoom2 : PositionState.Origin;
        if (IsAt(originPosition))
        {
            if (stage >= 1) JumpTo(stage > 2 && IsThere(PositionState.XtraIsland) ? PositionState.XtraIsland : bottom, false);
        }
        else if (inExtraIslandPosition)
        {
            if (stage >= 3) WipeTo(PositionState.LyrrixIsland);
            else JumpTo(bottom, false);
        }
        else if (inLyrrixIslandPosition) WipeTo(stage >= 8 ? PositionState.CrownIsland : bottom);
        else if (inCrownIslandPosition) WipeTo(bottom);
        else if (IsAt(changingRoom2Position)) JumpTo(stage >= 1 ? PositionState.ChangingRoom : PositionState.Origin, false);
        else JumpTo(PositionState.Origin, instant && !IsAt(changingRoomPosition));
    }

    private void JumpDown(int stage, bool instant)
    {
        if (IsAt(originPosition))
        {
            if (stage >= 1) JumpTo(PositionState.ChangingRoom, false);
        }
        else if (IsAt(changingRoomPosition)) JumpTo(PositionState.ChangingRoom2, false);
        else if (IsAt(changingRoom2Position))
        {
            PositionState top = stage >= 8 ? PositionState.CrownIsland : PositionState.LyrrixIsland;
            if (stage >= 3 && IsThere(top)) WipeTo(top);
            else JumpTo(PositionState.Origin, false);
        }
        else if (inCrownIslandPosition) WipeTo(stage < 3 ? PositionState.Origin : PositionState.LyrrixIsland);
        else if (inLyrrixIslandPosition) WipeTo(stage < 3 ? PositionState.Origin : PositionState.XtraIsland);
        else JumpTo(PositionState.Origin, instant && !inExtraIslandPosition);
    }

    /// <summary>The islands come with their worlds.</summary>
    private bool IsThere(PositionState area) => AnchorOf(area) is { } anchor && HasTile(anchor);

    private void WipeTo(PositionState area) => JumpTo(area, instant: true, wipeFirst: true);
}
