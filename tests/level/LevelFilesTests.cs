namespace Tessaroon.Tests.Level;

public class LevelFilesTests : LevelTest
{
    private static readonly string folder = Path.Combine(Path.GetTempPath(), "levels", "mine");
    private static readonly string level = Path.Combine(folder, "main.korvex");

    [Theory]
    [InlineData("song.ogg")]
    [InlineData("pictures/sky.png")]
    [InlineData("pictures\\sky.png")]
    [InlineData("pictures/../sky.png")]
    [InlineData("..sky.png")]
    public void Names_inside_the_folder_are_found(string name) =>
        Assert.StartsWith(folder + Path.DirectorySeparatorChar, LevelFiles.PathBeside(level, name));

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
    public void Names_that_lead_elsewhere_find_nothing(string? name) => Assert.Null(LevelFiles.PathBeside(level, name));
}
