/*
 * Tests packing a level with the files it refers to, unpacking packages, opening levels from
 * links, converting songs to Ogg and finding the numbered levels played before a level. A typical
 * package test builds a level with MakeLevelWithFiles, changes it, calls Pack to save and zip it,
 * unzips the result into "elsewhere" and loads it afresh. Pack works on the level open in the
 * editor, so MakeLevelWithFiles has to run first. Each picture contains its own original path as
 * text, which lets ContentOf tell where a renamed reference leads. Link tests go through OpenLink,
 * and those that need HTTP let Answer serve a single request.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Editor;

/// <summary>Exporting levels as packages, and opening levels and packages from links.</summary>
public class PackageTests : EditorTest
{
    /// <summary>
    /// Packing renames this level to main.korvex and its part "my level1.korvex" to sub1.korvex,
    /// which is why the tests look for those names after unzipping.
    /// </summary>
    private string LevelPath => Path.Combine(Folder, "level/my level.korvex");
    private string PackagePath => Path.Combine(Folder, "packed.korvexzip");

    /// <summary>
    /// Two pictures called moon.png cannot share the flat folder of a package, so one is renamed
    /// and the references to it must follow. Both the main level and its part are checked, because
    /// each has references of its own.
    /// </summary>
    [Fact]
    public void The_levels_in_a_package_refer_to_the_same_files_as_before()
    {
        MakeLevelWithFiles();
        Pack();
        ZipUtils.Unzip(PackagePath, Path.Combine(Folder, "elsewhere"));
        string[] levels = ["main.korvex", "sub1.korvex"];
        Assert.Equal(levels, Directory.GetFiles(Path.Combine(Folder, "elsewhere"), "*.korvex").Select(Path.GetFileName).Order());
        foreach (string level in levels)
        {
            string path = Path.Combine(Folder, "elsewhere", level);
            var read = new LevelData();
            Assert.True(read.LoadLevel(path, out _));
            // Each file contains its original name.
            Assert.Equal("near/moon.png", ContentOf(path, read.bgImage));
            // The order is that in which MakeLevelWithFiles added the decorations, so swapped
            // references would fail here even though both files exist.
            Assert.Equal(["far/moon.png", "near/moon.png"],
                read.decorations.Select(picture => ContentOf(path, picture.GetString("decorationImage"))));
        }
    }

    [Fact]
    public void The_pictures_of_very_old_levels_are_still_found_in_a_package()
    {
        MakeLevelWithFiles();
        // Replaces the part that MakeLevelWithFiles wrote. In this format the picture's name is in
        // "decText", yet after packing and loading it must be found through "decorationImage".
        System.IO.File.WriteAllText(Path.Combine(Folder, "level/my level1.korvex"), """
            { "pathData": "RRR", "settings": { "version": 2 }, "actions": [
                { "floor": 0, "eventType": "AddDecoration", "decText": "far/moon.png", "depth": 0 }] }
            """);
        Pack();
        ZipUtils.Unzip(PackagePath, Path.Combine(Folder, "elsewhere"));
        string path = Path.Combine(Folder, "elsewhere/sub1.korvex");
        var read = new LevelData();
        Assert.True(read.LoadLevel(path, out _));
        Assert.Equal("far/moon.png", ContentOf(path, Assert.Single(read.decorations).GetString("decorationImage")));
    }

    /// <summary>
    /// Recipients may turn each part of a world into a level of its own. Missing preview files are only reported for the main
    /// level.
    /// </summary>
    [Fact]
    public void Packages_also_include_the_preview_and_permission_files_of_the_parts_of_a_world()
    {
        MakeLevelWithFiles();
        foreach (string name in new[] { "cover.png", "icon.png", "mail.png" })
            System.IO.File.WriteAllText(Path.Combine(Folder, "level", name), name);
        (Level.previewImage, Level.previewIcon, Level.artistPermission) = ("cover.png", "icon.png", "mail.png");
        // File holds the level's text with the three names just set, so part 1 refers to files
        // that exist. Part 2 is written after previewImage has become "gone.png", and the main
        // level is saved after all three were cleared. The order of these assignments and writes
        // decides which level names which file.
        System.IO.File.WriteAllText(Path.Combine(Folder, "level/my level1.korvex"), File);
        Level.previewImage = "gone.png";
        System.IO.File.WriteAllText(Path.Combine(Folder, "level/my level2.korvex"), File);
        (Level.previewImage, Level.previewIcon, Level.artistPermission) = ("", "", "");
        Editor.SaveLevel();
        // Part 2 still names gone.png, but a missing preview of a part must not be reported.
        Assert.Empty(Editor.GetMissingFiles());
        Pack();
        ZipUtils.Unzip(PackagePath, Path.Combine(Folder, "elsewhere"));
        // Treats the unpacked part as a main level, for which missing previews do count. Nothing
        // is missing only if cover.png, icon.png and mail.png were packed along with the part.
        Assert.Empty(new LevelPackage(Path.Combine(Folder, "elsewhere/sub1.korvex"), Path.Combine(Folder, "again")).Missing);
    }

    /// <summary>The members of a component are JSON within a text. If they can't be parsed, they stay unchanged.</summary>
    [Theory]
    [InlineData("\"newSprite\": \"far/moon.png\"", "\"newSprite\": \"moon-2.png\"")]
    [InlineData("\"newSprite\": \"near\\moon.png\"", "\"newSprite\": \"near\\moon.png\"")]
    public void Packing_updates_the_file_names_in_components_unless_their_text_is_invalid(string members, string packed)
    {
        // In the first case far/moon.png is packed as moon-2.png, because the other picture takes
        // the name moon.png. In the second, the text holds a single backslash before the "m",
        // which is not a valid JSON escape, so the text can't be parsed and has to come back
        // exactly as it was.
        MakeLevelWithFiles();
        var component = new LevelEvent(3, LevelEventType.AddComponent);
        (component["component"], component["properties"]) = ("ffxRatPhase", members);
        Level.levelEvents.Add(component);
        Pack();
        ZipUtils.Unzip(PackagePath, Path.Combine(Folder, "elsewhere"));
        var read = new LevelData();
        Assert.True(read.LoadLevel(Path.Combine(Folder, "elsewhere/main.korvex"), out _));
        Assert.Equal(packed, read.levelEvents.Single(static each => each.eventType == LevelEventType.AddComponent).GetString("properties"));
    }

    [Fact]
    public void Files_are_renamed_in_a_package_if_other_systems_do_not_allow_their_names()
    {
        // Windows doesn't allow ? or * in file names, so the files for this test can't be created
        // there.
        if (OperatingSystem.IsWindows()) return;
        MakeLevelWithFiles();
        // The third name is valid everywhere, but replacing the forbidden character of the others
        // by an underscore would produce the same name. All three must therefore stay separate
        // files.
        string[] names = ["who?.png", "who*.png", "who_.png"];
        foreach (string name in names) System.IO.File.WriteAllText(Path.Combine(Folder, "level", name), name);
        (Level.bgImage, Level.previewIcon, Level.levelSettings["previewImage"]) = (names[0], names[1], names[2]);
        Pack();
        string there = Path.Combine(Folder, "elsewhere");
        ZipUtils.Unzip(PackagePath, there);
        // A name that FileNames.ForAllSystems returns unchanged needs no further replacement, so
        // this checks that packing has already done it.
        Assert.All(Directory.GetFiles(there), static path =>
            Assert.Equal(Path.GetFileName(path), FileNames.ForAllSystems(Path.GetFileName(path))));
        var read = new LevelData();
        Assert.True(read.LoadLevel(Path.Combine(there, "main.korvex"), out _));
        // Each file contains its original name, so three different contents in the right order
        // show that no file has overwritten another and that each setting follows its own file.
        Assert.Equal(names, new[] { read.bgImage, read.previewIcon, read.previewImage }
            .Select(name => ContentOf(Path.Combine(there, "main.korvex"), name)));
    }

    [Fact]
    public void All_file_types_that_the_file_dialogs_offer_can_be_packed() =>
        Assert.All([.. GCS.SupportedAudioFiles, .. GCS.SupportedImageFiles, .. GCS.SupportedVideoFiles], kind =>
        {
            // The content is the same plain text for each type and main.korvex is never written,
            // so the lookup has to succeed by the extension and the folder alone. A type added to
            // the dialogs but unknown to FileReferences fails here.
            string path = Path.Combine(Folder, "any." + kind);
            System.IO.File.WriteAllText(path, "any");
            Assert.Equal(path, FileReferences.Find(Path.Combine(Folder, "main.korvex"), "any." + kind));
        });

    [Fact]
    public void Missing_and_private_files_are_reported_and_not_packed()
    {
        // Sets up one case for each reason to leave a file out: private.png lies outside the
        // level's folder, diary.txt lies inside but isn't a picture, and gone.png doesn't exist.
        MakeLevelWithFiles();
        System.IO.File.WriteAllText(Path.Combine(Folder, "private.png"), "private");
        System.IO.File.WriteAllText(Path.Combine(Folder, "level/diary.txt"), "private too");
        Level.bgImage = "../private.png";
        Level.previewIcon = "gone.png";
        Level.levelSettings["artistPermission"] = "diary.txt";
        System.IO.File.Delete(Path.Combine(Folder, "level/my level1.korvex"));
        // The link's target is relative to the level's folder, so the part now leads to
        // private.png outside it. On Windows, where creating links usually needs special rights,
        // the part is just absent.
        if (!OperatingSystem.IsWindows()) System.IO.File.CreateSymbolicLink(Path.Combine(Folder, "level/my level1.korvex"), "../private.png");
        Editor.SaveLevel();
        // Files are reported by name without their folder: "../private.png" appears as
        // private.png. The replaced part isn't listed.
        Assert.Equal(["diary.txt", "gone.png", "private.png"], Editor.GetMissingFiles());
        Pack();
        ZipUtils.Unzip(PackagePath, Path.Combine(Folder, "elsewhere"));
        // Ordinal order puts "moon-2.png" before "moon.png", since the hyphen has a lower code
        // than the dot. A culture's order could differ between machines. There is no sub1.korvex,
        // so the linked file wasn't taken for a level.
        Assert.Equal(["main.korvex", "moon-2.png", "moon.png"],
            Directory.GetFiles(Path.Combine(Folder, "elsewhere")).Select(Path.GetFileName).Order(StringComparer.Ordinal));
    }

    [Fact]
    public void Converting_a_song_never_copies_a_file_from_outside_the_folder_of_the_level()
    {
        OpenEditor();
        Directory.CreateDirectory(Path.Combine(Folder, "level"));
        System.IO.File.Copy("fixtures/sound/tone.mp3", Path.Combine(Folder, "diary.mp3"));
        Level.songFilename = "../diary.mp3";
        // Fills in what an export requires, and the public licence below spares the artist's
        // permission. Otherwise the export would stop at missing details before it offers to
        // convert the song.
        foreach (string key in new[] { "artist", "song", "author", "previewImage" }) Level.levelSettings[key] = "x";
        Level.levelSettings["specialArtistType"] = SpecialArtistType.PublicLicense;
        Editor.SaveLevelAs(newLevel: false, LevelPath);
        Editor.ShowExportWindow();
        Assert.Equal(PopupType.OggEncode, Editor.popups.Kind);
        Editor.ConvertSongToOgg();
        RunUntil(static () => Editor.popups.Kind == PopupType.ConversionError);
        // The pattern covers both a copied diary.mp3 and a converted diary.ogg.
        Assert.Empty(Directory.GetFiles(Path.Combine(Folder, "level"), "diary*"));
    }

    [Fact]
    public void A_package_in_a_write_protected_folder_is_unpacked_to_a_temporary_one()
    {
        MakeLevelWithFiles();
        Pack();
        // PackagePath is a file, so no folder can be created beneath it. That stands in for a
        // write-protected folder on any system, and Unpack has to fall back to a temporary one.
        string? level = PackageOpener.Unpack(PackagePath, Path.Combine(PackagePath, "level"), out _);
        Assert.True(TemporaryFiles.Contains(level!));
        // Parts come before the main level because this is the order of play.
        Assert.Equal(["sub1.korvex", "main.korvex"], PackageOpener.LevelsToPlay(PackagePath)!.Select(Path.GetFileName));
    }

    [Fact]
    public void A_package_that_cannot_be_unpacked_is_not_played_and_logs_the_reason()
    {
        // The data folder's path is taken by an ordinary file, so no folder can be created there,
        // and no package is written in this test either. LevelsToPlay must answer null instead of
        // throwing.
        string closed = AppFolders.Data = Path.Combine(Folder, "closed");
        System.IO.File.WriteAllText(closed, "");
        Assert.Null(PackageOpener.LevelsToPlay(PackagePath));
        Assert.Contains(Logged, static line => line.Contains("cannot be unpacked"));
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void An_mp3_file_is_converted_to_ogg_unless_the_player_cancels(bool isCancelled, bool byKey)
    {
        OpenEditor();
        string folder = Directory.CreateDirectory(Path.Combine(Folder, "level")).FullName;
        Editor.SaveLevelAs(newLevel: false, LevelPath);
        System.IO.File.Copy("fixtures/sound/tone.mp3", Path.Combine(folder, "tone.mp3"));
        (Level.songFilename, Editor.songToConvert) = ("tone.mp3", "tone.mp3");
        Editor.ShowPopup(true, PopupType.OggEncode);
        // Counted before converting, since a finished conversion adds one undo step for the
        // changed song while a cancelled one must add none.
        int steps = Editor.undoStates.Count;
        Editor.ConvertSongToOgg();
        Host.RunFrame();
        // Cancels either by the Escape key or by clicking the last button awake in the popup. The
        // case without cancelling does neither and waits for the song's name to change.
        if (byKey) Tap(KeyCode.Escape);
        else if (isCancelled) Editor.popups.Object.GetAllInChildren<Button>().Last(static button => button.IsAwake).Click();
        RunUntil(() => isCancelled ? !Editor.popups.IsShowing : Level.songFilename == "tone.ogg");
        // If the conversion were still running, it would finish in this time.
        if (isCancelled) Thread.Sleep(300);
        Frames(60);
        // Cancelling closes the popup, whereas after a successful conversion one is still showing.
        Assert.Equal((!isCancelled, isCancelled ? steps : steps + 1), (Editor.popups.IsShowing, Editor.undoStates.Count));
        // Don't list the level: if the conversion took long, there may also be a backup of it.
        Assert.Equal(isCancelled ? ["tone.mp3"] : ["tone.mp3", "tone.ogg"],
            Directory.GetFiles(folder, "tone.*").Select(Path.GetFileName).Order());
    }

    [Fact]
    public void An_export_requires_the_levels_details_and_the_artists_permission()
    {
        OpenEditor();
        // An artist consisting of a blank counts as missing.
        Level.artist = " ";
        Assert.Equal(["editor.artist", "editor.song", "editor.author", "editor.previewImage"], Editor.GetMissingExportParams());
        foreach (string key in new[] { "song", "author", "previewImage" }) Level.levelSettings[key] = "x";
        // Supplies the list of artists directly, so the result doesn't depend on what a web
        // service returns.
        EditorWebServices.artists =
        [
            Artist("yes", ApprovalLevel.Allowed), Artist("no", ApprovalLevel.Declined),
                Artist("hidden", ApprovalLevel.ListingRejected),
        ];
        (string Artist, string Proof, string? Missing)[] cases =
        [
            ("<b>Yes</b> ", "", null), ("No", "mail.png", "artistDeclined"), ("hidden", "", "artistListingRejected"),
            ("hidden", "mail.png", null), ("nobody", "", "artistNew"), ("nobody", "mail.png", null), ("Tessaroon", "", null),
        ];
        // The first case shows that tags, case and surrounding blanks are ignored when an artist
        // is looked up. Proof helps for a rejected listing or an unknown artist, but not for one
        // who declined. The last case needs neither a listing nor proof.
        foreach ((string artist, string proof, string? missing) in cases)
        {
            (Level.artist, Level.artistPermission) = (artist, proof);
            Assert.Equal(missing == null ? []
                : [$"editor.artistDisclaimer.{missing}Requirement"], Editor.GetMissingExportParams());
        }
        // The list is static and would otherwise remain for tests that run later.
        EditorWebServices.artists = null;
    }

    [Theory]
    [InlineData("/files/packed.zip", true)]
    [InlineData("/song=2.korvex?from=chat", true)]
    [InlineData("/page", false)]
    [InlineData("/away", false)]
    [InlineData("/cut", false)]
    public void A_link_opens_a_level_or_leaves_nothing_behind(string address, bool opens)
    {
        // The first two addresses deliver a package and a single level, the latter with a query
        // after its name. The others deliver a web page, a redirect to a local file and the first
        // half of a package.
        MakeLevelWithFiles();
        Pack();
        byte[] packed = System.IO.File.ReadAllBytes(PackagePath);
        string before = scnGame.instance.levelPath;
        // Port 0 lets the system choose a free port, which LocalEndpoint then supplies for the
        // link.
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        // Answer returns at its first await and continues while OpenLink runs frames, so it must
        // be started before the link is opened.
        Answer(server, address switch
        {
            "/files/packed.zip" => packed,
            "/page" => "<html>Sign in first</html>"u8.ToArray(),
            "/cut" => packed[..(packed.Length / 2)],
            _ => Encoding.UTF8.GetBytes(File),
        }, address == "/away" ? "302 Found\r\nLocation: file://" + LevelPath : "200 OK");
        OpenLink($"http://{server.LocalEndpoint}{address}");
        Assert.Equal(opens, scnGame.instance.levelPath != before);
        Assert.Equal(opens, TemporaryFiles.Contains(scnGame.instance.levelPath));
        // Downloads are recognised by the start of their name, for example "cut" for the address
        // "/cut".
        if (!opens) Assert.DoesNotContain(Directory.GetFileSystemEntries(TemporaryFiles.Folder), path =>
            Path.GetFileName(path).StartsWith(address[1..], StringComparison.Ordinal));
    }

    [Fact]
    public void Closing_the_link_window_cancels_the_download()
    {
        OpenEditor();
        Editor.ShowPopup(true, PopupType.OpenURL);
        Editor.popups.Object.GetInChildren<LinkWindow>(includeInactive: true)!.LinkField.Value = "http://localhost/level.korvex";
        Editor.StartLevelDownload();
        Assert.True(Editor.downloadingLevel);
        // Hiding the popup is enough to cancel, although the kind passed here isn't that of the
        // link window. No frame runs in between, so the flag must change at once.
        Editor.ShowPopup(false, PopupType.GenericText);
        Assert.False(Editor.downloadingLevel);
    }

    [Fact]
    public void Saving_a_level_from_a_link_copies_its_files_without_replacing_others()
    {
        MakeLevelWithFiles();
        Pack();
        // A file link entered by the player is accepted, unlike a web address that redirects to
        // one.
        OpenLink(new Uri(PackagePath).AbsoluteUri);
        Assert.True(TemporaryFiles.Contains(scnGame.instance.levelPath));
        // Adds a picture after unpacking, so saving elsewhere has to copy files that were never
        // part of the package too.
        System.IO.File.WriteAllText(Path.Combine(Path.GetDirectoryName(scnGame.instance.levelPath)!, "new.png"), "new");
        Editor.AddDecoration(LevelEventType.AddDecoration)["decorationImage"] = "new.png";
        string kept = Path.Combine(Folder, "kept/mine.korvex");
        Directory.CreateDirectory(Path.Combine(Folder, "kept"));
        // Occupies the name moon.png in the target folder. The level's own moon.png must be saved
        // under another name and its references changed.
        System.IO.File.WriteAllText(Path.Combine(Folder, "kept/moon.png"), "of another level");
        Editor.SaveLevelAs(newLevel: false, kept);
        Assert.Equal("near/moon.png", ContentOf(kept, Level.bgImage));
        Assert.Equal("new", ContentOf(kept, "new.png"));
        Assert.Equal("of another level", ContentOf(kept, "moon.png"));
        var before = new LevelData();
        // The part played before the level is saved along with it, and is renamed from sub1 to
        // mine1 to match the new name.
        Assert.True(before.LoadLevel(Path.Combine(Folder, "kept/mine1.korvex"), out _));
        Assert.Equal("near/moon.png", ContentOf(kept, before.bgImage));
    }

    /// <summary>The player's copy becomes a level of its own.</summary>
    [Fact]
    public void Opening_one_of_the_games_own_levels_leaves_out_those_played_before_it()
    {
        OpenEditor();
        Editor.OpenLevel(Content.PathOf("levels/1/main.korvex"));
        RunUntil(static () => !Editor.isLoading);
        // The only path left is that of the open copy itself.
        Assert.Equal([scnGame.instance.levelPath], scnGame.instance.GetWorldPaths());
    }

    /// <summary>If lake10 exists, lake11 is the level after it, not a part of lake1.</summary>
    [Theory]
    [InlineData("lake", "lake1 lake2 lake", "lake lake1 lake2 lake4 lake10 main")]
    [InlineData("lake2", "lake21 lake2", "lake lake1 lake2 lake21")]
    [InlineData("lake1", "lake1", "lake1 lake10 lake11 lake12")]
    [InlineData("main", "sub1 main", "main main1 sub1 sub10")]
    public void Numbered_parts_of_a_level_are_not_confused_with_a_numbered_series(string level, string played, string there)
    {
        // The files are empty objects, so only their names decide. For "lake", the parts lake1 and
        // lake2 are found, the gap at lake3 ends the search and lake4 is left out. For "lake1",
        // the existing lake10 marks a series, so lake11 and lake12 are no parts. "main" takes its
        // parts from sub1 onwards, not from main1.
        foreach (string name in there.Split(' ')) System.IO.File.WriteAllText(Path.Combine(Folder, name + ".korvex"), "{}");
        string[] paths = scnGame.GetWorldPaths(Path.Combine(Folder, level + ".korvex"));
        Assert.Equal(played, string.Join(' ', paths.Select(Path.GetFileNameWithoutExtension)));
    }

    [Fact]
    public void A_changed_song_is_converted_again_without_replacing_the_old_conversion()
    {
        OpenEditor();
        string folder = Directory.CreateDirectory(Path.Combine(Folder, "level")).FullName, old = Path.Combine(folder, "tone.ogg");
        Editor.SaveLevelAs(newLevel: false, LevelPath);
        System.IO.File.Copy("fixtures/sound/tone.mp3", Path.Combine(folder, "tone.mp3"));
        System.IO.File.WriteAllText(old, "as it was");
        // Makes the old conversion an hour older than the song, which marks it as outdated. The
        // song must then be converted anew under a free name, here "tone (2).ogg".
        System.IO.File.SetLastWriteTimeUtc(old, System.IO.File.GetLastWriteTimeUtc(Path.Combine(folder, "tone.mp3")).AddHours(-1));
        (Level.songFilename, Editor.songToConvert) = ("tone.mp3", "tone.mp3");
        Editor.ShowPopup(true, PopupType.OggEncode);
        Editor.ConvertSongToOgg();
        RunUntil(static () => Level.songFilename != "tone.mp3");
        Assert.Equal(("tone (2).ogg", "as it was"), (Level.songFilename, System.IO.File.ReadAllText(old)));
    }

    private static ArtistData Artist(string name, ApprovalLevel level) => new() { id = 1, name = name, approvalLevel = level };

    /// <summary>
    /// Resolves the name against the folder of the level, as references in a level are relative to
    /// it. A null name or a missing file throws and thus fails the test.
    /// </summary>
    private static string ContentOf(string level, string? file) =>
        System.IO.File.ReadAllText(Path.Combine(Path.GetDirectoryName(level)!, file!));

    private void Pack()
    {
        // Saves first, so that changes a test made to Level are also in the file on disk.
        Editor.SaveLevel();
        ZipUtils.Zip(PackagePath, [.. Editor.GetExportLevelFiles(Editor.GetExportLevelTempDirectory()).Files]);
    }

    /// <summary>Creates a level with pictures of the same name in two folders, and a level that is played before it.</summary>
    private void MakeLevelWithFiles()
    {
        OpenEditor();
        foreach (string picture in new[] { "far/moon.png", "near/moon.png" })
        {
            string path = Path.Combine(Folder, "level", picture);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            System.IO.File.WriteAllText(path, picture);
            var decoration = new LevelEvent(LevelEvent.NoFloor, LevelEventType.AddDecoration);
            decoration["decorationImage"] = picture;
            Level.decorations.Add(decoration);
        }
        Level.bgImage = "near/moon.png";
        // Written before the level is saved under its own name. As a copy of the same text, the
        // part refers to the same pictures.
        System.IO.File.WriteAllText(Path.Combine(Folder, "level/my level1.korvex"), File);
        Editor.SaveLevelAs(newLevel: false, LevelPath);
    }

    private void OpenLink(string link)
    {
        Editor.ShowPopup(true, PopupType.OpenURL);
        Editor.popups.Object.GetInChildren<LinkWindow>(includeInactive: true)!.LinkField.Value = link;
        Editor.StartLevelDownload();
        // Waits for the download before the loading, because loading starts only once there is
        // something to open. Both waits also end if the link fails, so callers must check the
        // outcome themselves.
        RunUntil(static () => !Editor.downloadingLevel);
        RunUntil(static () => !Editor.isLoading);
    }

    private static async void Answer(TcpListener server, byte[] body, string status)
    {
        using TcpClient client = await server.AcceptTcpClientAsync();
        NetworkStream stream = client.GetStream();
        // Reads the request and ignores it, since the caller has already chosen the response.
        _ = await stream.ReadAsync(new byte[4096]);
        // Content-Length is the length of the body actually sent. Even the package cut in half is
        // thus a complete download, and only unpacking it can fail. The status may carry a further
        // header line, as the redirect does.
        await stream.WriteAsync(
            Encoding.ASCII.GetBytes($"HTTP/1.1 {status}\r\nContent-Length: {body.Length}\r\nConnection: close\r\n\r\n"));
        await stream.WriteAsync(body);
    }
}
