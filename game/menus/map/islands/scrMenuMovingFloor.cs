namespace Tessaroon;

/// <summary>A tile that can carry the planet. Presses are ignored meanwhile.</summary>
public sealed class scrMenuMovingFloor : QuorBase
{
    /// <summary>The tag by which the controller recognises tiles that carry the planet.</summary>
    public const string FloorTag = "MovingFloor";

    public bool moving;
    /// <summary>Usually disabled while the tile moves or is hidden, so that the planets can't land on it.</summary>
    public Shape? coll;
    /// <summary>
    /// The position to which the tile returns. The entrance to the Xtra island is hidden there, and appears one tile above.
    /// </summary>
    public Vector3 originalPos;
    /// <summary>0 on the main island, 1 on the Xtra island.</summary>
    public int xtraState;
    /// <summary>Whether the entrance is hidden in the tile below it.</summary>
    public bool xtraHidden;
    public Vector2 xtraIslandEntrance = new(-9, 10), entranceToXtraIsland = new(0, 3);
    /// <summary>Where the camera stays after a flight to the Xtra island.</summary>
    public PositionState islandCameraState = PositionState.Xtra;

    public override void OnCreate() => originalPos = Transform.Position;

    public override void Start()
    {
        coll = Get<Shape>();
        EnableShape(!xtraHidden);
    }

    public override void LateUpdate()
    {
        if (moving) CarryPlanets();
    }

    public void ResetPos(bool resetOriginalPosition)
    {
        if (resetOriginalPosition) Transform.Position = originalPos;
        if (moving) CarryPlanets();
        moving = false;
        EnableShape(true);
    }

    /// <summary>Carries the planet to the other point of this tile's <see cref="scrGem"/>.</summary>
    public void RunAnimation(bool down)
    {
        if (!Object.IsActive) return;
        Get<scrGem>()!.LocalMove(moveCamera: true);
        BeginMove(movesCamera: true);
        controller.responsive = false;
    }

    /// <summary>Moves the entrance out of the tile below it, or back into that tile.</summary>
    public void XtraPop(bool popIn)
    {
        const float seconds = 0.5f;
        if (!Object.IsActive) return;
        xtraHidden = !popIn;
        EnableShape(false);
        Tweens.Kill(Transform);
        Transform.ScaleTo(popIn ? Vector3.One : Vector3.Zero, seconds, Ease.OutSine);
        Transform.MoveTo(originalPos + (popIn ? Vector3.UnitY : Vector3.Zero), seconds, Ease.OutSine)
            .OnComplete(() => EnableShape(!xtraHidden));
    }

    /// <summary>Hops in place, or flies to the Xtra island if that has been discovered.</summary>
    public void Hop()
    {
        const float seconds = 0.35f;
        if (!Object.IsActive) return;
        if (Persistence.unlockedXF)
        {
            Hop2Xtra();
            return;
        }
        Vector3 startPosition = Transform.Position;
        BeginMove(movesCamera: false);
        Tweens.Group()
            .Append(Transform.MoveTo(originalPos + 4 * Vector3.UnitY, seconds, Ease.OutQuad))
            .Wait(0.2f)
            .Append(Transform.MoveTo(startPosition, seconds, Ease.InQuad))
            .Call(() => ResetPos(resetOriginalPosition: false))
            .WithTarget(Transform);
    }

    public void Hop2Xtra()
    {
        if (!Object.IsActive) return;
        if (xtraState == 1)
        {
            Xtra2Front();
            return;
        }
        Log.Message("hop2xtra");
        scrCamera camera = controller.camy;
        BeginMove(movesCamera: true);
        camera.positionState = PositionState.GemToXtra;
        Persistence.unlockedXF = true;
        Tween flight = Transform.MoveTo(new Vector3(xtraIslandEntrance, 0), 1, Ease.InOutSine)
            .OnStep(() => camera.topos = new Vector3(Transform.Position.xy(), camera.topos.Z));
        Tweens.Group().Append(flight).Wait(0.1f).Call(() =>
        {
            Arrive(atIsland: true);
            camera.positionState = islandCameraState;
            camera.frompos = camera.Transform.LocalPosition;
            camera.timer = 0;
        }).WithTarget(Transform);
    }

    public void Xtra2Front()
    {
        Log.Message("xtra2front");
        scrCamera camera = controller.camy;
        BeginMove(movesCamera: true);
        camera.positionState = PositionState.None;
        // Move the camera to the origin, because landing on this tile has made the island its target.
        Tween flight = Transform.MoveLocallyTo(new Vector3(entranceToXtraIsland, 0), 0.8f, Ease.OutQuad)
            .OnStep(() => camera.topos = new Vector3(0, 0, camera.topos.Z));
        Tweens.Group().Append(flight).Wait(0.1f)
            .Call(() => Arrive(atIsland: false)).WithTarget(Transform);
    }

    /// <summary>Leaves the story: carries the planet up and then loads the map.</summary>
    public void ExitPemmelWorld()
    {
        const float seconds = 1;
        controller.LockInput(2 * seconds);
        BeginMove(movesCamera: false);
        Transform.MoveLocallyTo(7 * Vector3.UnitY, seconds, Ease.InOutQuad).Relative().OnPausableRealTime()
            .OnComplete(() => controller.OnLandOnPortal(Portal.PemmelDLCMapExit, null));
    }

    /// <summary>Moves the tile without a flight, for planets that have travelled another way.</summary>
    public void Teleport(bool toIsland)
    {
        Tweens.Kill(Transform);
        Transform.LocalScale = Vector3.One;
        if (toIsland) Transform.Position = new Vector3(xtraIslandEntrance, 0);
        else Transform.LocalPosition = new Vector3(entranceToXtraIsland, 0);
        Arrive(toIsland);
    }

    private scrFloor? Tile => Get<scrFloor>();

    private void BeginMove(bool movesCamera)
    {
        moving = true;
        EnableShape(false);
        if (movesCamera) controller.camy.isMoveTweening = true;
    }

    /// <summary>
    /// Moves the planets with the tile. The tile moves later in the frame than the planets, which would otherwise lag behind a
    /// fast one.
    /// </summary>
    private void CarryPlanets()
    {
        scrPlanet pivot = controller.chosenPlanet;
        if (Tile is not { } tile || pivot.currfloor != tile) return;
        Vector3 step = Transform.Position - pivot.Transform.Position;
        pivot.Transform.Position += step;
        pivot.other.Transform.Position += step;
    }

    private void Arrive(bool atIsland)
    {
        originalPos = Transform.Position - (atIsland ? Vector3.Zero : Vector3.UnitY);
        ResetPos(resetOriginalPosition: false);
        (xtraState, xtraHidden) = (atIsland ? 1 : 0, false);
    }

    private void EnableShape(bool enabled)
    {
        if (coll.Exists()) coll.Enabled = enabled;
    }
}
