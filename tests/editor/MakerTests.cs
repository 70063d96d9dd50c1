/*
 * Fills a level with an event or decoration of each listed kind and compares its text, File,
 * before and after undo, redo, three playtests and reloading. The tiles come first because each
 * event gets a tile of its own. The texts bare and full, taken around that step, are what later
 * states must match.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Editor;

/// <summary>Only edits change a level, whatever it contains.</summary>
public class MakerTests : EditorTest
{
    private const int MostTiles = 130;

    [Fact]
    public void Playtests_undo_and_reloading_preserve_a_level_with_every_type_of_event()
    {
        OpenEditor();
        while (Editor.floors.Count < MostTiles) AddTile();
        Editor.ClearUndoHistory();
        string bare = File;
        // One scope around the additions makes them a single undo step, so one Undo gets back to
        // the bare level.
        using (new SaveStateScope(Editor)) AddEverything();
        string full = File;
        Editor.Undo();
        Assert.Equal(bare, File);
        Editor.Redo();
        Assert.Equal(full, File);

        string path = Path.Combine(Folder, "full.korvex");
        Editor.SaveLevelAs(newLevel: false, path);
        QelC.auto = true;
        foreach (int from in new[] { 0, 20, 60 })
        {
            Select(from);
            Editor.Play();
            Frames(300);
            Assert.True(Controller.currentSeqID > from);
            Editor.SwitchToEditMode();
            Assert.Equal(full, File);
        }
        Editor.OpenLevel(path);
        RunUntil(static () => !Editor.isLoading);
        Assert.Equal(full, File);
        Assert.DoesNotContain(Logged, static text => text.Contains("Exception"));
    }

    private static void AddTile()
    {
        Select(Editor.floors.Count - 1);
        Editor.CreateFloor(Editor.floors.Count % 4 * 30f);
    }

    private static void AddEverything()
    {
        int tile = 2;
        foreach (LevelEventInfo kind in GCS.levelEventsInfo.Values)
        {
            if (kind.isDecoration)
            {
                Editor.AddDecoration(kind.type);
                continue;
            }
            // Events go on tiles 4, 6, 8 and so on; 130 tiles, numbered up to 129, have room for
            // 63 of them.
            Select(tile += 2);
            int before = Editor.events.Count;
            Editor.AddEventAtSelected(kind.type);
            Assert.True(Editor.events.Count > before, $"{kind.type} was refused");
        }
    }
}
