/*
 * Checks events and levels in memory: copying, reading from a dictionary, the switch for pro
 * events, editing several events at once, and texts derived from the settings. An event keeps its
 * values by key and, beside them, a disabled flag for each key, and many tests depend on how the
 * two interact. CheckProEvents is static, so a test that depends on it sets it before creating its
 * events.
 */
using System.Numerics;
using System.Text.RegularExpressions;

namespace Tessaroon.Tests.Level;

public class LevelEventTests : LevelTest
{
    [Fact]
    public void A_copied_level_and_its_original_are_independent()
    {
        var level = new LevelData();
        level.Setup();
        level.levelEvents.Add(new LevelEvent(3, LevelEventType.Flash));
        // The second copy is made from the first, before any change, so it shows whether a copy of
        // a copy still shares data.
        LevelData copy = level.Copy(), second = copy.Copy();

        copy.levelEvents[0]["duration"] = 5f;
        copy.levelEvents[0].disabled["duration"] = true;
        copy.artist = "other";
        copy.angleData[0] = 90;
        level.levelEvents[0]["duration"] = 7f;

        // Each level keeps its own duration: 7 and 5 as set above, and the default 1 in the
        // untouched copy.
        Assert.Equal([7f, 5f, 1f], new[] { level, copy, second }.Select(l => l.levelEvents[0].GetFloat("duration")));
        Assert.Equal((false, "", 0f), (level.levelEvents[0].disabled["duration"], level.artist, level.angleData[0]));
    }

    [Fact]
    public void The_property_visible_does_not_hide_its_event_and_is_not_saved_while_switched_off()
    {
        // The event has a member visible and this type also has a property of that name. The value
        // in the file belongs to the property, so the member stays true.
        var read = new LevelEvent(new() { ["eventType"] = "MoveDecorations", ["floor"] = 1, ["visible"] = false });
        Assert.Equal((true, false), (read.visible, read.disabled["visible"]));
        read.disabled["visible"] = true;
        Assert.DoesNotContain("visible", read.Encode());
    }

    /// <summary>
    /// Shape 99 is no known value, so the property counts as unused; 0 is known.
    /// </summary>
    [Theory]
    [InlineData(99, false)]
    [InlineData(0, true)]
    public void A_particle_shape_in_a_file_is_only_used_if_it_is_known(int shape, bool isUsed) =>
        Assert.Equal(isUsed, new LevelEvent(new() { ["eventType"] = "SetParticle", ["shapeType"] = shape }).IsUsed("shapeType"));

    /// <summary>Pro properties work once pro events are enabled, even if the level is open, and are saved only once.</summary>
    [Fact]
    public void Pro_properties_are_kept_until_pro_events_are_enabled()
    {
        bool isOn = false;
        // The delegate reads the local variable, so changing isOn later takes effect without
        // reading the event again.
        LevelEventInfo.CheckProEvents = () => isOn;
        var read = new LevelEvent(new() { ["eventType"] = "AddText", ["parallax"] = 0, ["components"] = "old" });
        // The value is hidden, not lost: once the switch is on, the same event returns it.
        Assert.Null(read["components"]);
        isOn = true;
        Assert.Equal("old", read["components"]);
        // Copied before the change, so that the copy must save the old value.
        LevelEvent copy = read.Copy();
        read["components"] = "new";
        // A list of exactly one entry also proves that the old value is not written beside the new
        // one.
        Assert.Equal(["new"], Components(read));
        Assert.Equal(["old"], Components(copy));

        // The pattern ends at the first quote, so it suits only values without quotes.
        static IEnumerable<string> Components(LevelEvent evnt) =>
            Regex.Matches(evnt.Encode(), "\"components\": \"(.*?)\"").Select(static found => found.Groups[1].Value);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Camera_locks_of_old_decorations_are_converted_with_or_without_pro_events(bool hasProEvents)
    {
        LevelEventInfo.CheckProEvents = () => hasProEvents;
        // The components are a text that itself holds JSON, without outer braces. The lock moves
        // into a property of its own, while scrScroller stays in the text, which is written
        // without spaces and with escaped quotes.
        var read = new LevelEvent(new()
        {
            ["eventType"] = "AddText", ["parallax"] = 0,
            ["components"] = "\"scrLockToCamera\": {\"lockRot\": true}, \"scrScroller\": {}",
        }, new LevelData { version = 12 });
        string written = read.Encode();
        Assert.Contains("\"lockRotation\": true", written);
        Assert.Contains("\"components\": \"\\\"scrScroller\\\":{}\"", written);
    }

    [Fact]
    public void Editing_several_events_leaves_values_of_empty_or_disabled_fields_unchanged()
    {
        var real = new LevelEvent(2, LevelEventType.MoveTrack) { ["scale"] = new Vector2(1, 2), ["gapLength"] = 4 };
        // Stands for the selected events while they are edited together. A NaN marks a part to
        // leave alone, so the scale (NaN, 5) turns (1, 2) into (1, 5).
        var proxy = new LevelEvent(-1, LevelEventType.MoveTrack)
        {
            isFake = true, ["scale"] = new Vector2(float.NaN, 5), ["gapLength"] = 1,
        };
        proxy.realEvents.Add(real);
        // The scale starts disabled and would be skipped; gapLength is disabled on purpose, so the
        // real event keeps its 4.
        proxy.disabled["scale"] = false;
        proxy.disabled["gapLength"] = true;
        proxy.ApplyPropertiesToRealEvents();
        Assert.Equal((new Vector2(1, 5), 4), (real.GetVector2("scale"), real.GetInt("gapLength")));
    }

    /// <summary>
    /// A remark in brackets is dropped from the artist unless nothing else would remain. Markup is
    /// removed too, and without a song the caption is empty.
    /// </summary>
    [Theory]
    [InlineData("Mira (live)", "Song", "Mira - Song")]
    [InlineData("(Mira)", "Song", "(Mira) - Song")]
    [InlineData("", "Song", "Song")]
    [InlineData("Mira", "", "")]
    [InlineData("<b>Mira</b>", "Song", "Mira - Song")]
    public void A_caption_needs_a_song_and_also_names_the_artist_if_there_is_one(string artist, string song, string caption)
    {
        var level = new LevelData();
        level.Setup();
        (level.levelSettings["artist"], level.levelSettings["song"]) = (artist, song);
        Assert.Equal(caption, level.fullCaption);
    }

    [Fact]
    public void The_results_key_depends_on_author_artist_and_song_and_stays_after_a_change()
    {
        var level = new LevelData();
        level.Setup();
        (level.levelSettings["author"], level.levelSettings["artist"], level.levelSettings["song"]) = ("a", "b", "c");
        // This is the MD5 of abc, so the three texts are joined in this order without separators.
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", level.Hash);
        level.levelSettings["song"] = "d";
        // The key was read before the song changed and must not follow it, or results stored under
        // it would be lost.
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", level.Hash);
    }

    [Fact]
    public void A_property_map_keeps_the_order_of_insertion()
    {
        var map = new PropertyMap<int> { { "b", 1 }, { "a", 2 }, { "c", 3 } };
        PropertyMap<int> copy = map.Copy();
        map.Remove("a");
        // A key that was removed goes to the end when it returns, while an overwritten one keeps
        // its place. A plain dictionary may reuse the free slot and put a back between b and c.
        map["a"] = 4;
        map["b"] = 5;
        Assert.Equal([("b", 5), ("c", 3), ("a", 4)], map.Select(e => (e.Key, e.Value)));
        Assert.Equal([("b", 1), ("a", 2), ("c", 3)], copy.Select(e => (e.Key, e.Value)));
    }
}
