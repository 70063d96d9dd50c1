/*
 * Tests how the level's pictures and videos follow their files: reloading changed ones, finding
 * missing ones, releasing unused ones and reporting those that can't be shown. Paint writes a
 * small picture with a chosen time of change, Open writes a level file and waits until it is
 * loaded, and Shown gathers the textures in use on decorations, tiles and the background. Pictures
 * needed from the start must be painted before Open, while tests of missing files leave that out
 * on purpose.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Editor;

/// <summary>The level's pictures when their files change or are missing, or when another level is opened.</summary>
public sealed class PictureTests : EditorTest
{
    /// <summary>
    /// Goes into the levels below through doubled braces, as single ones are plain text in those
    /// strings. Using it twice gives two decorations that share one file.
    /// </summary>
    private const string Decoration =
        """{"floor": 0, "eventType": "AddDecoration", "decorationImage": "a.png", "relativeTo": "Tile", "parallax": [0, 0]}""";

    [Fact]
    public void A_picture_whose_file_has_changed_is_reloaded_wherever_it_is_shown()
    {
        // Paint writes the same pixels each time, so the time of change is all that tells the two
        // versions apart. A day between them rules out equal times on file systems with coarse
        // clocks.
        Paint("a.png", DateTime.UtcNow.AddDays(-1));
        OpenEditor();
        Open("level.korvex", $$"""
            {"angleData": [0, 0, 0, 0], "settings": {"version": 15, "trackTexture": "a.png", "bgImage": "a.png"},
            "actions": [{"floor": 2, "eventType": "ColorTrack", "trackTexture": "a.png"}], "decorations": [{{Decoration}}, {{Decoration}}]}
            """);
        Texture[] before = Shown();
        Paint("a.png", DateTime.UtcNow);
        // Only the first decoration is updated directly, yet the second one, the tiles and the
        // background must change to the new texture as well.
        Editor.UpdateDecorationObject(Editor.decorations[0]);
        Editor.RemakePath();
        Frames(3);
        // The old textures must be released and not just replaced, or each change of a file would
        // leave one in memory.
        Assert.All(before, static old => Assert.True(old.IsDestroyed));
        Assert.All(Shown(), static picture => Assert.False(picture.IsDestroyed));

        System.IO.File.Delete(Path.Combine(Folder, "a.png"));
        Host.RunFrame();
        // With the file gone, the decorations have to become empty and not keep the last picture
        // loaded.
        Editor.UpdateDecorationObjects();
        Assert.All(scrDecorationManager.instance.allDecorations, static each => Assert.True(((scrVisualDecoration)each).isEmpty));
    }

    /// <summary>Somebody has copied only the level's file, and adds the missing picture later.</summary>
    [Fact]
    public void Choosing_the_file_of_a_missing_picture_shows_it_everywhere_in_the_level()
    {
        OpenEditor();
        Open("level.korvex", $$"""
            {"angleData": [0, 0], "settings": {"version": 15, "previewImage": "a.png", "bgImage": "a.png", "trackTexture": "a.png"},
            "actions": [], "decorations": [{{Decoration}}, {{Decoration}}]}
            """);
        // The missing picture has opened a notification, which is closed before the settings are
        // used.
        Editor.CloseNotificationPopup();
        Directory.CreateDirectory(Path.Combine(Folder, "stick"));
        Paint("stick/a.png", DateTime.UtcNow);
        Editor.settingsPanel.ShowPanel(LevelEventType.LevelSettings);
        var control = (PropertyControl_File)Editor.settingsPanel.ShownPanel!.properties["previewImage"].control;
        // The field shows a missing file in a different colour, so this is kept to see that it
        // changes later.
        Color missing = control.inputField.TextComponent.Color;
        int steps = Editor.undoStates.Count;
        // The answer must be ready before BrowseFile opens the dialog that asks for it.
        Host.AnswerDialog(Path.Combine(Folder, "stick/a.png"));
        control.BrowseFile();
        Frames(5);
        Assert.NotEqual(missing, control.inputField.TextComponent.Color);
        // Six are two decorations, three tiles and the background; two angles make three tiles, as
        // the first tile has none. Shown skips tiles and backgrounds without a texture, so a lower
        // number means that some are still missing. The level named a.png all along, so supplying
        // the file is no edit: it adds no undo step and nothing to save.
        Assert.Equal((6, steps, false), (Shown().Length, Editor.undoStates.Count, Editor.unsavedChanges));
        Assert.All(scrDecorationManager.instance.allDecorations, static each => Assert.False(((scrVisualDecoration)each).isEmpty));
    }

    [Fact]
    public void Opening_another_level_releases_the_pictures_of_the_previous_one()
    {
        Paint("a.png", DateTime.UtcNow);
        OpenEditor();
        Open("one.korvex", $$"""{"angleData": [0, 0], "settings": {"version": 15}, "actions": [], "decorations": [{{Decoration}}]}""");
        Texture picture = Shown()[0];
        Editor.Play();
        Editor.SwitchToEditMode();
        // Playing and returning to the editor must keep the same texture, not load it again. Only
        // opening a level that doesn't use it releases it.
        Assert.Same(picture, Shown()[0]);
        Open("other.korvex", """{"angleData": [0, 0], "settings": {"version": 15}, "actions": [], "decorations": []}""");
        Assert.True(picture.IsDestroyed);
    }

    [Fact]
    public void Missing_textures_of_tiles_are_reported()
    {
        OpenEditor();
        Open("level.korvex", """
            {"angleData": [0, 0, 0, 0], "settings": {"version": 15, "trackTexture": "ice.png"},
            "actions": [{"floor": 2, "eventType": "ColorTrack", "trackTexture": "snow.png"}]}
            """);
        // One texture is named in the settings and one in an event, and both must appear in the
        // notification. The extra frame lets its text get onto the screen before it is read.
        RunUntil(static () => Editor.notifications.IsWindowOpen);
        Host.RunFrame();
        string told = string.Concat(ScreenInspector.FindTexts().Select(static shown => shown.Text.Plain));
        Assert.All(["ice.png", "snow.png"], name => Assert.Contains(name, told));
    }

    /// <summary>Playing videos requires another program, which few machines have.</summary>
    [Theory]
    [InlineData(LevelEventType.BackgroundSettings, "bgImage", "cut.png", "editor.dialog.imageError")]
    [InlineData(LevelEventType.BackgroundSettings, "bgImage", "gone.png", "editor.dialog.imageMissingFile")]
    [InlineData(LevelEventType.MiscSettings, "bgVideo", "film.mp4", "editor.notification.videosNeedProgram")]
    public void Choosing_a_file_that_cannot_be_shown_reports_the_reason(LevelEventType block, string key, string name, string told)
    {
        // cut.png exists but holds no picture, gone.png is never written, and film.mp4 exists but
        // can't be played without the program.
        if (name != "gone.png") System.IO.File.WriteAllText(Path.Combine(Folder, name), "cut off");
        OpenEditor();
        Open("level.korvex", """{"angleData": [0, 0], "settings": {"version": 15}, "actions": []}""");
        Editor.settingsPanel.ShowPanel(block);
        string? programs = Environment.GetEnvironmentVariable("PATH");
        // An empty PATH hides the video program on machines that do have it, so the result is the
        // same everywhere. The variable applies to the whole process and is therefore restored
        // straight after the file is chosen.
        Environment.SetEnvironmentVariable("PATH", "");
        ((PropertyControl_File)Editor.settingsPanel.ShownPanel!.properties[key].control).ProcessFile(name);
        Environment.SetEnvironmentVariable("PATH", programs);
        Frames(120);
        // Only the start is compared, as the message may go on with details such as the file's
        // name.
        Assert.Contains(ScreenInspector.FindTexts(), shown => shown.Text.Plain.StartsWith(QelString.Get(told), StringComparison.Ordinal));
    }

    /// <summary>A missing video must not leave that of the previous level playing.</summary>
    [Fact]
    public void The_video_is_switched_off_if_its_file_is_missing()
    {
        System.IO.File.WriteAllText(Path.Combine(Folder, "there.mp4"), "film");
        OpenEditor();
        // The order matters: the existing video is switched on first, so the second level has
        // something to switch off.
        foreach (string name in new[] { "there.mp4", "gone.mp4" })
        {
            Open("level.korvex", $$"""{"angleData": [0, 0], "settings": {"version": 15, "bgVideo": "{{name}}"}, "actions": []}""");
            Assert.Equal(name == "there.mp4", scnGame.instance.videoBG!.Object.IsActive);
        }
    }

    /// <summary>Textures on decorations, on tiles and in the background.</summary>
    private static Texture[] Shown() =>
    [
        .. scrDecorationManager.instance.allDecorations.Select(static each => ((scrVisualDecoration)each).spriteRenderer.Sprite!.Texture),
        .. Tiles.Select(static tile => tile.customTexture).OfType<Texture>(),
        .. new[] { scnGame.instance.custBG.displayedSprite.Sprite?.Texture }.OfType<Texture>(),
    ];

    private void Paint(string name, DateTime time)
    {
        string path = Path.Combine(Folder, name);
        Pictures.Save(path, 4, 4, new byte[4 * 4 * 4]);
        // Set after saving, because writing the file sets its time to the present.
        System.IO.File.SetLastWriteTimeUtc(path, time);
    }

    private void Open(string name, string text)
    {
        string path = Path.Combine(Folder, name);
        System.IO.File.WriteAllText(path, text);
        Editor.OpenLevel(path);
        // Waiting for the path as well makes sure that this level has been opened, and not merely
        // that nothing is loading at the moment.
        RunUntil(() => !Editor.isLoading && scnGame.instance.levelPath == path);
        Host.RunFrame();
    }
}
