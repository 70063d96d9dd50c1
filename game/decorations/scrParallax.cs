namespace Tessaroon;

/// <summary>
/// Positions an object relative to the camera: in the world, following a share of the camera's movement on each axis, or at a
/// fixed point of the screen.
/// </summary>
[LateOrder(FrameOrders.LateCameraFollowers)]
public sealed class scrParallax : QuorBase
{
    /// <summary>The camera's movement is measured from here.</summary>
    public Vector3 posCamAtStart;
    /// <summary>Whether the object's position is relative to <see cref="posCamAtStart"/> instead of the world's origin.</summary>
    public bool relativeToCamera;
    /// <summary>0 keeps the object still in the world, 1 moves it with the camera.</summary>
    public float multiplier_x, multiplier_y;
    public Transform cameraTransform = null!;
    public bool dontalter_x, dontalter_y;
    public bool clampToScreen;
    /// <summary>0 to 1 from the lower left corner.</summary>
    public Vector2 screenRelativePos;
    public Vector2 startPosition;
    public Vector2 endPosition;
    public bool inited;
    /// <summary>The decoration on the same object, which adds an offset of its own.</summary>
    public scrDecoration? decoration;

    public bool FollowsCamera => clampToScreen || multiplier_x != 0 || multiplier_y != 0;

    public Vector2 multiplier
    {
        get => new(multiplier_x, multiplier_y);
        set => (multiplier_x, multiplier_y) = (value.X, value.Y);
    }

    public override void OnCreate() => Init();

    public override void LateUpdate() => SetTrans();

    public void Init()
    {
        if (inited || !scrCamera.instance.Exists()) return;
        inited = true;
        startPosition = Transform.Position.xy();
        cameraTransform = scrCamera.instance.Transform;
    }

    public void SetNewStartPosition(Vector3 position) => startPosition = position.xy();

    public Vector2 GetPositionWithParallax() => endPosition;

    public void SetTrans()
    {
        Init();
        if (!inited) return;
        Vector3 currentPosition = Transform.Position;
        endPosition = clampToScreen ? GetScreenAnchoredPosition() : GetWorldAnchoredPosition(currentPosition);
        if (decoration != null) endPosition += decoration.parallaxOffset * decoration.camScaleMultiplier;
        Transform.Position = new Vector3(endPosition, currentPosition.Z);
    }

    private Vector2 GetScreenAnchoredPosition()
    {
        Camera camera = scrCamera.instance.camobj;
        return camera.ScreenToWorld(screenRelativePos * camera.SizeInPixels).xy();
    }

    private Vector2 GetWorldAnchoredPosition(Vector3 currentPosition)
    {
        Vector3 cameraMovement = cameraTransform.Position - posCamAtStart;
        Vector3 origin = relativeToCamera ? posCamAtStart : Vector3.Zero;
        return new Vector2(
            dontalter_x ? currentPosition.X : cameraMovement.X * multiplier_x + origin.X + startPosition.X,
            dontalter_y ? currentPosition.Y : cameraMovement.Y * multiplier_y + origin.Y + startPosition.Y);
    }
}
