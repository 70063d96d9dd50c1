namespace Tessaroon;

/// <summary>
/// Where a decoration stands. Setters only note what changed; the manager places each shown decoration once, late in the
/// frame, and leaves those alone that follow nothing.
/// </summary>
public abstract partial class scrDecoration
{
    /// <summary>A screen is so many units wide and high for decorations that stand on it.</summary>
    private const float ScreenUnits = 20;

    /// <summary>Where the level puts it: in the world, from the planet it follows, or on the screen.</summary>
    public Vector2 startPos;
    public DecPlacementType placementType;
    public scrPlanet? followPlanet;
    public Vector2 pivotPosVec;
    public Vector2 pivotOffsetVec;
    /// <summary>In degrees, as the level has it; effects change <see cref="rotAngle"/>.</summary>
    public float startRot;
    public float rotAngle;
    public bool lockRotation;
    public Vector2 scaleVec;
    public float scaleMultiplier = 1;
    /// <summary>Keeps its size on the screen while the camera zooms.</summary>
    public bool lockScale;
    /// <summary>Goes along with the tile's shifts, turns, size and opacity, from where it stands.</summary>
    public bool stickToFloor;
    /// <summary>Hangs on the tile like a part of it.</summary>
    public bool isChildOfTile;
    /// <summary>Drawn at the depth of its tile.</summary>
    public bool syncFloorDepth;
    public scrParallax parallax = null!;
    public Vector2 parallaxOffset;
    public scrFloor? parentFloor;
    public int parentFloorNum = -1;

    /// <summary>Where the tile stood when the level began.</summary>
    private Vector2 floorHome;
    /// <summary>How it was turned and scaled then: what hangs on it takes part only in what comes later.</summary>
    private float floorHomeDeg;
    private Vector2 floorHomeScale = Vector2.One;
    private bool hasMoved = true;

    /// <summary>What its size is multiplied by besides the scale that levels set.</summary>
    public float camScaleMultiplier
    {
        get
        {
            if (!lockScale || !customLevel.Exists()) return scaleMultiplier;
            float usualSize = scrCamera.DefaultCameraOrthoSize * customLevel.levelData.camZoom / 100;
            // A level that begins without a view has no usual size.
            if (usualSize == 0) return scaleMultiplier;
            return scaleMultiplier * controller.camy.camobj.Size / usualSize;
        }
    }

    /// <summary>Something may have moved it since the last frame.</summary>
    public bool NeedsPlacing =>
        hasMoved || stickToFloor || isChildOfTile || lockRotation || lockScale || followPlanet != null || parallax.FollowsCamera;

    protected virtual Vector2 PivotScale => scaleVec;

    /// <summary>Of the camera's way, on each axis, what it goes along by the level's parallax.</summary>
    public Vector2 ShareOfCameraWay => IsOnScreen ? default : parallax.multiplier;

    public bool IsOnScreen => placementType is DecPlacementType.Camera or DecPlacementType.CameraAspect;
    private bool GoesWithFloor => (stickToFloor || isChildOfTile) && parentFloor.Exists();

    public void SetPlacementType(DecPlacementType type)
    {
        placementType = type;
        startPos = sourceLevelEvent.GetVector2("position");
        if (!IsOnScreen) startPos *= controller.tileSize;
        if (type == DecPlacementType.Tile && TileOf(sourceLevelEvent) is { } tile) startPos += tile.Transform.Position.xy();
        followPlanet = type switch
        {
            DecPlacementType.RedPlanet => controller.planetRed,
            DecPlacementType.BluePlanet => controller.planetBlue,
            DecPlacementType.GreenPlanet => controller.planetGreen,
            _ => null,
        };
        hasMoved = true;
    }

    public void SetPosition(Vector2 pivotPos, Vector2 pivotOffset)
    {
        pivotPosVec = pivotPos;
        pivotOffsetVec = pivotOffset;
        childTransform.LocalPosition = new Vector3(pivotOffset, 0);
        if (hitboxTransform.Exists()) hitboxTransform.LocalPosition = childTransform.LocalPosition;
        hasMoved = true;
    }

    public void SetPositionX(float x, Vector2 pivotOffset) => SetPosition(pivotPosVec with { X = x }, pivotOffset);
    public void SetPositionY(float y, Vector2 pivotOffset) => SetPosition(pivotPosVec with { Y = y }, pivotOffset);
    public void SetPivotX(float x) => SetPosition(pivotPosVec, pivotOffsetVec with { X = x });
    public void SetPivotY(float y) => SetPosition(pivotPosVec, pivotOffsetVec with { Y = y });

    public void SetParallaxOffsetX(float x) => SetParallaxOffset(parallaxOffset with { X = x });
    public void SetParallaxOffsetY(float y) => SetParallaxOffset(parallaxOffset with { Y = y });

    public void SetRotation(float angle)
    {
        rotAngle = angle;
        hasMoved = true;
    }

    public virtual void SetScale(Vector2 scale)
    {
        scaleVec = scale;
        hasMoved = true;
    }

    /// <param name="share">0 stands still in the world, 1 goes along with the camera.</param>
    public void SetParallax(Vector2 share)
    {
        parallax.multiplier = share;
        hasMoved = true;
    }

    /// <summary>
    /// What the level's "position" must change by for it to go this way in the world. Along an axis on which it keeps to the
    /// camera it can't.
    /// </summary>
    public Vector2 GetDecorationDragDelta(Vector2 translation)
    {
        if (IsOnScreen) return InScreenUnits(translation);
        Vector2 share = Vector2.One - ShareOfCameraWay;
        Vector2 way = new(share.X == 0 ? 0 : translation.X / share.X, share.Y == 0 ? 0 : translation.Y / share.Y);
        return way / controller.tileSize;
    }

    /// <summary>Puts it where it belongs in this frame.</summary>
    public void UpdatePosition()
    {
        hasMoved = false;
        parallax.clampToScreen = IsOnScreen;
        if (IsOnScreen) parallax.screenRelativePos = ShareOfScreen(pivotPosVec + pivotOffsetVec);
        else
        {
            parallax.startPosition = PlaceInWorld();
            parallax.posCamAtStart = new Vector3(parallax.startPosition, 0);
        }
        parallax.SetTrans();
        UpdateLock();
    }

    private void UpdateLock()
    {
        float angleDeg = startRot + rotAngle;
        var scale = new Vector3(PivotScale * camScaleMultiplier, 1);
        if (GoesWithFloor)
        {
            angleDeg += parentFloor!.Transform.EulerDeg.Z;
            scale *= parentFloor.Transform.LocalScale with { Z = 1 };
            if (!stickToFloor)
            {
                angleDeg -= floorHomeDeg;
                scale /= new Vector3(floorHomeScale, 1);
            }
            ApplyColor();
        }
        else if (lockRotation) angleDeg += controller.camy.Transform.EulerDeg.Z;
        Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(angleDeg));
        Transform.LocalScale = scale;
    }

    private Vector2 PlaceInWorld()
    {
        Vector2 place = pivotPosVec;
        if (followPlanet.Exists() && !isEditingLevel) place += followPlanet.Transform.Position.xy();
        if (!GoesWithFloor) return place;
        Transform tile = parentFloor!.Transform;
        if (!isChildOfTile) return place + tile.Position.xy() - floorHome;
        Vector2 onTile = Vector2.Transform(place - floorHome, Rotations.AboutZDeg(-floorHomeDeg)) / floorHomeScale;
        return tile.ToWorld(new Vector3(onTile, 0)).xy();
    }

    private Vector2 ShareOfScreen(Vector2 place)
    {
        Vector2 screen = controller.camy.camobj.PixelSize;
        if (placementType == DecPlacementType.CameraAspect) place.X *= screen.Y / screen.X;
        return place / ScreenUnits + new Vector2(0.5f);
    }

    private Vector2 InScreenUnits(Vector2 way)
    {
        Camera camera = controller.camy.camobj;
        Vector3 start = Transform.Position;
        Vector2 pixels = camera.WorldToScreen(start + way.WithZ(0)) - camera.WorldToScreen(start), screen = camera.PixelSize;
        return ScreenUnits * pixels / (placementType == DecPlacementType.CameraAspect ? new Vector2(screen.Y) : screen);
    }

    private void SetParallaxOffset(Vector2 offset)
    {
        parallaxOffset = offset;
        hasMoved = true;
    }

    private void FindFloor()
    {
        parentFloor = TileOf(sourceLevelEvent);
        parentFloorNum = parentFloor?.seqID ?? 0;
        if (parentFloor?.Transform is not { } tile) return;
        floorHome = tile.Position.xy();
        floorHomeDeg = tile.EulerDeg.Z;
        floorHomeScale = new Vector2(tile.LocalScale.X == 0 ? 1 : tile.LocalScale.X, tile.LocalScale.Y == 0 ? 1 : tile.LocalScale.Y);
    }

    /// <summary>A number beyond the path means the tile at that end of it.</summary>
    private static scrFloor? TileOf(LevelEvent evnt)
    {
        List<scrFloor> floors = lm.listFloors;
        return floors.Count == 0 ? null : floors[Math.Clamp(evnt.floor, 0, floors.Count - 1)];
    }
}
