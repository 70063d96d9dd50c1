/*
 * Gives the browser tests their level folder and the steps they share: writing levels and
 * packages, opening and refreshing the list, importing, deleting and clicking. The steps act on
 * the browser instance of the current scene, so Open has to come before those that use Browser.
 * Those that change the list run frames until it has come to rest, so that a test can compare the
 * state directly afterwards.
 */
using System.IO.Compression;
using Tessaroon.Engine;
using Tessaroon.Tests.Gameplay;

namespace Tessaroon.Tests.Menus;

/// <summary>Operates the level browser, with a folder of small levels.</summary>
public abstract class BrowserTest : PlayTest
{
    protected BrowserTest()
    {
        // Marks the introduction as already displayed before a test opens the browser.
        Persistence.displayedCLSIntro = true;
        Directory.CreateDirectory(Worlds);
    }

    protected string Worlds => AppFolders.Levels;
    protected static scnCLS Browser => scnCLS.instance;
    /// <summary>
    /// Reads the list from the state that the browser reports, as folder keys joined by spaces in
    /// the order shown.
    /// </summary>
    protected static string Shown
    {
        get
        {
            var state = new Dictionary<string, object?>();
            Browser.ReportState(state);
            return string.Join(" ", (List<string>)state["levels"]!);
        }
    }

    /// <summary>
    /// The settings are inserted behind the last member of the level's settings, so they must begin
    /// with a comma. If text is given, it becomes the whole file and the settings are ignored.
    /// </summary>
    protected void AddLevel(string key, string settings = "", string? text = null)
    {
        Directory.CreateDirectory(Path.Combine(Worlds, key));
        File.WriteAllText(Path.Combine(Worlds, key, "main.korvex"), text ?? Level(key, settings));
    }

    /// <summary>A small level. All have the same difficulty, so that the list is sorted by title.</summary>
    protected static string Level(string title, string settings = "") => $$"""
        {"angleData": [0, 0, 0, 0], "settings": {"version": 15, "song": "{{title}}", "bpm": 240{{settings}}},
        "actions": [], "decorations": []}
        """;

    protected string Package(string name, params (string Name, string Text)[] files)
    {
        string path = Path.Combine(Folder, name);
        using ZipArchive archive = ZipFile.Open(path, ZipArchiveMode.Create);
        // An archive being created allows one open entry at a time, so each writer is closed
        // before the next entry starts. The archive itself is completed when the method returns,
        // before the caller uses the path.
        foreach ((string file, string text) in files)
            using (var writer = new StreamWriter(archive.CreateEntry(file).Open())) writer.Write(text);
        return path;
    }

    protected void Open(bool ownLevels = true)
    {
        Scenes.Load(GCNS.sceneCustomLevelSelect);
        RunUntil(static () => scnCLS.instance.Exists() && Controller.currentState == States.PlayerControl);
        // Without own levels, the scene stays at its initial menu, from where a test can walk or
        // choose another list.
        if (!ownLevels) return;
        Browser.WorkshopLevelsPortal();
        Settle();
    }

    protected void Refresh()
    {
        Browser.Refresh(setup: false);
        Settle();
    }

    protected void Import(string package)
    {
        // The answer has to be ready before the dialog asks for it.
        Host.AnswerDialog(package);
        Browser.BrowseZip();
        // Settle ends its wait at once if no refresh is running, so the import first gets a few
        // frames to begin.
        Frames(5);
        Settle();
    }

    protected void Delete(string key)
    {
        Browser.SelectLevel(Browser.loadedLevelTiles[key], snap: true);
        // The first key opens the question, the arrow moves to the other answer, and Return
        // confirms it.
        foreach (KeyCode each in new[] { KeyCode.Delete, KeyCode.LeftArrow, KeyCode.Return }) Tap(each);
        Frames(60);
    }

    protected void Settle()
    {
        RunUntil(static () => !Browser.refreshing);
        // When refreshing ends, movements and fades may still be running, so they get 60 more
        // frames.
        Frames(60);
    }

    protected void Click(RectTransform place)
    {
        Host.MovePointer(ScreenInspector.FindVisibleCentre(place)!.Value);
        Tap(KeyCode.Mouse0);
    }
}
