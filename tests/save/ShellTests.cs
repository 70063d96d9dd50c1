namespace Tessaroon.Tests.Save;

public class ShellTests : SaveTest
{
    [Theory]
    [InlineData("T1-3", true, false)]
    [InlineData("T3EX", true, false)]
    [InlineData("1EX", false, true)]
    [InlineData("1-3", false, false)]
    [InlineData("", false, false)]
    public void ALevelBelongsToOneExpansion(string level, bool isStory, bool isSecond)
    {
        Assert.Equal((isStory, isSecond), (QelUtils.IsPemmel(level), QelUtils.IsOxmire(level)));
        Assert.Equal(!isStory && !isSecond, QelUtils.CheckDLCLevelPlayable(level));
    }

    [Fact]
    public void PresenceTextsFitTheService()
    {
        Assert.Equal(new string('x', 60), DiscordController.Validate(new string('x', 60)));
        Assert.Equal(new string('x', 57) + "...", DiscordController.Validate(new string('x', 61)));
    }

    [Theory]
    [InlineData("3/14,42", true)]
    [InlineData("3/15,42", false)]
    [InlineData("nonsense\n3/14\n3/14,7\n3/14,42\r\n", true)]
    [InlineData("", false)]
    public void Birthdays(string list, bool isToday) => Assert.Equal(isToday, DiscordController.IsBirthdayOf(42, new DateTime(2026, 3, 14), list));
}
