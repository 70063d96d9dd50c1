/*
 * Drives the level editor through simulated input, dialogs and frames, and checks what saving,
 * opening, exporting, pasting and backing up do to real files. Tests typically open the editor,
 * save to a path below Folder, change the level with Select and CreateFloor, and compare File, the
 * level's text as the editor now holds it, with the text on disk. Dialog answers are queued with
 * Host.AnswerDialog before the step that opens the dialog, and questions in the editor are
 * answered afterwards by button index through Answer. Save and Open go around the dialogs by
 * passing a path, and run the frames that the editor needs to react. Because the inherited File
 * hides the class of that name, file access is written as System.IO.File.
 */
using System.Numerics;
using SkiaSharp;
using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Editor;

/// <summary>Opening, saving and backing up levels, without losing any changes.</summary>
public class FileTests : EditorTest
{
    private string LevelPath => Path.Combine(Folder, "my level.korvex");
    /// <summary>
    /// The first name that a backup of LevelPath gets: a prefix in the same folder. If a file there
    /// must not be replaced, a number is added at the end, as in "backup-my level-2.korvex".
    /// </summary>
    private string BackupPath => Path.Combine(Folder, "backup-my level.korvex");

    [Fact]
    public void A_saved_level_reopens_unchanged()
    {
        OpenEditor();
        Select(10);
        Editor.CreateFloor(90f);
        Save(Path.Combine(Folder, "my level"));
        string saved = File;
        Assert.Equal((LevelPath, false), (scnGame.instance.levelPath, Editor.unsavedChanges));
        // The deletion makes the level in memory differ from the file, so the texts can only be
        // equal below if opening really replaced the level.
        Editor.DeleteSingleSelection();
        Editor.unsavedChanges = false;
        Open(LevelPath);
        Assert.Equal((saved, 0, false), (File, Selected, Editor.unsavedChanges));
        Assert.Empty(Editor.undoStates);
    }

    /// <summary>Applies to the levels folder, where the browser lists one level for each folder.</summary>
    [Fact]
    public void A_new_level_gets_its_own_folder_and_replaces_another_only_after_asking()
    {
        OpenEditor();
        string lake = Path.Combine(AppFolders.Levels, "lake", "main.korvex");
        // Both spellings lead to lake/main.korvex. The first pass creates that level and saves a
        // 90 degree floor in it. The second finds the file taken, so the new level gets no path
        // until the question is answered.
        foreach (string typed in new[] { "lake", "lake.korvex" })
        {
            Host.AnswerDialog(Path.Combine(AppFolders.Levels, typed));
            Editor.NewLevel();
            Frames(5);
            Assert.Equal(typed == "lake" ? lake : "", scnGame.instance.levelPath);
            Select(3);
            // The angles differ so that the two levels have different texts. With equal ones, the
            // comparisons below couldn't tell which level is in the file.
            Editor.CreateFloor(typed == "lake" ? 90 : 45f);
            if (typed == "lake") Editor.SaveLevel();
        }
        // The second level is still only in memory here, and the file holds the first. Button 0
        // then agrees to replace it, which sets the path and writes the file in one go.
        Assert.NotEqual(File, QelFile.ReadAllText(lake));
        Answer(0);
        Assert.Equal((lake, File), (scnGame.instance.levelPath, QelFile.ReadAllText(lake)));
    }

    /// <summary>
    /// Without letters, the typed name gives no usable folder name, so the level goes to
    /// level/main.korvex.
    /// </summary>
    [Fact]
    public void A_new_level_whose_name_is_only_dots_gets_the_default_name()
    {
        OpenEditor();
        Host.AnswerDialog(Path.Combine(AppFolders.Levels, "..."));
        Editor.NewLevel();
        Frames(5);
        Assert.Equal(Path.Combine(AppFolders.Levels, "level", "main.korvex"), scnGame.instance.levelPath);
    }

    /// <summary>
    /// The browser only lists the main level of each folder. Parts of a world keep their names, and so do levels in deeper
    /// folders, which it doesn't list.
    /// </summary>
    /// <param name="present">A file that is already in the folder.</param>
    [Theory]
    [InlineData("My remix/beach", "song.ogg", "My remix/main.korvex")]
    [InlineData("My remix/beach", "Draft.KORVEX", "My remix/beach.korvex")]
    [InlineData("My world/Sub1", "song.ogg", "My world/Sub1.korvex")]
    [InlineData("Drafts/old/beach", "song.ogg", "Drafts/old/beach.korvex")]
    public void Only_the_first_level_in_a_folder_can_become_its_main_level(string typed, string present, string saved)
    {
        OpenEditor();
        string place = Path.Combine(AppFolders.Levels, typed), folder = Path.GetDirectoryName(place)!;
        Directory.CreateDirectory(folder);
        // The file that is already there decides the outcome. A song leaves the folder free for a
        // main level, so "beach" becomes main.korvex, while Draft.KORVEX counts as a level despite
        // its capitals, so "beach" keeps its name.
        System.IO.File.WriteAllText(Path.Combine(folder, present), "there before");
        Save(place);
        AssertTold(isListed: saved.EndsWith("main.korvex"));
        string first = QelFile.ReadAllText(Path.Combine(AppFolders.Levels, saved));
        Select(3);
        Editor.CreateFloor(90f);
        // By now the folder holds a level in every case, so "sea" must keep its name, and the
        // level saved first must keep its text.
        Save(Path.Combine(folder, "sea"));
        Assert.Equal((Path.Combine(folder, "sea.korvex"), first),
            (scnGame.instance.levelPath, QelFile.ReadAllText(Path.Combine(AppFolders.Levels, saved))));
        Assert.Equal("there before", System.IO.File.ReadAllText(Path.Combine(folder, present)));
        AssertTold(isListed: false);
        // Saving again to the same path shows the plain message although "sea" is still unlisted.
        // The notice about unlisted levels belongs to choosing the place, not to later saves.
        Editor.SaveLevel();
        AssertTold(isListed: true);

        static void AssertTold(bool isListed) => Assert.Contains(World.FindAll<Text>(), shown =>
            shown.Content == QelString.Get(isListed ? "editor.notification.levelSaved" : "editor.notification.levelSavedUnlisted"));
    }

    [Fact]
    public void A_new_level_also_gets_its_own_folder_if_it_is_saved_through_a_symbolic_link()
    {
        // Creating symbolic links on Windows can fail without special rights, so nothing is
        // checked there.
        if (OperatingSystem.IsWindows()) return;
        OpenEditor();
        Directory.CreateDirectory(AppFolders.Levels);
        // The link points to Folder, so the path below reaches the levels folder by a detour. This
        // relies on the levels folder lying directly in Folder. The level must end up under the
        // real path, which shows that links are resolved before the folders are compared.
        string link = Directory.CreateSymbolicLink(Path.Combine(Folder, "synchronised"), Folder).FullName;
        Save(Path.Combine(link, Path.GetFileName(AppFolders.Levels), "sea"));
        Assert.Equal(Path.Combine(AppFolders.Levels, "sea", "main.korvex"), scnGame.instance.levelPath);
    }

    [Fact]
    public void Export_continues_after_saving_the_level_elsewhere()
    {
        OpenEditor();
        Editor.SaveLevelAs(newLevel: false, LevelPath);
        // Replacing the text behind the editor's back makes the export stop at the question about
        // changes by another program, since exporting saves the level first.
        System.IO.File.WriteAllText(LevelPath, "{ \"changed\": 1 }");
        string package = Path.Combine(Folder, "packed.korvexzip");
        Host.AnswerDialog(package);
        Editor.ExportLevel();
        Frames(5);
        // The dialog for the package has taken the first answer by now. Button 0 of the question
        // chooses another file for the level, and that dialog takes this answer. The export must
        // then go on with the package path chosen earlier.
        Host.AnswerDialog(Path.Combine(Folder, "elsewhere.korvex"));
        Answer(0);
        Frames(5);
        Assert.True(System.IO.File.Exists(package));
    }

    [Theory]
    [InlineData("", "levelSavedOfStudio")]
    [InlineData("elsewhere", "levelSaved")]
    public void Saving_in_the_content_folder_warns_that_the_studio_overwrites_levels_there(string contentFolder, string text)
    {
        OpenEditor();
        string usual = Content.Root;
        Content.Root = Path.Combine(Folder, contentFolder).TrimEnd(Path.DirectorySeparatorChar);
        Save(LevelPath);
        // Content.Root is static and shared with all other code, so it is put back right after
        // saving, before texts are looked up.
        Content.Root = usual;
        Assert.Contains(World.FindAll<Text>(), shown => shown.Content == QelString.Get("editor.notification." + text));
    }

    /// <summary>
    /// Saves once with nothing pending, then leaves an edit unfinished and presses Ctrl+S. The
    /// shortcut moves no focus and closes no picker, so saving itself has to apply the pending
    /// value first.
    /// </summary>
    [Theory]
    [InlineData(false, "\"bpm\": 99,")]
    [InlineData(true, "\"backgroundColor\": \"ff0000\"")]
    public void Saving_includes_a_value_being_typed_and_a_colour_being_picked(bool picks, string changed)
    {
        OpenEditor();
        Save(LevelPath);
        if (picks) PickBackground(new Color(1, 0, 0));
        else WriteTempo("99");
        // Control is pressed but not released, so it is still held when S is tapped.
        Host.Press(KeyCode.LeftControl);
        Tap(KeyCode.S);
        Assert.Contains(changed, QelFile.ReadAllText(LevelPath));
    }

    [Fact]
    public void Clicking_outside_the_colour_picker_applies_the_number_being_typed()
    {
        OpenEditor();
        PickBackground(new Color(1, 0, 0));
        Host.RunFrame();
        // The picker starts at ff0000. Typing 255 as the green part gives ffff00, but only once
        // the field is applied, which the click outside has to cause.
        Editor.colorPickerPopup.gInput.Focus();
        Host.TypeText("255");
        Host.RunFrame();
        // The point must lie outside the picker, and the pointer has to be there before the button
        // goes down.
        Host.MovePointer(new Vector2(900, 300));
        Host.Press(KeyCode.Mouse0);
        Host.Release(KeyCode.Mouse0);
        Host.RunFrame();
        Assert.Contains("\"backgroundColor\": \"ffff00\"", File);
    }

    [Theory]
    [InlineData(false, "\"bpm\": 99,")]
    [InlineData(true, "\"backgroundColor\": \"ff0000\"")]
    public void Closing_the_game_asks_about_a_value_being_typed_or_a_colour_being_picked(bool picks, string changed)
    {
        OpenEditor();
        Save(LevelPath);
        if (picks) PickBackground(new Color(1, 0, 0));
        else WriteTempo("99");
        // Quitting must apply the pending value before it looks for unsaved changes. Otherwise the
        // level would equal its file and the game would close without a question.
        Application.Quit();
        Assert.Equal((false, true), (Application.IsQuitting, Editor.popups.IsShowing));
        Assert.Contains(changed, File);
    }

    /// <summary>Picks a background colour, and leaves the picker open.</summary>
    private void PickBackground(Color color)
    {
        Editor.settingsPanel.ShowPanel(LevelEventType.BackgroundSettings);
        PropertiesPanel panel = Editor.settingsPanel.GetPanelOfType(Editor.settingsPanel.selectedEvent!)!;
        // The picker is opened with data built by the panel's own colour field, which ties the
        // picked colour to the backgroundColor property. The frames before and after setting the
        // colour let the picker open and then pass the change on.
        Editor.colorPickerPopup.Show(((PropertyControl_Color)panel.properties["backgroundColor"].control).colorField.BuildPickerData());
        Host.RunFrame();
        Editor.colorPickerPopup.cuiColorPicker.Color = color;
        Host.RunFrame();
    }

    /// <summary>Types a tempo, and leaves the field focused.</summary>
    private void WriteTempo(string text)
    {
        Editor.settingsPanel.ShowPanel(LevelEventType.SongSettings);
        PropertiesPanel song = Editor.settingsPanel.GetPanelOfType(Editor.settingsPanel.selectedEvent!)!;
        TextField field = ((PropertyControl_Text)song.properties["bpm"].control).inputField;
        field.Focus();
        Host.RunFrame();
        // Selecting the old tempo makes the typed text replace it instead of being inserted into
        // it. Nothing submits the field, so the value is still pending when this returns.
        field.SelectAll();
        Host.TypeText(text);
        Host.RunFrame();
    }

    /// <summary>Files of version 9 store some pauses one beat too short, for example those on straight tiles.</summary>
    [Fact]
    public void The_editor_and_the_resave_command_convert_an_old_level_in_the_same_way()
    {
        string written = Path.Combine(Folder, "written.korvex");
        // Floor 1 lies on a straight stretch of the path, so its pause grows from 2 to 3 beats.
        // After floor 3 the path turns from R to E, so that pause stays at 2.
        System.IO.File.WriteAllText(LevelPath, """
            {"pathData": "RRRE", "settings": {"version": 9},
            "actions": [{"floor": 1, "eventType": "Pause", "duration": 2}, {"floor": 3, "eventType": "Pause", "duration": 2}]}
            """);
        // The command writes to a second file, which leaves the version 9 text in place for the
        // editor to convert by itself. The return value 0 means success.
        Assert.Equal(0, new ResaveCommand().Run([LevelPath, written]));
        OpenEditor();
        Open(LevelPath);
        Assert.Equal([3f, 2f], Editor.events.Select(static pause => pause.GetFloat("duration")));
        Assert.Equal(File, QelFile.ReadAllText(written));
    }

    /// <summary>
    /// The first text is complete JSON with a version that the editor refuses, and the second
    /// breaks off before its closing brackets. In each case the failure must be noticed before
    /// anything of the open level is replaced.
    /// </summary>
    [Theory]
    [InlineData("{\"angleData\": [0, 90], \"settings\": {\"version\": 99}}")]
    [InlineData("{\"angleData\": [0, 90")]
    [InlineData("")]
    public void A_file_that_cannot_be_opened_leaves_the_open_level_alone(string text)
    {
        OpenEditor();
        Save(LevelPath);
        Select(10);
        // An unsaved floor gives the level an undo step and changes that exist nowhere else, so a
        // failed opening that clears either of them is noticed.
        Editor.CreateFloor(90f);
        string before = File;
        int steps = Editor.undoStates.Count;
        System.IO.File.WriteAllText(Path.Combine(Folder, "broken.korvex"), text);
        Open(Path.Combine(Folder, "broken.korvex"));
        Assert.Equal((before, LevelPath, steps), (File, scnGame.instance.levelPath, Editor.undoStates.Count));
        Assert.True(Editor.unsavedChanges);
    }

    [Fact]
    public void If_saving_on_exit_fails_the_editor_stays_open_with_its_changes()
    {
        OpenEditor();
        Save(LevelPath);
        Select(10);
        Editor.CreateFloor(90f);
        // A folder with the name of the level makes writing fail on every system, without needing
        // file permissions.
        System.IO.File.Delete(LevelPath);
        Directory.CreateDirectory(LevelPath);
        bool hasLeft = false;
        // The action is kept until the question is settled. SaveAndQuit runs it only after a
        // successful save, and a failure doesn't drop it: the second call below runs it without a
        // new CheckUnsavedChanges.
        Editor.CheckUnsavedChanges(() => hasLeft = true);
        Editor.SaveAndQuit();
        Assert.Equal((false, true), (hasLeft, Editor.unsavedChanges));
        Directory.Delete(LevelPath);
        Editor.SaveAndQuit();
        Assert.Equal((true, false), (hasLeft, Editor.unsavedChanges));
    }

    [Fact]
    public void Saving_a_new_level_on_exit_asks_for_a_file_and_only_leaves_if_one_is_chosen()
    {
        OpenEditor();
        Select(10);
        Editor.CreateFloor(90f);
        bool hasLeft = false;
        Editor.CheckUnsavedChanges(() => hasLeft = true);
        // An answer without a path stands for a cancelled dialog. The question must then still be
        // open, so that the player can choose again, as the second SaveAndQuit does.
        Host.AnswerDialog();
        Editor.SaveAndQuit();
        Frames(5);
        Assert.Equal((false, true), (hasLeft, Editor.popups.IsShowing));
        Host.AnswerDialog(LevelPath);
        Editor.SaveAndQuit();
        Frames(5);
        Assert.Equal((true, false), (hasLeft, Editor.unsavedChanges));
    }

    [Fact]
    public void Saving_to_an_unlisted_folder_on_exit_shows_a_notice_before_leaving()
    {
        OpenEditor();
        Select(10);
        Editor.CreateFloor(90f);
        bool hasLeft = false;
        Editor.CheckUnsavedChanges(() => hasLeft = true);
        // Drafts/old is two folders deep, where levels aren't listed. The level is saved at once,
        // but leaving waits until the notice is closed, as the player couldn't read it otherwise.
        Host.AnswerDialog(Path.Combine(Directory.CreateDirectory(Path.Combine(AppFolders.Levels, "Drafts/old")).FullName, "beach"));
        Editor.SaveAndQuit();
        Frames(5);
        Assert.Equal((false, false, true), (hasLeft, Editor.unsavedChanges, Editor.notifications.IsWindowOpen));
        Tap(KeyCode.Return);
        Assert.Equal((true, false), (hasLeft, Editor.notifications.IsWindowOpen));
    }

    /// <summary>
    /// The dialog for the song doesn't open if the inspector shows other settings by the time the level is saved.
    /// </summary>
    [Theory]
    [InlineData(false, "song.ogg")]
    [InlineData(true, "")]
    public void Choosing_a_song_in_a_new_level_continues_after_saving_if_the_song_settings_are_still_shown(bool showsAnother, string song)
    {
        System.IO.File.WriteAllText(Path.Combine(Folder, "song.ogg"), "OggS");
        OpenEditor();
        Editor.settingsPanel.ShowPanel(LevelEventType.SongSettings);
        ((PropertyControl_File)Editor.settingsPanel.ShownPanel!.properties["songFilename"].control).BrowseFile();
        // The panel changes while the question about saving is still open, so the selector has to
        // check what is shown when it continues, not when it was started.
        if (showsAnother) Editor.settingsPanel.ShowPanel(LevelEventType.BackgroundSettings);
        // The answers are used in order: the first by the dialog for saving the level, the second
        // by the one for the song. If other settings are shown, the second dialog doesn't open and
        // the song stays unset.
        Host.AnswerDialog(LevelPath);
        Host.AnswerDialog(Path.Combine(Folder, "song.ogg"));
        Answer(0);
        Frames(10);
        Assert.Equal((LevelPath, song), (scnGame.instance.levelPath, Level.songFilename));
    }

    [Fact]
    public void Changing_the_language_asks_about_unsaved_changes_first()
    {
        OpenEditor();
        Select(10);
        Editor.CreateFloor(90f);
        // Applying the setting only opens the question and holds the new language back.
        // DoQuitAction goes on without saving, and only then does the language change.
        SettingsTable.Values["language"].Apply(new PauseSettingButton(), SystemLanguage.Spanish);
        Assert.Equal((SystemLanguage.English, true), (QelString.language, Editor.unsavedChanges));
        Editor.DoQuitAction();
        Assert.Equal(SystemLanguage.Spanish, QelString.language);
    }

    [Fact]
    public void A_new_level_that_cannot_be_saved_does_not_overwrite_the_previous_one()
    {
        OpenEditor();
        Save(LevelPath);
        string before = QelFile.ReadAllText(LevelPath);
        string blocked = Path.Combine(Folder, "blocked.korvex");
        // A folder takes the place of the new level's file, so creating that file fails. The new
        // level then has no path, and neither NewLevel nor the later SaveLevel may fall back to
        // the path of the level that was open before.
        Directory.CreateDirectory(blocked);
        Host.AnswerDialog(blocked);
        Editor.NewLevel();
        Frames(5);
        Editor.CreateFloor(90f);
        Editor.SaveLevel();
        Assert.Equal(("", before), (scnGame.instance.levelPath, QelFile.ReadAllText(LevelPath)));
    }

    [Fact]
    public void Backups_are_written_once_for_each_change_and_never_over_the_level()
    {
        OpenEditor();
        Save(LevelPath);
        Select(10);
        Editor.CreateFloor(90f);
        Editor.SaveBackup();
        Assert.Equal(File, QelFile.ReadAllText(BackupPath));
        // With the first backup gone, a second call without a change in between must not create it
        // again. This shows that the editor compares with what it last backed up and not with the
        // files in the folder.
        System.IO.File.Delete(BackupPath);
        Editor.SaveBackup();
        Assert.False(QelFile.Exists(BackupPath));

        // The level itself now has the name of a backup. Its own backup gets the prefix a second
        // time, as writing to BackupPath would replace the level.
        Editor.SaveLevelAs(newLevel: false, BackupPath);
        Host.RunFrame();
        Editor.CreateFloor(0f);
        Editor.SaveBackup();
        Assert.Equal(File, QelFile.ReadAllText(Path.Combine(Folder, "backup-backup-my level.korvex")));
        Assert.NotEqual(File, QelFile.ReadAllText(BackupPath));
    }

    /// <summary>
    /// A file with the backup's name may be the player's own level, a backup that another window still needs, or an edited one.
    /// </summary>
    [Fact]
    public void A_backup_only_replaces_an_older_unmodified_backup_of_the_same_level()
    {
        System.IO.File.WriteAllText(BackupPath, "somebody's own");
        OpenEditor();
        Save(LevelPath);
        Select(10);
        string second = Path.Combine(Folder, "backup-my level-2.korvex"), third = Path.Combine(Folder, "backup-my level-3.korvex");
        // The first pass skips the foreign file and creates the backup that ends in -2. The second
        // pass may overwrite it, since it is an older backup of this level that nobody has edited.
        for (int i = 0; i < 2; i++)
        {
            Editor.CreateFloor(90f);
            Host.RunFrame();
            Editor.SaveBackup();
            Assert.Equal(File, QelFile.ReadAllText(second));
            Editor.SaveLevel();
        }
        // One more space is enough to make the second backup count as edited, so the next backup
        // goes to the name that ends in -3 and leaves both earlier files alone.
        System.IO.File.AppendAllText(second, " ");
        Editor.CreateFloor(0f);
        Editor.SaveBackup();
        Assert.Equal(File, QelFile.ReadAllText(third));
        Assert.Equal("somebody's own", QelFile.ReadAllText(BackupPath));
    }

    /// <summary>System dialogs usually list a backup before its level, so it is easily opened by mistake.</summary>
    /// <param name="level">Name of the level that is offered; empty if none is.</param>
    [Theory]
    [InlineData("backup-my level", "my level")]
    [InlineData("backup-my level-2", "my level-2")]
    [InlineData("backup-my level-3", "my level")]
    [InlineData("backup-my level-more", "")]
    [InlineData("backup-my", "")]
    [InlineData("my level-2", "")]
    public void Opening_a_backup_from_another_machine_offers_the_level_it_is_named_after_if_that_exists(string opened, string level)
    {
        OpenEditor();
        // Plain saves create these files, so no backup is on record and only the names count.
        // "backup-my level-2" fits the existing "my level-2" exactly. There is no "my level-3", so
        // "backup-my level-3" is read as the third backup of "my level". "more" is not a number,
        // so nothing is offered for that name.
        foreach (string name in new[] { "my level", "my level-2", "backup-backup-my", opened }) Save(PathOf(name));
        OpenByDialog(PathOf(opened));
        Assert.Equal((PathOf(opened), level.Length > 0), (scnGame.instance.levelPath, Editor.popups.IsShowing));
        if (level.Length == 0) return;
        Tap(KeyCode.Return);
        RunUntil(() => scnGame.instance.levelPath == PathOf(level));

        string PathOf(string name) => Path.Combine(Folder, name + ".korvex");
    }

    /// <summary>Once the player has saved other changes in the backup's file, it no longer counts as a backup.</summary>
    [Fact]
    public void A_backup_from_this_machine_is_recognised_even_if_its_name_was_shortened()
    {
        OpenEditor();
        // A name of 80 letters is long enough for the backup's name to be shortened. The level
        // can't be derived from it any more, so the offer has to come from what was recorded when
        // the backup was written.
        string level = Path.Combine(Folder, new string('l', 80) + ".korvex");
        Save(level);
        Select(10);
        Editor.CreateFloor(90f);
        Editor.SaveBackup();
        Editor.SaveLevel();
        // Searches by prefix because the shortened name isn't known here. Single also fails if
        // there is more than one backup.
        string backup = Directory.GetFiles(Folder, "backup-*").Single();
        OpenByDialog(backup);
        // Button 1 declines the offer and keeps the backup open. Saving a change in it then turns
        // it into a level of its own, so opening it again asks nothing.
        Answer(1);
        Assert.Equal(backup, scnGame.instance.levelPath);
        Select(10);
        Editor.CreateFloor(0f);
        Editor.SaveLevel();
        OpenByDialog(backup);
        Assert.False(Editor.popups.IsShowing);
    }

    /// <summary>Copies, for example of an older version or of a level from a package, get a name that isn't taken yet.</summary>
    /// <param name="open">
    /// Path of the open level, relative to the levels folder and without an extension, like <paramref name="place"/>.
    /// </param>
    [Theory]
    [InlineData("boats/backup-main", "boats (2)")]
    [InlineData("boats/sub1", "sub1")]
    [InlineData("../stick/boats/main", "boats (2)")]
    [InlineData("new world/sub1", "new world/sub1")]
    public void Save_as_suggests_the_levels_folder_except_for_parts_of_an_unfinished_world(string open, string place)
    {
        OpenEditor();
        // Saving as "boats" creates boats/main.korvex, so that folder name is taken and its world
        // counts as finished. A copy of its main level therefore becomes "boats (2)", and sub1
        // gets a place of its own. "new world" has no main level yet, so its parts stay together.
        Save(Path.Combine(AppFolders.Levels, "boats"));
        string path = Path.GetFullPath(Path.Combine(AppFolders.Levels, open + ".korvex"));
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        Save(path);
        Assert.Equal(Path.GetFullPath(Path.Combine(AppFolders.Levels, place)), OfferedPlace());
    }

    [Fact]
    public void Save_as_suggests_the_song_title_for_a_copy_of_a_featured_level()
    {
        OpenEditor();
        Open(Content.PathOf("FeaturedLevels/1/main.korvex"));
        // The tags are removed first, which leaves "Sun/Sea?". The slash and the question mark
        // can't be used in file names everywhere, so each becomes an underscore: "Sun_Sea_".
        Level.levelSettings["song"] = "<b>Sun</b>/Sea?";
        Assert.Equal(Path.Combine(AppFolders.Levels, "Sun_Sea_"), OfferedPlace());
    }

    /// <summary>The path that the dialog for saving the level suggests.</summary>
    private static string OfferedPlace()
    {
        Action<FileChoice> dialogs = FileDialogs.Presenter!;
        string offered = "";
        // The wrapper notes the suggested path and passes the choice on, so the dialog still gets
        // its usual treatment. The path is returned right after SaveLevelAs, without running a
        // frame, so the dialog must be requested during that call.
        FileDialogs.Presenter = choice =>
        {
            offered = choice.InitialPath;
            dialogs(choice);
        };
        Editor.SaveLevelAs(newLevel: false);
        return offered;
    }

    /// <summary>
    /// Takes the way through the dialog, unlike Open, which passes the path directly. It runs a
    /// fixed number of frames instead of waiting for a certain state, as the caller may expect a
    /// question to be open at the end.
    /// </summary>
    private void OpenByDialog(string path)
    {
        Host.AnswerDialog(path);
        Editor.OpenLevel();
        Frames(10);
    }

    [Fact]
    public void Saving_asks_before_overwriting_changes_made_by_another_program()
    {
        OpenEditor();
        Save(LevelPath);
        Select(10);
        Editor.CreateFloor(90f);
        // A single added space counts as a change, so the editor has to compare more than whether
        // the file still exists or can be parsed.
        string theirs = QelFile.ReadAllText(LevelPath) + " ";
        System.IO.File.WriteAllText(LevelPath, theirs);
        bool hasLeft = false;
        // Exporting stops earlier, at another question, if any of these settings is missing.
        // Filling them in makes ShowExportWindow reach the step that saves.
        foreach (string key in new[] { "artist", "song", "author", "previewImage", "artistPermission" }) Level.levelSettings[key] = "x";
        // Each way of saving must show the same question and leave the other program's text in the
        // file. The question is never answered within the loop, so every step starts from the same
        // unsaved changes.
        foreach (Action save in (Action[])
            [Editor.SaveLevel, Editor.SaveAndQuit, Editor.ShowExportWindow, () => Editor.SaveLevelAs(newLevel: false, LevelPath)])
        {
            Editor.CheckUnsavedChanges(() => hasLeft = true);
            save();
            Assert.Equal((PopupType.ChangedElsewhere, theirs), (Editor.popups.Kind, QelFile.ReadAllText(LevelPath)));
        }
        Editor.SaveAndQuit();
        // Button 1 overwrites the file. The exit requested through SaveAndQuit must still happen
        // afterwards, and the next save below needs no question, as the file is now the editor's
        // own again.
        Answer(1);
        Assert.Equal((true, false, File), (hasLeft, Editor.unsavedChanges, QelFile.ReadAllText(LevelPath)));
        Editor.CreateFloor(0f);
        Editor.SaveLevel();
        Assert.Equal((false, File), (Editor.unsavedChanges, QelFile.ReadAllText(LevelPath)));
    }

    [Fact]
    public void Saving_asks_before_overwriting_a_file_that_cannot_be_read()
    {
        OpenEditor();
        Save(LevelPath);
        Select(10);
        Editor.CreateFloor(90f);
        // Opening the file without sharing keeps others from reading it until the stream is
        // disposed, right after SaveLevel. The editor then can't tell whether the file has
        // changed, and has to treat it as if it had.
        using (new FileStream(LevelPath, FileMode.Open, FileAccess.ReadWrite, FileShare.None)) Editor.SaveLevel();
        Assert.Equal((PopupType.ChangedElsewhere, true), (Editor.popups.Kind, Editor.unsavedChanges));
    }

    [Fact]
    public void Unsaved_changes_are_backed_up_within_a_minute()
    {
        OpenEditor();
        Save(LevelPath);
        Select(10);
        // Each frame now counts as one second, so 60 frames are a minute. The second angle shows
        // that the timer goes on after the first backup.
        Host.FrameSeconds = 1;
        foreach (float angle in (float[])[90, 0])
        {
            Editor.CreateFloor(angle);
            Frames(60);
            Assert.Equal(File, QelFile.ReadAllText(BackupPath));
        }
    }

    /// <summary>Playtests can take long, and most crashes happen during play.</summary>
    [Fact]
    public void Unsaved_changes_are_backed_up_before_a_playtest()
    {
        OpenEditor();
        Save(LevelPath);
        Select(10);
        Editor.CreateFloor(90f);
        Editor.Play();
        Assert.Equal(File, QelFile.ReadAllText(BackupPath));
    }

    /// <summary>
    /// End leaves no time for a question, unlike Quit, which can be held back by one. The backup
    /// must be complete when the call returns.
    /// </summary>
    [Fact]
    public void Unsaved_changes_are_backed_up_when_the_system_ends_the_game()
    {
        OpenEditor();
        Save(LevelPath);
        Select(10);
        Editor.CreateFloor(90f);
        Application.End();
        Assert.Equal(File, QelFile.ReadAllText(BackupPath));
    }

    [Fact]
    public void Changes_to_the_games_own_levels_are_saved_as_a_copy_elsewhere()
    {
        string own = Content.PathOf("FeaturedLevels/1/main.korvex"), before = QelFile.ReadAllText(own);
        OpenEditor();
        Open(own);
        Assert.Contains(ScreenInspector.FindTexts(), static shown => shown.Text.Plain == Level.song);
        Select(10);
        Editor.CreateFloor(90f);
        // The game's own folder must stay untouched, so this backup may not be written beside the
        // level; the last assertion looks for such a file.
        Editor.SaveBackup();
        Host.AnswerDialog(LevelPath);
        // Saving can't go to the game's own file, so it asks for another one. The song is copied
        // along, because the level refers to it by a name relative to its own folder.
        Editor.SaveLevel();
        Frames(5);
        Assert.Equal(LevelPath, scnGame.instance.levelPath);
        Assert.True(QelFile.Exists(Path.Combine(Folder, Level.songFilename!)));
        Assert.Equal(before, QelFile.ReadAllText(own));
        Assert.Empty(Directory.GetFiles(Content.PathOf("FeaturedLevels/1"), "backup*"));
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void The_editor_offers_to_restore_unsaved_changes_from_the_last_session(bool hasFile, bool isFolderGone)
    {
        Restart();
        string folder = Path.Combine(Folder, "levels"), away = Path.Combine(Folder, "away"), level = Path.Combine(folder, "lake.korvex");
        Directory.CreateDirectory(folder);
        OpenEditor();
        if (hasFile) Save(level);
        Select(10);
        Editor.CreateFloor(90f);
        // Without its folder, the level can't have a backup beside it, as if the folder were write-protected.
        if (isFolderGone) Directory.Move(folder, away);
        // If the folder is gone, the backup has to be kept elsewhere. The folder is moved back
        // afterwards so that the level's file can be found again in the next session.
        Editor.SaveBackup();
        if (isFolderGone) Directory.Move(away, folder);
        string changed = File, saved = hasFile ? QelFile.ReadAllText(level) : "";
        Application.End();
        Restart();
        OpenEditor();
        // The new session starts without the changes and only offers them. After accepting, the
        // level has its old path but still counts as unsaved, and its file keeps the saved text
        // until the player saves.
        Assert.NotEqual(changed, File);
        Answer(0);
        RunUntil(() => File == changed && !Editor.isLoading);
        Host.RunFrame();
        Assert.Equal((hasFile ? level : "", true), (scnGame.instance.levelPath, Editor.unsavedChanges));
        if (hasFile) Assert.Equal(saved, QelFile.ReadAllText(level));

        Editor.SaveLevelAs(newLevel: false, level);
        Assert.Equal(changed, QelFile.ReadAllText(level));
        // Saving the restored changes settles the backup, so the next session has nothing to
        // offer.
        Assert.False(HasUnsettledBackup);
    }

    /// <summary>Enabling pro events would reload the editor with the level's own file, without the restored changes.</summary>
    [Fact]
    public void Restoring_changes_to_a_featured_level_shows_its_song_title_and_offers_no_pro_events()
    {
        Restart();
        OpenEditor();
        Open(Content.PathOf("FeaturedLevels/9/main.korvex"));
        Assert.True(Editor.notifications.IsWindowOpen);
        Editor.CloseNotificationPopup();
        // Both are read before the session ends. Restoring must not change which level was opened
        // last, and the question must name the song, as the file name "main" would tell the player
        // little.
        string recent = Persistence.GetLastOpenedLevel(), song = Level.song!;
        Select(10);
        Editor.CreateFloor(90f);
        string changed = File;
        Application.End();
        Restart();
        OpenEditor();
        Assert.Contains(ScreenInspector.FindTexts(), shown => shown.Text.Plain.Contains($"\"{song}\""));
        Answer(0);
        RunUntil(() => File == changed && !Editor.isLoading);
        Frames(5);
        Assert.Equal((false, recent), (Editor.notifications.IsWindowOpen, Persistence.GetLastOpenedLevel()));
    }

    /// <summary>The player may have renamed the data folder, or may carry it on a USB stick.</summary>
    [Fact]
    public void Unsaved_changes_are_still_offered_after_the_data_folder_was_moved()
    {
        string old = Path.Combine(Folder, "old"), present = Path.Combine(Folder, "new");
        AppFolders.Use(old);
        Restart();
        OpenEditor();
        Save(Path.Combine(AppFolders.Levels, "lake"));
        Select(10);
        Editor.CreateFloor(90f);
        string changed = File;
        Application.End();
        Directory.Move(old, present);
        AppFolders.Data = present;
        Restart();
        // The recorded backup still refers to the old folder. Its paths have to be adapted before
        // the editor opens, because that is when the changes are offered. The count of 1 at the
        // end shows that this adds no second record.
        BackupNote.HandleMovedDataFolder();
        OpenEditor();
        Answer(0);
        RunUntil(() => File == changed && !Editor.isLoading);
        Host.RunFrame();
        Assert.Equal((Path.Combine(AppFolders.Levels, "lake", "main.korvex"), 1), (scnGame.instance.levelPath, BackupNote.LoadAll().Length));
    }

    [Fact]
    public void Declining_the_agreement_asks_about_unsaved_changes()
    {
        OpenEditor();
        Select(10);
        Editor.CreateFloor(90f);
        Editor.ShowPopup(true, PopupType.CopyrightWarning);
        Answer(1);
        Assert.Equal((true, PopupType.UnsavedChanges), (Editor.popups.IsShowing, Editor.popups.Kind));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Discarded_changes_are_not_offered_again(bool byMenu)
    {
        OpenEditor();
        Save(LevelPath);
        Select(10);
        Editor.CreateFloor(90f);
        Editor.SaveBackup();
        // Makes sure that there is something to offer before it is discarded. Otherwise the last
        // assertion would hold even if discarding did nothing.
        Assert.True(HasUnsettledBackup);
        // The menu and the editor's own exit are separate ways to the same question. DoQuitAction
        // then leaves without saving, which has to settle the backup in both cases.
        if (byMenu) QuorBase.LeaveAfterUnsavedCheck(static () => { });
        else Editor.TryQuitToMenu();
        Editor.DoQuitAction();
        Assert.False(HasUnsettledBackup);
    }

    [Fact]
    public void Temporary_files_are_deleted_except_those_of_running_games()
    {
        // Each running game has a folder here and a file beside it with the same name and
        // ".running" at the end. The game keeps that file locked, so a folder whose file isn't
        // locked belongs to a game that no longer runs.
        string mine = TemporaryFiles.Folder, root = Path.GetDirectoryName(mine)!;
        string living = Directory.CreateDirectory(Path.Combine(root, "living")).FullName;
        string dead = Directory.CreateDirectory(Path.Combine(root, "dead")).FullName;
        using FileStream held = new(living + ".running", FileMode.Create, FileAccess.ReadWrite, FileShare.None);
        System.IO.File.WriteAllText(dead + ".running", "");
        // Ending deletes this game's own folder and the dead one, but not the one whose file is
        // still held open. Asking for the folder afterwards gives a new one with another name.
        Application.End();
        Assert.False(Directory.Exists(mine));
        Assert.NotEqual(mine, TemporaryFiles.Folder);
        Assert.Equal((true, false), (Directory.Exists(living), Directory.Exists(dead)));
    }

    /// <summary>Names in components are updated as well. Undo and redo use the new names too.</summary>
    [Fact]
    public void Save_as_copies_the_levels_files_under_unused_names_and_reports_missing_ones()
    {
        OpenEditor();
        Save(LevelPath);
        string elsewhere = Directory.CreateDirectory(Path.Combine(Folder, "elsewhere")).FullName;
        string mine = Path.Combine(elsewhere, "mine.korvex");
        // Each file contains its own name, so the copies can be told apart after they are renamed.
        foreach (string name in new[] { "sky.png", "moon.png", "moon (2).png" })
            System.IO.File.WriteAllText(Path.Combine(Folder, name), name);
        // On some systems, this is the same name as moon.png.
        System.IO.File.WriteAllText(Path.Combine(elsewhere, "Moon.png"), "of another level");
        (Level.bgImage, Level.previewImage) = ("sky.png", "moon.png");
        (Level.previewIcon, Level.artistPermission) = ("gone.png", "moon (2).png");
        Editor.AddEvent(5, LevelEventType.AddComponent);
        // The image name is inside a longer text here instead of being the whole value, so it has
        // to be found and replaced within that text.
        Editor.events[^1]["properties"] = "\"newSprite\": \"moon.png\"";
        Select(10);
        Editor.CreateFloor(90f);
        Save(mine);
        Frames(30);
        // moon.png can't keep its name, as Moon.png may be the same file. "moon (2).png" is free
        // in the folder, but the level uses another picture of that name, so moon.png becomes
        // "moon (3).png". sky.png meets no conflict and keeps its name.
        Assert.Equal(["Moon.png: of another level", "moon (2).png: moon (2).png", "moon (3).png: moon.png", "sky.png: sky.png"],
            Directory.GetFiles(elsewhere, "*.png").Order(StringComparer.Ordinal)
                .Select(static path => $"{Path.GetFileName(path)}: {System.IO.File.ReadAllText(path)}"));
        string told = ScreenInspector.FindTexts().ConvertAll(static found => found.Text.Plain).Find(static text => text.Contains("gone.png"))!;
        Assert.DoesNotContain("moon", told);
        // Saving again in the same place copies nothing, so there are still four pictures.
        Save(mine);
        Assert.Equal(4, Directory.GetFiles(elsewhere, "*.png").Length);
        AssertNames();
        // The earlier state was recorded with the old names. Restoring it unchanged would point to
        // files that don't exist here or belong to another level.
        Editor.Undo();
        AssertNames();
        Editor.Redo();
        AssertNames();
        Open(mine);
        AssertNames();

        static void AssertNames() => Assert.Equal(("sky.png", "moon (3).png", "moon (2).png", "\"newSprite\": \"moon (3).png\""),
            (Level.bgImage, Level.previewImage, Level.artistPermission, Level.levelEvents[^1]["properties"]));
    }

    [Fact]
    public void Undo_after_save_as_also_copies_files_that_only_the_restored_state_uses()
    {
        OpenEditor();
        string elsewhere = Directory.CreateDirectory(Path.Combine(Folder, "elsewhere")).FullName;
        System.IO.File.WriteAllText(Path.Combine(elsewhere, "sky.png"), "of another level");
        foreach (string name in new[] { "sky.png", "moon.png" }) System.IO.File.WriteAllText(Path.Combine(Folder, name), name);
        Level.bgImage = "sky.png";
        Save(LevelPath);
        using (new SaveStateScope(Editor)) Level.bgImage = "moon.png";
        Save(LevelPath);
        // Only moon.png is in use now, so only that is copied. sky.png is needed by the undo step
        // alone, and the file of that name in the new folder belongs to another level.
        Save(Path.Combine(elsewhere, "mine.korvex"));
        Assert.False(System.IO.File.Exists(Path.Combine(elsewhere, "sky (2).png")));
        // Undoing brings back sky.png, so it is fetched from the previous folder now and stored as
        // "sky (2).png". moon.png kept its name when it was copied, so redoing restores it
        // unchanged.
        Editor.Undo();
        Assert.Equal(("sky (2).png", "sky.png"), (Level.bgImage, System.IO.File.ReadAllText(Path.Combine(elsewhere, "sky (2).png"))));
        Editor.Redo();
        Assert.Equal("moon.png", Level.bgImage);
    }

    /// <summary>A file manager may rename the folder while the level is open.</summary>
    [Fact]
    public void Saving_reports_missing_files_after_the_folder_of_the_level_was_renamed()
    {
        OpenEditor();
        string folder = Directory.CreateDirectory(Path.Combine(Folder, "Idea")).FullName, level = Path.Combine(folder, "main.korvex");
        System.IO.File.WriteAllText(Path.Combine(folder, "sky.png"), "sky");
        Save(level);
        Level.bgImage = "sky.png";
        Directory.Move(folder, folder + " old");
        // The new, empty folder lets the save succeed at the old path, while the picture stays in
        // the renamed folder. The editor has to look on disk to notice that, as the path of the
        // level hasn't changed.
        Directory.CreateDirectory(folder);
        Save(level);
        Frames(30);
        Assert.Contains(ScreenInspector.FindTexts(), static found => found.Text.Plain.Contains("- sky.png"));
    }

    /// <summary>The camera stored the photo sideways, with an Exif tag that says to rotate it by 90 degrees.</summary>
    [Fact]
    public void Photos_are_turned_upright_when_they_are_copied_to_the_folder_of_the_level()
    {
        byte[] note =
        [
            0xFF, 0xE1, 0, 34, .. "Exif\0\0MM\0*"u8, 0, 0, 0, 8, 0, 1,
            0x01, 0x12, 0, 3, 0, 0, 0, 1, 0, 6, 0, 0, 0, 0, 0, 0,
        ];
        using var lying = new SKBitmap(24, 16);
        byte[] jpeg = lying.Encode(SKEncodedImageFormat.Jpeg, 90).ToArray();
        string photo = Path.Combine(Folder, "me.jpg"), level = Directory.CreateDirectory(Path.Combine(Folder, "level")).FullName;
        // A JPEG file begins with a marker of two bytes, and metadata follows it, so the note is
        // inserted between that marker and the rest.
        System.IO.File.WriteAllBytes(photo, [.. jpeg[..2], .. note, .. jpeg[2..]]);
        // The second copy must get the same name and not "me (2).jpg". The file in the folder is
        // already turned and so differs from the photo, which means that comparing the two
        // directly wouldn't recognise it.
        for (int i = 0; i < 2; i++) Assert.Equal("me.jpg", FileSelectors.TryCopyToFolder(photo, level, turnsUpright: true));
        Texture upright = Pictures.Load(Path.Combine(level, "me.jpg"));
        // The stored picture is 24 wide and 16 high. Turned by a quarter, it is 16 wide and 24
        // high.
        Assert.Equal((16, 24), (upright.Width, upright.Height));
    }

    [Fact]
    public void Pasting_into_a_level_in_another_folder_copies_the_pictures_too()
    {
        OpenEditor();
        Save(LevelPath);
        string elsewhere = Directory.CreateDirectory(Path.Combine(Folder, "elsewhere")).FullName;
        foreach (string name in new[] { "moon.png", "stars.png" }) System.IO.File.WriteAllText(Path.Combine(Folder, name), name);
        Select(5);
        Editor.AddDecoration(LevelEventType.AddDecoration)["decorationImage"] = "moon.png";
        Editor.AddEvent(5, LevelEventType.CustomBackground);
        Editor.events[^1]["bgImage"] = "stars.png";
        Editor.AddEvent(5, LevelEventType.AddComponent);
        Editor.events[^1]["properties"] = "\"newSprite\": \"moon.png\"";
        // The copied floor holds plain file names, so pasting also depends on knowing the folder
        // that they came from.
        Editor.CopyFloor(Editor.floors[5]);
        Save(Path.Combine(elsewhere, "mine.korvex"));
        // Saving has just copied both pictures here. Now moon.png has other content and stars.png
        // is gone, so pasting must store the first as "moon (2).png" and can bring back the second
        // under its own name.
        System.IO.File.WriteAllText(Path.Combine(elsewhere, "moon.png"), "another moon");
        System.IO.File.Delete(Path.Combine(elsewhere, "stars.png"));
        Select(7);
        Editor.Paste();
        // The decoration that was there before keeps its name; only the pasted one is changed to
        // the new file.
        Assert.Equal(("moon.png", "moon (2).png"), (Level.decorations[0]["decorationImage"], Level.decorations[1]["decorationImage"]));
        Assert.Equal("moon.png", System.IO.File.ReadAllText(Path.Combine(elsewhere, "moon (2).png")));
        Assert.True(System.IO.File.Exists(Path.Combine(elsewhere, "stars.png")));
        Assert.Equal("\"newSprite\": \"moon (2).png\"", Editor.events.Last(static each => each.floor == 7)["properties"]);
    }

    [Fact]
    public void Pasting_a_track_colour_into_a_level_in_another_folder_copies_its_texture()
    {
        OpenEditor();
        Save(LevelPath);
        string elsewhere = Directory.CreateDirectory(Path.Combine(Folder, "elsewhere")).FullName;
        System.IO.File.WriteAllText(Path.Combine(Folder, "wood.png"), "wood");
        Editor.AddEvent(5, LevelEventType.ColorTrack);
        Editor.events[^1]["trackTexture"] = "wood.png";
        Editor.CopyTrackColor(5);
        // Without the event, the level no longer uses wood.png, so saving elsewhere doesn't copy
        // it. Only pasting can bring the texture to the new folder.
        Level.levelEvents.Clear();
        Save(Path.Combine(elsewhere, "mine.korvex"));
        System.IO.File.WriteAllText(Path.Combine(elsewhere, "wood.png"), "another wood");
        Editor.PasteTrackColor(7);
        Assert.Equal("wood (2).png", Editor.events[^1]["trackTexture"]);
        Assert.Equal("wood", System.IO.File.ReadAllText(Path.Combine(elsewhere, "wood (2).png")));
    }

    /// <summary>
    /// Disks shared with Windows reject names such as "Why?". Existing files keep theirs, as the player chose them.
    /// </summary>
    [Fact]
    public void Characters_that_some_disks_reject_are_replaced_in_the_names_of_new_files()
    {
        // Windows doesn't allow a question mark in file names, so the existing file below couldn't
        // be created there.
        if (OperatingSystem.IsWindows()) return;
        OpenEditor();
        Save(Path.Combine(Folder, "Why?"));
        Assert.Equal(Path.Combine(Folder, "Why_.korvex"), scnGame.instance.levelPath);
        System.IO.File.WriteAllText(Path.Combine(Folder, "Who?.korvex"), "of before");
        Save(Path.Combine(Folder, "Who?.korvex"));
        Assert.Equal(Path.Combine(Folder, "Who?.korvex"), scnGame.instance.levelPath);
    }

    /// <summary>
    /// The zero character in the second name isn't allowed in paths. It must lead to the same
    /// message as a missing file instead of an exception that stops the opening. The broken file
    /// begins like an Ogg file but has no sound data after that.
    /// </summary>
    [Theory]
    [InlineData("gone.ogg", "gone.ogg\" was not found")]
    [InlineData("\0gone.ogg", "gone.ogg\" was not found")]
    [InlineData("broken.ogg", "broken.ogg\" cannot be read")]
    public void A_level_with_a_missing_or_broken_song_opens_and_reports_the_reason(string name, string reason)
    {
        System.IO.File.WriteAllText(Path.Combine(Folder, "broken.ogg"), "OggS and nothing more");
        OpenEditor();
        Level.songFilename = name;
        Save(LevelPath);
        Open(LevelPath);
        Frames(40);
        Assert.Contains(ScreenInspector.FindTexts(), found => found.Text.Plain.Contains(reason));
    }

    [Fact]
    public void Exporting_reports_if_the_level_cannot_be_saved_and_keeps_the_changes()
    {
        OpenEditor();
        Save(LevelPath);
        // With these settings filled in, the export doesn't stop because of missing ones, so the
        // failed save is what the notice reports.
        foreach (string key in new[] { "artist", "song", "author", "previewImage" }) Level.levelSettings[key] = "x";
        Level.artistPermission = "x";
        Select(10);
        Editor.CreateFloor(90f);
        System.IO.File.Delete(LevelPath);
        // A folder in place of the file makes the save fail. The export window must then stay
        // closed, and it opens once the folder is removed and the same call can save.
        Directory.CreateDirectory(LevelPath);
        Editor.ShowExportWindow();
        Assert.Equal((true, false, true), (Editor.notifications.IsWindowOpen, Editor.popups.IsShowing, Editor.unsavedChanges));
        Directory.Delete(LevelPath);
        Editor.ShowExportWindow();
        Assert.Equal((true, false), (Editor.popups.IsShowing, Editor.unsavedChanges));
    }

    [Fact]
    public void Exporting_an_incomplete_level_opens_the_settings_that_must_be_filled_in()
    {
        OpenEditor();
        Save(LevelPath);
        // Shows other settings and closes the inspector first, so that the export has to change
        // both to lead the player to the missing values.
        Editor.settingsPanel.ShowPanel(LevelEventType.BackgroundSettings);
        Editor.settingsPanel.ShowInspector(false, forceAction: true);
        Editor.ShowExportWindow();
        Assert.Equal((PopupType.MissingExportParams, LevelEventType.LevelSettings, true),
            (Editor.popups.Kind, Editor.settingsPanel.selectedEventType, Editor.settingsPanel.showInspector));
    }

    /// <summary>A folder that contains only files of other formats looks empty in the dialog.</summary>
    [Fact]
    public void The_file_dialog_for_songs_names_the_formats_that_it_lists()
    {
        OpenEditor();
        Save(LevelPath);
        IEnumerator<object?> selector = QelEditorUtils.ShowFileSelector(FileType.Audio);
        // Runs the selector up to its first pause, where it hands out the request for the dialog.
        // No frame is run and no dialog opens. The level was saved before, as the selector would
        // otherwise begin with the question about saving.
        selector.MoveNext();
        Assert.Equal("Sounds (mp3, wav, ogg, aiff, aif)", ((FileChoice)selector.Current!).Filters[0].Description);
    }

    [Fact]
    public void Saving_does_not_overwrite_a_write_protected_level()
    {
        OpenEditor();
        Save(LevelPath);
        string before = File;
        // The file can still be read and is unchanged, so no question about another program
        // appears. The write itself has to be refused, with a notice, while the changes stay
        // unsaved.
        System.IO.File.SetAttributes(LevelPath, FileAttributes.ReadOnly);
        Select(10);
        Editor.CreateFloor(90f);
        Editor.SaveLevel();
        Assert.Equal((true, true, before), (Editor.unsavedChanges, Editor.notifications.IsWindowOpen, QelFile.ReadAllText(LevelPath)));
    }

    /// <summary>Dialogs suggest a name without an extension, and only check for a file of exactly that name.</summary>
    [Fact]
    public void Saving_asks_before_replacing_a_level_whose_extension_was_not_typed()
    {
        OpenEditor();
        System.IO.File.WriteAllText(LevelPath, "another level");
        // Passes "my level" without its extension. The editor adds it and then finds a file that
        // the dialog couldn't have asked about, so it has to ask by itself, and the level gets no
        // path before the answer.
        Save(LevelPath[..^".korvex".Length]);
        Assert.Equal((true, "another level", ""), (Editor.popups.IsShowing, QelFile.ReadAllText(LevelPath), scnGame.instance.levelPath));
        Answer(0);
        Assert.Equal((LevelPath, File), (scnGame.instance.levelPath, QelFile.ReadAllText(LevelPath)));
    }

    /// <summary>
    /// A backup is unsettled while its note has an owner. Such changes have been neither saved nor
    /// discarded, and the next session offers them.
    /// </summary>
    private static bool HasUnsettledBackup => BackupNote.LoadAll().Any(static note => note.Owner.Length > 0);

    /// <summary>Clicks the button with this index in the open question.</summary>
    private static void Answer(int number) =>
        Editor.popups.Object.GetAllInChildren<Button>().Where(static button => button.IsAwake).ElementAt(number).Click();

    /// <summary>
    /// Passing a path skips the dialog, but the rules for names and folders still apply, so the
    /// level may end up at another path than this one. The frame lets messages and questions
    /// appear.
    /// </summary>
    private void Save(string path)
    {
        Editor.SaveLevelAs(newLevel: false, path);
        Host.RunFrame();
    }

    /// <summary>
    /// Loading takes several frames, so this waits until it ends, whether or not the file could be
    /// opened. The last frame lets the editor react to the result.
    /// </summary>
    private void Open(string path)
    {
        Editor.OpenLevel(path);
        RunUntil(static () => !Editor.isLoading);
        Host.RunFrame();
    }
}
