/*
 * Checks the rules by which a property definition treats its values: the range, the default for
 * empty parts, the enabled state and the conditions on other values. Some tests use the
 * definitions that GCS holds, others pass a line of JSON to Define, so that the rule under test
 * stands beside its result. Validate corrects a value that already has its final type, while
 * Decode starts from parsed JSON and also reports whether the result differs from it. An empty
 * part of a vector or pair is held as NaN.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Level;

public class DefinitionTests : LevelTest
{
    [Fact]
    public void Every_type_of_event_has_a_definition()
    {
        // IsSetting decides which of the two tables must hold the type under its name. Comparing
        // the type found there as well catches an entry that is filed under the wrong name.
        foreach (LevelEventType type in Enum.GetValues<LevelEventType>().Except([LevelEventType.None]))
            Assert.Equal(type, (EditorConstants.IsSetting(type) ? GCS.settingsInfo : GCS.levelEventsInfo)[type.ToString()].type);
    }

    [Fact]
    public void A_new_level_has_every_setting_that_the_game_reads()
    {
        var level = new LevelData();
        level.Setup();
        // Reading each public property runs its getter, so one that needs a setting missing from
        // Setup throws and fails the test. Reflection also covers properties that are added later.
        foreach (System.Reflection.PropertyInfo setting in typeof(LevelData).GetProperties()) setting.GetValue(level);
        Assert.Equal(10, level.angleData.Count);
    }

    [Fact]
    public void Out_of_range_and_empty_values_are_corrected_unless_they_are_allowed()
    {
        PropertyInfo pair = Define("""{ "name": "v", "type": "Vector2", "default": [1, 2], "min": [0, 0], "max": [5, 5] }""");
        // The empty X gets its default 1, and 7 is cut to the maximum 5.
        Assert.Equal(new Vector2(1, 5), pair.Validate(new Vector2(float.NaN, 7)));
        Assert.True(float.IsNaN(pair.Validate(new Vector2(float.NaN, 7), forceAllowEmpty: true).X));
        PropertyInfo range = Define("""{ "name": "v", "type": "FloatPair", "default": [3, 4], "min": 0, "max": 10 }""");
        // A pair has one range for both halves: NaN becomes the default 3 and 20 becomes 10.
        Assert.Equal((3, 10), range.Validate((float.NaN, 20)));
        Assert.Equal(20, Define("""{ "name": "v", "type": "Int", "max": 10, "ignoreRange": true }""").Validate(20));
    }

    /// <summary>
    /// A number outside the range moves to the nearest limit, such as -1 to 0, but an unknown enum
    /// value falls back to a default: 99 becomes Kick. Hold and MoveCamera show negative numbers
    /// that their definitions allow.
    /// </summary>
    [Theory]
    [InlineData("MoveTrack", "gapLength", "-1", 0)]
    [InlineData("FreeRoam", "countdownTicks", "-5", 0)]
    [InlineData("Pause", "duration", "1e30", 10000f)]
    [InlineData("EmitParticle", "count", "2147483647", 10000)]
    [InlineData("SetHitsound", "hitsound", "99", HitSound.Kick)]
    [InlineData("SetHitsound", "hitsound", "2", (HitSound)2)]
    [InlineData("Hold", "duration", "-1", -1)]
    [InlineData("MoveCamera", "zoom", "0", 0f)]
    [InlineData("MoveCamera", "zoom", "-300", -300f)]
    public void Values_from_files_are_only_corrected_if_their_definition_does_not_allow_them(string type, string key, string json, object held)
    {
        PropertyInfo property = GCS.levelEventsInfo[type].propertiesInfo[key];
        object? value = Json.Parse(json);
        Assert.Equal(held, property.Decode(value, out bool isChanged));
        // Expects a change exactly where the held value, as an integer, differs from the parsed
        // one: 0f becomes 0 and equals the 0 of the file, while 10000 differs from 1e30. A row
        // with a fraction would not work here, because ToInt32 rounds it.
        Assert.Equal(!Equals(Convert.ToInt32(held), value), isChanged);
    }

    [Theory]
    [InlineData("AddText", "scale", "[null, 50]", 100f, 50f)]
    [InlineData("SetParticle", "particleLifetime", "[3, null]", 3f, 2f)]
    [InlineData("MoveTrack", "scale", "[null, 50]", float.NaN, 50f)]
    public void Empty_parts_of_a_value_get_the_default_unless_the_definition_allows_them(string type, string key, string json, float first, float second)
    {
        object value = GCS.levelEventsInfo[type].propertiesInfo[key].Decode(Json.Parse(json), out _)!;
        // Vectors are turned into tuples so that both kinds of value share one comparison. Tuples
        // compare their parts with Equals, by which NaN equals NaN, as the last row needs.
        Assert.Equal((first, second), value is Vector2 vector ? (vector.X, vector.Y) : value);
    }

    [Fact]
    public void Optional_properties_start_disabled_by_default_and_others_always_start_enabled()
    {
        Assert.False(Define("""{ "name": "v", "type": "Int", "canBeDisabled": true }""").startEnabled);
        Assert.True(Define("""{ "name": "v", "type": "Int", "canBeDisabled": true, "startEnabled": true }""").startEnabled);
        // Without canBeDisabled the property could not be switched on again, so startEnabled is
        // ignored.
        Assert.True(Define("""{ "name": "v", "type": "Int", "startEnabled": false }""").startEnabled);
    }

    [Theory]
    [InlineData("enabled", "Enabled", true)]
    [InlineData("enabled", "false", false)]
    [InlineData("intensity", "0.1", true)]
    [InlineData("filter", "Grayscale", true)]
    [InlineData("filter", "Sepia", false)]
    public void Conditions_compare_values_according_to_their_type(string key, string expected, bool holds)
    {
        // Only the intensity is set; the other rows rely on the defaults of the event. The text
        // 0.1 has to be compared as a float, since 0.1f is not equal to the double 0.1.
        var evnt = new LevelEvent(1, LevelEventType.SetFilter) { ["intensity"] = 0.1f };
        Assert.Equal(holds, evnt.info.propertiesInfo[key].ValueMatch([(key, expected)], evnt));
    }

    [Fact]
    public void A_condition_on_a_vector_only_holds_while_the_property_is_enabled()
    {
        var evnt = new LevelEvent(1, LevelEventType.MoveTrack) { ["scale"] = new Vector2(1.5f, 2) };
        List<(string, string)> condition = [("scale", "1.5,2")];
        // The scale has the right value but starts disabled, so the condition fails until the next
        // line enables it.
        Assert.False(evnt.info.propertiesInfo["scale"].ValueMatch(condition, evnt));
        evnt.disabled["scale"] = false;
        Assert.True(evnt.info.propertiesInfo["scale"].ValueMatch(condition, evnt));
    }

    private static PropertyInfo Define(string json) => new(Json.ParseObject(json)!, null);
}
