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
            if (stage >= 1) JumpTo(stage > 2 ? PositionState.XtraIsland : PositionState.ChangingRoom2, false);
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
            if (stage < 3) JumpTo(PositionState.Origin, false);
            else WipeTo(stage >= 8 ? PositionState.CrownIsland : PositionState.LyrrixIsland);
        }
        else if (inCrownIslandPosition) WipeTo(stage < 3 ? PositionState.Origin : PositionState.LyrrixIsland);
        else if (inLyrrixIslandPosition) WipeTo(stage < 3 ? PositionState.Origin : PositionState.XtraIsland);
        else JumpTo(PositionState.Origin, instant && !inExtraIslandPosition);
    }

    private void WipeTo(PositionState area) => JumpTo(area, instant: true, wipeFirst: true);
}
