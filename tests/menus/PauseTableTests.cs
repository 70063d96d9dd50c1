/*
 * Checks the two JSON tables of the pause menu, which refer to code, texts and icons by plain
 * strings that no compiler checks. One test flattens the tabs of the settings table into rows,
 * gathers the text keys they need and looks them all up at the end. The other goes from each
 * button to the enum value, text and icon it names, and then from the menu variants back to the
 * buttons.
 */
using Tessaroon.Engine;
using Tessaroon.Tests.Engine;

namespace Tessaroon.Tests.Menus;

/// <summary>The data files for the settings and the buttons of the pause menu match the code, the texts and the icons.</summary>
public class PauseTableTests : EngineTest
{
    private static Dictionary<string, object?> Read(string name) => Json.ParseObject(Content.ReadText($"data/{name}.json")!)!;

    [Fact]
    public void Every_setting_has_its_texts_and_an_effect()
    {
        var rows = Read("PauseMenuSettings").Values.SelectMany(static tab => (List<object?>)tab!)
            .Cast<Dictionary<string, object?>>().ToList();
        Assert.Equal(rows.Count, rows.DistinctBy(static row => row["name"]).Count());
        List<string> keys = [.. Read("PauseMenuSettings").Keys.Select(static tab => "category." + tab)];
        foreach (Dictionary<string, object?> row in rows)
        {
            string name = (string)row["name"]!, type = (string)row["type"]!;
            Assert.True(type == "Action" || SettingsTable.Values.ContainsKey(name), name);
            keys.Add(name);
            if (!type.StartsWith("Enum:", StringComparison.Ordinal) || type == "Enum:Language") continue;
            // Cuts off the five characters of "Enum:", so the rest has to name a type in the
            // Tessaroon namespace. With throwOnError a misspelt type fails here.
            Type choices = typeof(SettingsTable).Assembly.GetType("Tessaroon." + type[5..], throwOnError: true)!;
            keys.AddRange(Enum.GetNames(choices).Select(value => $"{choices.Name}.{value}"));
        }
        Assert.DoesNotContain(keys, static key => !Localization.ExistsLocalizedString("pauseMenu.settings." + key));
    }

    [Fact]
    public void Every_variant_of_the_pause_menu_has_buttons_with_a_text_and_an_icon()
    {
        Dictionary<string, object?> table = Read("PauseMenuButtons");
        var buttons = (Dictionary<string, object?>)table["Buttons"]!;
        foreach ((string type, object? entry) in buttons)
        {
            var button = (Dictionary<string, object?>)entry!;
            Assert.True(Enum.TryParse(type, out PauseMenu.ButtonType _), type);
            Assert.True(Localization.ExistsLocalizedString((string)button["qelString"]!), type);
            Assert.True(Content.Exists($"icons/new/{button["icon"]}.svg"), type);
        }
        // This is the opposite direction: each place must occur in a list of at least one button,
        // whichever field holds that list.
        foreach (string place in new[] { "Linux", "Mac", "Windows", "Pause", "NoPrevious", "NoNext", "NoPreviousOrNext",
            "Practice" })
            Assert.Contains(buttons.Values, entry => ((Dictionary<string, object?>)entry!).Values.OfType<List<object?>>()
                .Any(list => list.Contains(place)));
        Assert.All((List<object?>)table["CLSPause"]!, name => Assert.Contains((string)name!, buttons.Keys));
    }
}
