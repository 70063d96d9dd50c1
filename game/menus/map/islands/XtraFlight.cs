using System.Numerics;

namespace Tessaroon;

/// <summary>
/// The tile that carries the planets between the origin and the Xtra island. It waits on the island while the planets are there,
/// even if they travelled another way, and otherwise at the origin, where it is only visible while they are near.
/// </summary>
public sealed class XtraFlight : ffxPlusBase
{
    /// <summary>Nearly as far as the edge of the view, so that players notice the tile.</summary>
    private const float NoticeDistance = 7;

    public scrMenuMovingFloor ferry = null!;
    /// <summary>The text at the map's start that says where the tile leads, or what unlocks it.</summary>
    public Text name = null!;
    private bool isFlying;

    public static bool IsOpen => Persistence.IsWorldComplete("6");

    private bool IsAtIsland => ferry.xtraState == 1;
    private bool ArePlanetsNear =>
        Vector2.Distance(ctrl.chosenPlanet.Transform.Position.xy(), ferry.originalPos.xy()) < NoticeDistance;

    public override void StartEffect()
    {
        ctrl.menuPhase = 0;
        isFlying = IsOpen || IsAtIsland;
        if (isFlying)
        {
            ferry.Hop2Xtra();
            return;
        }
        // Move the camera up for a glimpse of what is above.
        ctrl.camy.positionState = PositionState.HopGem;
        ferry.Hop();
    }

    public override void Update()
    {
        name.Object.SetActive(!IsAtIsland);
        floor.SetIconSprite(IsAtIsland ? TileIcons.WayOut : IslandIcons.Balloon);
        if (ferry.moving) return;
        if (isFlying) SetDown();
        else if (levelSelect.inExtraIsland != IsAtIsland) FollowPlanets();
        else if (!IsAtIsland && ArePlanetsNear == ferry.xtraHidden) ferry.XtraPop(ArePlanetsNear);
    }

    private void SetDown()
    {
        isFlying = false;
        Vector2 beside = Transform.Position.xy() + (IsAtIsland ? Vector2.UnitY : -Vector2.UnitY);
        ctrl.chosenPlanet.MovePlanet(beside, instant: false);
    }

    private void FollowPlanets()
    {
        ferry.WaitAt(isIsland: !IsAtIsland);
        // If the island is unlocked, reaching it counts as discovering it, even if the planets travelled another way.
        if (IsOpen && IsAtIsland) Persistence.unlockedXF = true;
    }
}
