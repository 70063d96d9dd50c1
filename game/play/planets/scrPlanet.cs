namespace Tessaroon;

/// <summary>
/// A planet of the player's ring. The pivot is on the current tile, and calculates the positions of the others around it from the
/// song position. Angles are clockwise from straight up, in radians.
/// </summary>
[FrameOrder(FrameOrders.Planets)]
[LateOrder(FrameOrders.LatePlanets)]
public partial class scrPlanet : QuorBase
{
    /// <summary>The size of a planet whose <see cref="planetScale"/> is 1.</summary>
    public const float basePlanetScale = 0.9f;
    private const float HitboxRadius = 0.3f;

    private static readonly List<Shape> touchedShapes = [];

    public PlanetRenderer planetRenderer = null!;
    public PlanetarySystem planetarySystem = null!;
    /// <summary>The other planet of the red and blue pair.</summary>
    public scrPlanet other = null!;
    private scrPlanet redPlanet = null!, bluePlanet = null!;
    public bool isRed;
    /// <summary>Whether this is one of the six planets besides red and blue.</summary>
    public bool isExtra;

    /// <summary>Index in the ring. <see cref="next"/> orbits this planet while it is the pivot.</summary>
    public int planetIndex = -1;
    public scrPlanet next = null!, prev = null!;
    /// <summary>Whether the planet is about to leave the ring, while the ring shrinks.</summary>
    public bool toDelete;

    public scrFloor? currfloor;
    public float planetScale = 1;
    public Tween? scaleTween;

    /// <summary>Position of the planet on its tile, without the movement of holds.</summary>
    public Vector3 storedPosition;
    private int scrubbedStartPos;
    /// <summary>Remaining seconds in which hazards do no harm.</summary>
    public float iFrames;
    /// <summary>Seconds since the planet was created, joined the ring or was reset for a new run, up to a minute.</summary>
    private float aliveTime;
    public bool dead;
    private bool hittable;
    private bool onlyRing;
    private bool hifi;
    /// <summary>Whether the planet is only for display, and does nothing by itself.</summary>
    public bool dummyPlanets;

    /// <summary>The length of a step, which is that of a tile.</summary>
    private float radius => controller.tileSize;
    public bool isChosen => planetarySystem.chosenPlanet == this;

    /// <summary>Whether the planet is still hidden in the pivot, from which the others emerge when the song starts.</summary>
    private bool IsInsidePivot => controller.gameworld && controller.currentState == States.Start && !isChosen;

    public override void OnCreate()
    {
        isRed = Name.Contains("Red");
        redPlanet = isRed ? this : other;
        bluePlanet = isRed ? other : this;
        onlyRing = false;
    }

    public override void Start()
    {
        if (dummyPlanets) return;
        if (!isChosen) cosmeticRadius = radius;
        endingTween = 0;
        swirlTween = GCS.FOOL_SWIRL ? 1 : 0;
        deathPos = holdOffsetPos = addBob = Vector3.Zero;
        hifi = controller.visualQuality == VisualQuality.High;
    }

    public override void Update()
    {
        if (dummyPlanets) return;
        if (iFrames > 0) iFrames -= Time.Delta;
        if (aliveTime < 60) aliveTime += Time.Delta;
        // Ignore decorations until the run begins.
        if (hittable && !dead && controller.currentState != States.Start) TriggerTouchedDecorations();
        float size = IsInsidePivot ? 0 : planetScale * basePlanetScale;
        Transform.ScaleXY(size, size);
        if (!Time.IsFrameDrawn && isChosen) drawnPivot ??= (currfloor, Transform.Position - addBob);
        Update_RefreshAngles();
        if (Time.IsFrameDrawn) drawnPivot = null;
        planetRenderer.UpdateCoreParticles(isChosen);
        if (controller.currentState == States.PlayerControl) ResetHoldMovement();
        if (isChosen && currfloor.Exists() && currfloor.holdLength >= 0
            && controller.currentState is not (States.Start or States.Won) && !isEditingLevel)
            SlideAlongHold(currfloor);
        handledPositionAlready = false;
    }

    public override void LateUpdate()
    {
        if (dummyPlanets || handledPositionAlready || !isChosen) return;
        if (currfloor.Exists() && currfloor.stickToFloor && currfloor.holdLength < 0)
            Transform.Position = currfloor.Transform.Position + holdOffsetPos + addBob;
    }

    public void Die(float explosionSize = 1)
    {
        dead = true;
        hittable = false;
        bool isLiftedAway = controller.visualQuality == VisualQuality.High
            && currfloor.OrNull()?.Get<ffxTractorbeamFloors>() != null;
        if (!isLiftedAway) planetRenderer.Explode(explosionSize);
    }

    /// <summary>Hides the planet, except for its ring if <paramref name="keepRing"/> is set.</summary>
    public void Destroy(bool keepRing)
    {
        hittable = false;
        onlyRing = keepRing;
        planetRenderer.Destroy(keepRing);
    }

    public void Revive(bool lightRevive = false)
    {
        dead = false;
        planetRenderer.Revive(lightRevive);
        if (!lightRevive) hittable = true;
    }

    /// <summary>Resets the planet for another run. Planets that aren't in the ring stay hidden.</summary>
    public void Rewind()
    {
        if (planetarySystem.planetList.Contains(this)) Revive();
        // A level's script may have hidden the orbit.
        planetRenderer.ring.Object.SetActive(planetRenderer.showsOrbit);
        ResetOrbit();
        Start();
    }

    internal void ResetOrbit()
    {
        cosmeticRadius = cosmeticAngle = 0;
        angle = snappedLastAngle = targetExitAngle = cachedAngle = 0;
        storedPosition = Vector3.Zero;
        iFrames = 0;
        perc = easedPerc = 0;
        targetPosition = Vector3.Zero;
        aliveTime = 0;
        currfloor = null;
    }

    public scrMissIndicator MarkMiss() => PositionIndicator(HudTemplates.MakeMissIndicator());
    public scrMissIndicator MarkFail() => PositionIndicator(HudTemplates.MakeFailIndicator());

    private scrMissIndicator PositionIndicator(scrMissIndicator indicator)
    {
        indicator.Transform.Position = next.Transform.Position;
        return indicator;
    }

    private void TriggerTouchedDecorations()
    {
        Vector3 position = Transform.Position;
        Shapes.InCircle(new Vector2(position.X, position.Y), HitboxRadius, touchedShapes);
        foreach (Shape shape in touchedShapes)
        {
            if (shape.Object.Tag != "HitDecoration") continue;
            scrDecoration? decoration = shape.Transform.Parent?.Get<scrDecoration>();
            if (decoration is { useHitbox: true, hitboxDetectTarget: HitboxDetectTarget.Planet }
                && IsHitboxTarget(decoration.hitboxTargetPlanet))
                decoration.HitboxTriggerAction(this);
        }
    }

    private bool IsHitboxTarget(HitboxTargetPlanet target) => target switch
    {
        HitboxTargetPlanet.Center => isChosen,
        HitboxTargetPlanet.Orbiting => !isChosen,
        _ => true,
    };
}
