using Tessaroon.Engine;

namespace Tessaroon.Benchmarks;

/// <summary>
/// What an edit of a long level costs until its tiles stand as the level says, with thousands of events on them.
/// </summary>
internal sealed class LevelEdits : IBenchmark
{
    private const int Tiles = 10_000, Events = 5_000;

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
        Fill(game.levelData);

        // As in an editor that has been open for a while.
        for (int i = 0; i < 40; i++) Remake();
        LevelData level = game.levelData;
        meter.Measure("Add a tile at the end", 16, () => { level.angleData.Add(30); Remake(); });
        LevelEvent recolored = level.levelEvents.First(static e => e.eventType == LevelEventType.RecolorTrack);
        meter.Measure("Change an event that acts in play", 16, () =>
        {
            recolored["duration"] = recolored.GetFloat("duration") + 1;
            game.ApplyEventsToFloors(game.floors);
        });
        LevelEvent colored = level.levelEvents.Last(static e => e.eventType == LevelEventType.ColorTrack);
        meter.Measure("Change an event that colours the track", 16, () =>
        {
            colored["trackGlowIntensity"] = (colored.GetFloat("trackGlowIntensity") + 1) % 100;
            game.ApplyEventsToFloors(game.floors);
        });

        MeasureEditor(meter, host);

        void Remake()
        {
            game.RemakePath(applyEventsToFloors: true, remakeLevel: true);
            FloorMesh.UpdateAllRequired();
        }
    }

    /// <summary>The same in the editor itself, with all that it shows: from the command to the end of the frame.</summary>
    private static void MeasureEditor(Meter meter, HeadlessHost host)
    {
        Persistence.acceptedAgreement = true;
        Scenes.Load(GCNS.sceneEditor);
        for (int i = 0; i < 300 && scnEditor.instance.OrNull() is not { initialized: true }; i++) host.RunFrame();
        scnEditor editor = scnEditor.instance;
        Fill(editor.levelData);
        editor.RemakePath();
        for (int i = 0; i < 40; i++) host.RunFrame();
        meter.Measure("A frame of the editor", 5, () => host.RunFrame());
        meter.Measure("Lay a tile at the end in the editor", 16, () =>
        {
            editor.CreateFloor(30);
            host.RunFrame();
        }, () => editor.SelectFloor(editor.floors[^1]));
        meter.Measure("Lay a tile in the middle", 50, () =>
        {
            editor.CreateFloor(30);
            host.RunFrame();
        }, () => editor.SelectFloor(editor.floors[Tiles / 2]));
        LevelEvent moved = editor.levelData.levelEvents.First(static e => e.eventType == LevelEventType.PositionTrack);
        meter.Measure("A step of a dragged slider", 16, () =>
        {
            moved["rotation"] = moved.GetFloat("rotation") + 1;
            editor.ApplyEventsToFloors();
            host.RunFrame();
        });
    }

    internal static void Fill(LevelData level)
    {
        level.Setup();
        level.isOldLevel = false;
        level.angleData = Enumerable.Range(0, Tiles - 1).Select(static i => i / 8 % 4 * 30f).ToList();
        for (int i = 0; i < Events; i++)
            level.levelEvents.Add(new LevelEvent(2 * i % (Tiles - 1), types[i % types.Length]));
    }
}
