/*
 * Checks which file names in a level may lead to a file and which file they find. ResolvePath
 * judges a name against the folder of the level, and Find also looks at the disk, where spelling
 * may differ and links may lead elsewhere. Tests that touch the disk build a temporary folder and
 * delete it in a finally block. Those with pipes, devices or links return early on Windows.
 */
namespace Tessaroon.Tests.Level;

public class LevelFilesTests : LevelTest
{
    /// <summary>
    /// Must stay above the next field: static fields are initialised in the order of the text, and
    /// level is built from folder.
    /// </summary>
    private static readonly string folder = Path.Combine(Path.GetTempPath(), "levels", "mine");
    private static readonly string level = Path.Combine(folder, "main.korvex");

    /// <summary>
    /// Both kinds of slash separate folders. A step up is fine while the result stays inside, and
    /// ..sky.png is just a name that begins with dots.
    /// </summary>
    [Theory]
    [InlineData("song.ogg")]
    [InlineData("pictures/sky.png")]
    [InlineData("pictures\\sky.png")]
    [InlineData("pictures/../sky.png")]
    [InlineData("..sky.png")]
    public void File_names_within_the_folder_of_the_level_are_accepted(string name) =>
        Assert.StartsWith(folder + Path.DirectorySeparatorChar, LevelFiles.ResolvePath(level, name));

    /// <summary>
    /// A single dot means the folder itself, which is no file. The folder mine-too begins with the
    /// same letters as mine, so comparing paths without the separator at the end would accept it.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData(null)]
    [InlineData(".")]
    [InlineData("../secret.png")]
    [InlineData("..\\secret.png")]
    [InlineData("../mine-too/secret.png")]
    [InlineData("pictures/../../secret.png")]
    [InlineData("/etc/hostname")]
    [InlineData("\\\\server\\share\\secret.png")]
    [InlineData("//server/share/secret.png")]
    [InlineData("sky\0.png")]
    public void File_names_that_are_invalid_or_lead_out_of_the_folder_are_refused(string? name) => Assert.Null(LevelFiles.ResolvePath(level, name));

    /// <summary>
    /// The first text is the name in the level, the second the file on disk. They may differ in
    /// case, slashes, a space or dot at the end, composed or separate accents, and characters
    /// replaced by an underscore. With null, nothing may be found.
    /// </summary>
    [Theory]
    [InlineData("SONG.ogg", "Song.OGG")]
    [InlineData("Song.ogg ", "Song.ogg")]
    [InlineData("Pictures\\Sky.png", "pictures/sky.PNG")]
    [InlineData("caf\u00e9.png", "cafe\u0301.png")]
    [InlineData("\ud800.png", null)]
    [InlineData("Who?.ogg", "Who_.ogg")]
    [InlineData("What?/Who?.ogg.", "What_/who_.ogg")]
    public void Files_are_found_even_if_the_level_spells_their_names_slightly_differently(string name, string? file)
    {
        string own = Directory.CreateTempSubdirectory().FullName, expected = Path.Combine(own, file ?? "other.png");
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(expected)!);
            File.WriteAllText(expected, "here");
            string? found = LevelFiles.Find(Path.Combine(own, "main.korvex"), name, out _);
            // Compares the content, not the path, because the spelling of the found path is not
            // what matters here.
            Assert.Equal(file != null, found != null && File.ReadAllText(found) == "here");
        }
        finally
        {
            Directory.Delete(own, recursive: true);
        }
    }

    [Fact]
    public void Files_of_a_level_in_the_root_folder_are_found()
    {
        if (OperatingSystem.IsWindows()) return;
        // The root folder already ends in a slash. Adding another before comparing would make each
        // file seem to lie outside.
        Assert.Equal("/etc/passwd", LevelFiles.Find("/main.korvex", "etc/passwd", out _));
    }

    /// <summary>
    /// Reading /dev/zero would not end and opening a pipe waits for a writer, so both must be
    /// refused before they are read. LoadLevel reports this with false, ReadFile with an exception.
    /// </summary>
    [Theory]
    [InlineData("/dev/zero")]
    [InlineData("pipe")]
    public void Devices_and_pipes_are_refused_as_levels(string target)
    {
        if (OperatingSystem.IsWindows()) return;
        string own = Directory.CreateTempSubdirectory().FullName, file = Path.Combine(own, "main.korvex");
        try
        {
            using (var pipe = System.Diagnostics.Process.Start("mkfifo", Path.Combine(own, "pipe"))) pipe.WaitForExit();
            // The target pipe is relative and counts from the folder of the link, where it was
            // just created.
            File.CreateSymbolicLink(file, target);
            Assert.False(new LevelData().LoadLevel(file, out _));
            Assert.Throws<InvalidDataException>(() => LevelDataCLS.ReadFile(file));
        }
        finally
        {
            Directory.Delete(own, recursive: true);
        }
    }

    [Fact]
    public void Only_files_with_content_inside_the_folder_of_the_level_are_found()
    {
        if (OperatingSystem.IsWindows()) return;
        string root = Directory.CreateTempSubdirectory().FullName, own = Path.Combine(root, "mine"),
            file = Path.Combine(own, "main.korvex");
        try
        {
            Directory.CreateDirectory(Path.Combine(own, "pictures"));
            File.WriteAllText(Path.Combine(root, "secret.png"), "secret");
            File.WriteAllText(Path.Combine(own, "pictures", "sky.png"), "sky");
            File.WriteAllText(Path.Combine(own, "empty.png"), "");
            Link("inside.png", "pictures/sky.png");
            Link("outside.png", "../secret.png");
            Link("device.png", "/dev/zero");
            // A link to the folder above: above/secret.png looks harmless as a name, but its real
            // place is outside.
            Link("above", "..");
            // Points to itself, so following it has no end and must count as not found.
            Link("circle.png", "circle.png");
            using (var pipe = System.Diagnostics.Process.Start("mkfifo", Path.Combine(own, "pipe.png"))) pipe.WaitForExit();
            Directory.CreateSymbolicLink(Path.Combine(root, "shortcut"), own);

            // Where keeps the order of the candidates. What remains is the ordinary file and the
            // link whose target lies inside the folder; an empty file is refused as well.
            Assert.Equal(["pictures/sky.png", "inside.png"], new[]
            {
                "pictures/sky.png", "inside.png", "outside.png", "device.png", "above/secret.png", "circle.png", "pipe.png",
                "empty.png",
            }.Where(name => LevelFiles.Find(file, name, out _) != null));
            // Here the folder of the level is itself reached through a link. The links in both
            // paths must be resolved before they are compared, or the file would seem to lie
            // elsewhere.
            Assert.NotNull(LevelFiles.Find(Path.Combine(root, "shortcut", "main.korvex"), "inside.png", out _));
        }
        finally
        {
            Directory.Delete(root, recursive: true);
        }

        void Link(string name, string target) => File.CreateSymbolicLink(Path.Combine(own, name), target);
    }
}
