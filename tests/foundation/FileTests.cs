/*
 * Tests zip packages, file name conversion, clean-up and the file helpers against real files on
 * disk. Each test builds its input below Folder, inherited from SaveTest, with the helpers At and
 * Write, then calls the code and looks at what is on the disk afterwards. Most packages are
 * unpacked into a subfolder of "worlds", so a listing of "worlds" also reveals temporary folders
 * that were left beside the result. Failures are checked twice where it matters: by exception
 * type, and by the text key that ProblemKeyOf picks for the user.
 */
using System.IO.Compression;
using System.Text;
using Tessaroon.Tests.Save;

namespace Tessaroon.Tests.Foundation;

public class FileTests : SaveTest
{
    [Fact]
    public void Packing_and_unpacking_restores_all_files()
    {
        // Nothing here creates the folder "out", so Zip has to create the folder of the package
        // itself.
        string song = Write("level/song.ogg", "la"), level = Write("level/main.korvex", "{}"),
            package = At("out/level.korvexzip");
        // The same path given twice must become one entry. Two different files with the same name
        // are an error instead, as the next test shows.
        ZipUtils.Zip(package, [song, level, song]);
        ZipUtils.Unzip(package, At("worlds/level"));
        Assert.Equal(["main.korvex", "song.ogg"], Directory.GetFiles(At("worlds/level")).Select(Path.GetFileName).Order());
        Assert.Equal(At("worlds/level"), Assert.Single(Directory.GetFileSystemEntries(At("worlds"))));
    }

    [Fact]
    public void If_packing_fails_the_old_package_stays()
    {
        string package = At("level.korvexzip");
        ZipUtils.Zip(package, [Write("a/song.ogg", "la")]);
        byte[] before = File.ReadAllBytes(package);
        // In both calls the first file is fine and the second one fails, so a package written in
        // place would already be damaged. Assert.Throws wants the exact type: a
        // FileNotFoundException would not pass for the IOException that two files named song.ogg
        // must cause.
        Assert.Throws<IOException>(() => ZipUtils.Zip(package, [At("a/song.ogg"), Write("b/song.ogg", "other")]));
        Assert.Throws<FileNotFoundException>(() => ZipUtils.Zip(package, [At("a/song.ogg"), At("missing.png")]));
        Assert.Equal(before, File.ReadAllBytes(package));
    }

    /// <summary>
    /// An old archive stores names only as bytes, without their code page. The level's JSON holds
    /// the same song name as UTF-8 text, which gives the unpacker something to compare its decoded
    /// names with. In the case with "Été.korvex" the song is plain ASCII, so nothing in the JSON
    /// helps with the level's own name, and the test only requires that one .korvex file comes out.
    /// </summary>
    [Theory]
    [InlineData(949, "노래.ogg")]
    [InlineData(932, "歌の海.ogg")]
    [InlineData(936, "歌曲.ogg")]
    [InlineData(866, "песня.ogg")]
    [InlineData(866, "фон.ogg")]
    [InlineData(850, "Café.ogg")]
    [InlineData(850, "Décors/song.ogg")]
    [InlineData(850, "song.ogg", "Été.korvex")]
    [InlineData(737, "Τραγούδι.ogg")]
    [InlineData(874, "เพลง.ogg")]
    [InlineData(1258, "đêm.ogg")]
    public void File_names_in_an_old_code_page_are_decoded_to_match_the_level(int codePage, string song, string levelName = "main.korvex")
    {
        string package = At("level.zip");
        // With an explicit encoding, ZipArchive doesn't mark the names as UTF-8.
        using (ZipArchive archive = ZipFile.Open(package, ZipArchiveMode.Create,
            CodePagesEncodingProvider.Instance.GetEncoding(codePage)))
        {
            archive.CreateEntryFromFile(Write("song", "la"), song);
            // Some archives use backslashes as separators. On Linux and macOS a backslash is an
            // ordinary character in a name, so without conversion this would become one file
            // called "pictures\sky.png" instead of a file in a subfolder.
            archive.CreateEntryFromFile(Write("sky", "blue"), "pictures\\sky.png");
            // With two dollar signs, only doubled braces insert a value, so the single braces of
            // the JSON stay as they are.
            archive.CreateEntryFromFile(Write("level", $$"""{ "settings": { "songFilename": "{{song}}" } }"""), levelName);
        }
        ZipUtils.Unzip(package, At("worlds/level"));
        Assert.True(File.Exists(At($"worlds/level/{song}")) && File.Exists(At("worlds/level/pictures/sky.png")));
        Assert.Single(Directory.GetFiles(At("worlds/level"), "*.korvex"));
    }

    [Theory]
    [InlineData("../outside.txt")]
    [InlineData("/tmp/outside.txt")]
    [InlineData("good.txt")]
    [InlineData("no\0name.txt")]
    public void Packages_with_unsafe_or_duplicate_names_are_refused_and_leave_no_files(string entry)
    {
        string package = At("bad.zip");
        // A valid entry comes first, so the refusal must also leave nothing of it behind. In the
        // case "good.txt" the archive holds this name twice, which ZipArchive permits when
        // writing.
        using (ZipArchive archive = ZipFile.Open(package, ZipArchiveMode.Create))
            foreach (string name in new[] { "good.txt", entry })
                using (var writer = new StreamWriter(archive.CreateEntry(name).Open())) writer.Write("x");
        var error = Assert.ThrowsAny<Exception>(() => ZipUtils.Unzip(package, At("worlds/bad")));
        Assert.True(error is IOException or InvalidDataException);
        // The listing throws if "worlds" doesn't exist, so the parent folder has to be there, and
        // empty, after a refused package.
        Assert.Empty(Directory.GetFileSystemEntries(At("worlds")));
    }

    [Fact]
    public void A_package_with_too_many_files_is_refused_as_too_large()
    {
        string package = At("many.zip");
        // The entries have no content, so it is their number and not their unpacked size that has
        // to trigger the refusal.
        using (ZipArchive archive = ZipFile.Open(package, ZipArchiveMode.Create))
            for (int i = 0; i < 20_000; i++) archive.CreateEntry($"{i}.png");
        var error = Assert.Throws<PackageTooLargeException>(() => ZipUtils.Unzip(package, At("worlds/many")));
        Assert.Equal("editor.notification.packageTooLarge", ZipUtils.ProblemKeyOf(error));
        Assert.Empty(Directory.GetFileSystemEntries(At("worlds")));
    }

    /// <summary>
    /// The first case is a single file 30 folders deep. In the second, each path starts with its
    /// own number, so 1500 files need 1500 × 15 = 22,500 different folders, although the files are
    /// few and the depth is only half that of the first case.
    /// </summary>
    [Theory]
    [InlineData(1, 30)]
    [InlineData(1500, 15)]
    public void Packages_with_too_many_or_too_deeply_nested_folders_are_refused(int entries, int depth)
    {
        string package = At("deep.zip");
        using (ZipArchive archive = ZipFile.Open(package, ZipArchiveMode.Create))
            for (int i = 0; i < entries; i++) archive.CreateEntry(string.Concat(Enumerable.Repeat($"{i}/", depth)) + "a.png");
        Assert.Throws<PackageTooLargeException>(() => ZipUtils.Unzip(package, At("worlds/deep")));
        Assert.Empty(Directory.GetFileSystemEntries(At("worlds")));
    }

    /// <summary>Error codes for a folder that can't be moved: on Linux and macOS, and on Windows if a file is open.</summary>
    [Theory]
    [InlineData(13, "error.writing.closed")]
    [InlineData(unchecked((int)0x80070005), "error.writing.busy")]
    public void A_folder_that_cannot_be_moved_is_reported_as_protected_or_in_use(int code, string trouble) =>
        Assert.Equal(trouble, SafeFile.ProblemKeyOf(new IOException("", code)));

    [Fact]
    public void Unwritable_folders_and_missing_packages_are_not_reported_as_damaged_packages()
    {
        string package = At("level.zip");
        ZipUtils.Zip(package, [Write("a/main.korvex", "{}")]);
        // The target lies below the package, which is a file, so no folder can be created there.
        // This provokes the error without changing any permissions.
        var closed = Assert.Throws<UnwritableFolderException>(() => ZipUtils.Unzip(package, Path.Combine(package, "level")));
        var gone = Assert.Throws<FileNotFoundException>(() => ZipUtils.Unzip(At("gone.zip"), At("level")));
        Assert.Equal(["error.writing.gone", "editor.notification.loadingFailed.MissingFile"],
            [ZipUtils.ProblemKeyOf(closed), ZipUtils.ProblemKeyOf(gone)]);
    }

    /// <summary>Offset of a byte in the file's record in the archive's directory, and the new value of this byte.</summary>
    [Theory]
    [InlineData(8, 1, "editor.notification.packageLocked")]
    [InlineData(16, 0, "editor.notification.unzipFailed")]
    public void Encrypted_and_damaged_packages_are_refused_with_different_messages(int place, byte value, string trouble)
    {
        string package = At("level.zip");
        ZipUtils.Zip(package, [Write("a/main.korvex", "{}")]);
        byte[] bytes = File.ReadAllBytes(package);
        // The directory of a zip archive follows the file data, so the last signature belongs to
        // the record of the only file. In this record, bit 0 of the byte at offset 8 marks
        // encryption, and offset 16 is where the CRC-32 starts, which then no longer matches the
        // content.
        bytes[bytes.AsSpan().LastIndexOf("PK\u0001\u0002"u8) + place] = value;
        File.WriteAllBytes(package, bytes);
        Exception error = Assert.ThrowsAny<Exception>(() => ZipUtils.Unzip(package, At("worlds/level")));
        Assert.Equal(trouble, ZipUtils.ProblemKeyOf(error));
        Assert.Empty(Directory.GetFileSystemEntries(At("worlds")));
    }

    [Fact]
    public void Only_temporary_folders_of_the_game_are_deleted_and_only_after_a_day()
    {
        // Only the first three may go: a leading dot, then one of the known endings, with or
        // without a number. ".importing-x" has something other than a number at its end,
        // "a.unpacking" lacks the dot, and ".sync" could belong to another program.
        string[] old = [".a.unpacking", ".b c.deleting3", ".importing0", ".sync", ".importing-x", "a.unpacking", "level"];
        foreach (string name in old)
        {
            Write($"worlds/{name}/song.ogg", "la");
            // The time is set after the file is written, because creating a file in a folder
            // renews the folder's own time. ".new.unpacking" below keeps its fresh time and must
            // therefore stay, despite its matching name.
            Directory.SetLastWriteTimeUtc(At($"worlds/{name}"), DateTime.UtcNow.AddDays(-2));
        }
        Write("worlds/.new.unpacking/song.ogg", "la");
        Leftovers.DeleteAbandoned(At("worlds"));
        Assert.Equal([".importing-x", ".new.unpacking", ".sync", "a.unpacking", "level"],
            Directory.GetDirectories(At("worlds")).Select(Path.GetFileName).Order(StringComparer.Ordinal));
    }

    [Fact]
    public void File_names_that_are_too_long_for_the_system_are_shortened_and_still_found()
    {
        // In UTF-8 the two characters take 3 + 4 bytes, so the name has 50 × 7 + 4 = 354 bytes,
        // while common Linux file systems allow 255. The emoji consists of two UTF-16 units, which
        // shortening must not separate.
        string song = string.Concat(Enumerable.Repeat("歌😀", 50)) + ".ogg", package = At("level.zip"), level = At("worlds/level/main.korvex");
        using (ZipArchive archive = ZipFile.Open(package, ZipArchiveMode.Create))
            archive.CreateEntryFromFile(Write("song", "la"), song);
        ZipUtils.Unzip(package, At("worlds/level"));
        // Find is given the full name from the level, not the shortened one, and has to arrive at
        // the same file. The level file itself was never written: its path only tells where to
        // look.
        Assert.Equal("la", File.ReadAllText(LevelFiles.Find(level, song, out _)!));
    }

    /// <summary>Names are converted to ones that every disk accepts, unless two files would get the same name.</summary>
    [Theory]
    [InlineData("who?.png sky.png", "sky.png who_.png")]
    [InlineData("who?.png who_.png", "who?.png who_.png")]
    public void Unpacked_files_get_names_that_all_systems_accept_if_possible(string packed, string unpacked)
    {
        // Windows doesn't allow a question mark in file names, so the input files could not be
        // created there.
        if (OperatingSystem.IsWindows()) return;
        string package = At("level.zip");
        ZipUtils.Zip(package, [.. packed.Split(' ').Select(name => Write(name, name))]);
        ZipUtils.Unzip(package, At("worlds/level"));
        Assert.Equal(unpacked.Split(' '), Directory.GetFiles(At("worlds/level")).Select(Path.GetFileName).Order(StringComparer.Ordinal));
    }

    /// <summary>
    /// Each forbidden character becomes one underscore, and dots and spaces at the end are dropped.
    /// If nothing remains, as with "...", the name is a single underscore. Device names of Windows
    /// are matched in any case and only against the part before the first dot: "aux.tar.png" is
    /// changed, "auxiliary.png" is not.
    /// </summary>
    [Theory]
    [InlineData("Song.ogg", "Song.ogg")]
    [InlineData("Who? \"Me\": <a|b>*.ogg", "Who_ _Me__ _a_b__.ogg")]
    [InlineData("tab\there.png", "tab_here.png")]
    [InlineData("Song.ogg. ", "Song.ogg")]
    [InlineData("...", "_")]
    [InlineData("aux.tar.png", "aux_.tar.png")]
    [InlineData("Com1", "Com1_")]
    [InlineData("auxiliary.png", "auxiliary.png")]
    public void File_names_are_converted_to_ones_that_every_system_accepts(string name, string everywhere) =>
        Assert.Equal(everywhere, FileNames.ForAllSystems(name));

    [Fact]
    public void Nothing_is_unpacked_if_a_file_would_be_overwritten()
    {
        string package = At("level.zip");
        // "new.txt" has no conflict, but must not appear either. The check for existing files
        // therefore has to cover the whole package before the first file is put in place.
        ZipUtils.Zip(package, [Write("a/new.txt", "new"), Write("a/old.txt", "new")]);
        Write("worlds/old.txt", "old");
        Assert.Throws<IOException>(() => ZipUtils.Unzip(package, At("worlds")));
        Assert.Equal(("old", false), (File.ReadAllText(At("worlds/old.txt")), File.Exists(At("worlds/new.txt"))));
    }

    [Fact]
    public void The_search_for_files_includes_subfolders_but_does_not_follow_links_to_folders()
    {
        if (OperatingSystem.IsWindows()) return;
        Write("level/inner/b.korvex", "{}");
        Write("level/a.KORVEX", "{}");
        // Each link leads back to "level", so a search that followed them would find the same two
        // files again and again under longer paths. The capital letters in "a.KORVEX" check that
        // the extension is compared without regard to case.
        foreach (string link in new[] { "x", "y", "inner/z" }) Directory.CreateSymbolicLink(At("level/" + link), At("level"));
        Assert.Equal([At("level/a.KORVEX"), At("level/inner/b.korvex")], QelDirectory.FindFilesRecursively(At("level"), "korvex").Order());
    }

    /// <summary>Folders copied from a disc are completely write-protected.</summary>
    [Fact]
    public void Deleting_a_write_protected_folder_leaves_the_targets_of_its_links_unchanged()
    {
        if (OperatingSystem.IsWindows()) return;
        Write("level/inner/song.ogg", "la");
        string song = Write("other/song.ogg", "my own");
        Directory.CreateSymbolicLink(At("level/inner/folder"), At("other"));
        File.CreateSymbolicLink(At("level/inner/file.ogg"), song);
        Directory.CreateSymbolicLink(At("linked"), At("other"));
        string[] inside = [At("level/inner/song.ogg"), At("level/inner"), At("level")], outside = [song, At("other")];
        // On Linux and macOS this removes the write permission, and entries of a folder without it
        // can't be deleted. Delete must therefore make folders writable first, but only those that
        // it really deletes.
        foreach (string path in inside.Concat(outside)) File.SetAttributes(path, File.GetAttributes(path) | FileAttributes.ReadOnly);

        QelDirectory.Delete(At("level"));
        QelDirectory.Delete(At("linked"));

        Assert.Equal([At("other")], Directory.GetDirectories(Folder));
        Assert.Equal("my own", File.ReadAllText(song));
        // Changing attributes through a link changes its target, so this fails if Delete lifts the
        // protection of a link instead of just removing the link.
        Assert.All(outside, static path => Assert.True(File.GetAttributes(path).HasFlag(FileAttributes.ReadOnly)));
        // The folder is still write-protected, so an ordinary recursive delete during the clean-up
        // could fail.
        QelDirectory.Delete(At("other"));
    }

    [Fact]
    public void ReadAllBytes_reports_whether_reading_succeeded()
    {
        // A missing file and an empty one both give an empty array, so callers can tell them apart
        // only by the out parameter.
        Assert.Empty(QelFile.ReadAllBytes(At("missing"), out LoadResult missing));
        Assert.Empty(QelFile.ReadAllBytes(Write("empty", ""), out LoadResult empty));
        Assert.Equal((LoadResult.Error, LoadResult.Successful), (missing, empty));
        Assert.Contains(Logged, static text => text.StartsWith("QelIO ReadAllBytes: Error - ", StringComparison.Ordinal));
    }

    /// <summary>Older versions saved invalid paths in the settings, which are read at start-up.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("no\0name.korvex")]
    public void Empty_and_invalid_paths_have_no_hash(string path) => Assert.Null(QelFile.HashOfFile(path));

    /// <summary>
    /// Gives a full path with the system's own separators, so that it equals the paths that
    /// Directory methods return. The name must be relative, since Path.Combine drops Folder before
    /// an absolute one.
    /// </summary>
    private string At(string name) => Path.GetFullPath(Path.Combine(Folder, name));

    /// <summary>
    /// Creates missing folders, replaces an existing file and returns the full path, so a call can
    /// stand directly in a list of files to pack.
    /// </summary>
    private string Write(string name, string text)
    {
        string path = At(name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        return path;
    }
}
