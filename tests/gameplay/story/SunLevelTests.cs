/*
 * Plays T4-X and its harder variant, and T2-X for one test of checkpoints. Most runs use autoplay
 * from a chosen tile or beat and then check medals, tile positions or the state after a win or
 * fail. One run plays scripted presses instead, so that a single one can be off. LookAt condenses
 * the view at a given beat into a string, which lets runs from different starting tiles be
 * compared.
 */
using System.Numerics;
using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Plays the fourth story level as shipped.</summary>
public class SunLevelTests : PlayTest
{
    /// <summary>
    /// These flags are shared by all tests of the process, so they are cleared before each case.
    /// </summary>
    public SunLevelTests() => SunLevel.SunLevel_Stats.init = SunLevel.SunLevel2_Stats.init = false;

    private static SunLevel Level => (SunLevel)PemmelBGScript.instance!;

    [Theory]
    [InlineData("T4-X", "T4", 0, 0, "33333333")]
    [InlineData("T4-X", "T4", 231, -85, "33233333")]
    [InlineData("T4EX-X", "T4EX", 0, 0, "33333333")]
    public void Each_section_earns_its_own_medal(string name, string world, int offTile, double offMs, string medals)
    {
        Load(name, isAuto: offMs == 0);
        Start();
        // With an offset of 0 the game plays itself. Otherwise every tile gets a press on its
        // time, except that tile 231 is pressed 85 ms early, which may lower only the third medal.
        if (offMs == 0) PlayToEnd();
        else Play(new KeyScript(Tiles.Skip(1).Where(static tile => !tile.midSpin)
            .Select(tile => tile.entryTime + (tile.seqID == offTile ? offMs / 1000 : 0)).Select(static time => (time, time))));
        RunUntil(static () => Level.songBeat > 399.1);
        Assert.True(Controller.canExitLevel);
        Assert.Equal(medals, string.Concat(Persistence.GetMedalsForDLCLevel(world)));
    }

    [Fact]
    public void All_medals_fit_into_a_narrow_window()
    {
        // The size is set before loading, so that the medals are laid out for this window.
        Window.SetSize(960, 1040);
        Load("T4-X");
        Camera view = Level.camy.camobj;
        // The centre of each medal must stay at least 0.6 units inside the edge of the view.
        Assert.All(Level.results.endingMedals, medal =>
            Assert.InRange(MathF.Abs(medal.Transform.Position.X - view.Transform.Position.X), 0, view.HalfView.X - 0.6f));
    }

    [Theory]
    [InlineData(15.9, 42)]
    [InlineData(231.2, 425)]
    public void Tiles_that_will_bend_or_unroll_fade_in_next_to_their_neighbours(double beat, int tile)
    {
        // The run begins eight beats before the one that is checked, so the fade is seen in play
        // and not as a starting state.
        Load("T4-X", isAuto: true, fromBeat: beat - 8);
        Start();
        RunUntil(() => Level.songBeat > beat);
        Assert.Equal(1.5f, Vector3.Distance(Tiles[tile - 1].Transform.Position, Tiles[tile].Transform.Position), 0.02f);
    }

    [Fact]
    public void After_a_slow_speed_trial_is_won_a_press_starts_a_faster_one()
    {
        (GCS.speedTrialMode, GCS.nextSpeedRun) = (true, 0.9f);
        Load("T4-X", fromTile: 502, isAuto: true);
        Start();
        PlayToEnd();
        // Autoplay is turned off so that the press that starts the next trial comes from Tap
        // alone.
        QelC.auto = false;
        Frames(90);
        Assert.Equal(States.Won, Controller.currentState);
        Controller.winTime = 0;
        Tap();
        // The bound lies between 0.9 and the next higher speed, so no exact float has to be
        // matched.
        RunUntil(static () => GCS.currentSpeedTrial > 0.95f && Controller.currentState == States.Start);
    }

    /// <summary>
    /// The run starts at tile 239 and passes the section start at 359, so continuing from 359 shows
    /// that the checkpoint has moved on.
    /// </summary>
    [Theory]
    [InlineData("T4-X", 239, 359)]
    [InlineData("T2-X", 148, 189)]
    public void After_a_fail_the_run_continues_from_the_start_of_the_section(string name, int fromTile, int section)
    {
        Load(name, fromTile, isAuto: true);
        Start();
        RunUntil(() => Controller.currentSeqID > section + 5);
        QelC.auto = false;
        RunUntil(static () => Controller.currentState == States.Fail2);
        BeginAgain();
        Assert.Equal(section, Controller.currentSeqID);
    }

    /// <summary>Floating objects are not compared, because their positions depend on when the run started.</summary>
    [Theory]
    [InlineData(360, 200)]
    [InlineData(501, 313.3)]
    [InlineData(502, 320)]
    public void A_start_in_the_middle_shows_sky_and_view_as_in_a_run_from_the_beginning(int tile, double beat)
    {
        // The first look comes from a run that begins at tile 0 and is the reference for the
        // second.
        Assert.Equal(LookAt(beat, 0), LookAt(beat, tile));
    }

    /// <summary>
    /// Rounding in the string is the tolerance: positions to a tenth, angles to whole degrees.
    /// </summary>
    private string LookAt(double beat, int fromTile)
    {
        Load("T4-X", fromTile, isAuto: true);
        Start();
        RunUntil(() => Level.songBeat >= beat);
        Transform view = Level.camy.Transform;
        Vector3 parent = view.Parent!.Position;
        // The remainder drops full turns, so a roll of 350 reads as -10 and one of 720 as 0,
        // however often the view has spun.
        return $"view {parent.X:0.0} {parent.Y:0.0}, roll {MathF.IEEERemainder(view.EulerDeg.Z, 360):0}, "
            + $"sky {Level.sky.sky.LocalEulerDeg.Z:0}, turned tile {Tiles[425].Transform.Position - Tiles[423].Transform.Position:0.0}";
    }
}
