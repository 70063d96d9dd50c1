using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Gameplay;

/// <summary>
/// Plays a level with every kind of event, with uneven presses and the error meter on, to detect changes in what levels look and
/// sound like.
/// </summary>
public class EveryEventTests : PlayTest
{
    private const string Everything = "fixtures/levels/decorations/everything.korvex";
    private const int Checkpoint = 13, LastTile = 47;

    /// <summary>
    /// How many milliseconds late each press is, in turn. Together, they get all judgements that move the planets.
    /// </summary>
    private static readonly double[] hand = [0, 70, -70, 20, -110, 110, 0, -20];

    public EveryEventTests() : base(hasPictures: true)
    {
        Window.SetSize(TryFilm.Width, TryFilm.Height);
        Persistence.hitErrorMeterSize = ErrorMeterSize.ExtraLarge;
        (Persistence.musicVolume, Persistence.hitSoundVolume, Persistence.sfxVolume) = (5, 10, 2);
        // Mute the interface: the notification about the sound output slides out with a sound while the level is playing.
        Persistence.interfaceVolume = 0;
    }

    /// <summary>
    /// The ways to start an attempt: the name of the method that prepares it, and the tile at which the attempt ends.
    /// </summary>
    public static TheoryData<string, int> Beginnings => new()
    {
        { nameof(FromTheStart), 12 }, { nameof(FromACheckpoint), 30 }, { nameof(InPractice), 24 }, { nameof(InASpeedTrial), 12 },
        { nameof(InTheEditor), 12 }, { nameof(FromThePauseMenu), 12 },
    };

    [Theory]
    [InlineData(0, "start")]
    [InlineData(Checkpoint, "checkpoint")]
    public void The_level_looks_and_sounds_like_the_recording_in_the_fixtures(int fromTile, string name)
    {
        Load(Everything, fromTile);
        LetNoticesPass();
        TryFilm film = PlayAndWatch(Start, LastTile);
        string kept = "fixtures/films/" + name;
        string[] differences = File.Exists(kept + ".txt") ? [.. film.DifferencesFrom(TryFilm.Load(kept))] : ["There is no recording"];
        if (differences.Length == 0) return;
        film.Save(name);
        Assert.Fail($"""
            {string.Join('\n', differences)}
            Compare {Path.GetFullPath(name)}.png with tests/{kept}.png.
            If the change is intended, move the new picture and the .txt file beside it to tests/fixtures/films.
            """);
    }

    [Theory]
    [MemberData(nameof(Beginnings))]
    public void Every_attempt_looks_and_sounds_like_the_first(string beginning, int failingTile)
    {
        Beginning by = beginning switch
        {
            nameof(FromTheStart) => FromTheStart(),
            nameof(FromACheckpoint) => FromACheckpoint(),
            nameof(InPractice) => InPractice(),
            nameof(InASpeedTrial) => InASpeedTrial(),
            nameof(InTheEditor) => InTheEditor(),
            _ => FromThePauseMenu(),
        };
        LetNoticesPass();
        TryFilm first = PlayAndWatch(by.First, failingTile);
        for (int i = 0; i < 3; i++)
        {
            by.End();
            Assert.Empty(PlayAndWatch(by.Again, failingTile).DifferencesFrom(first));
        }
    }

    /// <summary>How to start the first attempt, how to end an attempt, and how to start the next one.</summary>
    private sealed record Beginning(Action First, Action End, Action Again);

    private Beginning FromTheStart()
    {
        Load(Everything);
        return new(Start, FailAndPress, Start);
    }

    private Beginning FromACheckpoint()
    {
        Load(Everything, Checkpoint);
        return new(Start, FailAndPress, Start);
    }

    private Beginning InPractice()
    {
        Load(Everything, isAuto: true);
        Start();
        RunUntil(static () => Controller.currentSeqID == 20);
        QelC.auto = false;
        Controller.SetPracticeMode(true);
        WaitForPrompt();
        return new(Start, FailAndPress, Start);
    }

    private Beginning InASpeedTrial()
    {
        (GCS.speedTrialMode, GCS.currentSpeedTrial, GCS.nextSpeedRun) = (true, 1.3f, 1.3f);
        Load(Everything);
        return new(Start, FailAndPress, Start);
    }

    /// <summary>In the editor, a level starts without waiting for a press.</summary>
    private Beginning InTheEditor()
    {
        Persistence.acceptedAgreement = true;
        Scenes.Load(GCNS.sceneEditor);
        Host.RunFrame();
        RunUntil(static () => scnEditor.instance.OrNull() is { initialized: true });
        scnEditor.instance.OpenLevel(Path.GetFullPath(Everything));
        RunUntil(static () => scnEditor.instance.floors.Count == LastTile + 1 && !scnGame.instance.isWaitingForSong);
        return new(scnEditor.instance.Play, Fail, () => Tap());
    }

    private Beginning FromThePauseMenu()
    {
        Load(Everything);
        return new(Start, Restart, Start);

        void Restart()
        {
            Controller.TogglePauseGame();
            Frames(30);
            Controller.Restart(fromBeginning: true);
            RunUntil(static () => Controller.OrNull() is { currentState: States.Start } && scnGame.instance.OrNull() is { isLoading: false });
            Frames(60);
        }
    }

    /// <summary>Fails the run with too many presses in a short time.</summary>
    private void Fail()
    {
        for (int i = 0; i < 8; i++) Tap();
        RunUntil(static () => Controller.currentState == States.Fail2);
        Frames(60);
    }

    private void FailAndPress()
    {
        Fail();
        // Cause more damage than drains away before the next attempt, so that only a reset removes it.
        Controller.failbar.overloadCounter = Controller.failbar.multipressCounter = 100;
        Tap();
        WaitForPrompt();
        Assert.Equal((0f, 0f), (Controller.failbar.overloadCounter, Controller.failbar.multipressCounter));
    }

    private void WaitForPrompt()
    {
        RunUntil(static () => Controller.currentState == States.Start && !scnGame.instance.isLoading);
        Frames(60);
    }

    /// <summary>Waits until notifications are gone. The one about the sound output, for example, is only shown once.</summary>
    private void LetNoticesPass()
    {
        Frames(400);
    }

    /// <summary>
    /// Waits until the animated colours of the tiles start a new cycle. They depend on real time, and continue between attempts.
    /// </summary>
    private void WaitForFullRound()
    {
        double round = 4 / scrConductor.instance!.song.Pitch;
        for (double left = round - Time.RealNow % round; left > 1e-6; left -= Host.FrameSeconds)
        {
            Host.FrameSeconds = Math.Min(left, 1 / 60.0);
            Host.RunFrame();
        }
        Host.FrameSeconds = 1 / 60.0;
    }

    private TryFilm PlayAndWatch(Action begin, int untilTile)
    {
        var film = new TryFilm();
        Chance.Seed(1);
        WaitForFullRound();
        begin();
        // When starting from a checkpoint, the song jumps there in these frames.
        Frames(3);
        double pitch = scrConductor.instance!.song.Pitch;
        KeyScript keys = KeyScript.WithDelays([.. hand.Select(late => late / pitch)], Tiles, pitch, Controller.currentSeqID);
        // Take the pictures between the beats: on a beat, they would depend on the frame in which an effect starts.
        double end = Tiles[untilTile].entryTime, first = Math.Floor(SongTime) + 1.3;
        PlayTo(first, keys);
        Audio.Add(film.Hear);
        for (double time = first + 1; time < end; time++)
        {
            PlayTo(time, keys);
            film.See(Drawing.ReadPixels()!);
        }
        Audio.Remove(film.Hear);
        return film;
    }
}
