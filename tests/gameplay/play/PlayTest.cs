using System.Numerics;
using Tessaroon.Engine;
using Tessaroon.Probe;
using Tessaroon.Tests.Save;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Plays whole levels in the game scene, on the virtual clock.</summary>
public abstract class PlayTest : SaveTest
{
    protected const string Orrery = "fixtures/levels/orrery/main.korvex";
    protected const string Effects = "fixtures/levels/effects/main.korvex";
    /// <summary>More frames than any level of the tests takes.</summary>
    private const int MostFrames = 200_000;

    protected readonly HeadlessHost Host;
    private LevelRun run;

    protected PlayTest(bool hasPictures = false)
    {
        Host = new HeadlessHost(canDraw: hasPictures) { Draws = false };
        LevelDefinitions.Load();
        GameScenes.Register();
        QelInput.Setup();
        Scenes.Keep(scrSfx.MakeTemplate());
        scrConductor.defaultPresets = CalibrationPreset.LoadDefaults();
        run = new LevelRun(Host);
        QelC.skipCutscenes = true;
    }

    protected static scrController Controller => scrController.instance;
    protected static List<scrFloor> Tiles => scrLevelMaker.instance.listFloors;
    protected static int Hits(HitMargin margin) => Controller.mistakesManager.GetHits(margin);
    protected static double SongTime => scrConductor.instance!.songposition_minusi;

    /// <summary>Loads a level, and runs it until it waits for its first press.</summary>
    protected void Load(string level, int fromTile = 0, bool isAuto = false, double? fromBeat = null) =>
        run.Load(level, fromTile, isAuto, fromBeat);

    /// <summary>
    /// Loads a new level. Angles, events and decorations are written as in level files; the tempo is 120 beats a minute, unless
    /// the settings contain another one.
    /// </summary>
    protected void LoadNew(string angles, string events = "", int fromTile = 0, string settings = "", string decorations = "")
    {
        string path = Path.Combine(Folder, "level.korvex");
        File.WriteAllText(path, $$"""
            {"angleData": [{{angles}}], "settings": {"version": 15, "bpm": 120, "countdownTicks": 4{{settings}}},
            "actions": [{{events}}], "decorations": [{{decorations}}]}
            """);
        Load(path, fromTile);
    }

    protected void Start() => run.Start();

    /// <summary>
    /// Plays until the run ends or <paramref name="isOver"/> returns true. Each key is pressed or released exactly at its song
    /// time, in a frame that ends there.
    /// </summary>
    private protected void Play(KeyScript keys, double fps = 60, Func<bool>? isOver = null)
    {
        keys.SkipTo(SongTime);
        for (int i = 0; i < MostFrames && !run.IsWon && !run.IsFailed && isOver?.Invoke() != true; i++)
            run.RunFrame(1 / fps, keys);
    }

    /// <summary>Plays exactly up to a song time, and draws the last frames, so that a picture can be taken.</summary>
    private protected void PlayTo(double songTime, KeyScript? keys)
    {
        // Start drawing a little earlier, because some effects build up over several frames.
        const double drawnSeconds = 0.1, exact = 1e-5;
        double pitch = scrConductor.instance!.song.Pitch;
        keys?.SkipTo(SongTime);
        for (double left; (left = (songTime - SongTime) / pitch) > exact; )
        {
            Host.Draws = left < drawnSeconds;
            run.RunFrame(Math.Min(left, 1 / 60.0), keys);
        }
        Host.Draws = false;
    }

    protected void RunUntil(Func<bool> isOver, double fps = 60)
    {
        for (int i = 0; i < MostFrames && !isOver(); i++) run.RunFrame(1 / fps, null);
        Assert.True(isOver(), $"still at tile {Controller.currentSeqID} in state {Controller.currentState} at {SongTime} s");
    }

    protected void PlayToEnd(double fps = 60) => RunUntil(() => run.IsWon || run.IsFailed, fps);

    /// <summary>
    /// Plays to the end with perfect presses. Returns the longest distance that a planet of the ring moved in one frame.
    /// </summary>
    protected float LongestStep()
    {
        Dictionary<scrPlanet, Vector3> last = [];
        float longest = 0;
        Play(KeyScript.WithDelay(0, Tiles, pitch: 1), isOver: () =>
        {
            // Ignore planets that have just joined, because they may have waited anywhere.
            var now = Controller.planetarySystem.planetList.ToDictionary(static planet => planet, static planet => planet.Transform.Position);
            foreach ((scrPlanet planet, Vector3 position) in now)
                if (last.TryGetValue(planet, out Vector3 before)) longest = MathF.Max(longest, Vector3.Distance(before, position));
            last = now;
            return false;
        });
        Assert.Equal(States.Won, Controller.currentState);
        return longest;
    }

    protected void Frames(int count)
    {
        for (int i = 0; i < count; i++) Host.RunFrame();
    }

    protected void BeginAgain()
    {
        Controller.StartRoutine(Controller.ResetCustomLevel());
        RunUntil(() => !scnGame.instance.isLoading && Controller.currentState == States.Start);
        Frames(60);
    }

    protected void Tap(KeyCode key = KeyCode.Space)
    {
        Host.Press(key);
        Host.RunFrame();
        Host.Release(key);
        Host.RunFrame();
    }

    public override void Dispose()
    {
        LevelRun.KeepSongForNextScene();
        Host.Dispose();
        base.Dispose();
    }
}
