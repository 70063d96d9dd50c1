using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Gameplay;

/// <summary>The boss level, played as it ships.</summary>
public class BossLevelTests : PlayTest
{
    private const string Name = "T5-X";

    public BossLevelTests() => BossLevelScript.BossLevel_Stats.init = false;

    private static BossLevelScript Level => (BossLevelScript)PemmelBGScript.instance!;

    /// <summary>Who has won it once hears the short song.</summary>
    [Theory]
    [InlineData(false, 8)]
    [InlineData(true, 0)]
    public void Both_versions_lead_to_the_end(bool isWon, float later)
    {
        if (isWon) Persistence.SetPercentCompletion(GCNS.worldData["T5"].index, 1);
        Load(Name, isAuto: true);
        Assert.Equal(later, Level.longVer);
        Assert.Equal(later + 657, Level.Score.Tempo.BeatAt(Tiles[680].entryTime - Tiles[1].entryTime), 0.01);
        Start();
        PlayToEnd();
        RunUntil(() => Level.songBeat > later + 661.2);
        Assert.True(Controller.canExitLevel);
        Assert.Equal("3333333333", string.Concat(Persistence.GetMedalsForDLCLevel("T5")));
    }

    [Theory]
    [InlineData(104)]
    [InlineData(257)]
    [InlineData(412)]
    [InlineData(491)]
    public void Play_begins_at_each_section_without_an_error(int tile)
    {
        var errors = new List<string>();
        void Listen(LogEntry entry)
        {
            if (entry.Level >= LogLevel.Error) errors.Add(entry.Text);
        }
        Log.Written += Listen;
        try
        {
            Load(Name, fromTile: tile, isAuto: true);
            Start();
            double begun = Level.songBeat;
            RunUntil(() => Level.songBeat > begun + 20);
        }
        finally
        {
            Log.Written -= Listen;
        }
        Assert.Empty(errors);
        Assert.Equal(States.PlayerControl, Controller.currentState);
    }

    /// <summary>In the first field the tile on which one arrives becomes deadly; who steps on in time lives on.</summary>
    [Fact]
    public void Standing_still_on_a_marked_tile_costs_the_run()
    {
        Load(Name, fromTile: 92);
        Start();
        Play(new KeyScript(new[] { 93 }.Select(static tile => Tiles[tile].entryTime).Select(static time => (time, time))));
        RunUntil(static () => Level.songBeat > 104 || Controller.currentState is States.Fail or States.Fail2);
        Assert.InRange(Level.songBeat, 100, 103.5);
    }

    /// <summary>The dash ends on its goal; 13.5 seconds are one too many hundredths.</summary>
    [Theory]
    [InlineData(13.2, 3)]
    [InlineData(13.5, 2)]
    public void The_best_time_of_the_dash_is_saved(double seconds, int grade)
    {
        Load(Name, fromTile: 404, isAuto: true);
        Start();
        RunUntil(() => Level.trial.timeTrialTime >= seconds);
        Controller.chosenPlanet.currfloor = scrLevelMaker.instance.listFreeroam[5].First(static tile => tile.freeroamPosition is { x: 23, y: 1 });
        RunUntil(static () => Level.trial.timeTrialWon);
        Assert.Equal(grade, Level.Stats.sectionStats[6]);
        PlayToEnd();
        RunUntil(static () => Level.songBeat > Level.longVer + 661.2);
        Assert.Equal(seconds, Persistence.t5BestTime, 0.05);
    }

    /// <summary>Whoever presses early or late at the climax must still see the planet that circles.</summary>
    [Theory]
    [InlineData(-0.04)]
    [InlineData(0.04)]
    public void The_same_lamp_is_lost_and_comes_back(double late)
    {
        Load(Name, fromTile: 443);
        Start();
        Play(new KeyScript(Tiles.Skip(444).Where(static tile => !tile.midSpin && tile.seqID <= 456)
            .Select(tile => tile.entryTime + (tile.seqID == 456 ? late : 0)).Select(static time => (time, time))),
            isOver: static () => Level.songBeat > 540);
        Assert.Equal(456, Controller.currentSeqID);
        Assert.False(Controller.chosenPlanet.planetRenderer.sprite.visible);
        Assert.True(Controller.chosenPlanet.next.planetRenderer.sprite.visible);
        RunUntil(static () => Level.songBeat > 565.1);
        Assert.True(Controller.planetRed.planetRenderer.sprite.visible);
    }
}
