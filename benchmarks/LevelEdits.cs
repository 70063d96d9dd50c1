using Tessaroon.Engine;

namespace Tessaroon.Benchmarks;

/// <summary>Measures edits of a long level with thousands of events, until its tiles are up to date.</summary>
internal sealed class LevelEdits : IBenchmark
{
    private const int Tiles = 10_000;

    private static readonly LevelEventType[] types =
    [
        LevelEventType.SetSpeed, LevelEventType.Twirl, LevelEventType.MoveTrack, LevelEventType.MoveDecorations,
        LevelEventType.Flash, LevelEventType.MoveCamera, LevelEventType.RecolorTrack, LevelEventType.PositionTrack,
        LevelEventType.ColorTrack, LevelEventType.Hold,
    ];

    public string Name => "edits";

    public void Run(Meter meter)
    {
        LevelDefinitions.Load();
        GameScenes.Register();
        using var host = new HeadlessHost();
        Scenes.Load(GCNS.sceneGame);
        host.RunFrame();
        scnGame game = scnGame.instance;
        game.Enabled = false;
        QuorBase.controller.paused = true;
        Fill(game.levelData, Tiles);

        // Warm up, as in an editor that has been open for a while.
        for (int i = 0; i < 40; i++) Remake();
        LevelData level = game.levelData;
        meter.Measure("Add a tile at the end", 8, () => { level.angleData.Add(30); Remake(); });
        LevelEvent recolored = level.levelEvents.First(static e => e.eventType == LevelEventType.RecolorTrack);
        meter.Measure("Change an event that takes effect during play", 8, () =>
        {
            recolored["duration"] = recolored.GetFloat("duration") + 1;
            game.ApplyEventsToFloors(game.floors);
        });
        LevelEvent colored = level.levelEvents.Last(static e => e.eventType == LevelEventType.ColorTrack);
        meter.Measure("Change an event that colours the track", 8, () =>
        {
            colored["trackGlowIntensity"] = (colored.GetFloat("trackGlowIntensity") + 1) % 100;
            game.ApplyEventsToFloors(game.floors);
        });

        MeasureEditor(meter, host);
        MeasureMiddle(meter, host, Tiles, limitMs: 8);
        MeasureMiddle(meter, host, 10 * Tiles, limitMs: 45);

        void Remake()
        {
            game.RemakePath(applyEventsToFloors: true, remakeLevel: true);
            FloorMesh.UpdateAllRequired();
        }
    }

    /// <summary>
    /// Measures edits in the editor itself, with everything that it shows: from the command to the end of the frame.
    /// </summary>
    private static void MeasureEditor(Meter meter, HeadlessHost host)
    {
        scnEditor editor = OpenEditor(host, Tiles);
        meter.Measure("A frame of the editor", 2, () => host.RunFrame());
        meter.Measure("Add a tile at the end in the editor", 8, () =>
        {
            editor.CreateFloor(30);
            host.RunFrame();
        }, () => editor.SelectFloor(editor.floors[^1]));
        LevelEvent moved = editor.levelData.levelEvents.First(static e => e.eventType == LevelEventType.PositionTrack);
        meter.Measure("Drag a slider by one step", 8, () =>
        {
            moved["rotation"] = moved.GetFloat("rotation") + 1;
            editor.ApplyEventsToFloors();
            host.RunFrame();
        });
    }

    /// <summary>
    /// Adds a tile in the middle. All tiles after it move, so this shows how the time grows with the length of the level.
    /// </summary>
    private static void MeasureMiddle(Meter meter, HeadlessHost host, int tiles, double limitMs)
    {
        scnEditor editor = OpenEditor(host, tiles);
        meter.Measure($"Add a tile in the middle of {tiles:N0}", limitMs, () =>
        {
            editor.CreateFloor(30);
            host.RunFrame();
        }, () =>
        {
            editor.SelectFloor(editor.floors[tiles / 2]);
            host.RunFrame();
        });
    }

    private static scnEditor OpenEditor(HeadlessHost host, int tiles)
    {
        Persistence.acceptedAgreement = true;
        Scenes.Load(GCNS.sceneEditor);
        host.RunFrame();
        for (int i = 0; i < 300 && scnEditor.instance.OrNull() is not { initialized: true }; i++) host.RunFrame();
        scnEditor editor = scnEditor.instance;
        Fill(editor.levelData, tiles);
        editor.RemakePath();
        for (int i = 0; i < 40; i++) host.RunFrame();
        return editor;
    }

    /// <summary>Fills a level with tiles, and with an event on every second one.</summary>
    internal static void Fill(LevelData level, int tiles)
    {
        level.Setup();
        level.isOldLevel = false;
        level.angleData = Enumerable.Range(0, tiles - 1).Select(static i => i / 8 % 4 * 30f).ToList();
        for (int i = 0; i < tiles / 2; i++)
            level.levelEvents.Add(new LevelEvent(2 * i % (tiles - 1), types[i % types.Length]));
    }
}
