using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Gameplay;

/// <summary>
/// A level that holds every kind of event, under an uneven hand with the meter on: all that a level can do is seen and heard here,
/// whoever has changed it.
/// </summary>
public class EveryEventTests : PlayTest
{
    private const string Everything = "fixtures/levels/decorations/everything.korvex";
    private const int Checkpoint = 13, LastTile = 47;

    /// <summary>Milliseconds after the beat, in turn: of all judgements that move the planets.</summary>
    private static readonly double[] hand = [0, 70, -70, 20, -110, 110, 0, -20];

    public EveryEventTests() : base(hasPictures: true)
    {
        Window.SetSize(TryFilm.Width, TryFilm.Height);
        Persistence.hitErrorMeterSize = ErrorMeterSize.ExtraLarge;
        (Persistence.musicVolume, Persistence.hitSoundVolume, Persistence.sfxVolume) = (5, 10, 2);
        // The notice about the sound output leaves while the level plays.
        Persistence.interfaceVolume = 0;
    }

    /// <summary>How a try can begin. The name of the method that brings the player there, and the tile where he fails.</summary>
    public static TheoryData<string, int> Beginnings => new()
    {
        { nameof(FromTheStart), 12 }, { nameof(FromACheckpoint), 30 }, { nameof(InPractice), 24 }, { nameof(InASpeedTrial), 12 },
        { nameof(InTheEditor), 12 }, { nameof(FromThePauseMenu), 12 },
    };

    [Theory]
    [InlineData(0, "start")]
    [InlineData(Checkpoint, "checkpoint")]
    public void It_looks_and_sounds_as_ever(int fromTile, string name)
    {
        Load(Everything, fromTile);
        LetNoticesPass();
        TryFilm film = PlayAndWatch(Start, LastTile);
        string kept = "fixtures/films/" + name;
        string[] differences = File.Exists(kept + ".txt") ? [.. film.DifferencesFrom(TryFilm.Load(kept))] : ["Nothing is kept"];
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
    public void Every_try_is_like_the_first(string beginning, int failingTile)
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

    /// <summary>How the first try is begun, how it ends, and how the others are begun.</summary>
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

    /// <summary>There a level begins at once.</summary>
    private Beginning InTheEditor()
    {
        Persistence.acceptedAgreement = true;
        Scenes.Load(GCNS.sceneEditor);
        Host.RunFrame();
        RunUntil(static () => scnEditor.instance.OrNull() is { initialized: true });
        scnEditor.instance.OpenLevel(Path.GetFullPath(Everything));
        RunUntil(static () => scnEditor.instance.floors.Count == LastTile + 1 && !scnGame.instance.isLoadingSong);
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

    /// <summary>By too many presses at once.</summary>
    private void Fail()
    {
        for (int i = 0; i < 8; i++) Tap();
        RunUntil(static () => Controller.currentState == States.Fail2);
        Frames(60);
    }

    private void FailAndPress()
    {
        Fail();
        // More than drains away before the next try.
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

    /// <summary>Such as the one about the sound output, which comes once.</summary>
    private void LetNoticesPass()
    {
        Frames(400);
    }

    /// <summary>Colours of tiles go round by the player's own time, and go on between two tries.</summary>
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
        // From a checkpoint the song jumps there.
        Frames(3);
        double pitch = scrConductor.instance!.song.Pitch;
        KeyScript keys = KeyScript.Uneven([.. hand.Select(late => late / pitch)], Tiles, pitch, Controller.currentSeqID);
        // Between the beats, where no frame decides what is to be seen.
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
