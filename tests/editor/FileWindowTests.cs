/*
 * Plays through saving and opening levels with file dialogs: the constructor turns the host's own
 * dialogs off and sends requests to FileWindow, then each test gives input, runs frames and checks
 * the level's path, the screen or the files on disk. Tests about system dialogs set
 * FileDialogs.Presenter instead and so decide whether and when an answer arrives. The window and
 * the dialogs react over several frames, so the order of request, frames and input matters. File
 * is the inherited text of the open level, which is why the framework's class appears as
 * System.IO.File.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Editor;

/// <summary>The game's own file window, for systems without file dialogs, and how the game waits for system dialogs.</summary>
public class FileWindowTests : EditorTest
{
    public FileWindowTests()
    {
        Host.HasDialogs = false;
        (FileDialogs.Fallback, FileDialogs.CoverGame) = (FileWindow.Show, DialogCover.Show);
    }

    [Fact]
    public void Saving_replaces_another_level_only_after_a_second_press()
    {
        string taken = Path.Combine(Persistence.GetLevelsFolder(), "taken.korvex");
        System.IO.File.WriteAllText(taken, "another level");
        OpenEditor();
        Editor.SaveLevel();
        Frames(20);
        // The path is typed without its extension, so the window must add .korvex itself before it
        // can notice that the file exists. Return counts as the first press.
        Type(Path.ChangeExtension(taken, null));
        Frames(20);
        Assert.Equal("another level", System.IO.File.ReadAllText(taken));
        Press("Save");
        Assert.Equal((taken, File), (scnGame.instance.levelPath, QelFile.ReadAllText(taken)));
        Assert.False(Popup.IsAnyHandlingKeys);
    }

    [Fact]
    public void A_double_click_on_Save_does_not_replace_another_level()
    {
        string taken = Path.Combine(Persistence.GetLevelsFolder(), "taken.korvex");
        System.IO.File.WriteAllText(taken, "another level");
        OpenEditor();
        Editor.SaveLevel();
        Frames(20);
        Host.TypeText("taken");
        Frames(1);
        // The two clicks are about five frames apart. The first one meets the existing file, and
        // the second follows too soon to count as consent, so the window stays open.
        DoubleClick("Save");
        Assert.Equal("another level", System.IO.File.ReadAllText(taken));
        Assert.True(Popup.IsAnyHandlingKeys);
    }

    [Fact]
    public void A_double_click_opens_only_the_clicked_folder_or_file()
    {
        string level = Path.Combine(Directory.CreateDirectory(Path.Combine(Folder, "outer/inner")).FullName, "a.korvex");
        OpenEditor();
        System.IO.File.WriteAllText(level, File);
        // The argument is the path of a file whose folder is remembered. The window therefore
        // starts in Folder, where outer is listed, and x need not exist.
        Persistence.UpdateLastUsedFolder(Path.Combine(Folder, "x"));
        Editor.OpenLevel();
        Frames(20);
        foreach (string name in (string[])["outer", "inner", "a.korvex"])
        {
            // After the first click, the contents of the opened folder may lie under the pointer.
            // If the second click acted on them, a wrong entry could open.
            DoubleClick(name);
            Frames(20);
        }
        RunUntil(() => scnGame.instance.levelPath == level);
    }

    [Fact]
    public void Levels_are_opened_by_browsing_folders_and_Escape_cancels()
    {
        string level = Path.Combine(Directory.CreateDirectory(Path.Combine(Folder, "levels")).FullName, "a.korvex");
        System.IO.File.WriteAllText(Path.Combine(Folder, "levels/b.txt"), "");
        OpenEditor();
        // File is taken from the open editor, so the level is written only after OpenEditor.
        System.IO.File.WriteAllText(level, File);
        Persistence.UpdateLastUsedFolder(Path.Combine(Folder, "x"));
        Editor.OpenLevel();
        Frames(20);
        Host.Press(KeyCode.Escape);
        Frames(2);
        Assert.Equal((false, ""), (Popup.IsAnyHandlingKeys, scnGame.instance.levelPath));
        Host.Release(KeyCode.Escape);
        Editor.OpenLevel();
        Frames(20);
        Press("levels");
        Assert.DoesNotContain(Shown, static text => text == "b.txt");
        // Typing the whole path of the file also opens its folder.
        World.FindAll<FileWindow>()[^1].Object.GetInChildren<TextField>()!.Focus();
        Type(level);
        Assert.DoesNotContain(QelString.Get("fileWindow.closedFolder"), Shown);
        Press("a.korvex");
        Press("a.korvex");
        RunUntil(() => scnGame.instance.levelPath == level);
    }

    [Fact]
    public void A_file_in_another_folder_can_be_opened_with_only_a_game_pad()
    {
        string levels = Directory.CreateDirectory(Path.Combine(Folder, "levels/empty")).Parent!.FullName;
        string level = Path.Combine(levels, "b.korvex");
        OpenEditor();
        System.IO.File.WriteAllText(Path.Combine(levels, "a.korvex"), "");
        System.IO.File.WriteAllText(level, File);
        Persistence.UpdateLastUsedFolder(Path.Combine(levels, "empty/x"));
        Host.ConnectPad(0);
        Editor.OpenLevel();
        Frames(20);
        // Press the button that opens the parent folder, and return to the list.
        Push(PadButton.Left, PadButton.South, PadButton.Right);
        // The parent lists empty, a.korvex and b.korvex. Three steps down must end on b.korvex,
        // because opening another entry would not give the path awaited below.
        Push(PadButton.Down, PadButton.Down, PadButton.Down, PadButton.South);
        Host.DisconnectPad(0);
        RunUntil(() => scnGame.instance.levelPath == level);
    }

    /// <summary>
    /// If a folder had the suggested name, system dialogs would open it, and the browser might not list a level saved there.
    /// </summary>
    [Fact]
    public void Suggested_names_for_new_levels_and_copies_are_unused()
    {
        OpenEditor();
        foreach (string name in (string[])["level", "level (2)"])
        {
            Editor.NewLevel();
            Frames(20);
            Press("Save");
            Assert.Equal(Path.Combine(AppFolders.Levels, name, "main.korvex"), scnGame.instance.levelPath);
        }
        // A copy gets its suffix after the whole current name: level (2) becomes level (2) (2),
        // not level (3).
        Editor.SaveLevelAs(newLevel: false);
        Frames(20);
        Press("Save");
        Assert.Equal(Path.Combine(AppFolders.Levels, "level (2) (2)", "main.korvex"), scnGame.instance.levelPath);
    }

    [Fact]
    public void A_system_dialog_blocks_the_editor_and_its_answer_is_ignored_after_Escape()
    {
        List<FileChoice> asked = [];
        // Requests are collected but not answered, so a dialog stays pending until the test
        // answers it: asked[0] is the first request, asked[1] the second.
        FileDialogs.Presenter = asked.Add;
        OpenEditor();
        LevelEvent particles = Editor.AddDecoration(LevelEventType.AddParticle);
        Editor.SelectDecoration(particles);
        Editor.ShowParticleEditor(particles);
        string before = File, late = Path.Combine(Folder, "late.korvex"), chosen = Path.Combine(Folder, "chosen.korvex");
        // With the delete button focused, a Return that got through to the editor would delete the
        // particles and change File. Undo with Control and Z would change it too.
        Editor.levelEventsPanel.deleteEventButton.Focus();
        Editor.SaveLevel();
        Frames(20);
        // This key was meant for the dialog, which has not appeared yet.
        Tap(KeyCode.Return);
        Assert.False(asked[0].IsMade);
        Host.Press(KeyCode.LeftControl);
        Tap(KeyCode.Z);
        Host.Release(KeyCode.LeftControl);
        Tap(KeyCode.Escape);
        Frames(20);
        Assert.Equal((before, true, false), (File, Editor.particleEditor.Object.IsActive, Popup.IsAnyHandlingKeys));
        Editor.HideParticleEditor();
        Frames(20);
        float zoom = Editor.camUserSizeMultiplier;
        Editor.SaveLevel();
        Frames(20);
        // This answers the cancelled first request while the second is pending. It must neither
        // save to late nor end the wait for the second.
        asked[0].Answer([late]);
        Host.TurnWheel(1);
        Frames(20);
        Assert.Equal((zoom, true), (Editor.camUserSizeMultiplier, Popup.IsAnyHandlingKeys));
        asked[1].Answer([chosen]);
        Frames(20);
        Assert.Equal((chosen, false, false), (scnGame.instance.levelPath, System.IO.File.Exists(late), Popup.IsAnyHandlingKeys));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Closing_the_game_during_a_file_dialog_asks_about_unsaved_changes(bool isOfSystem)
    {
        OpenEditor();
        Select(10);
        Editor.CreateFloor(90f);
        // This presenter drops the request, so the system dialog never answers and the editor is
        // still waiting when the game quits.
        if (isOfSystem) FileDialogs.Presenter = static _ => { };
        Editor.SaveLevel();
        Frames(20);
        Assert.Contains("Save the level", Shown);
        Application.Quit();
        Frames(20);
        Assert.True(Editor.popups.IsShowing);
        Assert.DoesNotContain("Save the level", Shown);
    }

    private static IEnumerable<string> Shown => ScreenInspector.FindTexts().Select(static found => found.Text.Plain);

    /// <summary>
    /// Needs a focused text field. The frame after the text lets the field take it in before Return
    /// arrives.
    /// </summary>
    private void Type(string text)
    {
        Host.TypeText(text);
        Frames(1);
        Host.Press(KeyCode.Return);
        Host.Release(KeyCode.Return);
        Frames(1);
    }

    /// <summary>
    /// The pointer is placed once, so the second click hits whatever is at that spot by then. Last
    /// throws if the text is not on the screen.
    /// </summary>
    private void DoubleClick(string text)
    {
        Host.MovePointer(ScreenInspector.FindTexts().Last(found => found.Text.Plain == text).Pixel);
        for (int click = 0; click < 2; click++)
        {
            Tap(KeyCode.Mouse0);
            Frames(5);
        }
    }

    private void Push(params PadButton[] buttons)
    {
        foreach (PadButton button in buttons)
        {
            Host.Press(0, button);
            Frames(1);
            Host.Release(0, button);
            Frames(5);
        }
    }

    /// <summary>
    /// Clicks the button around the text directly, without the pointer. The text must belong to a
    /// Button.
    /// </summary>
    private void Press(string text)
    {
        ScreenInspector.FindTexts().Last(found => found.Text.Plain == text).Text.Object.GetInParents<Button>()!.Click();
        Frames(10);
    }
}
