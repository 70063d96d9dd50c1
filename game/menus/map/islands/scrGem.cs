namespace Tessaroon;

/// <summary>
/// A travelling tile between two ends, cut like a gem. It waits at the end near which the planet walks, carries it over when it
/// is asked to, and turns.
/// </summary>
public sealed class scrGem : QuorBase
{
    private const string MoveId = "LocalMove";
    private const float NoticeDistance = 3, JumpDistance = 5;

    public Transform? startPosition, endPosition;
    /// <summary>Where the camera looks after a ride to the start, and to the end.</summary>
    public int startIndex, endIndex;
    public bool rotate = true;
    /// <summary>In seconds.</summary>
    public float rotateDuration = 4, rotateDelay;
    public Ease rotateEase = Ease.Linear;
    public bool move = true;
    /// <summary>In seconds.</summary>
    public float moveDuration = 0.7f;
    public Ease moveEase = Ease.OutQuad;
    /// <summary>The planet was last nearer to the start.</summary>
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

    /// <summary>Fetches a planet that has come near the other end.</summary>
    public void UpdatePosition()
    {
        if (!startPosition.Exists() || !endPosition.Exists()) return;
        Vector2 planet = controller.chosenPlanet.Transform.Position.xy();
        float toStart = Vector2.Distance(planet, startPosition.Position.xy());
        float toEnd = Vector2.Distance(planet, endPosition.Position.xy());
        bool isNearStart = toEnd > toStart;
        if (MathF.Min(toStart, toEnd) >= NoticeDistance || moveToStart == isNearStart) return;
        moveToStart = !isNearStart;
        LocalMove(moveCamera: false);
        moveToStart = isNearStart;
    }

    /// <summary>From the start to the end while the record says start, else back.</summary>
    public void LocalMove(bool moveCamera)
    {
        if (movingFloor.moving || !startPosition.Exists() || !endPosition.Exists()) return;
        if (moveCamera)
        {
            controller.camy.isMoveTweening = true;
            controller.camy.positionStateInt = moveToStart ? endIndex : startIndex;
        }
        Tweens.Kill(MoveId, complete: true);
        Vector3 way = endPosition.LocalPosition - startPosition.LocalPosition;
        Tween ride = Transform.MoveTo(moveToStart ? way : -way, moveDuration, moveEase).Relative().WithId(MoveId)
            .OnComplete(() => movingFloor.ResetPos(resetOriginalPosition: false));
        if (!moveCamera) return;
        Vector3 place = Transform.Position;
        ride.OnStep(() =>
        {
            controller.camy.Ride(Transform.Position - place);
            place = Transform.Position;
        });
    }

    /// <summary>Flies off with the planet, which the map sets down elsewhere, and comes back alone.</summary>
    public void JumpTo(int jumpKey)
    {
        if (movingFloor.moving) return;
        levelSelect.JumpWithKey(jumpKey);
        movingFloor.moving = true;
        Transform.MoveTo(new Vector3(0, moveToStart ? JumpDistance : -JumpDistance, 0), moveDuration, moveEase).Relative()
            .OnComplete(() => movingFloor.ResetPos(resetOriginalPosition: true));
    }
}
