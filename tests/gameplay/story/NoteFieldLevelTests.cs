using System.Numerics;
using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Low tide, played as it ships.</summary>
public class NoteFieldLevelTests : PlayTest
{
    public NoteFieldLevelTests() =>
        NoteFieldLevel.NoteFieldLevel_Stats.init = NoteFieldLevel.NoteFieldLevel2_Stats.init = false;

    private static NoteFieldLevel Level => (NoteFieldLevel)PemmelBGScript.instance!;

    [Theory]
    [InlineData("T2-X", "T2")]
    [InlineData("T2EX-X", "T2EX")]
    public void It_ends_where_it_began_and_every_section_has_its_medal(string name, string world)
    {
        Load(name, isAuto: true);
        Vector3 first = Tiles[0].Transform.Position;
        Start();
        RunUntil(static () => Level.songBeat > 1);
        Assert.All(Controller.planetarySystem.planetList, static planet => Assert.Equal(0, planet.cosmeticAngle));
        PlayToEnd();
        RunUntil(static () => Level.songBeat > 229.2);
        Assert.EndsWith("...?", Controller.txtCongrats!.Content);
        Assert.Equal(first, Controller.currFloor!.Transform.Position);
        Assert.Equal(1, Controller.chosenPlanet.planetScale);
        Assert.True(Controller.canExitLevel);
        Assert.Equal("3333333", string.Concat(Persistence.GetMedalsForDLCLevel(world)));
        Assert.Equal(Layers.MainMask, scrCamera.instance.camobj.LayerMask);
    }

    /// <summary>What the fail bar loses by one late landing: in the room more than behind it, and only once.</summary>
    [Theory]
    [InlineData(50, true)]
    [InlineData(80.5, false)]
    public void Late_landings_cost_more_in_the_room(double beat, bool isHarsh)
    {
        Load("T2-X");
        scrFloor late = Tiles.First(tile => tile.entryTime >= 60 * (beat + 4) / 114 - 0.01 && !tile.midSpin && !tile.prevfloor!.midSpin);
        Start();
        float damage = 0, before = 0;
        Play(new KeyScript(Tiles.Skip(1).Where(tile => !tile.midSpin && tile.seqID <= late.seqID)
            .Select(tile => tile.entryTime + (tile == late ? 0.155 : 0)).Select(static time => (time, time))), isOver: () =>
        {
            float now = Controller.failbar.overloadCounter;
            damage += Math.Max(0, now - before);
            before = now;
            return SongTime > late.entryTime + 0.25;
        });
        Assert.Equal(HitMargin.VeryLate, late.grade);
        Assert.Equal(isHarsh ? 0.2 : 0, damage, 0.01);
    }

    [Theory]
    [InlineData("T2-X", 57)]
    [InlineData("T2EX-X", 73)]
    public void The_second_section_begins_without_the_way_that_led_there(string name, int tile)
    {
        Load(name, tile, isAuto: true);
        Start();
        RunUntil(() => Controller.currentSeqID > tile + 3);
        Assert.All(Tiles.GetRange(tile - 4, 4), static floor => Assert.False(floor.Object.IsActive));
    }

    [Fact]
    public void Each_hole_of_a_strip_lies_on_the_tile_that_it_tells_of()
    {
        Load("T2EX-X", isAuto: true);
        Start();
        foreach ((double beat, int tile) in LowTideScore.Holes)
        {
            RunUntil(() => Level.songBeat >= beat + 0.05);
            Assert.InRange(Controller.currentSeqID, tile, tile + 1);
        }
        Assert.All(Tiles, static tile => Assert.True(tile.Object.IsActive));
    }

    [Fact]
    public void The_strip_of_a_start_in_the_room_is_in_its_place_however_long_the_first_press_takes()
    {
        Load("T2EX-X", 100);
        Frames(480);
        Start();
        RunUntil(static () => Level.songBeat > 47);
        NoteFieldLevel_Notefield strip = World.FindAll<NoteFieldLevel_Notefield>().Single(static strip => strip.startBeat == 46);
        Assert.Equal(Vector3.One, strip.Transform.LocalScale);
    }

    [Fact]
    public void Practice_that_ends_in_the_room_shows_its_road_once_and_no_strip()
    {
        (GCS.practiceMode, GCS.practiceLength) = (true, 12);
        Load("T2EX-X", 130, isAuto: true);
        Start();
        PlayToEnd();
        Host.RunFrame();
        Assert.Equal(Layers.MainMask, scrCamera.instance.camobj.LayerMask);
        Assert.All(Tiles.GetRange(130, 12), static tile => Assert.True(tile.Object.IsActive));
        Assert.Empty(World.FindAll<NoteFieldLevel_Notefield>());
    }

    /// <summary>The beat that would bring the light back does not come any more.</summary>
    [Theory]
    [InlineData("T2-3", 8)]
    [InlineData("T2EX-X", 57.5)]
    public void Who_fails_in_the_dark_sees_where(string name, double beat)
    {
        Load(name, isAuto: true);
        Start();
        RunUntil(() => PemmelBGScript.instance!.songBeat > beat);
        SpriteRenderer dark = World.FindObject("lightsOut")!.Get<SpriteRenderer>()!;
        Assert.True(dark.Color.A > 0.1f);
        QelC.auto = false;
        RunUntil(static () => Controller.currentState == States.Fail2);
        Host.RunFrame();
        Assert.Equal(0, dark.Color.A);
    }

    [Theory]
    [InlineData("T2-3")]
    [InlineData("T2-4")]
    public void It_is_light_again_when_the_last_strip_is_over(string name)
    {
        Load(name, isAuto: true);
        Start();
        RunUntil(static () => PemmelBGScript.instance!.songBeat > 14.9);
        SpriteRenderer dark = World.FindObject("lightsOut")!.Get<SpriteRenderer>()!;
        Assert.Equal(1, dark.Color.A);
        RunUntil(static () => PemmelBGScript.instance!.songBeat > 15.1);
        Assert.Equal(0, dark.Color.A);
    }

    /// <summary>The song fades for another beat, in which the next one would be due.</summary>
    [Fact]
    public void No_strip_begins_after_a_fail()
    {
        Load("T2EX-X", isAuto: true);
        Start();
        RunUntil(static () => Level.songBeat > 44.4);
        QelC.auto = false;
        RunUntil(static () => Controller.currentState == States.Fail);
        Assert.True(Level.songBeat < 46);
        RunUntil(static () => Level.songBeat > 46.2);
        Assert.Equal(46, World.FindAll<NoteFieldLevel_Notefield>().Max(static strip => strip.startBeat));
    }
}
