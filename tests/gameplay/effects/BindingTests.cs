/*
 * Checks how the events of a level become effects on its tiles: when they start, how often they
 * repeat, which wait for a judgement, and how their texts are parsed. Most tests build a short
 * path with some events, then look at the effects bound to a tile or held by the scheduler,
 * without playing. The expected times rest on a beat of 0.6 seconds, which is also the time from
 * one tile to the next, and on 180 degrees per beat.
 */
using System.Globalization;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

public class BindingTests : EffectTest
{
    /// <summary>
    /// The offset of 90 degrees is half a beat, so each flash starts 0.3 seconds after its tile.
    /// </summary>
    private static LevelEvent Flash(int tile, string tag = "") =>
        Event(tile, LevelEventType.Flash, ("eventTag", tag), ("angleOffset", 90f));

    /// <summary>
    /// The count goes into both properties, so it applies whether the type repeats by beats or by
    /// tiles.
    /// </summary>
    private static LevelEvent Repeat(
        int tile, RepeatType type, int count, float interval, string tag, bool onCurrentTile = false) =>
        Event(tile, LevelEventType.RepeatEvents, ("repeatType", type), ("repetitions", count), ("floorCount", count),
            ("interval", interval), ("tag", tag), ("executeOnCurrentFloor", onCurrentTile));

    [Fact]
    public void Repetitions_are_limited_for_the_whole_level()
    {
        LevelEvent[] events =
        [
            Event(1, LevelEventType.RepeatEvents, ("tag", "a"), ("repetitions", int.MaxValue)),
            .. Enumerable.Range(0, 30).Select(static _ => Event(1, LevelEventType.Flash, ("eventTag", "a"))),
        ];
        var repeats = new EventRepeats(events);
        // One event gets at most 100,000 repetitions. The other 29 flashes then share the
        // remaining 400,000, so the level as a whole stops at 500,000.
        Assert.Equal(100_000, repeats.RepeatFor(events[1]).Count);
        Assert.Equal(400_000, events.Skip(2).Sum(e => repeats.RepeatFor(e).Count));
    }

    [Fact]
    public void An_effect_starts_at_its_angle_offset_from_the_tile()
    {
        Bind(6, Flash(2));
        Assert.Equal(Tiles[2].entryTime + 0.3, EffectsOf<ffxFlashPlus>(2).Single().startTime, 1e-5);
    }

    [Theory]
    // The first row repeats every half beat. An interval of 0 beats repeats from tile to tile, and -1 repetitions remove the
    // effect itself.
    [InlineData(RepeatType.Beat, 3, 0.5f, false, "2 2 2 2", "0 0.3 0.6 0.9")]
    [InlineData(RepeatType.Floor, 2, 1f, false, "2 2 2", "0 0.6 1.2")]
    [InlineData(RepeatType.Floor, 2, 1f, true, "2 3 4", "0 0.6 1.2")]
    [InlineData(RepeatType.Beat, 2, 0f, true, "2 3 4", "0 0.6 1.2")]
    [InlineData(RepeatType.Floor, 99, 1f, true, "2 3 4 5", "0 0.6 1.2 1.8")]
    [InlineData(RepeatType.Beat, -1, 1f, false, "", "")]
    public void Repetitions_of_effects_are_spaced_by_beats_or_by_tiles(RepeatType type, int count, float interval, bool onCurrentTile, string tiles, string delays)
    {
        // The flash has only the tag b, one word of the repeated tags, and that suffices. The
        // flash on tile 1 has another tag and must stay single.
        Bind(6, Flash(2, "b"), Flash(1, "other"), Repeat(2, type, count, interval, "a b", onCurrentTile));
        var made = Tiles.SelectMany(static tile => EffectsOf<ffxFlashPlus>(tile.seqID))
            .Where(static flash => flash.sourceLevelEvent!.floor == 2).OrderBy(static flash => flash.startTime).ToList();
        // The tile that holds a copy differs from its start time: copies stay on tile 2 unless
        // they are to run on the current tile. The row with 99 repetitions ends at tile 5 for want
        // of further tiles.
        Assert.Equal(tiles, string.Join(" ", made.Select(static flash => flash.floorID)));
        double first = Tiles[2].entryTime + 0.3;
        Assert.Equal(delays, string.Join(" ",
            made.Select(flash => Math.Round(flash.startTime - first, 3).ToString(CultureInfo.InvariantCulture))));
        Assert.Single(EffectsOf<ffxFlashPlus>(1));
    }

    [Fact]
    public void A_huge_number_of_repetitions_is_clamped()
    {
        LevelEvent repeat = Repeat(2, RepeatType.Beat, int.MaxValue, 0.001f, "a");
        // A count that overflowed would turn negative and fall below the range.
        Assert.InRange(new EventRepeats([repeat]).RepeatFor(Flash(2, "a")).Count, 1, 100_000);
    }

    [Fact]
    public void Conditional_events_wait_for_their_judgement_and_are_not_repeated()
    {
        LevelEvent conditions = Event(2, LevelEventType.SetConditionalEvents,
            ("perfectTag", "x"), ("hitTag", "y"), ("earlyPerfectTag", "NONE"), ("latePerfectTag", "z"), ("lossTag", "x"));
        Bind(6, conditions, Flash(2, "x"), Flash(2, "y"), Flash(2, "x y"), Repeat(2, RepeatType.Beat, 3, 1, "x"));
        List<ffxFlashPlus> flashes = EffectsOf<ffxFlashPlus>(2);
        Assert.Equal([flashes[0]], Tiles[2].perfectEffects);
        Assert.Equal([flashes[0]], Tiles[2].lossEffects);
        // The early tag is NONE, so the hit tag y applies instead. The late tag z is a real tag
        // that no event has, so nothing is bound there, not even y.
        Assert.Equal([flashes[1]], Tiles[2].earlyPerfectEffects);
        Assert.Empty(Tiles[2].latePerfectEffects);
        // Conditions compare the whole tag "x y", repetitions each of its words.
        Assert.Contains(flashes[2], Scheduler.effects);
        Assert.DoesNotContain(flashes[0], Scheduler.effects);
    }

    [Theory]
    [InlineData("(-3,ThisTile)", 1, 0)]
    [InlineData("2, End", 0, 2)]
    [InlineData("(5,Start)", 0, 2)]
    [InlineData("-1,End", 0, 1)]
    public void Tile_references_are_parsed_and_clamped_to_the_path(string text, int from, int expected)
    {
        // Two angles make three tiles, 0 to 2. From tile 1, three tiles back would be -2 and
        // becomes 0; two after the end would be 4 and becomes 2.
        Build(0, 0);
        Assert.Equal(expected, scnGame.IDFromTile(scnGame.StringToTile(text), from, Tiles));
    }

    [Theory]
    [InlineData("Foo ( 1 , 2.5 , true )", "Foo", new object[] { 1, 2.5f, true })]
    [InlineData("SetDecorationVisibility(str:lamps,false)", "SetDecorationVisibility", new object[] { "lamps", false })]
    [InlineData("Foo()", "Foo", new object[0])]
    [InlineData("Foo", "", new object[0])]
    [InlineData("(1)", "(1)", new object[0])]
    [InlineData("x=Foo(1)", "", new object[0])]
    public void Method_calls_in_events_are_parsed(string text, string name, object[] arguments)
    {
        (string Name, object[] Arguments) call = ffxCallMethod.Parse(QelUtils.TrimAllSpaces(text));
        Assert.Equal(name, call.Name);
        Assert.Equal(arguments, call.Arguments);
    }

    [Fact]
    public void A_method_call_whose_text_argument_lacks_the_str_prefix_causes_no_exception()
    {
        Bind(6);
        ffxPlusBase call = scnGame.ApplyEvent(Event(2, LevelEventType.CallMethod, ("method", "HideDecorations(lamp)")), Bpm, 1, Tiles)!;
        // There is nothing to assert, as an exception would fail the test.
        call.StartEffect();
    }

    [Fact]
    public void AddComponent_accepts_only_listed_components_and_valid_values()
    {
        // The duration of 2 beats is 1.2 seconds, and the offset of 180 degrees delays the start
        // by one beat, to the entry of the next tile.
        void Add(string component, string properties) => scnGame.ApplyEvent(Event(2, LevelEventType.AddComponent,
            ("component", component), ("properties", properties), ("duration", 2f), ("angleOffset", 180f)), Bpm, 1, Tiles);
        Bind(6);
        // The invalid duration leaves that of the event in force, and the unknown property is
        // ignored.
        Add("ffxFlashPlus", "\"FG\": true, \"startColor\": \"ff0000\", \"duration\": \"x\", \"nothing\": 1");
        // A number too large for an int becomes the largest int, and an undefined ease becomes
        // linear.
        Add("ffxLightBridge", "\"tileRange\": 1e30, \"ease\": \"999\"");
        Add("scrController", "");
        Add("System.IO.File", "");
        ffxFlashPlus flash = EffectsOf<ffxFlashPlus>(2).Single();
        Assert.True(flash.FG);
        Assert.Equal(Color.Hex("ff0000"), flash.startColor);
        Assert.Equal(1.2f, flash.duration, 1e-5);
        Assert.Equal(Tiles[3].entryTime, flash.startTime, 1e-5);
        ffxLightBridge bridge = EffectsOf<ffxLightBridge>(2).Single();
        Assert.Equal((int.MaxValue, Ease.Linear), (bridge.tileRange, bridge.ease));
        Assert.Null(Tiles[2].Get<scrController>());
    }
}
