namespace Tessaroon;

/// <summary>
/// A room to be solved: tiles of which some hold only one step, and burrs that nobody should touch. Made after its tiles.
/// </summary>
public sealed class PuzzleRoom : QuorBase
{
    private static readonly Color wobblyFloor = new(1, 0.9f, 0.8f);

    private static PuzzleRoom? found;

    public List<scrFloor> listFloors = [];
    public List<scrSpike> listSpikes = [];
    private readonly HashSet<scrFloor> landedOn = [];
    private readonly SpikeTouch touch = new(reach: 0.6f);

    public static PuzzleRoom? instance => found = found.OrNull() ?? World.Find<PuzzleRoom>();

    public override void OnCreate()
    {
        listFloors = World.FindAll<scrFloor>(includeInactive: true);
        listSpikes = World.FindAll<scrSpike>(includeInactive: true);
        foreach (scrFloor floor in listFloors)
        {
            if (!floor.unstable) continue;
            floor.SetColor(wobblyFloor);
            floor.MoveToBack();
        }
    }

    /// <summary>The map opens at the room again.</summary>
    public override void Start() => GCS.puzzle = true;

    public override void Update()
    {
        touch.Check(listSpikes);
        if (controller.currFloor.OrNull() is { } current && landedOn.Add(current) && current.unstable) Dip(current);
        foreach (scrFloor floor in listFloors)
        {
            floor.stickToFloor = true;
            if (floor.unstable && !landedOn.Contains(floor)) Wobble(floor);
        }
    }

    private static void Dip(scrFloor floor)
    {
        const float depth = 0.3f, size = 0.9f;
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
