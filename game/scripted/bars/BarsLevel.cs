namespace Tessaroon;

/// <summary>
/// The first story level: light, bars and threads inside a clockwork. This file sets it up and runs its frame; what happens on
/// which beat stands in its timeline, how it looks in <see cref="BarsStage"/>.
/// </summary>
public sealed partial class BarsLevel : PemmelBGScript
{
    private const float WideScreen = 1.78f, UsualScreen = 1.7777778f;

    private static BarsLevel? found;

    public List<SceneObject> endingStuff = [];
    public List<Vorivi_Medal> endingMedals = [];
    public List<float> endingStuff_originalSizes = [];
    public List<Vorivi_Sprite> threads = [], lasers = [], tris = [];
    public List<Vector3> threadpos = [];
    /// <summary>Black, over the plasma alone and over all that lies behind the lights.</summary>
    public Vorivi_Sprite bgcoverSome = null!, bgcoverAll = null!;
    public List<Action> showThread = [];
    /// <summary>Its x is the opacity of all bars.</summary>
    public SceneObject barAlpha = null!;
    public Transform wobbleStuff = null!;
    /// <summary>Its x and y are the size of <see cref="wobbleStuff"/>.</summary>
    public Transform bgzoom = null!;
    public List<SceneObject> BGsToStretch = [], highQualBG = [];
    public bool lowVfx, lowQual;
    public Color redPlanetCol, bluePlanetCol;
    public float bobang;

    public static new BarsLevel? instance => found = found.OrNull() ?? World.Find<BarsLevel>();

    /// <summary>Hangs on the camera, which outlives the level.</summary>
    public SceneObject scenery = null!;

    private List<int> sectionStats => slumpo ? BarsLevel2_Stats.sectionStats : BarsLevel_Stats.sectionStats;

    private LevelScore Score => slumpo ? MainspringScore.Extra : MainspringScore.Normal;

    internal static string WorldOf(bool isExtra) => isExtra ? "T1EX" : "T1";

    public override void OnCreate()
    {
        base.OnCreate();
        lowVfx = controller.visualEffects == VisualEffects.Minimum;
        lowQual = controller.visualQuality == VisualQuality.Low;
        if (!(slumpo ? BarsLevel2_Stats.init : BarsLevel_Stats.init)) ResetStats();
        GCS.pauseMedalStatsCurrent = sectionStats;
        redPlanetCol = PlanetRenderer.ShownColor(Persistence.GetPlayerColor(true));
        bluePlanetCol = PlanetRenderer.ShownColor(Persistence.GetPlayerColor(false));
        showThread = [Thread1, Thread2, Thread3, Thread4];
        threadpos = threads.ConvertAll(static thread => thread.Transform.LocalPosition);
        barAlpha = new SceneObject("Bar Opacity", Transform);
        barAlpha.Transform.Position = Vector3.Zero;
        bgzoom = new SceneObject("Background Zoom", Transform).Transform;
        bgzoom.Position = new Vector3(1.1f, 1.1f, 1);
        HideResults();
        StretchBackgrounds();
        FindSections();
        if (slumpo && !lowVfx && !lowQual)
            foreach (int tile in (ReadOnlySpan<int>)[109, 121, 133]) lm.listFloors[tile].Object.GetOrAdd<ffxColdTile>();
        bpms = [.. Score.Tempo.Changes];
        WriteTimeline();
        SortTables();
        if (slumpo) controller.caption = GetLocalizedLevelName("T1-X").Replace("-X", "-EX");
    }

    /// <summary>Sparks lie behind the planets, or the background would be before them.</summary>
    public override void Start()
    {
        foreach (scrPlanet planet in (ReadOnlySpan<scrPlanet>)[redPlanet, bluePlanet])
        {
            planet.planetRenderer.tailParticles.Transform.LocalPosition = new Vector3(0, 0, 0.1f);
            planet.planetRenderer.coreParticles.Transform.LocalPosition = new Vector3(0, 0, 0.2f);
        }
    }

    public override void Update()
    {
        base.Update();
        Sway();
        Grading();
    }

    public override void OnDestroy() => scenery.OrNull()?.Destroy();

    public void SetupFonts()
    {
        if (sectionJudgment.Exists()) QelString.SetLocalizedFont(sectionJudgment);
    }

    public void DisableStuff()
    {
        if (!lowQual) return;
        foreach (SceneObject background in highQualBG) background.SetActive(false);
    }

    private void ResetStats()
    {
        if (slumpo) BarsLevel2_Stats.Reset();
        else BarsLevel_Stats.Reset();
    }

    private void HideResults()
    {
        foreach (SceneObject piece in endingStuff)
        {
            endingStuff_originalSizes.Add(piece.Transform.LocalScale.X);
            piece.Transform.LocalScale = Vector3.Zero;
        }
    }

    private void StretchBackgrounds()
    {
        float aspect = Window.Aspect;
        if (aspect <= WideScreen) return;
        foreach (SceneObject background in BGsToStretch)
            background.Transform.LocalScale *= new Vector3(aspect / UsualScreen, aspect / UsualScreen, 1);
    }
}
