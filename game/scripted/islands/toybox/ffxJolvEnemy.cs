namespace Tessaroon;

/// <summary>A toy that flies in, arrives on its tile just when the planet lands there, and is knocked away.</summary>
public sealed class ffxJolvEnemy : ArrivingToy
{
    private const float UnitsPerSecond = 8, Gravity = 100, CandyDegPerSecond = 360, KnockedDegPerSecond = 720;
    /// <summary>How far below the middle of the view a toy is removed, in multiples of half the view's height.</summary>
    private const float RemovalDistance = 2;

    /// <summary>The direction in which the toy flies; Boss if the head throws it.</summary>
    public enum Direction { Left, Right, Up, Down, Boss }
    /// <summary>The side to which the toy is knocked away.</summary>
    public enum HitDirection { Left, Right }
    public enum EnemyType { Candy, BearBlue, BearPink, Costume, TV }

    public Direction direction;
    public HitDirection hitDirection;
    public EnemyType enemyType;
    /// <summary>
    /// How long the toy flies, in beats. If the head throws it, it takes half as long; televisions take a little less time.
    /// </summary>
    public float moveDuration = 8;
    public Transform? enemyTr;
    /// <summary>How far the approaching toy moves in an eighth of a second of the song.</summary>
    public Vector3 movementVector;
    /// <summary>Velocity after the toy has been hit.</summary>
    public Vector3 velocity;
    public scrJolvController jolvc = null!;

    private Vector3 startPosition;

    protected override float ArrivalBeats => moveDuration * (direction == Direction.Boss ? 0.5f : 1) * (enemyType == EnemyType.TV ? 0.8f : 1);

    public override void OnCreate()
    {
        base.OnCreate();
        jolvc = scrJolvController.instance!;
    }

    public override void FloorSetup()
    {
        if (enemyTr.Exists()) return;
        SceneObject template = enemyType switch
        {
            EnemyType.BearBlue => jolvc.prefab_bearBlue,
            EnemyType.BearPink => jolvc.prefab_bearPink,
            EnemyType.Costume => jolvc.prefab_costume,
            EnemyType.TV => jolvc.prefab_tv,
            _ => jolvc.prefab_candy,
        };
        enemyTr = template.Copy(active: false).Transform;
        if (direction == Direction.Right) enemyTr.Object.GetInChildren<SpriteRenderer>(includeInactive: true)!.FlipX = true;
    }

    public override void StartEffect()
    {
        if (!enemyTr.Exists()) return;
        Vector3 tile = Transform.Position;
        if (direction == Direction.Boss)
        {
            startPosition = jolvc.candySpawner.Position with { Z = tile.Z };
            movementVector = (tile - startPosition) / (UnitsPerSecond * ArrivalSeconds);
            jolvc.BossShoot();
        }
        else
        {
            movementVector = ToVector(direction);
            startPosition = tile - movementVector * UnitsPerSecond * ArrivalSeconds;
        }
        hit = false;
        moving = true;
        enemyTr.Position = startPosition;
        enemyTr.Object.SetActive(true);
    }

    public override void Update()
    {
        if (!moving || !enemyTr.Exists()) return;
        if (hit) Tumble(Time.Delta * cond.song.Pitch);
        else Approach();
    }

    public override void OnHit()
    {
        base.OnHit();
        velocity = new Vector3(hitDirection == HitDirection.Right ? 8 : -8, 18, 0);
    }

    private void Approach()
    {
        enemyTr!.Position = startPosition + movementVector * UnitsPerSecond * ElapsedSeconds;
        if (enemyType == EnemyType.Candy) enemyTr.LocalEulerDeg = new Vector3(0, 0, CandyDegPerSecond * (ElapsedSeconds - ArrivalSeconds));
    }

    private void Tumble(float seconds)
    {
        velocity -= new Vector3(0, Gravity * seconds, 0);
        enemyTr!.Position += velocity * seconds;
        float degPerSecond = hitDirection == HitDirection.Right ? -KnockedDegPerSecond : KnockedDegPerSecond;
        enemyTr.LocalEulerDeg += new Vector3(0, 0, degPerSecond * seconds);
        if (enemyTr.Position.Y > cam.Transform.Position.Y - RemovalDistance * cam.camobj.Size) return;
        moving = false;
        enemyTr.Object.Destroy();
    }

    public static Vector3 ToVector(Direction direction) => direction switch
    {
        Direction.Left => -Vector3.UnitX,
        Direction.Right => Vector3.UnitX,
        Direction.Up => Vector3.UnitY,
        _ => -Vector3.UnitY,
    };
}
