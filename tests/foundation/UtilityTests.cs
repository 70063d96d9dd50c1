/*
 * Tests small helpers for colours, names, numbers, vectors, input, dates and links, and a few
 * components that need a running scene. The helpers are mostly called directly and compared with
 * fixed values. The component tests build scene objects and move the engine on with Frames from
 * EngineTest, because effects such as removal, scene changes and coroutines only show after a
 * frame or more.
 */
using System.Collections;
using System.Numerics;
using Tessaroon.Engine;
using Tessaroon.Tests.Engine;

namespace Tessaroon.Tests.Foundation;

public class UtilityTests : EngineTest
{
    /// <summary>
    /// "FF8000z" and "#FF8000" both have seven characters, but only the last one may be wrong, so
    /// the leading sign is refused. With eight characters the last two are read as alpha, which
    /// fails for "zz". A refused text gives opaque black, not a transparent colour.
    /// </summary>
    [Theory]
    [InlineData("FF8000", true, 255, 128, 0, 255)]
    [InlineData("ff800080", true, 255, 128, 0, 128)]
    [InlineData("FF8000z", true, 255, 128, 0, 255)]
    [InlineData("#FF8000", false, 0, 0, 0, 255)]
    [InlineData("FF80", false, 0, 0, 0, 255)]
    [InlineData("FF8000zz", false, 0, 0, 0, 255)]
    [InlineData(null, false, 0, 0, 0, 255)]
    public void Hex_colours_are_read_and_invalid_ones_refused_but_a_single_extra_character_is_ignored(string? text, bool isColour, int r, int g, int b, int a)
    {
        Assert.Equal(isColour, QelUtils.TryHexToColor(text, out Color color));
        Assert.Equal(new Color(r / 255f, g / 255f, b / 255f, a / 255f), color);
    }

    /// <summary>
    /// In a run of capitals the last one starts the next word, hence "HTML Parser". A digit gets a
    /// space before it only with the option, and a capital after a digit gets none.
    /// </summary>
    [Theory]
    [InlineData("bgImageColor", QelUtils.UnCamelCaseOptions.None, "Bg Image Color")]
    [InlineData("HTMLParser", QelUtils.UnCamelCaseOptions.None, "HTML Parser")]
    [InlineData("floor2Tiles", QelUtils.UnCamelCaseOptions.SpaceBeforeNumbers, "Floor 2Tiles")]
    [InlineData("hit_sound", QelUtils.UnCamelCaseOptions.UnderbarToSpace, "Hit sound")]
    public void Identifiers_become_readable_names(string name, QelUtils.UnCamelCaseOptions options, string expected) =>
        Assert.Equal(expected, QelUtils.UnCamelCase(name, options));

    /// <summary>
    /// A tag runs from the last "&lt;" before a "&gt;" to this "&gt;", so the first bracket of
    /// "a&lt;&lt;b&gt;c" stays. Brackets in the wrong order are plain text.
    /// </summary>
    [Theory]
    [InlineData("a<b>b</b>c", "abc")]
    [InlineData("a<<b>c", "a<c")]
    [InlineData("a>b<c", "a>b<c")]
    public void Rich_text_tags_are_removed(string text, string expected) => Assert.Equal(expected, QelUtils.RemoveRichTags(text));

    [Theory]
    [InlineData("Don’t Stop", "don't")]
    [InlineData("Don't Stop", "don’t")]
    [InlineData("ガラス", "がらす")]
    [InlineData("ABC", "ＡＢＣ")]
    public void Searches_find_other_spellings_of_a_text(string text, string search) => Assert.True(text.MatchesSearch(search));

    [Fact]
    public void Shortcuts_name_keys_by_their_labels()
    {
        // Returns null for other keys, which makes the code fall back to its own names, such as
        // the Mac's "fn-backspace" for Delete.
        Input.LabelOf = static key => key == KeyCode.Semicolon ? "ö" : null;
        DeviceInfo.Platform = Platform.Mac;
        Assert.Equal("opt-ö", QelEditorUtils.KeyComboToString(false, false, alt: true, KeyCode.Semicolon));
        Assert.Equal("cmd-fn-backspace", QelEditorUtils.KeyComboToString(true, false, KeyCode.Delete));
    }

    [Fact]
    public void Numeric_helpers_return_the_expected_values()
    {
        // The result takes the sign of the divisor, unlike C#'s % operator: -7 = -3 × 3 + 2, and 7
        // = -3 × -3 - 2.
        Assert.Equal((1, 2, -2), (QelUtils.FlooredModulo(7, 3), QelUtils.FlooredModulo(-7, 3), QelUtils.FlooredModulo(7, -3)));
        // A tiny excess counts as rounding error: 4.0005 stays at 4, while 4.1 goes up to 6.
        Assert.Equal((4, 6, 6),
            (QelUtils.CeilToNearestMultiple(4.0005f, 2), QelUtils.CeilToNearestMultiple(4.1f, 2),
            QelUtils.CeilToNearestMultiple(6.0005f, 2)));
        // Silence gives the lower limit of -80, where a bare logarithm would give minus infinity.
        Assert.Equal((-80, -10, 0, 5),
            (QelUtils.ToDecibels(0), QelUtils.ToDecibels(0.5f), QelUtils.ToDecibels(1), QelUtils.ToDecibels(1.5f)));
        Assert.Equal((270, 180, 0),
            ((-Vector2.UnitY).FindAngleAtan2(), (-Vector2.UnitX).FindAngleAtan2(), Vector2.Zero.FindAngleAtan2()));
        // The argument is the number of values, so 4 of 5 wraps to 0, and 0 goes back to 4. A
        // count of 0 means no wrapping.
        Assert.Equal((0, 5, 4), (4.IncrementWrap(5), 4.IncrementWrap(0), 0.DecrementWrap(5)));
        // The blue value 0.5 is first rounded to the byte 128, so the hue is about 329.882. Exact
        // halves would give 330, which three decimals tell apart.
        Assert.Equal(360 - 60 * 128 / 255f, QelUtils.GetHue(new Color(1, 0, 0.5f)), 3);
    }

    [Fact]
    public void Helpers_for_colours_vectors_folders_and_other_things_return_the_expected_values()
    {
        Assert.Equal((12f, 0.5f), (QelUtils.PitchPercentToSemitones(2), QelUtils.PitchSemitonestoPercent(-12)));
        Assert.Equal(new Vector2(3, 4), QelUtils.SetIfNaN(new Vector2(float.NaN, 4), new Vector2(3, 5)));
        Assert.Equal((true, false, true, false),
            (QelUtils.IsHex("09aF"), QelUtils.IsHex("0G"), QelUtils.IsDigitsOnly("07"), QelUtils.IsDigitsOnly("-7")));
        Assert.True(QelUtils.ApproximatelyXY(new Vector3(1, 2, 3), new Vector3(1, 2, 4)));
        Assert.True(QelUtils.HexToColor("11223344").IsNear(0x11223344u.RGBAToColor()));
        Assert.True(QelUtils.HexToColor("22334411").IsNear(0x11223344u.ARGBToColor()));
        Color color = QelUtils.CycleColor(Color.White);
        // Arguments are evaluated from left to right, so the old colour is compared with the new
        // one that the second argument assigns.
        for (int i = 0; i < 50; i++) Assert.NotEqual(color, color = QelUtils.CycleColor(color));
        Assert.Equal((2, 3), (((int)0b1010).CountBits(), (KeyModifier.Shift | KeyModifier.Control | KeyModifier.Alt).CountBits()));
        // The axis runs through the origin and needn't have length 1. A zero axis gives the origin
        // instead of NaN from a division by zero.
        Assert.Equal(new Vector3(2, 0, 0), new Vector3(5, 0, 0).NearestPointOnAxis(new Vector3(2, 7, 0)));
        Assert.Equal(Vector3.Zero, Vector3.Zero.NearestPointOnAxis(Vector3.One));
        Assert.Equal(new Vector3(2, 1, 0), Vector3.UnitX.NearestPointOnLine(new Vector3(2, 7, 0), new Vector3(0, 1, 0), isNormalized: true));
        Assert.Equal(0, Vector2.Distance(new Vector2(1, 2), new Vector2(2, 1).RotateAroundPoint(Vector2.One, MathF.PI / 2)), 0.0001f);
        Assert.Equal((new Vector3(9, 2, 3), new Vector3(1, 9, 3), 1.5f),
            (new Vector3(1, 2, 3).WithX(9), new Vector3(1, 2, 3).WithY(9), new Vector2(3, 2).GetRatio()));
        // Case and a final slash are ignored. A folder is not below itself, and "/ab" is not below
        // "/a", though its text starts the same.
        Assert.Equal((true, false, false), (QelUtils.IsSubDirectoryOf("/a/B/c", "/A/"), QelUtils.IsSubDirectoryOf("/a/b", "/a/b"),
            QelUtils.IsSubDirectoryOf("/ab/c", "/a")));
        Assert.True(QelUtils.CheckForProcess(System.Diagnostics.Process.GetCurrentProcess().ProcessName));
        var values = new Dictionary<string, object> { ["one"] = 1 };
        Assert.True(values.TryGetValueAs("one", out int found, 0));
        // A value of another type counts as missing: the result is false and the fallback, without
        // an exception.
        Assert.False(values.TryGetValueAs("one", out string other, "none"));
        Assert.Equal((1, "none"), (found, other));
    }

    [Fact]
    public void Helper_components_and_extensions_of_transforms_work()
    {
        Transform thing = new SceneObject("thing").Transform;
        thing.MoveZ(1);
        thing.TranslateX(2);
        // MoveZ sets the coordinate and TranslateZ adds to it, so z is 1 + 3 = 4.
        thing.TranslateZ(3);
        thing.ScaleZ(4);
        Assert.Equal((new Vector3(2, 0, 4), new Vector3(1, 1, 4)), (thing.LocalPosition, thing.LocalScale));
        thing.LocalMoveZ(5);
        Assert.Equal(5, thing.Position.Z);

        var board = SceneObject.MakeRect("board");
        board.Transform.LocalEulerDeg = new Vector3(0, 0, 90);
        Text words = board.Add<Text>();
        words.ShadowOffset = new Vector2(0, -2);
        board.Add<AbsoluteRotationShadow>();
        Frames(1);
        // The board is turned by 90 degrees, so the offset is turned back by 90: (0, -2) becomes
        // (-2, 0), and on screen the shadow still falls downwards.
        Assert.Equal(0, Vector2.Distance(new Vector2(-2, 0), words.ShadowOffset), 0.001f);

        var asleep = new SceneObject("asleep");
        asleep.SetActive(false);
        thing.Object.Add(new SetActiveAtAwake { objectsToSetActive = [asleep] });
        // No frame has passed, so Awake has to run while the component is being added.
        Assert.True(asleep.ActiveSelf);

        Assert.Null(OneOfScene.Instance);
        OneOfScene first = thing.Add<OneOfScene>();
        SceneObject second = new SceneObject("second");
        second.Add<OneOfScene>();
        Frames(1);
        // The first instance wins, and the whole object of the second one disappears, not just its
        // component.
        Assert.Equal((first, false), (OneOfScene.Instance, second.Exists()));

        // Nothing adds this component: reading Instance creates it. It must then outlive the scene
        // change below, so the same object is found afterwards.
        OneOfRun held = OneOfRun.Instance!;
        Scenes.Register("next", static () => { });
        Scenes.Load("next");
        Frames(2);
        Assert.Same(held, OneOfRun.Instance);

        IEnumerator Answer()
        {
            yield return null;
            yield return 5;
        }
        var asked = new CoroutineWithData(held, Answer());
        Frames(3);
        // The result is the value yielded last, so the null of the first step is replaced by 5.
        Assert.Equal((true, 5), (asked.coroutine.IsDone, asked.result));
        Assert.NotEmpty(held.Object.Add<QelNote>().text);
    }

    private sealed class OneOfScene : SingletonOneScene<OneOfScene>;

    private sealed class OneOfRun : Singleton<OneOfRun>;

    [Fact]
    public void Sorting_by_keys_is_stable()
    {
        List<string> items = ["A", "B", "C"];
        List<int> keys = [2, 1, 2];
        // The keys are sorted along with the items and are now 1, 2, 2. The second sort starts
        // from there, and A stays before C both times because their keys are equal.
        items.BubbleSort(keys);
        Assert.Equal(["B", "A", "C"], items);
        items.InverseBubbleSort(keys);
        Assert.Equal(["A", "C", "B"], items);
        Assert.Equal([2, 2, 1], keys);
    }

    /// <summary>
    /// The cases mark both limits: 1 to 8 April, and 24 October to 2 November, a range that crosses
    /// the end of a month.
    /// </summary>
    [Theory]
    [InlineData(4, 1, true, false)]
    [InlineData(4, 8, true, false)]
    [InlineData(4, 9, false, false)]
    [InlineData(3, 31, false, false)]
    [InlineData(10, 24, false, true)]
    [InlineData(11, 2, false, true)]
    [InlineData(10, 23, false, false)]
    [InlineData(11, 3, false, false)]
    public void April_Fools_and_Halloween_are_recognised_by_date(int month, int day, bool isAprilFools, bool isHalloween)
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
            // The key is released in a frame of its own, so that pressing the same key next counts
            // as a new press.
            Input.Queue(new InputEvent(InputEventKind.KeyUp, key));
            Input.BeginFrame();
            return isTyped;
        }
        // The second A is wrong and resets the code without counting as a new first key, so the B
        // after it fails too. Only the next A and B complete it, and the last B finds the code
        // started over.
        KeyCode[] typed = [KeyCode.A, KeyCode.A, KeyCode.B, KeyCode.A, KeyCode.B, KeyCode.B];
        Assert.Equal([false, false, false, false, true, false], typed.Select(IsTypedWith));
    }

    [Fact]
    public void A_stronger_shake_during_another_one_still_returns_to_the_original_position()
    {
        var thing = new SceneObject("thing").Add<scrThingShake>();
        thing.Transform.LocalPosition = new Vector3(3, 4, 5);
        thing.Shake(60, 2);
        Frames(1);
        thing.Shake(60, 1);
        // Both later calls come while the thing is displaced. If either took the current position
        // as the one to return to, the thing would end up beside its original place.
        thing.Shake(30, 9);
        Frames(1);
        Assert.NotEqual(new Vector3(3, 4, 5), thing.Transform.LocalPosition);
        // With time stopped, the shake must not leave the thing displaced, even though it has not
        // run its full length.
        Time.Scale = 0;
        Frames(5);
        Assert.Equal(new Vector3(3, 4, 5), thing.Transform.LocalPosition);
    }

    /// <summary>
    /// Only the scheme decides, so a plain path without one is refused like a file address.
    /// </summary>
    [Theory]
    [InlineData("https://example.org/a?b=c", true)]
    [InlineData("mailto:someone@example.org", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("/usr/bin/true", false)]
    [InlineData("javascript:alert(1)", false)]
    public void Only_web_and_mail_addresses_are_opened(string address, bool isAllowed) =>
        Assert.Equal(isAllowed, Links.IsAllowed(address));

    /// <summary>
    /// A percent sign in a file name must itself become %25, or "%20" would be read back as a
    /// space. An unescaped # would cut off the rest as a fragment, and ü becomes its two UTF-8
    /// bytes.
    /// </summary>
    [Theory]
    [InlineData("a/b%20c#d.png", "a/b%2520c%23d.png")]
    [InlineData("ü.png", "%C3%BC.png")]
    public void Special_characters_in_file_addresses_are_escaped(string path, string escaped) =>
        Assert.Equal(new Uri(Path.GetFullPath("/")).AbsoluteUri + escaped, QelUtils.ToFileUri(Path.GetFullPath("/" + path)));
}
