/*
 * Checks the text in which decorations get components and effects get values: the parsers, the
 * behaviours on offer, the names that stored levels use, and what components do in a running
 * editor. The first tests call the static FindError methods and need no scene. The later ones call
 * OpenEditor first, since Editor and Level exist only then. Read turns encoded text back into
 * LevelData, and MembersOf looks up by reflection what a name from a level file can set.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Editor;

/// <summary>Components of decorations and effects, which level authors write as text.</summary>
public class ComponentsTests : EditorTest
{
    /// <summary>
    /// The second value is the exact part of the text that the fault must cover, and null means
    /// that no fault is expected. An empty string differs from null: in the last case the text ends
    /// too early, so a fault of length 0 is reported. The second case shows that a comma at the end
    /// is accepted, the third that two components need one between them.
    /// </summary>
    [Theory]
    [InlineData("", null)]
    [InlineData("\"scrRotate\": {\"degreesPerSecond\": 30},", null)]
    [InlineData("\"scrRotate\": {}, \"scrFloat\": {}", "\"scrFloat\"")]
    [InlineData("\"scrRotate\": 30", ": 30")]
    [InlineData("\"scrRotate\": {\"degreesPerSecond\" 30}", "30}")]
    [InlineData("\"scrRotate\": {", "")]
    public void Errors_in_the_text_of_components_are_located(string text, string? wrong)
    {
        (string Words, int Start, int Length)? fault = PropertyControl_Components.FindError(text);
        Assert.Equal(wrong, fault is { } found ? text.Substring(found.Start, found.Length) : null);
    }

    /// <summary>
    /// Effect values are written without outer braces, so in the second case the whole text is the
    /// fault. A wrong name is marked with its quotes, a value of the wrong type from the colon
    /// onwards.
    /// </summary>
    [Theory]
    [InlineData("\"startColor\": \"ff0000\", \"duration\": 2", null)]
    [InlineData("{\"startColor\": \"ff0000\"}", "{\"startColor\": \"ff0000\"}")]
    [InlineData("\"startColour\": \"ff0000\"", "\"startColour\"")]
    [InlineData("\"startColor\": [1, 0, 0]", ": [1, 0, 0]")]
    public void Errors_in_the_values_of_an_effect_are_located(string text, string? wrong)
    {
        (string Words, int Start, int Length)? fault = PropertyControl_EffectValues.FindError(text, typeof(ffxFlashPlus));
        Assert.Equal(wrong, fault is { } found ? text.Substring(found.Start, found.Length) : null);
    }

    /// <summary>
    /// The editor writes the members of a behaviour into the level's text, so each must be a field that can be set.
    /// </summary>
    [Fact]
    public void Every_offered_behaviour_has_a_help_text_and_members_that_can_be_set()
    {
        foreach (AddableBehaviour behaviour in AddableBehaviours.Kinds.SelectMany(static kind => kind.Members))
        {
            // The example must pass the same check as an author's text, because it serves as a
            // pattern for it.
            Assert.Null(PropertyControl_Components.FindError(behaviour.ExampleText));
            Assert.True(Localization.ExistsLocalizedString("editor.component." + behaviour.Name), behaviour.Name);
            // ExampleText has the form "name": {...} without outer braces, so they are added to
            // make it an object. The indexer throws if the example uses another name than the
            // behaviour's.
            var members = (Dictionary<string, object?>)Json.ParseObject("{" + behaviour.ExampleText + "}")![behaviour.Name]!;
            // GetField finds only public fields. For a property, a private field or a misspelt
            // name it returns null, which fails the pattern just as a readonly field does.
            foreach (string member in members.Keys)
                Assert.True(behaviour.Make().GetType().GetField(member) is { IsInitOnly: false }, $"{behaviour.Name}.{member}");
        }
    }

    /// <summary>
    /// If a name changed, existing levels that use it would lose a setting or an effect, or couldn't be loaded.
    /// </summary>
    [Fact]
    public void Names_that_level_files_refer_to_still_exist()
    {
        string list = Path.Combine(AppContext.BaseDirectory, "fixtures", "levels", "members.txt");
        // The list pattern needs a first character other than '#', so it skips empty lines as well
        // as comments.
        foreach (string line in System.IO.File.ReadLines(list).Where(static line => line is [not '#', ..]))
        {
            // A line holds a name and then its members: "A: b c" becomes "A", "b", "c".
            string[] names = line.Split([':', ' '], StringSplitOptions.RemoveEmptyEntries);
            IEnumerable<string>? members = MembersOf(names[0]);
            // This has to come before Except, which throws on null and would hide the helpful
            // message.
            Assert.True(members != null, $"Existing levels refer to {names[0]}: please restore the old name");
            // Only names that the list has and the program lacks are lost. Members added to the
            // program don't matter, so the list needn't grow with them.
            string lost = string.Join(", ", names[1..].Except(members));
            Assert.True(lost == "", $"Existing levels set {lost} of {names[0]}: please restore the old name");
        }
    }

    [Fact]
    public void Levels_with_components_need_pro_events_to_be_enabled()
    {
        OpenEditor();
        LevelEvent picture = Editor.AddDecoration(LevelEventType.AddDecoration);
        Persistence.enableProEvents = true;
        picture["components"] = "\"scrRotate\": {}";
        // Encoded once, so that both reads get the same text and only the setting differs between
        // them.
        string file = File;
        Assert.False(Read(file).HasInactiveProEvents);
        Persistence.enableProEvents = false;
        Assert.True(Read(file).HasInactiveProEvents);
        picture["components"] = "";
        // File encodes the level again, now without components. Pro events are still disabled
        // here, so the result depends on the level alone.
        Assert.False(Read(File).HasInactiveProEvents);
    }

    [Fact]
    public void Circle_movement_starts_at_the_decorations_position_in_every_playtest()
    {
        string path = Path.Combine(Folder, "level.korvex");
        // With two dollar signs, only doubled braces are filled in and single ones are plain JSON.
        // The array of 12 zeros gives the angles. An amplitude of 0 keeps the decoration at its
        // start, so its position can still be compared after ten frames.
        System.IO.File.WriteAllText(path, $$"""
            {"angleData": [{{string.Join(", ", new int[12])}}], "settings": {"version": 15, "zoom": 200, "position": [2, 1]}, "actions": [],
            "decorations": [{"floor": 0, "eventType": "AddDecoration", "decorationImage": "", "relativeTo": "CameraAspect", "parallax": [0, 0],
            "depth": 1, "position": [4, 2], "components": "\"dfxCircleMovement\": {\"amplitude\": 0}"}]}
            """);
        Persistence.enableProEvents = true;
        OpenEditor();
        Editor.OpenLevel(path);
        // The path is compared too, because isLoading alone doesn't tell which level is open.
        RunUntil(() => !Editor.isLoading && scnGame.instance.levelPath == path);
        // Tile 0 comes twice to show that a second playtest starts like the first, and tile 6
        // tests a start further into the level.
        foreach (int tile in new[] { 0, 0, 6 })
        {
            Select(tile);
            Editor.Play();
            Frames(10);
            scrDecoration decoration = scrDecorationManager.instance.allDecorations[0];
            var circle = decoration.childTransform.Get<dfxCircleMovement>()!;
            Assert.Equal((decoration.Transform.Position.X, decoration.Transform.Position.Y), (circle.startx, circle.starty));
            Editor.SwitchToEditMode();
        }
    }

    [Fact]
    public void Components_neither_hide_nor_move_a_picture_until_the_level_is_played()
    {
        Persistence.enableProEvents = true;
        OpenEditor();
        LevelEvent picture = Editor.AddDecoration(LevelEventType.AddDecoration);
        Frames(2);
        Vector3 home = Shown().Position;
        picture["components"] = "\"SetInactiveOnStart\": {}, \"scrMove\": {\"velocity\": [1, 0]}, "
            + "\"scrBackgroundSizeFollowCamera\": {}, \"ScreenFilter_Sepia\": {}";
        Editor.UpdateDecorationObject(picture);
        // The second round repeats the checks after a playtest, so whatever playing changed must
        // have been reset by SwitchToEditMode.
        for (int i = 0; i < 2; i++)
        {
            // If scrMove were already running, 30 frames at a velocity of 1 would show as a
            // changed position.
            Frames(30);
            Assert.Equal((true, home), (Shown().Object.IsActive, Shown().Position));
            Assert.NotNull(Shown().Get<scrBackgroundSizeFollowCamera>());
            Assert.NotNull(Shown().Get<ScreenFilter>());
            Editor.Play();
            Frames(3);
            Assert.False(Shown().Object.IsActive);
            Assert.NotNull(Shown().Get<scrMove>());
            Editor.SwitchToEditMode();
        }

        // Looked up at each call, so the checks don't depend on one object surviving the changes
        // of mode.
        Transform Shown() => scrDecorationManager.GetDecoration(picture)!.childTransform;
    }

    /// <summary>Null if nothing has this name.</summary>
    private static IEnumerable<string>? MembersOf(string name)
    {
        // Names are tried in a fixed order: events and settings, screen filters, enums used by a
        // property, and finally types in the program's own namespace. The first match decides.
        LevelEventInfo[] definitions = [.. LevelDefinitions.Events.Values, .. LevelDefinitions.Settings.Values];
        if (Array.Find(definitions, definition => definition.name == name) is { } found) return found.propertiesInfo.Keys;
        if (ScreenFilters.Find(name) is { } filter) return ScreenFilters.FieldsOf(filter).Select(static field => field.Name);
        Type? type = definitions.SelectMany(static definition => definition.propertiesInfo.Values)
            .Select(static property => property.enumType).FirstOrDefault(type => type?.Name == name)
            ?? typeof(AddableEffects).Assembly.GetType($"{nameof(Tessaroon)}.{name}");
        // Enums need their own branch, because their names are static fields, which the filter
        // below drops.
        if (type is { IsEnum: true }) return type.GetEnumNames();
        return type?.GetFields().Where(static field => field is { IsInitOnly: false, IsStatic: false })
            .Select(static field => field.Name);
    }

    /// <summary>
    /// Every call overwrites the same file, so a result must be read before the next call only if
    /// the file itself matters. Loading must succeed even if the level needs pro events that are
    /// disabled.
    /// </summary>
    private LevelData Read(string text)
    {
        string path = Path.Combine(Folder, "needs.korvex");
        System.IO.File.WriteAllText(path, text);
        var level = new LevelData();
        level.Setup();
        Assert.True(level.LoadLevel(path, out _));
        return level;
    }
}
