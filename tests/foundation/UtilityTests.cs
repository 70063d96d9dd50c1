using System.Numerics;
using Tessaroon.Engine;
using Tessaroon.Tests.Engine;

namespace Tessaroon.Tests.Foundation;

public class UtilityTests : EngineTest
{
    [Theory]
    [InlineData("FF8000", true, 255, 128, 0, 255)]
    [InlineData("ff800080", true, 255, 128, 0, 128)]
    [InlineData("FF8000z", true, 255, 128, 0, 255)]
    [InlineData("#FF8000", false, 0, 0, 0, 255)]
    [InlineData("FF80", false, 0, 0, 0, 255)]
    [InlineData("FF8000zz", false, 0, 0, 0, 255)]
    [InlineData(null, false, 0, 0, 0, 255)]
    public void Hex_colours_as_level_files_have_them(string? text, bool isColour, int r, int g, int b, int a)
    {
        Assert.Equal(isColour, QelUtils.TryHexToColor(text, out Color color));
        Assert.Equal(new Color(r / 255f, g / 255f, b / 255f, a / 255f), color);
    }

    [Theory]
    [InlineData("bgImageColor", QelUtils.UnCamelCaseOptions.None, "Bg Image Color")]
    [InlineData("HTMLParser", QelUtils.UnCamelCaseOptions.None, "HTML Parser")]
    [InlineData("floor2Tiles", QelUtils.UnCamelCaseOptions.SpaceBeforeNumbers, "Floor 2Tiles")]
    [InlineData("hit_sound", QelUtils.UnCamelCaseOptions.UnderbarToSpace, "Hit sound")]
    public void Names_become_readable(string name, QelUtils.UnCamelCaseOptions options, string expected) =>
        Assert.Equal(expected, QelUtils.UnCamelCase(name, options));

    [Theory]
    [InlineData("a<b>b</b>c", "abc")]
    [InlineData("a<<b>c", "a<c")]
    [InlineData("a>b<c", "a>b<c")]
    public void Tags_are_taken_out(string text, string expected) => Assert.Equal(expected, QelUtils.RemoveRichTags(text));

    [Fact]
    public void Small_numbers()
    {
        Assert.Equal((1, 2, -2), (QelUtils.FlooredModulo(7, 3), QelUtils.FlooredModulo(-7, 3), QelUtils.FlooredModulo(7, -3)));
        Assert.Equal((4, 6, 6),
            (QelUtils.CeilToNearestMultiple(4.0005f, 2), QelUtils.CeilToNearestMultiple(4.1f, 2),
            QelUtils.CeilToNearestMultiple(6.0005f, 2)));
        Assert.Equal((-80, -10, 0, 5),
            (QelUtils.ToDecibels(0), QelUtils.ToDecibels(0.5f), QelUtils.ToDecibels(1), QelUtils.ToDecibels(1.5f)));
        Assert.Equal((270, 180, 0),
            ((-Vector2.UnitY).FindAngleAtan2(), (-Vector2.UnitX).FindAngleAtan2(), Vector2.Zero.FindAngleAtan2()));
        Assert.Equal((0, 5, 4), (4.IncrementWrap(5), 4.IncrementWrap(0), 0.DecrementWrap(5)));
        Assert.Equal(360 - 60 * 128 / 255f, QelUtils.GetHue(new Color(1, 0, 0.5f)), 3);
    }

    [Fact]
    public void Sorting_by_keys_keeps_equal_ones_in_order()
    {
        List<string> items = ["A", "B", "C"];
        List<int> keys = [2, 1, 2];
        items.BubbleSort(keys);
        Assert.Equal(["B", "A", "C"], items);
        items.InverseBubbleSort(keys);
        Assert.Equal(["A", "C", "B"], items);
        Assert.Equal([2, 2, 1], keys);
    }

    [Theory]
    [InlineData(4, 1, true, false)]
    [InlineData(4, 8, true, false)]
    [InlineData(4, 9, false, false)]
    [InlineData(3, 31, false, false)]
    [InlineData(10, 24, false, true)]
    [InlineData(11, 2, false, true)]
    [InlineData(10, 23, false, false)]
    [InlineData(11, 3, false, false)]
    public void Festivals(int month, int day, bool isAprilFools, bool isHalloween)
    {
        var date = new DateTime(2025, month, day);
        Assert.Equal((isAprilFools, isHalloween), (QuorBase.IsAprilFools(date), QuorBase.IsHalloweenWeek(date)));
    }

    [Fact]
    public void A_cheat_code_starts_again_after_a_wrong_key()
    {
        var code = new QelCheatCode("a b");
        bool IsTypedWith(KeyCode key)
        {
            Input.Queue(new InputEvent(InputEventKind.KeyDown, key));
            Input.BeginFrame();
            bool isTyped = code.CheckCheatCode();
            Input.Queue(new InputEvent(InputEventKind.KeyUp, key));
            Input.BeginFrame();
            return isTyped;
        }
        KeyCode[] typed = [KeyCode.A, KeyCode.A, KeyCode.B, KeyCode.A, KeyCode.B, KeyCode.B];
        Assert.Equal([false, false, false, false, true, false], typed.Select(IsTypedWith));
    }

    [Fact]
    public void A_stronger_shake_keeps_the_first_place()
    {
        var thing = new SceneObject("thing").Add<scrThingShake>();
        thing.Transform.LocalPosition = new Vector3(3, 4, 5);
        thing.Shake(60, 2);
        Frames(1);
        thing.Shake(60, 1);
        thing.Shake(30, 9);
        Frames(1);
        Assert.NotEqual(new Vector3(3, 4, 5), thing.Transform.LocalPosition);
        Time.Scale = 0;
        Frames(5);
        Assert.Equal(new Vector3(3, 4, 5), thing.Transform.LocalPosition);
    }

    [Theory]
    [InlineData("https://example.org/a?b=c", true)]
    [InlineData("mailto:someone@example.org", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("/usr/bin/true", false)]
    [InlineData("javascript:alert(1)", false)]
    public void Only_web_and_mail_addresses_are_opened(string address, bool isAllowed) =>
        Assert.Equal(isAllowed, Links.IsAllowed(address));

    [Theory]
    [InlineData("a/b%20c#d.png", "a/b%2520c%23d.png")]
    [InlineData("ü.png", "%C3%BC.png")]
    public void File_addresses_name_the_same_file(string path, string escaped) =>
        Assert.Equal("file:///" + escaped, QelUtils.ToFileUri("/" + path));
}
