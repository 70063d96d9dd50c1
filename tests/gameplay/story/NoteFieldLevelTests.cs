/*
 * Plays two long levels, T2-X and T2EX-X, and the shorter T2-3 and T2-4 through the PlayTest base
 * class. A test loads a level, optionally at a later tile, calls Start, lets frames pass with
 * RunUntil up to a song beat or controller state, and then inspects the scene. Runs that must fail
 * begin on autoplay and switch QelC.auto off midway, so that the presses stop. Song beats only
 * move forward, so the waits within a test have to be in ascending order.
 */
using System.Numerics;
using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Gameplay;

/// <summary>
/// Plays Low Tide, the second story level, as shipped. Its harder variant shows strips of paper instead of the hot and cold room.
/// </summary>
public class NoteFieldLevelTests : PlayTest
{
    /// <summary>
    /// The init flags are reached through static members and so outlive a test. xUnit builds a new
    /// instance for each case, so clearing them here happens before every run.
    /// </summary>
    public NoteFieldLevelTests() =>
        NoteFieldLevel.NoteFieldLevel_Stats.init = NoteFieldLevel.NoteFieldLevel2_Stats.init = false;

    /// <summary>
    /// Tests that also load T2-3 or T2-4 read songBeat from PemmelBGScript.instance, without
    /// relying on this cast.
    /// </summary>
    private static NoteFieldLevel Level => (NoteFieldLevel)PemmelBGScript.instance!;

    /// <summary>
    /// The start position is compared exactly, so it must be read before Start, while nothing has
    /// moved yet.
    /// </summary>
    [Theory]
    [InlineData("T2-X", "T2")]
    [InlineData("T2EX-X", "T2EX")]
    public void The_level_ends_where_it_began_and_every_section_earns_its_medal(string name, string world)
    {
        Load(name, isAuto: true);
        Vector3 first = Tiles[0].Transform.Position;
        Start();
        RunUntil(static () => Level.songBeat > 1);
        Assert.All(Controller.planetarySystem.planetList, static planet => Assert.Equal(0, planet.cosmeticAngle));
        PlayToEnd();
        // The congratulation text, planet size and exit permission are checked after the ending
        // has played, not when PlayToEnd returns.
        RunUntil(static () => Level.songBeat > 229.2);
        Assert.EndsWith("...?", Controller.txtCongrats!.Content);
        Assert.Equal(first, Controller.currFloor!.Transform.Position);
        Assert.Equal(1, Controller.chosenPlanet.planetScale);
        Assert.True(Controller.canExitLevel);
        // One digit stands for each of seven sections, so a single lower medal already breaks the
        // match.
        Assert.Equal("3333333", string.Concat(Persistence.GetMedalsForDLCLevel(world)));
        Assert.Equal(Layers.MainMask, scrCamera.instance.camobj.LayerMask);
    }

    /// <summary>Sums up the damage after one late press, which must be applied only once.</summary>
    [Theory]
    [InlineData(50, true)]
    [InlineData(80.5, false)]
    public void A_very_late_press_causes_damage_only_in_the_hot_and_cold_room(double beat, bool isHarsh)
    {
        Load("T2-X");
        // Song beats start four beats into the level's time at 114 beats a minute: beat 50 gives
        // 60 * 54 / 114 = 28.42 s. The 0.01 s of slack keeps a tile exactly on the beat from being
        // missed through rounding. Midspins and the tiles after them are passed over.
        scrFloor late = Tiles.First(tile => tile.entryTime >= 60 * (beat + 4) / 114 - 0.01 && !tile.midSpin && !tile.prevfloor!.midSpin);
        Start();
        float damage = 0, before = 0;
        // Every tile up to the chosen one is pressed on time, and only the chosen one 0.155 s
        // late. No press follows, so later damage can't come from another key.
        Play(new KeyScript(Tiles.Skip(1).Where(tile => !tile.midSpin && tile.seqID <= late.seqID)
            .Select(tile => tile.entryTime + (tile == late ? 0.155 : 0)).Select(static time => (time, time))), isOver: () =>
        {
            float now = Controller.failbar.overloadCounter;
            // Only rises are added up, because the counter may also sink between frames. Applying
            // 0.2 twice would yield 0.4 and miss the tolerance of 0.01.
            damage += Math.Max(0, now - before);
            before = now;
            return SongTime > late.entryTime + 0.25;
        });
        Assert.Equal(HitMargin.VeryLate, late.grade);
        Assert.Equal(isHarsh ? 0.2 : 0, damage, 0.01);
    }

    /// <summary>The last pulse ends in the frame in which the one on beat 40 begins.</summary>
    [Fact]
    public void The_view_eases_back_after_each_pulse_of_the_room()
    {
        Load("T2-X", fromTile: 57, isAuto: true);
        Start();
        // The zoom is sampled a tenth of a beat into the pulse that begins on beat 40.
        RunUntil(static () => Level.songBeat > 40.1);
        Assert.InRange(Controller.camy.zoomSize, 1.13f, 1.18f);
    }

    [Theory]
    [InlineData("T2-X", 57)]
    [InlineData("T2EX-X", 73)]
    public void A_start_at_the_second_section_hides_the_tiles_just_before_it(string name, int tile)
    {
        Load(name, tile, isAuto: true);
        Start();
        RunUntil(() => Controller.currentSeqID > tile + 3);
        // For tile 57 this covers tiles 53 to 56. The wait before it lets the player get past tile
        // 60 first.
        Assert.All(Tiles.GetRange(tile - 4, 4), static floor => Assert.False(floor.Object.IsActive));
    }

    [Fact]
    public void Each_hole_in_a_strip_is_on_the_beat_of_its_tile()
    {
        Load("T2EX-X", isAuto: true);
        Start();
        // The holes must be listed by ascending beat, since RunUntil can't go back. The check
        // comes 0.05 beats after each hole, when the player may already count as being on the next
        // tile.
        foreach ((double beat, int tile) in LowTideScore.Holes)
        {
            RunUntil(() => Level.songBeat >= beat + 0.05);
            Assert.InRange(Controller.currentSeqID, tile, tile + 1);
        }
        Assert.All(Tiles, static tile => Assert.True(tile.Object.IsActive));
    }

    [Fact]
    public void A_start_among_the_strips_shows_the_current_one_at_full_size_even_after_a_long_wait()
    {
        Load("T2EX-X", 100);
        // These 480 frames pass before Start and are the long wait.
        Frames(480);
        Start();
        RunUntil(static () => Level.songBeat > 47);
        // Single throws unless exactly one strip starts on beat 46.
        NoteFieldLevel_Notefield strip = World.FindAll<NoteFieldLevel_Notefield>().Single(static strip => strip.startBeat == 46);
        Assert.Equal(Vector3.One, strip.Transform.LocalScale);
    }

    [Fact]
    public void Practice_among_the_strips_ends_with_one_view_of_the_practised_tiles_and_no_strips()
    {
        (GCS.practiceMode, GCS.practiceLength) = (true, 12);
        Load("T2EX-X", 130, isAuto: true);
        Start();
        PlayToEnd();
        // The level gets one frame after the end of the run to restore the view and remove its
        // strips.
        Host.RunFrame();
        Assert.Equal(Layers.MainMask, scrCamera.instance.camobj.LayerMask);
        Assert.All(Tiles.GetRange(130, 12), static tile => Assert.True(tile.Object.IsActive));
        Assert.Empty(World.FindAll<NoteFieldLevel_Notefield>());
    }

    /// <summary>After a fail, the beat that would bring the light back doesn't come any more.</summary>
    [Theory]
    [InlineData("T2-3", 8)]
    [InlineData("T2EX-X", 57.5)]
    public void A_fail_in_the_dark_brings_the_light_back(string name, double beat)
    {
        Load(name, isAuto: true);
        Start();
        RunUntil(() => PemmelBGScript.instance!.songBeat > beat);
        SpriteRenderer dark = World.FindObject("lightsOut")!.Get<SpriteRenderer>()!;
        // Without this check, the final one would also pass if it had never been dark.
        Assert.True(dark.Color.A > 0.1f);
        QelC.auto = false;
        RunUntil(static () => Controller.currentState == States.Fail2);
        Host.RunFrame();
        Assert.Equal(0, dark.Color.A);
    }

    [Theory]
    [InlineData("T2-3")]
    [InlineData("T2-4")]
    public void The_darkness_ends_with_the_last_strip(string name)
    {
        Load(name, isAuto: true);
        Start();
        // The samples at 14.9 and 15.1 pin the end of the darkness to beat 15, with no partial
        // fade left at either.
        RunUntil(static () => PemmelBGScript.instance!.songBeat > 14.9);
        SpriteRenderer dark = World.FindObject("lightsOut")!.Get<SpriteRenderer>()!;
        Assert.Equal(1, dark.Color.A);
        RunUntil(static () => PemmelBGScript.instance!.songBeat > 15.1);
        Assert.Equal(0, dark.Color.A);
    }

    /// <summary>The song fades out for another beat after the fail, during which the next strip would appear.</summary>
    [Fact]
    public void No_new_strip_appears_after_a_fail()
    {
        Load("T2EX-X", isAuto: true);
        Start();
        RunUntil(static () => Level.songBeat > 44.4);
        QelC.auto = false;
        RunUntil(static () => Controller.currentState == States.Fail);
        // A fail after beat 46 would prove nothing, as the next strip might have appeared while
        // the run was still going.
        Assert.True(Level.songBeat < 46);
        RunUntil(static () => Level.songBeat > 46.2);
        // The strip of beat 46 is already there at the fail and has to stay the latest one.
        Assert.Equal(46, World.FindAll<NoteFieldLevel_Notefield>().Max(static strip => strip.startBeat));
    }
}
