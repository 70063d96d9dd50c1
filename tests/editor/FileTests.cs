using System.Numerics;
using SkiaSharp;
using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Editor;

/// <summary>Levels are opened, saved and lost sight of, and no work goes with them.</summary>
public class FileTests : EditorTest
{
    private string LevelPath => Path.Combine(Folder, "my level.korvex");
    private string BackupPath => Path.Combine(Folder, "backup-my level.korvex");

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

    [Fact]
    public void A_new_level_among_the_players_own_gets_a_folder_in_which_the_browser_finds_it()
    {
        OpenEditor();
        string lake = Path.Combine(AppFolders.Levels, "lake", "main.korvex");
        foreach (string typed in new[] { "lake", "lake.korvex" })
        {
            Host.AnswerDialog(Path.Combine(AppFolders.Levels, typed));
            Editor.NewLevel();
            Frames(5);
            Assert.Equal(typed == "lake" ? lake : "", scnGame.instance.levelPath);
            Select(3);
            Editor.CreateFloor(typed == "lake" ? 90 : 45f);
            if (typed == "lake") Editor.SaveLevel();
        }
        Assert.NotEqual(File, QelFile.ReadAllText(lake));
        Answer(0);
        Assert.Equal((lake, File), (scnGame.instance.levelPath, QelFile.ReadAllText(lake)));
    }

    [Fact]
    public void A_name_of_dots_alone_does_not_hide_a_new_level()
    {
        OpenEditor();
        Host.AnswerDialog(Path.Combine(AppFolders.Levels, "..."));
        Editor.NewLevel();
        Frames(5);
        Assert.Equal(Path.Combine(AppFolders.Levels, "level", "main.korvex"), scnGame.instance.levelPath);
    }

    /// <summary>The browser knows a folder by its main level; drafts and the parts of a world keep their names.</summary>
    /// <param name="present">A file that lies in the folder already.</param>
    [Theory]
    [InlineData("My remix/beach", "song.ogg", "My remix/main.korvex")]
    [InlineData("My remix/beach", "Draft.KORVEX", "My remix/beach.korvex")]
    [InlineData("My world/Sub1", "song.ogg", "My world/Sub1.korvex")]
    [InlineData("Drafts/old/beach", "song.ogg", "Drafts/old/beach.korvex")]
    public void The_first_level_in_a_new_folder_is_the_one_that_the_browser_finds(string typed, string present, string saved)
    {
        OpenEditor();
        string place = Path.Combine(AppFolders.Levels, typed), folder = Path.GetDirectoryName(place)!;
        Directory.CreateDirectory(folder);
        System.IO.File.WriteAllText(Path.Combine(folder, present), "there before");
        Save(place);
        AssertTold(isListed: saved.EndsWith("main.korvex"));
        string first = QelFile.ReadAllText(Path.Combine(AppFolders.Levels, saved));
        Select(3);
        Editor.CreateFloor(90f);
        Save(Path.Combine(folder, "sea"));
        Assert.Equal((Path.Combine(folder, "sea.korvex"), first),
            (scnGame.instance.levelPath, QelFile.ReadAllText(Path.Combine(AppFolders.Levels, saved))));
        Assert.Equal("there before", System.IO.File.ReadAllText(Path.Combine(folder, present)));
        AssertTold(isListed: false);
        Editor.SaveLevel();
        AssertTold(isListed: true);

        static void AssertTold(bool isListed) => Assert.Contains(World.FindAll<Text>(), shown =>
            shown.Content == QelString.Get(isListed ? "editor.notification.levelSaved" : "editor.notification.levelSavedUnlisted"));
    }

    [Fact]
    public void A_new_level_gets_its_folder_by_whatever_way_the_levels_are_reached()
    {
        if (OperatingSystem.IsWindows()) return;
        OpenEditor();
        Directory.CreateDirectory(AppFolders.Levels);
        string link = Directory.CreateSymbolicLink(Path.Combine(Folder, "synchronised"), Folder).FullName;
        Save(Path.Combine(link, Path.GetFileName(AppFolders.Levels), "sea"));
        Assert.Equal(Path.Combine(AppFolders.Levels, "sea", "main.korvex"), scnGame.instance.levelPath);
    }

    [Fact]
    public void Who_saves_elsewhere_before_an_export_still_gets_the_package()
    {
        OpenEditor();
        Editor.SaveLevelAs(newLevel: false, LevelPath);
        System.IO.File.WriteAllText(LevelPath, "{ \"changed\": 1 }");
        string package = Path.Combine(Folder, "packed.korvexzip");
        Host.AnswerDialog(package);
        Editor.ExportLevel();
        Frames(5);
        Host.AnswerDialog(Path.Combine(Folder, "elsewhere.korvex"));
        Answer(0);
        Frames(5);
        Assert.True(System.IO.File.Exists(package));
    }

    [Theory]
    [InlineData("", "levelSavedOfStudio")]
    [InlineData("elsewhere", "levelSaved")]
    public void Who_saves_one_of_the_games_own_levels_is_told_that_the_studio_writes_them(string contentFolder, string text)
    {
        OpenEditor();
        string usual = Content.Root;
        Content.Root = Path.Combine(Folder, contentFolder).TrimEnd(Path.DirectorySeparatorChar);
        Save(LevelPath);
        Content.Root = usual;
        Assert.Contains(World.FindAll<Text>(), shown => shown.Content == QelString.Get("editor.notification." + text));
    }

    [Theory]
    [InlineData(false, "\"bpm\": 99,")]
    [InlineData(true, "\"backgroundColor\": \"ff0000\"")]
    public void Saving_takes_along_what_is_being_typed_or_picked(bool picks, string changed)
    {
        OpenEditor();
        Save(LevelPath);
        if (picks) PickBackground(new Color(1, 0, 0));
        else WriteTempo("99");
        Host.Press(KeyCode.LeftControl);
        Tap(KeyCode.S);
        Assert.Contains(changed, QelFile.ReadAllText(LevelPath));
    }

    [Fact]
    public void A_tap_beside_the_colour_picker_takes_along_the_number_that_is_being_typed()
    {
        OpenEditor();
        PickBackground(new Color(1, 0, 0));
        Host.RunFrame();
        Editor.colorPickerPopup.gInput.Focus();
        Host.Write("255");
        Host.RunFrame();
        Host.MovePointer(new Vector2(900, 300));
        Host.Press(KeyCode.Mouse0);
        Host.Release(KeyCode.Mouse0);
        Host.RunFrame();
        Assert.Contains("\"backgroundColor\": \"ffff00\"", File);
    }

    [Theory]
    [InlineData(false, "\"bpm\": 99,")]
    [InlineData(true, "\"backgroundColor\": \"ff0000\"")]
    public void Who_closes_the_game_while_writing_a_value_or_picking_a_colour_is_asked_about_it(bool picks, string changed)
    {
        OpenEditor();
        Save(LevelPath);
        if (picks) PickBackground(new Color(1, 0, 0));
        else WriteTempo("99");
        Application.Quit();
        Assert.Equal((false, true), (Application.IsQuitting, Editor.popups.IsShowing));
        Assert.Contains(changed, File);
    }

    /// <summary>The picker stays open.</summary>
    private void PickBackground(Color color)
    {
        Editor.settingsPanel.ShowPanel(LevelEventType.BackgroundSettings);
        PropertiesPanel panel = Editor.settingsPanel.GetPanelOfType(Editor.settingsPanel.selectedEvent!)!;
        Editor.colorPickerPopup.Show(((PropertyControl_Color)panel.properties["backgroundColor"].control).colorField.BuildPickerData());
        Host.RunFrame();
        Editor.colorPickerPopup.cuiColorPicker.Color = color;
        Host.RunFrame();
    }

    /// <summary>The field still has the keyboard.</summary>
    private void WriteTempo(string text)
    {
        Editor.settingsPanel.ShowPanel(LevelEventType.SongSettings);
        PropertiesPanel song = Editor.settingsPanel.GetPanelOfType(Editor.settingsPanel.selectedEvent!)!;
        TextField field = ((PropertyControl_Text)song.properties["bpm"].control).inputField;
        field.Focus();
        Host.RunFrame();
        field.MarkAll();
        Host.Write(text);
        Host.RunFrame();
    }

    /// <summary>Where the road went straight on, a pause of this version lasted one beat longer than its file says.</summary>
    [Fact]
    public void An_old_level_is_the_same_whether_the_editor_writes_it_or_the_probe()
    {
        string written = Path.Combine(Folder, "written.korvex");
        System.IO.File.WriteAllText(LevelPath, """
            {"pathData": "RRRE", "settings": {"version": 9},
            "actions": [{"floor": 1, "eventType": "Pause", "duration": 2}, {"floor": 3, "eventType": "Pause", "duration": 2}]}
            """);
        Assert.Equal(0, new ResaveCommand().Run([LevelPath, written]));
        OpenEditor();
        Open(LevelPath);
        Assert.Equal([3f, 2f], Editor.events.Select(static pause => pause.GetFloat("duration")));
        Assert.Equal(File, QelFile.ReadAllText(written));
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
    public void Who_saves_a_level_without_a_file_on_the_way_out_names_its_place_and_leaves()
    {
        OpenEditor();
        Select(10);
        Editor.CreateFloor(90f);
        bool hasLeft = false;
        Editor.CheckUnsavedChanges(() => hasLeft = true);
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
    public void A_level_saved_on_the_way_out_where_the_list_does_not_look_is_left_after_the_notice_about_it()
    {
        OpenEditor();
        Select(10);
        Editor.CreateFloor(90f);
        bool hasLeft = false;
        Editor.CheckUnsavedChanges(() => hasLeft = true);
        Host.AnswerDialog(Path.Combine(Directory.CreateDirectory(Path.Combine(AppFolders.Levels, "Drafts/old")).FullName, "beach"));
        Editor.SaveAndQuit();
        Frames(5);
        Assert.Equal((false, false, true), (hasLeft, Editor.unsavedChanges, Editor.notifications.IsWindowOpen));
        Tap(KeyCode.Return);
        Assert.Equal((true, false), (hasLeft, Editor.notifications.IsWindowOpen));
    }

    /// <summary>Another event may be shown by the time the level is saved.</summary>
    [Theory]
    [InlineData(false, "song.ogg")]
    [InlineData(true, "")]
    public void A_song_for_a_new_level_is_chosen_right_after_the_save(bool showsAnother, string song)
    {
        System.IO.File.WriteAllText(Path.Combine(Folder, "song.ogg"), "OggS");
        OpenEditor();
        Editor.settingsPanel.ShowPanel(LevelEventType.SongSettings);
        ((PropertyControl_File)Editor.settingsPanel.ShownPanel!.properties["songFilename"].control).BrowseFile();
        if (showsAnother) Editor.settingsPanel.ShowPanel(LevelEventType.BackgroundSettings);
        Host.AnswerDialog(LevelPath);
        Host.AnswerDialog(Path.Combine(Folder, "song.ogg"));
        Answer(0);
        Frames(10);
        Assert.Equal((LevelPath, song), (scnGame.instance.levelPath, Level.songFilename));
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
        System.IO.File.Delete(BackupPath);
        Editor.SaveBackup();
        Assert.False(QelFile.Exists(BackupPath));

        Editor.SaveLevelAs(newLevel: false, BackupPath);
        Host.RunFrame();
        Editor.CreateFloor(0f);
        Editor.SaveBackup();
        Assert.Equal(File, QelFile.ReadAllText(Path.Combine(Folder, "backup-backup-my level.korvex")));
        Assert.NotEqual(File, QelFile.ReadAllText(BackupPath));
    }

    /// <summary>Their own level, one that another window has open, or an older backup that somebody has changed by hand.</summary>
    [Fact]
    public void A_backup_takes_the_place_of_its_own_predecessor_and_of_nothing_else()
    {
        System.IO.File.WriteAllText(BackupPath, "somebody's own");
        OpenEditor();
        Save(LevelPath);
        Select(10);
        string second = Path.Combine(Folder, "backup-my level-2.korvex"), third = Path.Combine(Folder, "backup-my level-3.korvex");
        for (int i = 0; i < 2; i++)
        {
            Editor.CreateFloor(90f);
            Host.RunFrame();
            Editor.SaveBackup();
            Assert.Equal(File, QelFile.ReadAllText(second));
            Editor.SaveLevel();
        }
        System.IO.File.AppendAllText(second, " ");
        Editor.CreateFloor(0f);
        Editor.SaveBackup();
        Assert.Equal(File, QelFile.ReadAllText(third));
        Assert.Equal("somebody's own", QelFile.ReadAllText(BackupPath));
    }

    /// <summary>Dialogs of the system list a backup before its level.</summary>
    /// <param name="level">The one that is offered; empty for none.</param>
    [Theory]
    [InlineData("backup-my level", "my level")]
    [InlineData("backup-my level-2", "my level-2")]
    [InlineData("backup-my level-3", "my level")]
    [InlineData("backup-my level-more", "")]
    [InlineData("backup-my", "")]
    [InlineData("my level-2", "")]
    public void Who_opens_a_backup_from_elsewhere_is_offered_its_level(string opened, string level)
    {
        OpenEditor();
        foreach (string name in new[] { "my level", "my level-2", "backup-backup-my", opened }) Save(PathOf(name));
        OpenByDialog(PathOf(opened));
        Assert.Equal((PathOf(opened), level.Length > 0), (scnGame.instance.levelPath, Editor.popups.IsShowing));
        if (level.Length == 0) return;
        Tap(KeyCode.Return);
        RunUntil(() => scnGame.instance.levelPath == PathOf(level));

        string PathOf(string name) => Path.Combine(Folder, name + ".korvex");
    }

    /// <summary>Until somebody saves something else there.</summary>
    [Fact]
    public void A_backup_of_this_machine_is_known_whatever_its_level_is_called()
    {
        OpenEditor();
        string level = Path.Combine(Folder, new string('l', 80) + ".korvex");
        Save(level);
        Select(10);
        Editor.CreateFloor(90f);
        Editor.SaveBackup();
        Editor.SaveLevel();
        string backup = Directory.GetFiles(Folder, "backup-*").Single();
        OpenByDialog(backup);
        Answer(1);
        Assert.Equal(backup, scnGame.instance.levelPath);
        Select(10);
        Editor.CreateFloor(0f);
        Editor.SaveLevel();
        OpenByDialog(backup);
        Assert.False(Editor.popups.IsShowing);
    }

    /// <summary>It may be an older version, or come from a friend's package. Whoever still makes a world goes on in its folder.</summary>
    /// <param name="open">Seen from the levels' folder, as what is offered.</param>
    [Theory]
    [InlineData("boats/backup-main", "boats (2)")]
    [InlineData("boats/sub1", "sub1")]
    [InlineData("../stick/boats/main", "boats (2)")]
    [InlineData("new world/sub1", "new world/sub1")]
    public void What_becomes_a_level_of_its_own_is_offered_a_place_among_the_levels(string open, string place)
    {
        OpenEditor();
        Save(Path.Combine(AppFolders.Levels, "boats"));
        string path = Path.GetFullPath(Path.Combine(AppFolders.Levels, open + ".korvex"));
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        Save(path);
        Assert.Equal(Path.Combine(AppFolders.Levels, place), OfferedPlace());
    }

    [Fact]
    public void A_remix_of_a_featured_level_is_offered_its_songs_title_as_a_name()
    {
        OpenEditor();
        Open(Content.PathOf("FeaturedLevels/1/main.korvex"));
        Level.levelSettings["song"] = "<b>Sun</b>/Sea?";
        Assert.Equal(Path.Combine(AppFolders.Levels, "Sun_Sea_"), OfferedPlace());
    }

    /// <summary>The path that the dialog for saving the level suggests.</summary>
    private static string OfferedPlace()
    {
        Action<FileChoice> dialogs = FileDialogs.Presenter!;
        string offered = "";
        FileDialogs.Presenter = choice =>
        {
            offered = choice.Location;
            dialogs(choice);
        };
        Editor.SaveLevelAs(newLevel: false);
        return offered;
    }

    private void OpenByDialog(string path)
    {
        Host.AnswerDialog(path);
        Editor.OpenLevel();
        Frames(10);
    }

    [Fact]
    public void What_somebody_else_has_written_is_not_overwritten_without_a_question()
    {
        OpenEditor();
        Save(LevelPath);
        Select(10);
        Editor.CreateFloor(90f);
        string theirs = QelFile.ReadAllText(LevelPath) + " ";
        System.IO.File.WriteAllText(LevelPath, theirs);
        bool hasLeft = false;
        foreach (string key in new[] { "artist", "song", "author", "previewImage", "artistPermission" }) Level.levelSettings[key] = "x";
        foreach (Action save in (Action[])
            [Editor.SaveLevel, Editor.SaveAndQuit, Editor.ShowExportWindow, () => Editor.SaveLevelAs(newLevel: false, LevelPath)])
        {
            Editor.CheckUnsavedChanges(() => hasLeft = true);
            save();
            Assert.Equal((PopupType.ChangedElsewhere, theirs), (Editor.popups.Kind, QelFile.ReadAllText(LevelPath)));
        }
        Editor.SaveAndQuit();
        Answer(1);
        Assert.Equal((true, false, File), (hasLeft, Editor.unsavedChanges, QelFile.ReadAllText(LevelPath)));
        Editor.CreateFloor(0f);
        Editor.SaveLevel();
        Assert.Equal((false, File), (Editor.unsavedChanges, QelFile.ReadAllText(LevelPath)));
    }

    [Fact]
    public void A_file_that_cannot_be_read_is_not_overwritten_without_a_question()
    {
        OpenEditor();
        Save(LevelPath);
        Select(10);
        Editor.CreateFloor(90f);
        using (new FileStream(LevelPath, FileMode.Open, FileAccess.ReadWrite, FileShare.None)) Editor.SaveLevel();
        Assert.Equal((PopupType.ChangedElsewhere, true), (Editor.popups.Kind, Editor.unsavedChanges));
    }

    [Fact]
    public void What_is_not_saved_goes_into_a_backup_by_itself_within_a_minute()
    {
        OpenEditor();
        Save(LevelPath);
        Select(10);
        Host.FrameSeconds = 1;
        foreach (float angle in (float[])[90, 0])
        {
            Editor.CreateFloor(angle);
            Frames(60);
            Assert.Equal(File, QelFile.ReadAllText(BackupPath));
        }
    }

    /// <summary>Levels are tried for long, and most of what can go wrong goes wrong in play.</summary>
    [Fact]
    public void What_was_changed_is_in_the_backup_before_the_level_is_tried()
    {
        OpenEditor();
        Save(LevelPath);
        Select(10);
        Editor.CreateFloor(90f);
        Editor.Play();
        Assert.Equal(File, QelFile.ReadAllText(BackupPath));
    }

    [Fact]
    public void A_logout_leaves_unsaved_changes_in_the_backup()
    {
        OpenEditor();
        Save(LevelPath);
        Select(10);
        Editor.CreateFloor(90f);
        Application.End();
        Assert.Equal(File, QelFile.ReadAllText(BackupPath));
    }

    [Fact]
    public void A_level_of_the_game_is_changed_in_a_copy_that_its_first_save_puts_where_the_player_says()
    {
        string own = Content.PathOf("FeaturedLevels/1/main.korvex"), before = QelFile.ReadAllText(own);
        OpenEditor();
        Open(own);
        Assert.Contains(ScreenReader.Texts(), static shown => shown.Text.Plain == Level.song);
        Select(10);
        Editor.CreateFloor(90f);
        Editor.SaveBackup();
        Host.AnswerDialog(LevelPath);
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
    public void Changes_that_an_ended_game_had_not_saved_are_offered_by_the_next_editor(bool hasFile, bool isFolderGone)
    {
        Restart();
        string folder = Path.Combine(Folder, "levels"), away = Path.Combine(Folder, "away"), level = Path.Combine(folder, "lake.korvex");
        Directory.CreateDirectory(folder);
        OpenEditor();
        if (hasFile) Save(level);
        Select(10);
        Editor.CreateFloor(90f);
        // As a closed folder would, this leaves no place beside the level.
        if (isFolderGone) Directory.Move(folder, away);
        Editor.SaveBackup();
        if (isFolderGone) Directory.Move(away, folder);
        string changed = File, saved = hasFile ? QelFile.ReadAllText(level) : "";
        Application.End();
        Restart();
        OpenEditor();
        Assert.NotEqual(changed, File);
        Answer(0);
        RunUntil(() => File == changed && !Editor.isLoading);
        Host.RunFrame();
        Assert.Equal((hasFile ? level : "", true), (scnGame.instance.levelPath, Editor.unsavedChanges));
        if (hasFile) Assert.Equal(saved, QelFile.ReadAllText(level));

        Editor.SaveLevelAs(newLevel: false, level);
        Assert.Equal(changed, QelFile.ReadAllText(level));
        Assert.False(HasUnsettledBackup);
    }

    /// <summary>Switching the events on builds the editor anew, from the level's own file.</summary>
    [Fact]
    public void Rescued_changes_to_a_level_of_the_game_go_by_its_song_and_outlast_its_advanced_events()
    {
        Restart();
        OpenEditor();
        Open(Content.PathOf("FeaturedLevels/9/main.korvex"));
        Assert.True(Editor.notifications.IsWindowOpen);
        Editor.CloseNotificationPopup();
        string recent = Persistence.GetLastOpenedLevel(), song = Level.song!;
        Select(10);
        Editor.CreateFloor(90f);
        string changed = File;
        Application.End();
        Restart();
        OpenEditor();
        Assert.Contains(ScreenReader.Texts(), shown => shown.Text.Plain.Contains($"\"{song}\""));
        Answer(0);
        RunUntil(() => File == changed && !Editor.isLoading);
        Frames(5);
        Assert.Equal((false, recent), (Editor.notifications.IsWindowOpen, Persistence.GetLastOpenedLevel()));
    }

    /// <summary>As somebody does who carries it on a stick, or gives it another name.</summary>
    [Fact]
    public void Changes_that_were_not_saved_follow_the_data_folder()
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
        BackupNote.FollowFolder();
        OpenEditor();
        Answer(0);
        RunUntil(() => File == changed && !Editor.isLoading);
        Host.RunFrame();
        Assert.Equal((Path.Combine(AppFolders.Levels, "lake", "main.korvex"), 1), (scnGame.instance.levelPath, BackupNote.All().Length));
    }

    [Fact]
    public void Who_reads_the_agreement_again_and_declines_is_asked_about_unsaved_changes()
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
        Assert.True(HasUnsettledBackup);
        if (byMenu) QuorBase.LeaveByMenu(static () => { });
        else Editor.TryQuitToMenu();
        Editor.DoQuitAction();
        Assert.False(HasUnsettledBackup);
    }

    [Fact]
    public void Each_running_copy_keeps_its_own_temporary_files()
    {
        string mine = TemporaryFiles.Folder, root = Path.GetDirectoryName(mine)!;
        string living = Directory.CreateDirectory(Path.Combine(root, "living")).FullName;
        string dead = Directory.CreateDirectory(Path.Combine(root, "dead")).FullName;
        using FileStream held = new(living + ".running", FileMode.Create, FileAccess.ReadWrite, FileShare.None);
        System.IO.File.WriteAllText(dead + ".running", "");
        Application.End();
        Assert.False(Directory.Exists(mine));
        Assert.NotEqual(mine, TemporaryFiles.Folder);
        Assert.Equal((true, false), (Directory.Exists(living), Directory.Exists(dead)));
    }

    /// <summary>Also those that only a component names, and in the steps of undo that there are by then.</summary>
    [Fact]
    public void A_save_elsewhere_takes_files_along_under_names_that_are_free_and_tells_what_is_missing()
    {
        OpenEditor();
        Save(LevelPath);
        string elsewhere = Directory.CreateDirectory(Path.Combine(Folder, "elsewhere")).FullName;
        string mine = Path.Combine(elsewhere, "mine.korvex");
        foreach (string name in new[] { "sky.png", "moon.png", "moon (2).png" })
            System.IO.File.WriteAllText(Path.Combine(Folder, name), name);
        // On some systems that is the same name.
        System.IO.File.WriteAllText(Path.Combine(elsewhere, "Moon.png"), "of another level");
        (Level.bgImage, Level.previewImage) = ("sky.png", "moon.png");
        (Level.previewIcon, Level.artistPermission) = ("gone.png", "moon (2).png");
        Editor.AddEvent(5, LevelEventType.AddComponent);
        Editor.events[^1]["properties"] = "\"newSprite\": \"moon.png\"";
        Select(10);
        Editor.CreateFloor(90f);
        Save(mine);
        Frames(30);
        Assert.Equal(["Moon.png: of another level", "moon (2).png: moon (2).png", "moon (3).png: moon.png", "sky.png: sky.png"],
            Directory.GetFiles(elsewhere, "*.png").Order(StringComparer.Ordinal)
                .Select(static path => $"{Path.GetFileName(path)}: {System.IO.File.ReadAllText(path)}"));
        string told = ScreenReader.Texts().ConvertAll(static found => found.Text.Plain).Find(static text => text.Contains("gone.png"))!;
        Assert.DoesNotContain("moon", told);
        Save(mine);
        Assert.Equal(4, Directory.GetFiles(elsewhere, "*.png").Length);
        AssertNames();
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
    public void What_only_a_step_of_undo_names_follows_a_save_elsewhere_when_it_is_taken_back()
    {
        OpenEditor();
        string elsewhere = Directory.CreateDirectory(Path.Combine(Folder, "elsewhere")).FullName;
        System.IO.File.WriteAllText(Path.Combine(elsewhere, "sky.png"), "of another level");
        foreach (string name in new[] { "sky.png", "moon.png" }) System.IO.File.WriteAllText(Path.Combine(Folder, name), name);
        Level.bgImage = "sky.png";
        Save(LevelPath);
        using (new SaveStateScope(Editor)) Level.bgImage = "moon.png";
        Save(LevelPath);
        Save(Path.Combine(elsewhere, "mine.korvex"));
        Assert.False(System.IO.File.Exists(Path.Combine(elsewhere, "sky (2).png")));
        Editor.Undo();
        Assert.Equal(("sky (2).png", "sky.png"), (Level.bgImage, System.IO.File.ReadAllText(Path.Combine(elsewhere, "sky (2).png"))));
        Editor.Redo();
        Assert.Equal("moon.png", Level.bgImage);
    }

    /// <summary>As a file manager does it, while the level is open.</summary>
    [Fact]
    public void A_level_whose_folder_was_renamed_tells_what_its_new_one_lacks()
    {
        OpenEditor();
        string folder = Directory.CreateDirectory(Path.Combine(Folder, "Idea")).FullName, level = Path.Combine(folder, "main.korvex");
        System.IO.File.WriteAllText(Path.Combine(folder, "sky.png"), "sky");
        Save(level);
        Level.bgImage = "sky.png";
        Directory.Move(folder, folder + " old");
        Directory.CreateDirectory(folder);
        Save(level);
        Frames(30);
        Assert.Contains(ScreenReader.Texts(), static found => found.Text.Plain.Contains("- sky.png"));
    }

    /// <summary>Its camera wrote it on its side, with a note to turn it by 90 degrees.</summary>
    [Fact]
    public void A_photo_that_is_chosen_stands_upright_in_the_level()
    {
        byte[] note =
        [
            0xFF, 0xE1, 0, 34, .. "Exif\0\0MM\0*"u8, 0, 0, 0, 8, 0, 1,
            0x01, 0x12, 0, 3, 0, 0, 0, 1, 0, 6, 0, 0, 0, 0, 0, 0,
        ];
        using var lying = new SKBitmap(24, 16);
        byte[] jpeg = lying.Encode(SKEncodedImageFormat.Jpeg, 90).ToArray();
        string photo = Path.Combine(Folder, "me.jpg"), level = Directory.CreateDirectory(Path.Combine(Folder, "level")).FullName;
        System.IO.File.WriteAllBytes(photo, [.. jpeg[..2], .. note, .. jpeg[2..]]);
        for (int i = 0; i < 2; i++) Assert.Equal("me.jpg", FileSelectors.TryBring(photo, level, turnsPhotos: true));
        Texture upright = Pictures.Load(Path.Combine(level, "me.jpg"));
        Assert.Equal((16, 24), (upright.Width, upright.Height));
    }

    [Fact]
    public void What_is_pasted_into_a_level_elsewhere_takes_its_pictures_along()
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
        Editor.CopyFloor(Editor.floors[5]);
        Save(Path.Combine(elsewhere, "mine.korvex"));
        System.IO.File.WriteAllText(Path.Combine(elsewhere, "moon.png"), "another moon");
        System.IO.File.Delete(Path.Combine(elsewhere, "stars.png"));
        Select(7);
        Editor.Paste();
        Assert.Equal(("moon.png", "moon (2).png"), (Level.decorations[0]["decorationImage"], Level.decorations[1]["decorationImage"]));
        Assert.Equal("moon.png", System.IO.File.ReadAllText(Path.Combine(elsewhere, "moon (2).png")));
        Assert.True(System.IO.File.Exists(Path.Combine(elsewhere, "stars.png")));
        Assert.Equal("\"newSprite\": \"moon (2).png\"", Editor.events.Last(static each => each.floor == 7)["properties"]);
    }

    [Fact]
    public void The_copied_colour_of_the_track_takes_its_picture_along()
    {
        OpenEditor();
        Save(LevelPath);
        string elsewhere = Directory.CreateDirectory(Path.Combine(Folder, "elsewhere")).FullName;
        System.IO.File.WriteAllText(Path.Combine(Folder, "wood.png"), "wood");
        Editor.AddEvent(5, LevelEventType.ColorTrack);
        Editor.events[^1]["trackTexture"] = "wood.png";
        Editor.CopyTrackColor(5);
        Level.levelEvents.Clear();
        Save(Path.Combine(elsewhere, "mine.korvex"));
        System.IO.File.WriteAllText(Path.Combine(elsewhere, "wood.png"), "another wood");
        Editor.PasteTrackColor(7);
        Assert.Equal("wood (2).png", Editor.events[^1]["trackTexture"]);
        Assert.Equal("wood", System.IO.File.ReadAllText(Path.Combine(elsewhere, "wood (2).png")));
    }

    /// <summary>Disks that are shared with Windows refuse others. What lies there already was meant.</summary>
    [Fact]
    public void A_new_level_gets_a_name_that_every_disk_takes()
    {
        if (OperatingSystem.IsWindows()) return;
        OpenEditor();
        Save(Path.Combine(Folder, "Why?"));
        Assert.Equal(Path.Combine(Folder, "Why_.korvex"), scnGame.instance.levelPath);
        System.IO.File.WriteAllText(Path.Combine(Folder, "Who?.korvex"), "of before");
        Save(Path.Combine(Folder, "Who?.korvex"));
        Assert.Equal(Path.Combine(Folder, "Who?.korvex"), scnGame.instance.levelPath);
    }

    [Theory]
    [InlineData("gone.ogg", "gone.ogg\" was not found")]
    [InlineData("\0gone.ogg", "gone.ogg\" was not found")]
    [InlineData("broken.ogg", "broken.ogg\" cannot be read")]
    public void A_level_without_a_song_that_plays_opens_and_tells_why(string name, string reason)
    {
        System.IO.File.WriteAllText(Path.Combine(Folder, "broken.ogg"), "OggS and nothing more");
        OpenEditor();
        Level.songFilename = name;
        Save(LevelPath);
        Open(LevelPath);
        Frames(40);
        Assert.Contains(ScreenReader.Texts(), found => found.Text.Plain.Contains(reason));
    }

    [Fact]
    public void An_export_whose_level_cannot_be_written_tells_so_and_keeps_the_changes()
    {
        OpenEditor();
        Save(LevelPath);
        foreach (string key in new[] { "artist", "song", "author", "previewImage" }) Level.levelSettings[key] = "x";
        Level.artistPermission = "x";
        Select(10);
        Editor.CreateFloor(90f);
        System.IO.File.Delete(LevelPath);
        Directory.CreateDirectory(LevelPath);
        Editor.ShowExportWindow();
        Assert.Equal((true, false, true), (Editor.notifications.IsWindowOpen, Editor.popups.IsShowing, Editor.unsavedChanges));
        Directory.Delete(LevelPath);
        Editor.ShowExportWindow();
        Assert.Equal((true, false), (Editor.popups.IsShowing, Editor.unsavedChanges));
    }

    [Fact]
    public void Who_is_told_what_an_export_lacks_stands_before_its_fields()
    {
        OpenEditor();
        Save(LevelPath);
        Editor.settingsPanel.ShowPanel(LevelEventType.BackgroundSettings);
        Editor.settingsPanel.ShowInspector(false, forceAction: true);
        Editor.ShowExportWindow();
        Assert.Equal((PopupType.MissingExportParams, LevelEventType.LevelSettings, true),
            (Editor.popups.Kind, Editor.settingsPanel.selectedEventType, Editor.settingsPanel.showInspector));
    }

    /// <summary>A folder that holds others only looks empty.</summary>
    [Fact]
    public void The_dialog_for_a_song_names_the_kinds_that_it_lists()
    {
        OpenEditor();
        Save(LevelPath);
        IEnumerator<object?> selector = QelEditorUtils.ShowFileSelector(FileType.Audio);
        selector.MoveNext();
        Assert.Equal("Sounds (mp3, wav, ogg, aiff, aif)", ((FileChoice)selector.Current!).Filters[0].Description);
    }

    [Fact]
    public void A_write_protected_level_stays_as_it_is()
    {
        OpenEditor();
        Save(LevelPath);
        string before = File;
        System.IO.File.SetAttributes(LevelPath, FileAttributes.ReadOnly);
        Select(10);
        Editor.CreateFloor(90f);
        Editor.SaveLevel();
        Assert.Equal((true, true, before), (Editor.unsavedChanges, Editor.notifications.IsWindowOpen, QelFile.ReadAllText(LevelPath)));
    }

    /// <summary>Dialogs offer a name without its ending, and look for a file of just that name.</summary>
    [Fact]
    public void Another_level_is_not_replaced_because_its_ending_was_left_out()
    {
        OpenEditor();
        System.IO.File.WriteAllText(LevelPath, "another level");
        Save(LevelPath[..^".korvex".Length]);
        Assert.Equal((true, "another level", ""), (Editor.popups.IsShowing, QelFile.ReadAllText(LevelPath), scnGame.instance.levelPath));
        Answer(0);
        Assert.Equal((LevelPath, File), (scnGame.instance.levelPath, QelFile.ReadAllText(LevelPath)));
    }

    private static bool HasUnsettledBackup => BackupNote.All().Any(static note => note.Owner.Length > 0);

    /// <summary>By the answer's place in the open question.</summary>
    private static void Answer(int number) =>
        Editor.popups.Object.GetAllInChildren<Button>().Where(static button => button.IsAwake).ElementAt(number).Click();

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
