/*
 * Checks how sharing links become download addresses and how imported files are copied into the
 * folder of a level. The link tests pass invented hosts to LevelLinks, so they need no network.
 * The copy test works in a temporary folder, where each step relies on the files that earlier ones
 * left behind.
 */
namespace Tessaroon.Tests.Level;

public class EditorUtilityTests : LevelTest
{
    private static readonly LevelLinks links = new("videos.test", "drive.test", "https://get.drive.test", "files.test",
        "https://www.files.test");

    /// <summary>
    /// The id keeps its %26, because a bare &amp; would end the parameter. A redirect is unpacked
    /// first, and the link in its q is then converted. The host evil-files.test merely ends in the
    /// same letters as a known one, so it stays unchanged.
    /// </summary>
    [Theory]
    [InlineData("https://drive.test/file/d/ab%26c/view?usp=sharing",
        "https://get.drive.test/uc?id=ab%26c&export=download&confirm=t")]
    [InlineData("https://drive.test/open?id=abc", "https://get.drive.test/uc?id=abc&export=download&confirm=t")]
    [InlineData("https://www.videos.test/redirect?q=https%3A%2F%2Fdrive.test%2Fuc%3Fid%3Dabc",
        "https://get.drive.test/uc?id=abc&export=download&confirm=t")]
    [InlineData("https://www.files.test/s/level.zip?key=a=b&dl=0", "https://www.files.test/s/level.zip?key=a%3Db&dl=1")]
    [InlineData("https://evil-files.test/s/level.zip?dl=0", "https://evil-files.test/s/level.zip?dl=0")]
    [InlineData("not a link", "not a link")]
    public void Only_links_of_known_sites_are_converted_to_direct_downloads(string link, string download) =>
        Assert.Equal(download, links.ToDownloadAddress(link));

    [Fact]
    public void Importing_a_file_does_not_replace_another_one_of_the_same_name()
    {
        DirectoryInfo root = Directory.CreateTempSubdirectory();
        try
        {
            // The %20 is part of the real file name and must not be decoded to a space.
            string level = root.CreateSubdirectory("level").FullName, other = Path.Combine(root.FullName, "sky%20.png");
            File.WriteAllText(Path.Combine(level, "sky%20.png"), "old");
            File.WriteAllText(other, "new");
            Assert.Equal("sky%20 (2).png", QelEditorUtils.CopyToFolder(other, level));
            // A second import finds the equal copy and returns its name instead of creating number
            // 3.
            Assert.Equal("sky%20 (2).png", QelEditorUtils.CopyToFolder(other, level));
            Assert.Equal("old", File.ReadAllText(Path.Combine(level, "sky%20.png")));
            Assert.Equal("sky%20.png", QelEditorUtils.CopyToFolder(Path.Combine(level, "sky%20.png"), level));
            // The numbered copy holds the same text as the file in the root folder, so that file
            // is reused under its plain name.
            Assert.Equal("sky%20.png", QelEditorUtils.CopyToFolder(Path.Combine(level, "sky%20 (2).png"), root.FullName));
            // Windows does not allow a question mark in file names, so this source file can't be
            // created there.
            if (!OperatingSystem.IsWindows())
            {
                File.WriteAllText(Path.Combine(root.FullName, "who?.png"), "who");
                Assert.Equal("who_.png", QelEditorUtils.CopyToFolder(Path.Combine(root.FullName, "who?.png"), level));
            }
            // The file has three bytes, one more than allowed, and the result is the limit as text
            // instead of a name.
            Assert.Equal("2", QelEditorUtils.CopyToFolder(other, root.CreateSubdirectory("empty").FullName, maximumSize: 2));
        }
        finally
        {
            root.Delete(recursive: true);
        }
    }
}
