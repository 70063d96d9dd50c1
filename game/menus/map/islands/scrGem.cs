namespace Tessaroon;

/// <summary>
/// A gem: a tile that carries the planet to another place. It either moves between two points, waiting at the one that the planet
/// is near, or flies off and returns without the planet (<see cref="JumpTo"/>). Some gems only rotate.
/// </summary>
public sealed class scrGem : QuorBase
{
    private const string MoveId = "LocalMove";
    private const float ActivationDistance = 3, JumpDistance = 5;

    public Transform? startPosition, endPosition;
    /// <summary>The camera's <see cref="PositionState"/> for a ride to the start, and for one to the end.</summary>
    public int startIndex, endIndex;
    public bool rotate = true;
    /// <summary>In seconds.</summary>
    public float rotateDuration = 4, rotateDelay;
    public Ease rotateEase = Ease.Linear;
    public bool move = true;
    /// <summary>In seconds.</summary>
    public float moveDuration = 0.7f;
    public Ease moveEase = Ease.OutQuad;
    /// <summary>Whether the planet was last near the start; for <see cref="JumpTo"/>, whether the gem flies up.</summary>
    public bool moveToStart = true;
    public scrMenuMovingFloor movingFloor = null!;

    public override void OnCreate()
    {
        if (move && GCS.FOOL_JOKER) Object.SetActive(false);
        else movingFloor = Get<scrMenuMovingFloor>()!;
    }

    public override void Start()
    {
        if (rotate) LocalRotate();
    }

    public override void Update() => UpdatePosition();

    public void LocalRotate() =>
        Transform.TurnBy(360, rotateDuration, rotateEase).WithDelay(rotateDelay).WithLoops(-1).WithTarget(this);

    /// <summary>Moves the gem to the point that the planet has come near.</summary>
    public void UpdatePosition()
    {
        if (!startPosition.Exists() || !endPosition.Exists()) return;
        Vector2 planet = controller.chosenPlanet.Transform.Position.xy();
        float distanceToStart = Vector2.Distance(planet, startPosition.Position.xy());
        float distanceToEnd = Vector2.Distance(planet, endPosition.Position.xy());
        bool isNearStart = distanceToEnd > distanceToStart;
        if (MathF.Min(distanceToStart, distanceToEnd) >= ActivationDistance || moveToStart == isNearStart) return;
        moveToStart = !isNearStart;
        LocalMove(moveCamera: false);
        moveToStart = isNearStart;
    }

    /// <summary>Moves from the start to the end if <see cref="moveToStart"/> is set, otherwise back.</summary>
    public void LocalMove(bool moveCamera)
    {
        if (movingFloor.moving || !startPosition.Exists() || !endPosition.Exists()) return;
        if (moveCamera)
        {
            controller.camy.isMoveTweening = true;
            controller.camy.positionStateInt = moveToStart ? endIndex : startIndex;
        }
        Tweens.Kill(MoveId, complete: true);
        Vector3 offset = endPosition.LocalPosition - startPosition.LocalPosition;
        Tween ride = Transform.MoveTo(moveToStart ? offset : -offset, moveDuration, moveEase).Relative().WithId(MoveId)
            .OnComplete(() => movingFloor.ResetPos(resetOriginalPosition: false));
        if (!moveCamera) return;
        Vector3 lastPosition = Transform.Position;
        ride.OnStep(() =>
        {
            controller.camy.ShiftGlide(Transform.Position - lastPosition);
            lastPosition = Transform.Position;
        });
    }

    /// <summary>
    /// Flies off with the planet and returns without it; meanwhile, the map moves the planet to its destination.
    /// </summary>
    public void JumpTo(int jumpKey)
    {
        if (movingFloor.moving) return;
        levelSelect.JumpWithKey(jumpKey);
        movingFloor.moving = true;
        Transform.MoveTo(new Vector3(0, moveToStart ? JumpDistance : -JumpDistance, 0), moveDuration, moveEase).Relative()
            .OnComplete(() => movingFloor.ResetPos(resetOriginalPosition: true));
    }
}
