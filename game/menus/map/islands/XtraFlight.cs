using System.Numerics;

namespace Tessaroon;

/// <summary>
/// The tile that flies between the origin and the Xtra island with whoever steps on it, and sets him down there. It waits where
/// the planets are, also when these came another way; at the origin it comes out when they are near.
/// </summary>
public sealed class XtraFlight : ffxPlusBase
{
    /// <summary>Nearly as far as one sees, so that nobody misses it.</summary>
    private const float NoticeDistance = 7;

    public scrMenuMovingFloor ferry = null!;
    /// <summary>Tells at the origin where it leads.</summary>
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
        // High enough for a look at what is up there.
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
        // Whoever comes here has found the island, however he came.
        if (IsOpen && IsAtIsland) Persistence.unlockedXF = true;
    }
}
