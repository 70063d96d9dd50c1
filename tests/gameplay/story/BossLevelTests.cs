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
}
