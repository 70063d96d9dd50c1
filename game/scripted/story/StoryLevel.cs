namespace Tessaroon;

/// <summary>
/// A story level: its tempo, its sections, and the pieces it consists of. What moves in it is a <see cref="StoryPiece"/> each;
/// the level gives them their parts of its scene plan and asks them in the order in which they stand in <see cref="Pieces"/>.
/// </summary>
public abstract class StoryLevel : PemmelBGScript
{
    private const float WideScreen = 1.78f, UsualScreen = 1.7777778f;

    private readonly string world;
    private readonly List<StoryPiece> pieces = [];

    public bool lowVfx, lowQual;
    /// <summary>What the plan tags "wide" fills also wide screens; what it tags "fine" is switched off at low quality.</summary>
    public List<SceneObject> BGsToStretch = [], highQualBG = [];
    /// <summary>From the level's plan. It hangs on the camera, which outlives the level.</summary>
    public SceneObject scenery = null!;

    /// <param name="world">The world without "EX".</param>
    protected StoryLevel(string world, bool isExtra)
    {
        this.world = world;
        slumpo = isExtra;
    }

    /// <summary>At low quality and in practice some of the scenery stays away.</summary>
    public bool IsStaged => !lowQual && !GCS.practiceMode;

    /// <summary>Under which medals and results are saved.</summary>
    public string WorldId => slumpo ? world + "EX" : world;
    /// <summary>Null where nothing is graded.</summary>
    public abstract SectionStats? Stats { get; }
    /// <summary>What road and song agree on.</summary>
    public virtual LevelScore Score => StoryScores.All.GetValueOrDefault($"{WorldId}-X")
        ?? throw new InvalidDataException($"{WorldId}-X has no score: StoryScores lacks its line");

    /// <summary>The file of the scene plan.</summary>
    protected abstract string Plan { get; }
    /// <summary>In the order of a frame. Asked once, when the tiles are there.</summary>
    protected abstract IEnumerable<StoryPiece> Pieces { get; }

    public override void OnCreate()
    {
        base.OnCreate();
        bpms = [.. Score.Tempo.Changes];
        lowVfx = controller.visualEffects == VisualEffects.Minimum;
        lowQual = controller.visualQuality == VisualQuality.Low;
        if (Stats is { init: false } stats) stats.Reset();
        GCS.pauseMedalStatsCurrent = Stats?.sectionStats;
        if (Content.IsFromSources && Stats != null) TellOldRoad();
        sectionJudgment = HudTemplates.WorldText(Transform, "Section Judgment");
        mb(-200, SetupFonts, 99999);
        mb(-199, DisableStuff, 9999);
        SetUpPieces();
        WriteBeats();
        foreach (StoryPiece piece in pieces) piece.WriteBeats();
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

    /// <summary>Where somebody who keeps time is at a beat.</summary>
    public int TileAt(double beat)
    {
        double time = lm.listFloors[1].entryTime + Score.Tempo.Seconds(0, Math.Max(0, beat)) + 1e-4;
        int tile = lm.listFloors.Count - 1;
        while (tile > 0 && lm.listFloors[tile].entryTime > time) tile--;
        return tile;
    }

    /// <summary>The tile that is reached on a beat, or the next one.</summary>
    public int TileOn(double beat)
    {
        double time = lm.listFloors[1].entryTime + Score.Tempo.Seconds(0, beat);
        return lm.listFloors.FindIndex(1, tile => tile.entryTime > time - 0.01);
    }

    /// <summary>The song's beat on which a tile is reached, whatever pace the planets have there.</summary>
    public double BeatOf(scrFloor tile) => Score.Tempo.BeatAt(tile.entryTime - lm.listFloors[1].entryTime);

    /// <summary>The end of the road stays in the picture, where it would vanish behind the planets.</summary>
    public void KeepRoad()
    {
        const int tilesThatStay = 14;
        foreach (scrFloor tile in lm.listFloors.TakeLast(tilesThatStay))
            if (tile.Get<ffxFloorDisappearPlus>() is { } leaving) leaving.triggered = true;
    }

    /// <summary>Who changes a score and forgets to write the level anew hears the old tempos and sees the new beats.</summary>
    private void TellOldRoad()
    {
        if (RoadCheck.FaultsOf(lm.listFloors, Score).FirstOrDefault() is { } fault)
            Log.Warning($"{WorldId}-X is not as its score says ({fault}): ./studio songs levels {WorldId}/main writes it anew");
    }

    public void SetupFonts() => QelString.SetLocalizedFont(sectionJudgment!);

    public void DisableStuff()
    {
        if (!lowQual) return;
        foreach (SceneObject background in highQualBG) background.SetActive(false);
    }

    /// <summary>What several pieces do together; each piece writes down its own.</summary>
    protected virtual void WriteBeats() { }

    private void SetUpPieces()
    {
        ScenePlan plan = ScenePlan.Load(Plan);
        scenery = plan.Object;
        camy.Carry(plan.Transform);
        scenery.Add(new scrBackgroundSizeFollowCamera { startObjScale = 1 });
        List<ScenePlan> plans = [plan];
        foreach (StoryPiece piece in Pieces)
        {
            ScenePlan itsPlan = plan;
            if (piece is BeatScene scene)
            {
                // The story's own scenery stays at low quality, too, so levels do not know of it.
                if (!IsStaged || Persistence.visualQuality == VisualQuality.Low) continue;
                plans.Add(itsPlan = LoadBeside(plan, scene.Plan));
            }
            piece.level = this;
            itsPlan.Give(piece);
            pieces.Add(piece);
        }
        foreach (StoryPiece piece in pieces) piece.SetUp();
        (BGsToStretch, highQualBG) = (FindAll(plans, "wide"), FindAll(plans, "fine"));
        if (Window.Aspect > WideScreen) Stretch(Window.Aspect / UsualScreen);
        else if (Window.Aspect < UsualScreen) DrawIn(FindAll(plans, "side"), Window.Aspect / UsualScreen);
    }

    private static ScenePlan LoadBeside(ScenePlan first, string name)
    {
        ScenePlan plan = ScenePlan.Load(name);
        plan.Transform.SetParent(first.Transform, keepWorldPosition: false);
        return plan;
    }

    private static List<SceneObject> FindAll(List<ScenePlan> plans, string tag) => [.. plans.SelectMany(plan => plan.FindAll(tag))];

    /// <summary>Sea, fair and the Overseer's skies keep their height, at which things stand; elsewhere backgrounds keep their shape.</summary>
    private void Stretch(float factor)
    {
        var growth = new Vector3(factor, world is "T2" or "T3" or "T5" ? 1 : factor, 1);
        foreach (SceneObject background in BGsToStretch) background.Transform.LocalScale *= growth;
    }

    /// <summary>What the plan tags "side" stands beside the road also on narrow screens, and is smaller there.</summary>
    private static void DrawIn(List<SceneObject> things, float factor)
    {
        foreach (SceneObject thing in things)
        {
            thing.Transform.LocalPosition *= new Vector3(factor, 1, 1);
            thing.Transform.LocalScale *= new Vector3(factor, factor, 1);
        }
    }
}
