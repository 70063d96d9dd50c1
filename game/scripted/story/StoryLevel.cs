namespace Tessaroon;

/// <summary>
/// A story level: its tempo, its sections and its pieces. Each moving thing is a <see cref="StoryPiece"/>. The level gives the
/// pieces their parts of its scene plan, and calls them in the order of <see cref="Pieces"/>.
/// </summary>
public abstract class StoryLevel : PemmelBGScript
{
    private const float MinStretchedAspect = 1.78f, DefaultAspect = 1.7777778f;

    private readonly string world;
    private readonly List<StoryPiece> pieces = [];

    public bool lowVfx, lowQual;
    /// <summary>
    /// Things tagged "wide" in the plan are stretched in wide windows; "fine" ones are hidden if <see cref="lowQual"/> is set.
    /// </summary>
    public List<SceneObject> BGsToStretch = [], highQualBG = [];
    /// <summary>The root of the scene plan. It is attached to the camera, which outlives the level.</summary>
    public SceneObject scenery = null!;

    /// <param name="world">Key of the world, without "EX".</param>
    protected StoryLevel(string world, bool isExtra)
    {
        this.world = world;
        slumpo = isExtra;
    }

    /// <summary>False in practice mode and if <see cref="lowQual"/> is set: some of the scenery is then left out.</summary>
    public bool HasFullScenery => !lowQual && !GCS.practiceMode;

    /// <summary>Key under which medals and results are saved.</summary>
    public string WorldId => slumpo ? world + "EX" : world;
    /// <summary>Null if the level isn't graded.</summary>
    public abstract SectionStats? Stats { get; }
    /// <summary>What path, song and script must agree on.</summary>
    public virtual LevelScore Score => StoryScores.All.GetValueOrDefault($"{WorldId}-X")
        ?? throw new InvalidDataException($"{WorldId}-X has no score: StoryScores lacks its line");

    protected abstract string PlanName { get; }
    /// <summary>The pieces, in the order in which they run each frame. Read once, when the tiles exist.</summary>
    protected abstract IEnumerable<StoryPiece> Pieces { get; }

    public override void OnCreate()
    {
        base.OnCreate();
        bpms = [.. Score.Tempo.Changes];
        lowVfx = controller.visualEffects == VisualEffects.Minimum;
        lowQual = controller.visualQuality == VisualQuality.Low;
        if (Stats is { init: false } stats) stats.Reset();
        GCS.pauseMedalStatsCurrent = Stats?.sectionStats;
        if (Content.IsFromSources && Stats != null) WarnIfPathIsOutdated();
        sectionJudgment = HudTemplates.MakeWorldText(Transform, "Section Judgment");
        mb(-200, SetupFonts, 99999);
        mb(-199, DisableStuff, 9999);
        SetUpPieces();
        RegisterActions();
        foreach (StoryPiece piece in pieces) piece.RegisterActions();
        SortTables();
    }

    public override void Start()
    {
        foreach (StoryPiece piece in pieces) piece.Start();
    }

    public override void Update()
    {
        base.Update();
        foreach (StoryPiece piece in pieces) piece.Update();
    }

    public override void OnDestroy()
    {
        foreach (StoryPiece piece in pieces) piece.OnDestroy();
        scenery.OrNull()?.Destroy();
    }

    /// <summary>The tile on which the planets are at a beat, if the player keeps time.</summary>
    public int TileAt(double beat)
    {
        double time = lm.listFloors[1].entryTime + Score.Tempo.DurationSeconds(0, Math.Max(0, beat)) + 1e-4;
        int tile = lm.listFloors.Count - 1;
        while (tile > 0 && lm.listFloors[tile].entryTime > time) tile--;
        return tile;
    }

    /// <summary>The first tile that is reached on a beat or after it.</summary>
    public int FirstTileFrom(double beat)
    {
        double time = lm.listFloors[1].entryTime + Score.Tempo.DurationSeconds(0, beat);
        return lm.listFloors.FindIndex(1, tile => tile.entryTime > time - 0.01);
    }

    /// <summary>The song's beat on which a tile is reached, whatever the planets' speed is there.</summary>
    public double BeatOf(scrFloor tile) => Score.Tempo.BeatAt(tile.entryTime - lm.listFloors[1].entryTime);

    /// <summary>Keeps the last tiles visible, which would otherwise disappear behind the planets.</summary>
    public void KeepLastTilesVisible()
    {
        const int tilesThatStay = 14;
        foreach (scrFloor tile in lm.listFloors.TakeLast(tilesThatStay))
            if (tile.Get<ffxFloorDisappearPlus>() is { } disappearance) disappearance.triggered = true;
    }

    /// <summary>Warns if the level's path doesn't match its score: song and path may then still have the old tempos.</summary>
    private void WarnIfPathIsOutdated()
    {
        if (PathCheck.FindDifferences(lm.listFloors, Score).FirstOrDefault() is { } difference)
            Log.Warning($"{WorldId}-X is not as its score says ({difference}): ./studio songs levels {WorldId}/main writes it anew");
    }

    public void SetupFonts() => QelString.SetLocalizedFont(sectionJudgment!);

    public void DisableStuff()
    {
        if (!lowQual) return;
        foreach (SceneObject background in highQualBG) background.SetActive(false);
    }

    /// <summary>Registers actions for the whole level. Pieces also register their own.</summary>
    protected virtual void RegisterActions() { }

    private void SetUpPieces()
    {
        ScenePlan plan = ScenePlan.Load(PlanName);
        scenery = plan.Object;
        camy.Attach(plan.Transform);
        scenery.Add(new scrBackgroundSizeFollowCamera { startObjScale = 1 });
        List<ScenePlan> plans = [plan];
        foreach (StoryPiece piece in Pieces)
        {
            ScenePlan piecePlan = plan;
            if (piece is BeatScene scene)
            {
                // Story levels keep their scenery at low quality, so lowQual is false. Check the player's setting too.
                if (!HasFullScenery || Persistence.visualQuality == VisualQuality.Low) continue;
                plans.Add(piecePlan = LoadChildPlan(plan, scene.PlanName));
            }
            piece.level = this;
            piecePlan.AssignParts(piece);
            pieces.Add(piece);
        }
        foreach (StoryPiece piece in pieces) piece.SetUp();
        (BGsToStretch, highQualBG) = (FindAll(plans, "wide"), FindAll(plans, "fine"));
        if (Window.Aspect > MinStretchedAspect) StretchBackgrounds(Window.Aspect / DefaultAspect);
        else if (Window.Aspect < DefaultAspect) MoveInwards(FindAll(plans, "side"), Window.Aspect / DefaultAspect);
    }

    private static ScenePlan LoadChildPlan(ScenePlan first, string name)
    {
        ScenePlan plan = ScenePlan.Load(name);
        plan.Transform.SetParent(first.Transform, keepWorldPosition: false);
        return plan;
    }

    private static List<SceneObject> FindAll(List<ScenePlan> plans, string tag) => [.. plans.SelectMany(plan => plan.FindAll(tag))];

    /// <summary>In T2, T3 and T5, backgrounds keep their height, at which things stand; elsewhere their proportions.</summary>
    private void StretchBackgrounds(float factor)
    {
        var growth = new Vector3(factor, world is "T2" or "T3" or "T5" ? 1 : factor, 1);
        foreach (SceneObject background in BGsToStretch) background.Transform.LocalScale *= growth;
    }

    /// <summary>In narrow windows, moves things that the plan tags "side" closer to the middle, and makes them smaller.</summary>
    private static void MoveInwards(List<SceneObject> targets, float factor)
    {
        foreach (SceneObject target in targets)
        {
            target.Transform.LocalPosition *= new Vector3(factor, 1, 1);
            target.Transform.LocalScale *= new Vector3(factor, factor, 1);
        }
    }
}
