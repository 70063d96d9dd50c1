/*
 * Replaces the target of the camera's glide while a menu state is set. PinToPositionState looks up
 * the coordinates that the state fixes and writes them to topos, so it has to run before the glide
 * reads that field. It leaves frompos and timer alone, so pinning doesn't restart a glide.
 */
namespace Tessaroon;

/// <summary>Menu scenes pin the camera to the part of the map on which the player walks.</summary>
public sealed partial class scrCamera
{
    public int positionStateInt;

    /// <summary>
    /// The cast isn't checked: a number without a named state ends in the default case of
    /// PinnedTarget, which holds neither axis.
    /// </summary>
    public PositionState positionState
    {
        get => (PositionState)positionStateInt;
        set => positionStateInt = (int)value;
    }

    public void SetPositionState(PositionState state) => positionState = state;

    private void PinToPositionState()
    {
        if (positionState is PositionState.None or PositionState.ChangingRoom2) return;
        // This changes the stored state itself, so the target moves from (0, 3) to (0, 0) and
        // later calls see Origin.
        if (positionState == PositionState.HopGem && Persistence.unlockedXF) positionState = PositionState.Origin;
        (float? x, float? y) = PinnedTarget(positionState);
        // A null axis keeps its present target: Levels turns a target of (7, 4) into (7, -2).
        topos = new Vector3(x ?? topos.X, y ?? topos.Y, CameraZ);
    }

    /// <summary>The axes that a state holds; the others keep following.</summary>
    private static (float? X, float? Y) PinnedTarget(PositionState state) => state switch
    {
        PositionState.Origin => (0, 0),
        PositionState.Levels => (null, -2),
        PositionState.DLC => (null, -12),
        PositionState.Xtra => (-9, 13),
        PositionState.HopGem => (0, 3),
        PositionState.ChangingRoom => (0, null),
        PositionState.XtraIsland => (0, 11),
        PositionState.CLS => (-5.5f, null),
        PositionState.CrownIsland => (0, 24.5f),
        PositionState.LyrrixIsland => (-25, 24),
        PositionState.CLSIntro => (0, 1.6f),
        PositionState.ExitPemmelWorld => (8, -4),
        PositionState.ToPemmelWorld => (8, null),
        PositionState.PemmelMenu0TopLane => (null, 3),
        PositionState.PemmelMenu0BottomLane => (null, -10),
        PositionState.PemmelMenu1TopLane => (null, 15),
        PositionState.PemmelMenu2TopLane => (null, 5),
        PositionState.PemmelMenu2BottomLane => (null, -11),
        PositionState.PemmelMenu3TopLane => (null, 5),
        PositionState.PemmelMenu3BottomLane => (null, -5),
        PositionState.ZephraneCredits => (42, 1.5f),
        _ => (null, null),
    };
}
