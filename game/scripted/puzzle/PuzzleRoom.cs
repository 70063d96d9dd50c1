namespace Tessaroon;

/// <summary>
/// A room to be solved: tiles of which some hold only one step, and burrs that nobody should touch. Made after its tiles.
/// </summary>
public sealed class PuzzleRoom : QuorBase
{
    /// <summary>Of tiles that hold a single step.</summary>
    public static readonly Color biscuit = Color.Hex("D9954C");

    /// <summary>So long one looks at where one has got to.</summary>
    private const float SecondsToSee = 0.5f;

    private static PuzzleRoom? found;

    public List<scrFloor> listFloors = [];
    public List<scrSpike> listSpikes = [];
    private readonly HashSet<scrFloor> landedOn = [];
    private readonly SpikeTouch touch = new(reach: 0.6f);
    private scrFloor? last;
    private bool isStuck;

    public static PuzzleRoom? instance => found = found.OrNull() ?? World.Find<PuzzleRoom>();

    public override void OnCreate()
    {
        listFloors = World.FindAll<scrFloor>(includeInactive: true);
        listSpikes = World.FindAll<scrSpike>(includeInactive: true);
        foreach (scrFloor floor in listFloors)
        {
            if (!floor.unstable) continue;
            floor.SetColor(biscuit);
            floor.MoveToBack();
            floor.Object.Add(new Biscuit { tile = floor });
        }
    }

    /// <summary>The map opens at the room again.</summary>
    public override void Start() => GCS.puzzle = true;

    public override void Update()
    {
        touch.Check(listSpikes);
        if (controller.currFloor.OrNull() is { } current && current != last) LandOn(current);
        foreach (scrFloor floor in listFloors)
        {
            floor.stickToFloor = true;
            if (floor.unstable && !landedOn.Contains(floor)) Wobble(floor);
        }
    }

    private void LandOn(scrFloor floor)
    {
        last = floor;
        if (landedOn.Add(floor) && floor.unstable) Dip(floor);
        if (isStuck || floor.isportal || listFloors.Exists(other => IsNext(other, floor))) return;
        isStuck = true;
        Tweens.Call(SecondsToSee, OfferNewTry).WithTarget(this);
    }

    private static bool IsNext(scrFloor other, scrFloor floor)
    {
        const float inaccurate = 0.1f;
        return other.isLandable && MathF.Abs(Vector3.Distance(other.startPos, floor.startPos) - controller.tileSize) < inaccurate;
    }

    /// <summary>Nobody gets away from the last tile that is left: the next press begins the room again.</summary>
    private static void OfferNewTry()
    {
        if (controller.currentState != States.PlayerControl) return;
        controller.ChangeState(States.Fail2);
        uiController.txtPressToStart.Get<scrPressToStart>()?.Ask("Retry");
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

    /// <summary>Still most of the time; a dip runs along the room every other second.</summary>
    private static void Wobble(scrFloor floor)
    {
        float dip = MathF.Min(0.5f * (float)Math.Sin(Math.PI * (Time.Now - 0.25 * floor.Transform.Position.X)) + 0.47f, 0);
        floor.Transform.LocalPosition = floor.startPos + new Vector3(0, 2 * dip, 0);
        floor.Transform.LocalScale = new Vector3(1 + dip);
    }
}
