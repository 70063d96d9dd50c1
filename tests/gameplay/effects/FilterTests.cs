/*
 * Checks how events for filters, screen copies and scrolling change the components of the cameras.
 * Most tests bind a short path, then create events for tile 2 and start their effects directly
 * through Carry, without playing up to that tile. Frames lets the fades advance, and the results
 * are read from the materials or components. Effects start in the order in which Carry gets them
 * and find the state that earlier ones left, so the order of the arguments is part of each test.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

public class FilterTests : EffectTest
{
    /// <summary>
    /// The intensity is in percent, and 0 beats apply it at once.
    /// </summary>
    private static LevelEvent Simple(Filter filter, float intensity, float beats = 0, bool enabled = true, bool alone = false) =>
        Event(2, LevelEventType.SetFilter, ("filter", filter), ("intensity", intensity), ("duration", beats),
            ("enabled", enabled), ("disableOthers", alone));

    /// <summary>
    /// Adds the prefixes of filters and fields, so callers pass bare names. Only the fields passed
    /// here are in the event.
    /// </summary>
    private static LevelEvent Advanced(string filter, float beats, params (string Field, object Value)[] fields) =>
        Event(2, LevelEventType.SetFilterAdvanced,
            [("filter", ScreenFilters.Prefix + filter), ("duration", beats),
            .. fields.Select(static field => ("filter_" + field.Field, field.Value))]);

    /// <summary>
    /// Starts each effect right after it is created, with no frame in between. An event that yields
    /// no effect ends the test with an exception.
    /// </summary>
    private static void Carry(params ReadOnlySpan<LevelEvent> events)
    {
        foreach (LevelEvent levelEvent in events) scnGame.ApplyEvent(levelEvent, Bpm, 1, Tiles)!.StartEffect();
    }

    /// <summary>
    /// Reads each field as a vector, whatever its kind. A single number is in X, and a colour has
    /// its blue part in Z.
    /// </summary>
    private static Vector4 Value(Filter filter, string field) =>
        ((ScreenFilter)Scheduler.filterToComp[filter]).Material.GetVector(Shader.PropertyId(field));

    private static bool IsOn(Filter filter) => Scheduler.filterToComp[filter].Enabled;

    [Fact]
    public void The_camera_has_every_filter_and_intensity_changes_at_most_one_field()
    {
        // For these filters the intensity is expected to change no field at all. For the other
        // screen filters it must change exactly one.
        Filter[] onlySwitched =
        [
            Filter.Invert, Filter.EightiesTV, Filter.FiftiesTV, Filter.Arcade, Filter.Glitch, Filter.Neon, Filter.Handheld,
            Filter.NightVision, Filter.Funk, Filter.Weird3D, Filter.EdgeBlackLine, Filter.SuperDot,
        ];
        Assert.Empty(Enum.GetValues<Filter>().Except(Scheduler.filterToComp.Keys));
        foreach ((Filter filter, Component component) in Scheduler.filterToComp)
        {
            Assert.False(component.Enabled);
            if (component is not ScreenFilter screen) continue;
            IReadOnlyList<ShaderProperty> fields = ScreenFilters.FieldsOf(screen.Material.Shader);
            // A local function, so that each call reads the material again. The fields keep their
            // order, which lets Zip below pair each old value with the new value of the same
            // field.
            Vector4[] Values() => [.. fields.Select(field => screen.Material.GetVector(field.Id))];
            Vector4[] before = Values();
            // The intensity must not produce the default value of a field, or that filter would
            // seem unchanged and the count would be 0 instead of 1.
            FilterIntensity.Apply(filter, screen, 0.43f);
            Assert.Equal(onlySwitched.Contains(filter) ? 0 : 1,
                Values().Zip(before).Count(static pair => pair.First != pair.Second));
        }
    }

    /// <summary>
    /// The conversions differ by filter. For WaterDrop a higher percentage gives a smaller number,
    /// Aberration is at 0 in the middle of its range, and the sizes of GaussianBlur and
    /// HexagonBlack stay above 0 even at 0 percent.
    /// </summary>
    [Theory]
    // The size of LED is rounded, and halves go to the even number: 2.5 to 2, and 3.5 to 4.
    [InlineData(Filter.LED, 50, "DotSize", 2)]
    [InlineData(Filter.LED, 70, "DotSize", 4)]
    [InlineData(Filter.WaterDrop, -20, "Distortion", 64)]
    [InlineData(Filter.WaterDrop, 150, "Distortion", 8)]
    [InlineData(Filter.GaussianBlur, 0, "Size", 0.10001f)]
    [InlineData(Filter.HexagonBlack, 0, "Size", 0.2f)]
    [InlineData(Filter.Aberration, 50, "Offset", 0)]
    [InlineData(Filter.PixelSnow, 100, "Threshold", 1)]
    public void Intensity_is_converted_to_the_range_of_the_filter(Filter filter, float percent, string field, float expected)
    {
        Bind(6);
        Carry(Simple(filter, percent));
        Assert.True(IsOn(filter));
        Assert.Equal(expected, Value(filter, field).X, 1e-5);
    }

    [Theory]
    [InlineData(false, 0.01f)]
    [InlineData(true, 0.6f)]
    public void A_filter_fades_in_from_its_default_or_in_old_levels_from_its_last_intensity(bool isOld, float start)
    {
        Level.legacyTween = isOld;
        Bind(6);
        // The first event leaves an intensity of 0.6, the second switches the filter off, and the
        // third fades to 1 over two beats, 1.2 s. Only the third can show where a fade begins.
        Carry(Simple(Filter.Pixelate, 60), Simple(Filter.Pixelate, 60, enabled: false), Simple(Filter.Pixelate, 100, beats: 2));
        Frames(1);
        // The pixel size is four times the intensity, so the fade starts at 0.04 from the default
        // or at 2.4 from the last intensity.
        Assert.Equal(4 * start, Value(Filter.Pixelate, "PixelSize").X, 1e-4);
        Frames(6);
        // Six more frames are 0.6 s, half of the fade. The intensity is then (start + 1) / 2,
        // which gives sizes of 2.02 and 3.2.
        Assert.Equal(2 * (start + 1), Value(Filter.Pixelate, "PixelSize").X, 1e-4);
    }

    [Fact]
    public void A_filter_that_disables_others_completes_their_fades_and_switches_them_off()
    {
        Bind(6);
        // No frame runs after these events, so the 0.8 below can only come from completing the
        // four-beat fade, not from time passing.
        Carry(Simple(Filter.Grayscale, 80, beats: 4), Simple(Filter.PetalsInstant, 100, alone: true));
        Assert.False(IsOn(Filter.Grayscale));
        Assert.Equal(0.8f, Scheduler.filterCurrIntensity[Filter.Grayscale]);
        // Petals and PetalsInstant share a component.
        Assert.True(IsOn(Filter.Petals));
    }

    [Fact]
    public void Filter_fields_are_set_by_name_and_keep_values_that_later_events_omit()
    {
        Bind(6);
        Carry(Advanced("SuperDot", 0, ("DotSize", 1200f), ("Rotation", 30f)), Advanced("LED", 0, ("DotSize", 7.9f)),
            Advanced("Fisheye", 0, ("Centre", new Vector2(0.2f, 0.3f))), Advanced("Neon", 0, ("Glow", 50f)));
        // DotSize of SuperDot is given in hundredths, so 1200 becomes 12, while Rotation is taken
        // as it is. DotSize of LED is a whole number that loses its fraction, so 7.9 becomes 7.
        Assert.Equal((12, 30), (Value(Filter.SuperDot, "DotSize").X, Value(Filter.SuperDot, "Rotation").X));
        Assert.Equal(7, Value(Filter.LED, "DotSize").X);
        Assert.Equal((0.2f, 0.3f, 0),
            (Value(Filter.Fisheye, "Centre").X, Value(Filter.Fisheye, "Centre").Y, Value(Filter.Fisheye, "Distortion").X));
        Assert.Equal(Vector4.One, Value(Filter.Neon, "Tint"));

        // This event omits Glow, which has to stay at 0.5. The new tint has no blue, so Z falls
        // from 1 at the first frame to 0.5 halfway through the two beats.
        Carry(Advanced("Neon", 2, ("Tint", "ff000080")));
        Frames(1);
        Assert.Equal((0.5f, 1), (Value(Filter.Neon, "Glow").X, Value(Filter.Neon, "Tint").Z));
        Frames(6);
        Assert.Equal(0.5f, Value(Filter.Neon, "Glow").X);
        Assert.Equal(0.5f, Value(Filter.Neon, "Tint").Z, 1e-4);
    }

    [Fact]
    public void Invalid_filters_and_fields_are_ignored_and_logged_at_most_once()
    {
        var warnings = new List<string>();
        void Note(LogEntry entry) => warnings.Add(entry.Text);
        Bind(6);
        Log.Written += Note;
        // Both passes start the same events, and the expected 4 warnings are the total of both.
        for (int i = 0; i < 2; i++)
            Carry(Advanced("Nothing", 0), Advanced("grayscale", 0), Advanced("Blend2Camera_Any", 0),
                Advanced("Sepia", 0, ("Strength", "ff0000"), ("Material", 3f)));
        // Unsubscribes before the checks, so that a failed check doesn't leave the handler
        // attached to the log.
        Log.Written -= Note;
        Assert.Equal(4, warnings.Count);
        // Strength is a number, so the colour given for it is ignored and the field keeps its 0.
        Assert.Equal(0, Value(Filter.Sepia, "Strength").X);
    }

    [Fact]
    public void A_new_run_starts_without_filters_and_with_their_original_values()
    {
        Bind(6);
        // Read before an event touches the filter, as the value that has to come back.
        float size = Value(Filter.SuperDot, "DotSize").X;
        LevelEvent behind = Advanced("Grain", 3, ("Amount", 100f));
        behind["plane"] = FilterPlane.Background;
        // VHS is set at once, while SuperDot and Grain are still fading when the filters are
        // disabled.
        Carry(Simple(Filter.VHS, 100), Advanced("SuperDot", 1, ("DotSize", 3000f)), behind);
        ScreenFilter grain = Camera.BGcam.Get<ScreenFilter>()!;
        Assert.True(grain.Enabled);

        scnGame.instance.DisableFilters();
        // If a fade were still running, these frames would let it change its filter again.
        Frames(5);
        Assert.False(IsOn(Filter.VHS) || IsOn(Filter.SuperDot) || grain.Enabled);
        Assert.Equal(size, Value(Filter.SuperDot, "DotSize").X);
        Bind(6);
        Frames(1);
        Assert.Null(Camera.BGcam.Get<ScreenFilter>());
    }

    [Fact]
    public void The_grid_of_screen_copies_stays_until_its_fade_ends()
    {
        static LevelEvent Grid(float count, float beats) =>
            Event(2, LevelEventType.ScreenTile, ("tile", new Vector2(count)), ("duration", beats));
        Bind(6);
        ScreenTile screen = Camera.Get<ScreenTile>()!;
        // Starts with a grid of 3 by 3 and shrinks it to 1 by 1 over two beats. Seven frames later
        // it is halfway, at 2.
        Carry(Grid(3, 0), Grid(1, 2));
        Frames(7);
        Assert.Equal((true, 2), (screen.Enabled, MathF.Round(screen.tileY, 4)));
        Frames(7);
        // A grid of 1 is the plain picture, so the component is switched off, but only once the
        // fade has reached it.
        Assert.False(screen.Enabled);
        // An immediate change first completes the running fade.
        Carry(Grid(1, 2), Grid(4, 0));
        // These frames outlast the two beats of the first fade. If it were still running, it would
        // replace the 4 or switch the grid off.
        Frames(14);
        Assert.Equal((true, 4), (screen.Enabled, screen.tileX));
    }

    [Fact]
    public void Screen_scrolling_is_faster_in_a_faster_song_and_starts_at_zero_after_a_stop()
    {
        static LevelEvent Scroll(float x) => Event(2, LevelEventType.ScreenScroll, ("scroll", new Vector2(x, 0)));
        Bind(6);
        ScreenScroll screen = Camera.Get<ScreenScroll>()!;
        QuorBase.conductor.song.Pitch = 1.5f;
        Carry(Scroll(10));
        Frames(20);
        // A scroll of 10 moves a tenth of the screen per second of the song: 0.1 * 2 s * 1.5 =
        // 0.3.
        Assert.Equal(0.3f, screen.scrollOffset.X, 1e-4);
        // The scroll of 0 resets the offset. The one of 20 has not moved it yet, because no frame
        // runs before the check.
        Carry(Scroll(0), Scroll(20));
        Assert.Equal(Vector2.Zero, screen.scrollOffset);
    }
}
