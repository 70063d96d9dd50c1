namespace Tessaroon;

/// <summary>
/// A puzzle room: tiles may hold only a single step, and burrs must not be touched. Must be added after the tiles.
/// </summary>
public sealed class PuzzleRoom : QuorBase
{
    /// <summary>Colour of tiles that hold a single step.</summary>
    public static readonly Color biscuitColor = Color.Hex("D9954C");

    /// <summary>Time between getting stuck and the offer to try again, in which players see where they are.</summary>
    private const float StuckDelaySeconds = 0.5f;

    private static PuzzleRoom? cachedInstance;

    public List<scrFloor> listFloors = [];
    public List<scrSpike> listSpikes = [];
    private readonly HashSet<scrFloor> landedOn = [];
    private readonly SpikeTouch spikeTouch = new(touchRadius: 0.6f);
    private scrFloor? lastTile;
    private bool isStuck;

    public static PuzzleRoom? instance => cachedInstance = cachedInstance.OrNull() ?? World.Find<PuzzleRoom>();

    public override void OnCreate()
    {
        listFloors = World.FindAll<scrFloor>(includeInactive: true);
        listSpikes = World.FindAll<scrSpike>(includeInactive: true);
        foreach (scrFloor floor in listFloors)
        {
            if (!floor.unstable) continue;
            floor.SetColor(biscuitColor);
            floor.MoveToBack();
            floor.Object.Add(new Biscuit { tile = floor });
        }
    }

    /// <summary>Makes the hub open at its start tile when the player returns.</summary>
    public override void Start() => GCS.puzzle = true;

    public override void Update()
    {
        spikeTouch.Check(listSpikes);
        if (controller.currFloor.OrNull() is { } current && current != lastTile) LandOn(current);
        foreach (scrFloor floor in listFloors)
        {
            floor.stickToFloor = true;
            if (floor.unstable && !landedOn.Contains(floor)) Wobble(floor);
        }
    }

    private void LandOn(scrFloor floor)
    {
        lastTile = floor;
        if (landedOn.Add(floor) && floor.unstable) Dip(floor);
        if (isStuck || CanGoOn(floor)) return;
        isStuck = true;
        Tweens.Call(StuckDelaySeconds, OfferRetry).WithTarget(this);
    }

    /// <summary>
    /// Whether the planets can still reach an exit, or another tile that holds a single step. If not, nothing can change any
    /// more.
    /// </summary>
    private bool CanGoOn(scrFloor current)
    {
        List<scrFloor> reachable = [current];
        for (int i = 0; i < reachable.Count; i++)
        {
            scrFloor tile = reachable[i];
            if (IsExit(tile) || tile.unstable && tile != current) return true;
            reachable.AddRange(listFloors.FindAll(other => IsLandableNeighbour(other, tile) && !reachable.Contains(other)));
        }
        return false;
    }

    private static bool IsExit(scrFloor floor) => floor.isportal || floor.Get<CustomTileIcon>().Exists();

    private static bool IsLandableNeighbour(scrFloor other, scrFloor floor)
    {
        const float tolerance = 0.1f;
        return other.isLandable && MathF.Abs(Vector3.Distance(other.startPos, floor.startPos) - controller.tileSize) < tolerance;
    }

    /// <summary>Offers to restart the room with the next press. Called when no tile within reach leads on.</summary>
    private static void OfferRetry()
    {
        if (controller.currentState != States.PlayerControl) return;
        controller.ChangeState(States.Fail2);
        uiController.txtPressToStart.Get<scrPressToStart>()?.ShowPrompt("Retry");
    }

    private static void Dip(scrFloor floor)
    {
        const float depth = 0.3f, size = 0.9f;
        floor.Get<Biscuit>()!.Crack();
        Transform tile = floor.Transform;
        tile.LocalPosition = tile.LocalPosition with { Y = floor.startPos.Y - depth };
        tile.MoveLocalYTo(floor.startPos.Y, 1, Ease.OutElastic);
        tile.LocalScale = new Vector3(size);
        tile.ScaleTo(Vector3.One, 1, Ease.OutElastic);
    }

    /// <summary>Lets a tile dip every two seconds, in a wave that runs through the room from left to right.</summary>
    private static void Wobble(scrFloor floor)
    {
        float dip = MathF.Min(0.5f * (float)Math.Sin(Math.PI * (Time.Now - 0.25 * floor.Transform.Position.X)) + 0.47f, 0);
        floor.Transform.LocalPosition = floor.startPos + new Vector3(0, 2 * dip, 0);
        floor.Transform.LocalScale = new Vector3(1 + dip);
    }
}
