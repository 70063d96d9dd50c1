namespace Tessaroon;

/// <summary>The first story level: light, bars and threads inside a clockwork that moves with the song.</summary>
public sealed class BarsLevel(bool isExtra) : StoryLevel("T1", isExtra)
{
    public static readonly SectionStats BarsLevel_Stats = new("T1"), BarsLevel2_Stats = new("T1EX");

    private static BarsLevel? cachedInstance;

    public readonly Backdrop backdrop = new();
    public readonly Lights lights = new();
    public readonly Bars bars = new();
    public readonly Threads threads = new();
    public readonly Clockwork clockwork = new();
    public readonly JoinedSections sections = new();
    public readonly SectionResults results = new(medalDistance: 1.42f, medalSize: 1.15f);

    public static new BarsLevel? instance => cachedInstance = cachedInstance.OrNull() ?? World.Find<BarsLevel>();

    public override SectionStats Stats => slumpo ? BarsLevel2_Stats : BarsLevel_Stats;

    protected override string PlanName => "bars";
    protected override IEnumerable<StoryPiece> Pieces =>
    [
        backdrop, lights, bars, clockwork, new RimLights(lights), new Escapement(), threads,
        new TemperedTiles { Cold = slumpo ? [109, 121, 133] : [] }, sections, results,
    ];

    /// <summary>Moves the particles of the planets slightly behind the planets.</summary>
    public override void Start()
    {
        base.Start();
        foreach (scrPlanet planet in (ReadOnlySpan<scrPlanet>)[redPlanet, bluePlanet])
        {
            planet.planetRenderer.tailParticles.Transform.LocalPosition = new Vector3(0, 0, 0.1f);
            planet.planetRenderer.coreParticles.Transform.LocalPosition = new Vector3(0, 0, 0.2f);
        }
    }

    protected override void RegisterActions()
    {
        mb(0, SetResultTextPos, 9999);
        mb(slumpo ? 386 : 234, results.ShowFinalResults, 999);
        if (lowVfx)
        {
            mb(slumpo ? 382 : 230, CentreCameraAfterWin, 999);
            return;
        }
        // While the song alternates between a dark and a bright part, the picture cuts back and forth between two looks.
        AddCut(180, backdrop.MainBGOffQ, bars.BarsOnQ, lights.BG1OnQ);
        AddCut(183.5f, backdrop.MainBGOnQ, bars.BarsOffQ, lights.BG1OffQ);
        AddCut(188, backdrop.MainBGOffQ, bars.BarsOnQ, lights.BG2OnQ);
        AddCut(190.5f, backdrop.MainBGOnQ, bars.BarsOffQ, lights.BG2OffQ);
        AddCut(195.5f, backdrop.MainBGOffQ, bars.BarsOnQ, lights.BG1OnQ);
        AddCut(199.5f, backdrop.MainBGOnQ, bars.BarsOffQ, lights.BG1OffQ);
    }

    /// <summary>
    /// With reduced effects, the camera doesn't look back along the path after a win. Centre it, so that the planets don't end up
    /// behind the medals.
    /// </summary>
    private void CentreCameraAfterWin()
    {
        if (controller.currentState == States.Won) camy.Transform.Parent!.MoveLocallyTo(Vector3.Zero, beats(4), Ease.InOutSine);
    }

    private void AddCut(float beat, params ReadOnlySpan<Action> actions)
    {
        foreach (Action action in actions) mb(beat, action, beat + 1);
    }
}
