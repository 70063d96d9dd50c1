using Tessaroon.Engine;

namespace Tessaroon.Tests.Editor;

/// <summary>Levels are opened, saved and lost sight of, and no work goes with them.</summary>
public class FileTests : EditorTest
{
    private string LevelPath => Path.Combine(Folder, "my level.korvex");

    [Fact]
    public void A_new_level_is_saved_and_opens_as_it_was()
    {
        OpenEditor();
        Select(10);
        Editor.CreateFloor(90f);
        Save(Path.Combine(Folder, "my level"));
        string saved = File;
        Assert.Equal((LevelPath, false), (scnGame.instance.levelPath, Editor.unsavedChanges));
        Editor.DeleteSingleSelection();
        Editor.unsavedChanges = false;
        Open(LevelPath);
        Assert.Equal((saved, 0, false), (File, Selected, Editor.unsavedChanges));
        Assert.Empty(Editor.undoStates);
    }

    [Theory]
    [InlineData("{\"angleData\": [0, 90], \"settings\": {\"version\": 99}}")]
    [InlineData("{\"angleData\": [0, 90")]
    [InlineData("")]
    public void A_file_that_cannot_be_opened_leaves_the_open_level_alone(string text)
    {
        OpenEditor();
        Save(LevelPath);
        Select(10);
        Editor.CreateFloor(90f);
        string before = File;
        int steps = Editor.undoStates.Count;
        System.IO.File.WriteAllText(Path.Combine(Folder, "broken.korvex"), text);
        Open(Path.Combine(Folder, "broken.korvex"));
        Assert.Equal((before, LevelPath, steps), (File, scnGame.instance.levelPath, Editor.undoStates.Count));
        Assert.True(Editor.unsavedChanges);
    }

    [Fact]
    public void A_save_that_fails_keeps_the_changes_and_the_way_out_closed()
    {
        OpenEditor();
        Save(LevelPath);
        Select(10);
        Editor.CreateFloor(90f);
        System.IO.File.Delete(LevelPath);
        Directory.CreateDirectory(LevelPath);
        bool hasLeft = false;
        Editor.CheckUnsavedChanges(() => hasLeft = true);
        Editor.SaveAndQuit();
        Assert.Equal((false, true), (hasLeft, Editor.unsavedChanges));
        Directory.Delete(LevelPath);
        Editor.SaveAndQuit();
        Assert.Equal((true, false), (hasLeft, Editor.unsavedChanges));
    }

    [Fact]
    public void Another_language_waits_until_unsaved_changes_are_dealt_with()
    {
        OpenEditor();
        Select(10);
        Editor.CreateFloor(90f);
        SettingsTable.Values["language"].Apply(new PauseSettingButton(), SystemLanguage.Spanish);
        Assert.Equal((SystemLanguage.English, true), (QelString.language, Editor.unsavedChanges));
        Editor.DoQuitAction();
        Assert.Equal(SystemLanguage.Spanish, QelString.language);
    }

    [Fact]
    public void A_new_level_that_cannot_be_saved_leaves_the_one_before_alone()
    {
        OpenEditor();
        Save(LevelPath);
        string before = QelFile.ReadAllText(LevelPath);
        string blocked = Path.Combine(Folder, "blocked.korvex");
        Directory.CreateDirectory(blocked);
        Host.AnswerDialog(blocked);
        Editor.NewLevel();
        for (int i = 0; i < 5; i++) Host.RunFrame();
        Editor.CreateFloor(90f);
        Editor.SaveLevel();
        Assert.Equal(("", before), (scnGame.instance.levelPath, QelFile.ReadAllText(LevelPath)));
    }

    [Fact]
    public void Backups_are_written_once_for_each_change_and_never_over_the_level()
    {
        OpenEditor();
        Save(LevelPath);
        string backup = Path.Combine(Folder, "backup.korvex");
        Select(10);
        Editor.CreateFloor(90f);
        Editor.SaveBackup();
        Assert.Equal(File, QelFile.ReadAllText(backup));
        System.IO.File.Delete(backup);
        Editor.SaveBackup();
        Assert.False(QelFile.Exists(backup));

        Editor.SaveLevelAs(newLevel: false, backup);
        Host.RunFrame();
        Editor.CreateFloor(0f);
        Editor.SaveBackup();
        Assert.Equal(File, QelFile.ReadAllText(Path.Combine(Folder, "backup2.korvex")));
        Assert.NotEqual(File, QelFile.ReadAllText(backup));
    }

    [Fact]
    public void A_logout_leaves_unsaved_changes_in_the_backup()
    {
        OpenEditor();
        Save(LevelPath);
        Select(10);
        Editor.CreateFloor(90f);
        Application.End();
        Assert.Equal(File, QelFile.ReadAllText(Path.Combine(Folder, "backup.korvex")));
    }

    [Fact]
    public void A_level_of_the_game_is_changed_in_a_copy_that_its_first_save_puts_where_the_player_says()
    {
        string own = Content.PathOf("FeaturedLevels/1/main.korvex"), before = QelFile.ReadAllText(own);
        OpenEditor();
        Open(own);
        Select(10);
        Editor.CreateFloor(90f);
        Editor.SaveBackup();
        Host.AnswerDialog(LevelPath);
        Editor.SaveLevel();
        for (int i = 0; i < 5; i++) Host.RunFrame();
        Assert.Equal(LevelPath, scnGame.instance.levelPath);
        Assert.True(QelFile.Exists(Path.Combine(Folder, Level.songFilename!)));
        Assert.Equal(before, QelFile.ReadAllText(own));
        Assert.False(QelFile.Exists(Content.PathOf("FeaturedLevels/1/backup.korvex")));
    }

    private void Save(string path)
    {
        Editor.SaveLevelAs(newLevel: false, path);
        Host.RunFrame();
    }

    private void Open(string path)
    {
        Editor.OpenLevel(path);
        RunUntil(static () => !Editor.isLoading);
        Host.RunFrame();
    }
}
