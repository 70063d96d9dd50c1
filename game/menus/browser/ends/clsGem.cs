namespace Tessaroon;

/// <summary>The tile beyond each end of a long column: carries the planet to the other end.</summary>
public sealed class clsGem : ffxPlusBase
{
    private const float RideSeconds = 1;
    private const int IconLoadDistance = 10;

    /// <summary>Whether this is the upper gem, which moves down.</summary>
    public bool down;
    public bool moving;
    private scrMenuMovingFloor movingFloor = null!;

    private int StartY => down ? cls.gemTopY : cls.gemBottomY;
    private int TargetY => down ? cls.gemBottomY : cls.gemTopY;

    public override void Start() => movingFloor = Get<scrMenuMovingFloor>()!;

    public override void Update()
    {
        if (moving) cam.Refocus(Transform);
    }

    public override void StartEffect()
    {
        if (moving) return;
        Move(true);
        cls.levelToSelect = null;
        cls.DisplayLevel(null);
        cls.StopCurrentLevelSong();
        Transform.MoveYTo(TargetY, RideSeconds, Ease.InOutSine).OnComplete(() => Move(false));
    }

    /// <summary>
    /// Starts or ends the ride with the planet. At the end, the other gem takes over and this one returns to its own end.
    /// </summary>
    private void Move(bool isRiding)
    {
        movingFloor.moving = moving = isRiding;
        SceneObject other = down ? cls.gemBottom : cls.gemTop;
        other.SetActive(!isRiding);
        cls.LoadTileIconsNearby(down ? cls.levelCount - 1 : 0, IconLoadDistance);
        if (isRiding) return;
        ctrl.responsive = !cls.optionsPanels.showingAnyPanel;
        scrPlanet planet = ctrl.chosenPlanet;
        planet.currfloor = other.Get<scrFloor>();
        // The ride ends right after the gem's last step, before the planet has followed it. Move the planet there; if frames are
        // slow, this can be more than a tile.
        planet.Transform.MoveXY(other.Transform.Position.xy());
        cam.Refocus(planet.Transform);
        Transform.MoveY(StartY);
    }
}
