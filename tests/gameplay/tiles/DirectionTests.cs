/*
 * Pins down how the level maker reads the letters of old paths as angles, and how it mirrors and
 * turns both letters and angles.
 */
namespace Tessaroon.Tests;

public class DirectionTests
{
    /// <summary>
    /// A 5 is relative and adds 72 to the angle before it: 90 gives 162, and the 999 of an
    /// exclamation mark gives 1071.
    /// </summary>
    [Theory]
    [InlineData("RU5", new float[] { 0, 90, 162 })]
    [InlineData("R!5", new float[] { 0, 999, 1071 })]
    [InlineData("pJETo", new float[] { 15, 30, 45, 60, 75 })]
    [InlineData("AMCBYDVFZNxLWHQGqU",
        new float[] { 345, 330, 315, 300, 285, 270, 255, 240, 225, 210, 195, 180, 165, 150, 135, 120, 105, 90 })]
    [InlineData("U*h9", new float[] { 90, 90, 210, 180 })]
    public void Letters_of_old_paths_are_converted_to_angles(string letters, float[] angles) =>
        Assert.Equal(angles, scrLevelMaker.StringToAngleArray(letters));

    /// <summary>
    /// Since 5 is a relative turn, turning the path leaves it as it is, while either mirroring
    /// swaps it for 6.
    /// </summary>
    [Theory]
    [InlineData('U', 'U', 'D', 'R')]
    [InlineData('E', 'Q', 'C', 'C')]
    [InlineData('5', '6', '6', '5')]
    [InlineData('9', '9', '9', '9')]
    [InlineData('!', '!', '!', '!')]
    public void Directions_written_as_letters_can_be_mirrored_and_turned(char letter, char horizontally, char vertically, char clockwise)
    {
        Assert.Equal(horizontally, scrLevelMaker.GetHFlippedDirection(letter));
        Assert.Equal(vertically, scrLevelMaker.GetVFlippedDirection(letter));
        Assert.Equal(clockwise, scrLevelMaker.GetRotDirection(letter, clockwise: true));
    }

    /// <summary>
    /// Results are not brought into the range from 0 to 360: 45 turned clockwise is -45, not 315.
    /// </summary>
    [Theory]
    [InlineData(45, 135, -45, -45)]
    [InlineData(999, 999, 999, 999)]
    public void Angles_are_mirrored_and_turned(float angle, float horizontally, float vertically, float clockwise)
    {
        Assert.Equal(horizontally, scrLevelMaker.GetHFlippedDirection(angle));
        Assert.Equal(vertically, scrLevelMaker.GetVFlippedDirection(angle));
        Assert.Equal(clockwise, scrLevelMaker.GetRotDirection(angle, clockwise: true));
    }
}
