/*
 * Checks how the phone menu's map data becomes linked rows of placed screens, without creating the
 * screens themselves. Read decodes the JSON text and evaluates the visibility conditions; Build
 * then links the groups and calculates positions. After a change of the conditions or the window,
 * the matching step has to be repeated before positions are compared.
 */
using System.Numerics;
using Tessaroon.Engine;
using Tessaroon.Tests.Gameplay;

namespace Tessaroon.Tests.Menus;

/// <summary>The data of the phone menu's maps: which screens are visible, and where they are.</summary>
public class PhoneMapTests : PlayTest
{
    /// <summary>
    /// A row of screens with others to the left, to the right and below. The row directly below has only one screen, which is
    /// hidden, and leads to another row.
    /// </summary>
    private const string Branches = """
        {"rootGroup": "root", "groups": [
            {"name": "root", "leftGroup": "left", "rightGroup": "right", "downGroup": "hidden",
                "screens": [{"type": "blank"}, {"type": "unheard of"}, {"type": "blank"}]},
            {"name": "left", "screens": [{"type": "blank"}, {"type": "blank"}]},
            {"name": "right", "horizontalGap": 0.5, "screens": [{"type": "portal", "world": "1"}, {"type": "blank"}]},
            {"name": "hidden", "downGroup": "below", "screens": [{"type": "blank", "visibleIf": ["condition:XF"]}]},
            {"name": "below", "screens": [{"type": "blank", "visibleIf": ["stage:-1", "unheard:of"]}]}]}
        """;

    private void MakeCamera() => World.Construct(() => PlayStage.Build(isLevel: false));

    /// <summary>
    /// Exceptions from decoding pass through to the caller, which the test of invalid maps relies
    /// on.
    /// </summary>
    private static MobileMenuMap Read(string text)
    {
        var map = new MobileMenuMap();
        map.Decode((Dictionary<string, object?>)Json.Parse(text)!);
        map.EvaluateAllConditions();
        return map;
    }

    /// <summary>
    /// Lists x,y for each screen of the group, rounded to one decimal. The invariant format keeps
    /// the decimal point from depending on the system's language.
    /// </summary>
    private static string PlacesOf(MobileMenuGroup group) => string.Join(" ", group.Select(static screen =>
        FormattableString.Invariant($"{screen.transformPosition.X:0.#},{screen.transformPosition.Y:0.#}")));

    [Fact]
    public void Rows_are_linked_and_those_without_visible_screens_are_skipped()
    {
        // The positions depend on the view, so a camera and a window size have to exist before
        // Build.
        MakeCamera();
        Window.SetSize(1600, 800);
        Host.RunFrame();
        MobileMenuMap map = Read(Branches);
        map.Build(instantiate: false);
        Dictionary<string, MobileMenuGroup> groups = map.groupLUT;
        // The root row has two places for three screens, because the one of unknown type is left
        // out. The left row runs outwards from -16 to -32. The lowest row is visible in spite of
        // its unusual conditions and takes the place directly below the root.
        Assert.Equal(["0,5 16,5", "-16,5 -32,5", "36,5 48,5", "0,-5"],
            new[] { "root", "left", "right", "below" }.Select(name => PlacesOf(groups[name])));
        // The links must skip the hidden row in both directions, or a player could move down but
        // not back up.
        Assert.Equal((groups["below"], groups["root"]),
            (groups["root"].linkedGroup[MoveDirection.Down], groups["below"].linkedGroup[MoveDirection.Up]));
        // This meets the hidden row's condition. It moves in at -5 and pushes the lowest row by 10
        // to -15.
        Persistence.unlockedXF = true;
        map.EvaluateAllConditions();
        map.Build(instantiate: false);
        Assert.Equal(("0,-5", "0,-15"), (PlacesOf(groups["hidden"]), PlacesOf(groups["below"])));

        Window.SetSize(800, 800);
        // The frame lets the new size take effect. The square window then brings the screens
        // closer, 12 apart and not 16.
        Host.RunFrame();
        map.Build(instantiate: false);
        Assert.Equal("0,5 12,5", PlacesOf(groups["root"]));
    }

    [Theory]
    [InlineData("\"zoom\": 4", "zoom")]
    [InlineData("\"upGroup\": \"nowhere\"", "nowhere")]
    [InlineData("\"upGroup\": \"root\"", "root")]
    [InlineData("\"downGroup\": \"a\", \"upGroup\": \"a\"", "\"a\"")]
    public void An_invalid_map_throws_an_exception_that_names_the_reason(string member, string reason)
    {
        // The four cases are an unknown member, a link to a group that does not exist, a group
        // linked to itself, and one neighbour on two sides.
        string text = $$"""
            {"rootGroup": "root", "groups": [{"name": "root", {{member}}, "screens": []}, {"name": "a", "screens": []}]}
            """;
        Assert.Contains(reason, Assert.Throws<FormatException>(() => Read(text)).Message);
    }
}
