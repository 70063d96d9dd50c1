using System.Numerics;

namespace Tessaroon;

/// <summary>
/// The tile that carries the planets between the origin and the Xtra island. It waits on the island while the planets are there,
/// even if they travelled another way, and otherwise at the origin, where it is only visible while they are near.
/// </summary>
public sealed class XtraFlight : ffxPlusBase
{
    /// <summary>Nearly as far as the edge of the view, so that players notice the tile.</summary>
    private const float AppearDistance = 7;

    public scrMenuMovingFloor movingFloor = null!;
    /// <summary>The text at the map's start that says where the tile leads, or what unlocks it.</summary>
    public Text nameText = null!;
    private bool isFlying;

    public static bool IsIslandUnlocked => Persistence.IsWorldComplete("6");

    private bool IsAtIsland => movingFloor.xtraState == 1;
    private bool ArePlanetsNear =>
        Vector2.Distance(ctrl.chosenPlanet.Transform.Position.xy(), movingFloor.originalPos.xy()) < AppearDistance;

    public override void StartEffect()
    {
        ctrl.menuPhase = 0;
        isFlying = IsIslandUnlocked || IsAtIsland;
        if (isFlying)
        {
            movingFloor.Hop2Xtra();
            return;
        }
        // Move the camera up for a glimpse of what is above.
        ctrl.camy.positionState = PositionState.HopGem;
        movingFloor.Hop();
    }

    public override void Update()
    {
        nameText.Object.SetActive(!IsAtIsland);
        floor.SetIconSprite(IsAtIsland ? TileIcons.Exit : IslandIcons.Balloon);
        if (movingFloor.moving) return;
        if (isFlying) MovePlanetOffTile();
        else if (levelSelect.inExtraIsland != IsAtIsland) MoveToPlanets();
        else if (!IsAtIsland && ArePlanetsNear == movingFloor.xtraHidden) movingFloor.XtraPop(ArePlanetsNear);
    }

    private void MovePlanetOffTile()
    {
        isFlying = false;
        Vector2 neighbourPosition = Transform.Position.xy() + (IsAtIsland ? Vector2.UnitY : -Vector2.UnitY);
        ctrl.chosenPlanet.MovePlanet(neighbourPosition, instant: false);
    }

    private void MoveToPlanets()
    {
        movingFloor.Teleport(toIsland: !IsAtIsland);
        // If the island is unlocked, reaching it counts as discovering it, even if the planets travelled another way.
        if (IsIslandUnlocked && IsAtIsland) Persistence.unlockedXF = true;
    }
}
