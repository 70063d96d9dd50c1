/*
 * Times single editor commands on huge selections, each up to the end of the next frame. The steps
 * form one sequence on a shared editor: each starts from the selection, clipboard and undo history
 * that the earlier ones left, so their order matters. The first half works on a level with a long
 * path, the second on a new level with many decorations. The local Check does the timing and hands
 * the seconds to the meter.
 */
using System.Diagnostics;
using Tessaroon.Engine;

namespace Tessaroon.Benchmarks;

/// <summary>
/// Copies everything in the editor and pastes it again, once with a very long path and once with many decorations.
/// </summary>
internal sealed class LargePastes : IBenchmark
{
    private const int Tiles = 100_000, Decorations = 20_000;
    /// <summary>
    /// Applies to each command on its own, not to the whole sequence.
    /// </summary>
    private const double MaxSeconds = 5;

    public string Name => "pastes";

    public void Run(Meter meter)
    {
        LevelDefinitions.Load();
        GameScenes.Register();
        using var host = new HeadlessHost();
        Persistence.acceptedAgreement = true;
        Scenes.Load(GCNS.sceneEditor);
        // Gives up waiting after 300 frames, so an editor that never gets ready can't hang the run
        // here.
        for (int i = 0; i < 300 && scnEditor.instance.OrNull() is not { initialized: true }; i++) host.RunFrame();
        scnEditor editor = scnEditor.instance;
        LevelData level = editor.levelData;
        level.isOldLevel = false;
        // Holds each angle for 8 tiles and cycles through 0, 30, 60 and 90. Index 20, for example,
        // gives 20 / 8 = 2 and so 60.
        level.angleData = Enumerable.Range(0, Tiles - 1).Select(static i => i / 8 % 4 * 30f).ToList();
        // Every fourth tile from 0 on gets an event, 25,000 in all.
        for (int tile = 0; tile < Tiles; tile += 4) level.levelEvents.Add(new LevelEvent(tile, LevelEventType.SetSpeed));
        editor.RemakePath();
        host.RunFrame();

        Check($"Select {Tiles:N0} tiles", () => editor.MultiSelectFloors(editor.floors[0], editor.floors[^1]));
        Check("copy them", editor.MultiCopyFloors);
        // Leaves just the last tile selected, so that the paste goes after it. This and the other
        // calls outside Check aren't timed.
        editor.SelectFloor(editor.floors[^1]);
        Check("paste them after the last", () => editor.Paste());
        Check("undo", editor.Undo);
        Check("redo", editor.Redo);
        // Tile 0 has one of the events added above, so the copy has something to paste onto the
        // others.
        editor.CopyFloor(editor.floors[0]);
        editor.MultiSelectFloors(editor.floors[0], editor.floors[^1]);
        Check("paste one tile's event onto all", () => editor.Paste());
        Check("delete all but the first", () =>
        {
            editor.SelectFloor(editor.floors[0]);
            editor.DeleteSubsequentFloors();
        });

        // Reuses the variable, so the lambdas below that read level see the new one.
        level = new LevelData();
        level.Setup();
        editor.customLevel.levelData = level;
        editor.DeselectFloors();
        for (int i = 0; i < Decorations; i++)
        {
            var decoration = new LevelEvent(i % 10, LevelEventType.AddDecoration);
            // Lays the decorations out in 200 rows of 100. Number 250, for example, goes to (50,
            // 2).
            decoration["position"] = new System.Numerics.Vector2(i % 100, i / 100);
            level.decorations.Add(decoration);
        }
        editor.RemakePath();
        editor.UpdateDecorationObjects();
        host.RunFrame();
        Check($"Select {Decorations:N0} decorations", () =>
            editor.AddDecorationsToSelection(level.decorations));
        Check("duplicate them", editor.DuplicateDecorations);
        Check("undo", editor.Undo);
        Check("redo", editor.Redo);
        Check("paste them once more", () => editor.Paste());
        Check("delete these", editor.DeleteMultiSelectionDecorations);
        Check("undo", editor.Undo);

        // Runs the work only once, without the warm-ups and the median of Meter.Measure, because
        // each command changes the level that the next one needs.
        void Check(string name, Action work)
        {
            long start = Stopwatch.GetTimestamp();
            work();
            host.RunFrame();
            meter.Check(name, Stopwatch.GetElapsedTime(start).TotalSeconds, "s", MaxSeconds);
        }
    }
}
