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
    private const float UnitsPerScreen = 20;

    /// <summary>Position set by the level: in the world, relative to the followed planet, or on the screen.</summary>
    public Vector2 startPos;
    public DecPlacementType placementType;
    private scrPlanet? followPlanet;
    public Vector2 pivotPosVec;
    public Vector2 pivotOffsetVec;
    /// <summary>Rotation set by the level, in degrees. Effects change <see cref="rotAngle"/> instead.</summary>
    public float startRot;
    public float rotAngle;
    public bool lockRotation;
    public Vector2 scaleVec;
    private float scaleMultiplier = 1;
    /// <summary>Whether the decoration keeps its size on the screen while the camera zooms.</summary>
    public bool lockScale;
    /// <summary>
    /// Whether the decoration moves with its tile, and takes on the tile's rotation and size. Pictures also take on its opacity.
    /// </summary>
    public bool stickToFloor;
    /// <summary>Whether the decoration behaves like a child of its tile.</summary>
    private bool isChildOfTile;
    /// <summary>Whether the decoration is drawn at the depth of its tile.</summary>
    private bool syncFloorDepth;
    public scrParallax parallax = null!;
    public Vector2 parallaxOffset;
    public scrFloor? parentFloor;
    private int parentFloorNum = -1;

    /// <summary>Position of the tile when the decoration was set up.</summary>
    private Vector2 initialTilePosition;
    /// <summary>The tile's rotation and scale at that time. Its "children" only follow later changes.</summary>
    private float initialTileRotationDeg;
    private Vector2 initialTileScale = Vector2.One;
    private bool hasMoved = true;

    /// <summary>Factor for the size, in addition to the scale that levels set.</summary>
    public float camScaleMultiplier
    {
        get
        {
            if (!lockScale || !customLevel.Exists()) return scaleMultiplier;
            float initialCameraSize = scrCamera.DefaultCameraOrthoSize * customLevel.levelData.camZoom / 100;
            // The level may begin with a zoom of 0.
            if (initialCameraSize == 0) return scaleMultiplier;
            return scaleMultiplier * controller.camy.camobj.Size / initialCameraSize;
        }
    }

    /// <summary>Whether the decoration may have moved since the last frame.</summary>
    public bool NeedsPositioning =>
        hasMoved || stickToFloor || isChildOfTile || lockRotation || lockScale || followPlanet != null || parallax.FollowsCamera;

    protected virtual Vector2 RootScale => scaleVec;

    /// <summary>How far the level's parallax makes the decoration follow the camera: 1 is all the way.</summary>
    public Vector2 ParallaxFactor => IsPlacedOnScreen ? default : parallax.multiplier;

    public bool IsPlacedOnScreen => placementType is DecPlacementType.Camera or DecPlacementType.CameraAspect;
    private bool FollowsFloor => (stickToFloor || isChildOfTile) && parentFloor.Exists();

    public void SetPlacementType(DecPlacementType type)
    {
        placementType = type;
        startPos = sourceLevelEvent.GetVector2("position");
        if (!IsPlacedOnScreen) startPos *= controller.tileSize;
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

    /// <param name="factor">0 keeps the decoration still in the world, 1 moves it with the camera.</param>
    public void SetParallax(Vector2 factor)
    {
        parallax.multiplier = factor;
        hasMoved = true;
    }

    /// <summary>
    /// Converts a movement in the world to a change of the level's "position". 0 on an axis on which parallax makes the
    /// decoration fully follow the camera, because it can't be moved there.
    /// </summary>
    public Vector2 GetDecorationDragDelta(Vector2 translation)
    {
        if (IsPlacedOnScreen) return WorldToScreenUnits(translation);
        Vector2 worldFactor = Vector2.One - ParallaxFactor;
        Vector2 delta = new(worldFactor.X == 0 ? 0 : translation.X / worldFactor.X, worldFactor.Y == 0 ? 0 : translation.Y / worldFactor.Y);
        return delta / controller.tileSize;
    }

    /// <summary>Updates position, rotation and size for this frame.</summary>
    public void UpdatePosition()
    {
        hasMoved = false;
        parallax.clampToScreen = IsPlacedOnScreen;
        if (IsPlacedOnScreen) parallax.screenRelativePos = ScreenUnitsToFraction(pivotPosVec + pivotOffsetVec);
        else
        {
            parallax.startPosition = GetWorldPosition();
            parallax.posCamAtStart = new Vector3(parallax.startPosition, 0);
        }
        parallax.SetTrans();
        UpdateLock();
    }

    private void UpdateLock()
    {
        float angleDeg = startRot + rotAngle;
        var scale = new Vector3(RootScale * camScaleMultiplier, 1);
        if (FollowsFloor)
        {
            angleDeg += parentFloor!.Transform.EulerDeg.Z;
            scale *= parentFloor.Transform.LocalScale with { Z = 1 };
            if (!stickToFloor)
            {
                angleDeg -= initialTileRotationDeg;
                scale /= new Vector3(initialTileScale, 1);
            }
            ApplyColor();
        }
        else if (lockRotation) angleDeg += controller.camy.Transform.EulerDeg.Z;
        Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(angleDeg));
        Transform.LocalScale = scale;
    }

    private Vector2 GetWorldPosition()
    {
        Vector2 position = pivotPosVec;
        if (followPlanet.Exists() && !isEditingLevel) position += followPlanet.Transform.Position.xy();
        if (!FollowsFloor) return position;
        Transform tile = parentFloor!.Transform;
        if (!isChildOfTile) return position + tile.Position.xy() - initialTilePosition;
        Vector2 onTile = Vector2.Transform(position - initialTilePosition, Rotations.AboutZDeg(-initialTileRotationDeg)) / initialTileScale;
        return tile.ToWorld(new Vector3(onTile, 0)).xy();
    }

    private Vector2 ScreenUnitsToFraction(Vector2 position)
    {
        Vector2 screen = controller.camy.camobj.SizeInPixels;
        if (placementType == DecPlacementType.CameraAspect) position.X *= screen.Y / screen.X;
        return position / UnitsPerScreen + new Vector2(0.5f);
    }

    private Vector2 WorldToScreenUnits(Vector2 offset)
    {
        Camera camera = controller.camy.camobj;
        Vector3 start = Transform.Position;
        Vector2 pixels = camera.WorldToScreen(start + offset.WithZ(0)) - camera.WorldToScreen(start), screen = camera.SizeInPixels;
        return UnitsPerScreen * pixels / (placementType == DecPlacementType.CameraAspect ? new Vector2(screen.Y) : screen);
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
        initialTilePosition = tile.Position.xy();
        initialTileRotationDeg = tile.EulerDeg.Z;
        initialTileScale = new Vector2(tile.LocalScale.X == 0 ? 1 : tile.LocalScale.X, tile.LocalScale.Y == 0 ? 1 : tile.LocalScale.Y);
    }

    /// <summary>The tile of an event. If its number is outside the path, the first or the last tile.</summary>
    private static scrFloor? TileOf(LevelEvent evnt)
    {
        List<scrFloor> floors = lm.listFloors;
        return floors.Count == 0 ? null : floors[Math.Clamp(evnt.floor, 0, floors.Count - 1)];
    }
}
