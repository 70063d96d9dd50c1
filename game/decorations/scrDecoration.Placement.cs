namespace Tessaroon;

/// <summary>
/// Position, rotation and size of a decoration. Setters mark it as changed. The manager updates visible decorations once, late in
/// the frame, and skips those that neither changed nor follow anything.
/// </summary>
public abstract partial class scrDecoration
{
    /// <summary>
    /// Width and height of the screen, in the units of decorations that are placed on it. With
    /// <see cref="DecPlacementType.CameraAspect"/>, only the height.
    /// </summary>
    private const float ScreenUnits = 20;

    /// <summary>Position set by the level: in the world, relative to the followed planet, or on the screen.</summary>
    public Vector2 startPos;
    public DecPlacementType placementType;
    public scrPlanet? followPlanet;
    public Vector2 pivotPosVec;
    public Vector2 pivotOffsetVec;
    /// <summary>Rotation set by the level, in degrees. Effects change <see cref="rotAngle"/> instead.</summary>
    public float startRot;
    public float rotAngle;
    public bool lockRotation;
    public Vector2 scaleVec;
    public float scaleMultiplier = 1;
    /// <summary>Whether the decoration keeps its size on the screen while the camera zooms.</summary>
    public bool lockScale;
    /// <summary>
    /// Whether the decoration moves with its tile, and takes on the tile's rotation and size. Pictures also take on its opacity.
    /// </summary>
    public bool stickToFloor;
    /// <summary>Whether the decoration behaves like a child of its tile.</summary>
    public bool isChildOfTile;
    /// <summary>Whether the decoration is drawn at the depth of its tile.</summary>
    public bool syncFloorDepth;
    public scrParallax parallax = null!;
    public Vector2 parallaxOffset;
    public scrFloor? parentFloor;
    public int parentFloorNum = -1;

    /// <summary>Position of the tile when the decoration was set up.</summary>
    private Vector2 floorHome;
    /// <summary>The tile's rotation and scale at that time. Its "children" only follow later changes.</summary>
    private float floorHomeDeg;
    private Vector2 floorHomeScale = Vector2.One;
    private bool hasMoved = true;

    /// <summary>Factor for the size, in addition to the scale that levels set.</summary>
    public float camScaleMultiplier
    {
        get
        {
            if (!lockScale || !customLevel.Exists()) return scaleMultiplier;
            float usualSize = scrCamera.DefaultCameraOrthoSize * customLevel.levelData.camZoom / 100;
            // The level may begin with a zoom of 0.
            if (usualSize == 0) return scaleMultiplier;
            return scaleMultiplier * controller.camy.camobj.Size / usualSize;
        }
    }

    /// <summary>Whether the decoration may have moved since the last frame.</summary>
    public bool NeedsPlacing =>
        hasMoved || stickToFloor || isChildOfTile || lockRotation || lockScale || followPlanet != null || parallax.FollowsCamera;

    protected virtual Vector2 PivotScale => scaleVec;

    /// <summary>How far the level's parallax makes the decoration follow the camera: 1 is all the way.</summary>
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

    /// <param name="share">0 keeps the decoration still in the world, 1 moves it with the camera.</param>
    public void SetParallax(Vector2 share)
    {
        parallax.multiplier = share;
        hasMoved = true;
    }

    /// <summary>
    /// Converts a movement in the world to a change of the level's "position". 0 on an axis on which parallax makes the
    /// decoration fully follow the camera, because it can't be moved there.
    /// </summary>
    public Vector2 GetDecorationDragDelta(Vector2 translation)
    {
        if (IsOnScreen) return InScreenUnits(translation);
        Vector2 share = Vector2.One - ShareOfCameraWay;
        Vector2 way = new(share.X == 0 ? 0 : translation.X / share.X, share.Y == 0 ? 0 : translation.Y / share.Y);
        return way / controller.tileSize;
    }

    /// <summary>Updates position, rotation and size for this frame.</summary>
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

    /// <summary>The tile of an event. If its number is outside the path, the first or the last tile.</summary>
    private static scrFloor? TileOf(LevelEvent evnt)
    {
        List<scrFloor> floors = lm.listFloors;
        return floors.Count == 0 ? null : floors[Math.Clamp(evnt.floor, 0, floors.Count - 1)];
    }
}
