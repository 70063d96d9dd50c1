/*
 * Checks that level files of different versions load, are converted to current properties and
 * survive saving. Load reads a fixture from disk and Read decodes a text; both demand the status
 * Successful, so each test starts from a level that loaded without complaint. Many tests save a
 * level and read the result again, because a conversion is complete only if its outcome is also in
 * the saved text. Others look at single values, the notation of numbers or the influence of the
 * culture.
 */
using System.Globalization;
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Level;

public class LevelFileTests : LevelTest
{
    /// <summary>
    /// Names of fixtures without their extension. A new name joins the test of loading and saving,
    /// but the other tests list or name their fixtures themselves.
    /// </summary>
    public static TheoryData<string> Files => ["v1", "v4", "v7", "v11", "v14", "v15"];

    private static LevelData Load(string name)
    {
        var level = new LevelData();
        // The name serves as the message, so a failure tells which fixture could not be loaded.
        Assert.True(level.LoadLevel(Fixture(name + ".korvex"), out LoadResult status), name);
        Assert.Equal(LoadResult.Successful, status);
        return level;
    }

    /// <summary>
    /// Takes the text of a level, which must be a JSON object, and skips the handling of paths and
    /// files in LoadLevel.
    /// </summary>
    private static LevelData Read(string text)
    {
        var level = new LevelData();
        level.Decode(Json.ParseObject(text)!, out LoadResult status);
        Assert.Equal(LoadResult.Successful, status);
        return level;
    }

    [Theory, MemberData(nameof(Files))]
    public void Loading_and_saving_a_level_a_second_time_changes_nothing(string name)
    {
        // The fixture itself can't be compared, because loading converts old properties. The first
        // save is already in the current form, so a second pass must repeat it exactly.
        string once = Load(name).Encode();
        Assert.Equal(once, Read(once).Encode());
        // Levels are saved as version 15 whatever they were before. The space behind the number
        // belongs to the written form.
        Assert.Contains("\"version\": 15 ", once);
    }

    /// <summary>
    /// The flags do not simply follow the version: v4 has no legacy flash although v1 and v7 do.
    /// The other columns change from true to false once, at different versions.
    /// </summary>
    [Theory]
    [InlineData("v1", true, true, true, true, true)]
    [InlineData("v4", false, true, true, true, true)]
    [InlineData("v7", true, false, true, true, true)]
    [InlineData("v11", false, false, false, true, true)]
    [InlineData("v14", false, false, false, false, true)]
    [InlineData("v15", false, false, false, false, true)]
    public void Levels_keep_the_behaviour_of_the_version_they_were_made_in(string name, bool flash, bool letters, bool camera, bool tween, bool noV15)
    {
        LevelData level = Load(name);
        Assert.Equal((flash, letters, camera, tween, noV15),
            (level.legacyFlash, level.isOldLevel, level.legacyCamRelativeTo, level.legacyTween, level.disableV15Features));
    }

    [Fact]
    public void Old_properties_are_converted_to_current_ones()
    {
        LevelData first = Load("v1");
        Assert.Equal("RRRURRDRRR", first.pathData);
        Assert.Equal(100, first.pitch);
        // Decorations are kept in a list of their own, so only the events at tiles 3 and 4 remain
        // here.
        Assert.Equal([3, 4], first.levelEvents.Select(e => e.floor));
        Assert.Equal(["moon.png", "star.png"], first.decorations.Select(d => d.GetString("decorationImage")));
        // The constructor with one number sets both parts, so this means 50 for X and Y.
        Assert.Equal([Vector2.Zero, new Vector2(50)], first.decorations.Select(d => d.GetVector2("parallax")));

        LevelData fourth = Load("v4");
        Assert.True(fourth.seizureWarning);
        Assert.False(fourth.bgSmoothing);
        Assert.False(fourth.levelEvents[0].GetBool("enabled"));
        Assert.Equal(80, fourth.levelEvents[1].GetInt("scalingRatio"));

        Assert.Equal([false, true, true], Load("v7").levelEvents.Select(e => e.active));
        Assert.Equal(new Vector2(150), Load("v7").levelEvents[2].GetVector2("scale"));

        LevelData eleventh = Load("v11");
        Assert.Equal(0.55f, eleventh.scalingRatio);
        LevelEvent locked = eleventh.decorations[0], stretched = eleventh.decorations[1];
        // The first decoration was locked to the camera through its components, which now shows in
        // three lock properties, a scale multiplier and a parallax of 100. The second must not
        // gain a rotation lock.
        Assert.Equal(HitboxType.Kill, locked.Get<HitboxType>("hitbox"));
        Assert.True(locked.GetBool("lockRotation") && locked.GetBool("lockScale") && locked.GetBool("lockPos"));
        Assert.Equal((0.5f, new Vector2(100)), (locked.GetFloat("scaleMultiplier"), locked.GetVector2("parallax")));
        Assert.False(stretched.GetBool("lockRotation"));
        // Just the converted component disappears from the saved text; others, such as this one,
        // are kept.
        Assert.Contains("scrThingShake", eleventh.Encode());
        Assert.DoesNotContain("scrLockToCamera", eleventh.Encode());

        LevelEvent filter = Load("v14").levelEvents[1];
        // The parameters of the filter are reached by their names with filter_ in front, and come
        // back as a float, a string and a vector.
        Assert.Equal((12.5f, "soft", new Vector2(0.5f, 0.25f)),
            (filter["filter_Speed"], filter["filter_Name"], filter["filter_Centre"]));
        Assert.Null(filter["filter_Three"]);
    }

    [Theory]
    [InlineData("AddObject")]
    [InlineData("AddParticle")]
    public void Objects_and_particles_locked_to_the_camera_in_old_levels_keep_their_size_when_saved(string type)
    {
        // The level is read as version 12 and then saved. Checking the multiplier after reading
        // the saved text proves that it is stored there and not just worked out while an old level
        // loads.
        string saved = Read($$"""
            { "angleData": [], "settings": { "version": 12, "zoom": 120 }, "actions": [
            { "floor": 0, "eventType": "{{type}}", "components": "\"scrLockToCamera\": {\"lockScale\": true}" }] }
            """).Encode();
        Assert.Equal(0.5f, Read(saved).decorations.Single().GetFloat("scaleMultiplier"));
    }

    /// <summary>
    /// The characters &lt; and / are dropped, which leaves four of the six.
    /// </summary>
    [Fact]
    public void Characters_that_are_not_tiles_are_removed_from_old_paths() =>
        Assert.Equal("RRUR", Read("""{ "pathData": "RR<U/R", "settings": { "version": 3 }, "actions": [] }""").pathData);

    [Fact]
    public void Decorations_keep_the_order_of_the_file_not_that_of_their_tiles()
    {
        // Both texts have the same depth, so their order in the file is all that separates them.
        // Sorting by floor on saving or loading would give 1, 3.
        LevelData level = Read("""
            { "angleData": [0, 0, 0], "settings": {}, "actions": [],
            "decorations": [{ "floor": 3, "eventType": "AddText", "depth": 0 }, { "floor": 1, "eventType": "AddText", "depth": 0 }] }
            """);
        Assert.Equal([3, 1], Read(level.Encode()).decorations.Select(static text => text.floor));
    }

    /// <summary>
    /// The lower-case circle is recognised, and Cone, which is no known shape, becomes a rectangle
    /// instead of failing.
    /// </summary>
    [Theory]
    [InlineData("circle", ParticleShape.Circle)]
    [InlineData("Cone", ParticleShape.Rectangle)]
    public void Names_of_particle_shapes_ignore_case_and_unknown_ones_mean_a_rectangle(string name, ParticleShape shape) =>
        Assert.Equal(shape, Read($$"""
            { "angleData": [], "settings": {}, "actions": [], "decorations": [{ "eventType": "AddParticle", "shapeType": "{{name}}" }] }
            """).decorations[0]["shapeType"]);

    [Fact]
    public void Properties_keep_even_unusual_values_when_saved_and_loaded()
    {
        // Mixes quotes, backslashes, control characters, signs that JSON uses itself and letters
        // beyond ASCII. A backslash followed by n stands right before a real line break, so
        // unescaping twice or too little would show.
        const string text = "a \"b\" \\ c\\n\nd\te\r, [1] {x} \u0001 é 星";
        var level = new LevelData();
        level.Setup();
        // Builds one event of each active type and gives its properties values that are hard to
        // write: tiny and huge numbers, empty parts, and an enum value without a name.
        foreach (LevelEventInfo info in GCS.levelEventsInfo.Values.Where(i => i.isActive))
        {
            var evnt = new LevelEvent(1, info.type);
            foreach ((string key, PropertyInfo property) in info.propertiesInfo)
            {
                // Disabled properties may be left out of the saved text, so each one is enabled
                // first.
                evnt.disabled[key] = false;
                object? awkward = property.type switch
                {
                    PropertyType.String or PropertyType.LongString or PropertyType.File or PropertyType.Color => text,
                    PropertyType.Float => 0.00001f,
                    PropertyType.Int => int.MinValue,
                    PropertyType.Vector2 => new Vector2(float.NaN, 20000000),
                    PropertyType.FloatPair => (float.NaN, -1.5e-7f),
                    PropertyType.Vector2Range => (new Vector2(1 / 3f, float.NaN), new Vector2(1e20f)),
                    PropertyType.Tile => (-3, (TileRelativeTo)9),
                    PropertyType.MinMaxGradient => new SerializedMinMaxGradient
                    {
                        color1 = text, gradient2 = SerializedGradient.FromGradient(new Gradient()),
                    },
                    _ => property.value_default,
                };
                // Reading corrects values that the definition does not allow. Without this limit
                // the loaded level would differ for that reason alone.
                evnt[key] = property.Limit(awkward);
            }
            // The advanced filter takes keys beyond its definition, here one with a text and one
            // with null.
            if (info.type == LevelEventType.SetFilterAdvanced) (evnt["filter_A"], evnt["filter_B"]) = (text, null);
            if (info.isDecoration) level.decorations.Add(evnt);
            else level.levelEvents.Add(evnt);
        }

        string once = level.Encode();
        LevelData read = Read(once);
        Assert.Equal(once, read.Encode());
        // Pairs the events by position, which works because both lists keep their order. Gradients
        // and vector ranges are left to the comparison of texts above: a third is written as
        // 0.3333333, which is not the same float when read back.
        foreach ((LevelEvent before, LevelEvent after) in level.levelEvents.Concat(level.decorations)
            .Zip(read.levelEvents.Concat(read.decorations)))
            foreach ((string key, object? value) in after.data)
                if (value is not (SerializedMinMaxGradient or ValueTuple<Vector2, Vector2>)) Assert.Equal(before[key], value);
    }

    /// <summary>
    /// Seven significant digits are kept, so 12345678 becomes 12345680, and small or large numbers
    /// are written out in full. JSON has no infinity, so it becomes 0.
    /// </summary>
    [Theory]
    [InlineData(0.0001f, "0.0001")]
    [InlineData(0.00001f, "0.00001")]
    [InlineData(1 / 3f, "0.3333333")]
    [InlineData(12345678, "12345680")]
    [InlineData(-2.5e9f, "-2500000000")]
    [InlineData(1e-10f, "0.0000000001")]
    [InlineData(float.PositiveInfinity, "0")]
    public void Numbers_are_written_without_exponents(float value, string text) =>
        Assert.Equal($"\t\"n\": {text} ", Indented(() => QelEditorUtils.EncodeFloat("n", value, lastValue: true)));

    [Fact]
    public void Pro_events_are_inactive_while_disabled_but_saved_unchanged()
    {
        LevelData level = Load("v14");
        LevelEvent call = level.levelEvents[2];
        Assert.Equal((LevelEventType.CallMethod, false), (call.eventType, call.active));
        Assert.Contains("\"method\": \"Wave(str:left,2.5)\"", level.Encode());
        // The event is inactive only because pro events are off. Writing that state would keep it
        // off after they are enabled.
        Assert.DoesNotContain("\"active\"", level.Encode());
    }

    [Fact]
    public void Saved_files_are_the_same_in_every_culture()
    {
        string usual = Load("v15").Encode();
        CultureInfo before = CultureInfo.CurrentCulture;
        try
        {
            // These cultures differ in their decimal separator or minus sign, which would spoil
            // the numbers if the current culture were used.
            foreach (string name in new[] { "de-DE", "sv-SE", "ar-SA" })
            {
                CultureInfo.CurrentCulture = new CultureInfo(name);
                // Loads the level again as well, so that reading is tested under the culture and
                // not just writing.
                Assert.Equal(usual, Load("v15").Encode());
            }
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
    }

    /// <summary>
    /// Takes a function instead of a text because the static indentation level must be set before
    /// the text is made. Level 1 gives the single tab that the test expects.
    /// </summary>
    private static string Indented(Func<string> write)
    {
        QelEditorUtils.IndentationLevel = 1;
        return write();
    }
}
