namespace Tessaroon.Studio;

/// <summary>The picture of 12-3: sleepy figures take the first tram home. It drives while a key is held.</summary>
internal static class FirstTram
{
    private const double FirstStopBeat = 16, SecondStopBeat = 32, LastStopBeat = 64, EndBeat = 76, LastNoteBeats = 8, DoorX = -6;

    public static void Play(Stage stage)
    {
        stage.Add("12/sub3");
        Roll(stage);
        foreach ((int i, Actor guest) in stage.All("guest").Index()) GetOn(guest, stage[$"rider-{i + 1}"], FirstStopBeat, i);
        BringDucks(stage);
        Snore(stage);
        Crow(stage);
    }

    /// <summary>The street goes by, with those who wait at the stop. When the tram brakes, the passengers' heads nod.</summary>
    private static void Roll(Stage stage)
    {
        const double distance = 8, wheelDeg = 900, leanDeg = 4, nodDeg = -9;
        double travelled = 0, turned = 0;
        foreach ((Stage.Step held, Stage.Step released) in stage.Holds)
        {
            double beat = held.SongBeat, beats = held.Note.Beats, stopBeat = released.SongBeat;
            travelled += distance;
            turned += wheelDeg;
            foreach (Actor actor in stage.All("street")) actor.Go(beat, beats, actor.At(0).X - travelled);
            if (beat < FirstStopBeat) foreach (Actor guest in stage.All("guest")) guest.Go(beat, beats, guest.At(0).X - travelled);
            foreach (Actor wheel in stage.All("wheel")) wheel.Go(beat, beats, turn: -turned);
            foreach (Actor rider in stage.All("rider").Where(rider => rider.IsVisible(beat)))
            {
                double homeDeg = rider.At(beat).TurnDeg;
                rider.Go(beat, 0.8, turn: homeDeg + leanDeg);
                rider.Go(stopBeat, 0.3, turn: homeDeg + nodDeg, ease: "OutQuad");
                rider.Go(stopBeat + 0.32, 1.2, turn: homeDeg);
            }
        }
    }

    /// <summary>One figure gets on with each beat, and sleeps on its seat a beat later. Ducklings have no seats.</summary>
    private static void GetOn(Actor guest, Actor? rider, double stop, int turn)
    {
        double beat = stop + turn;
        guest.Go(stop, opacity: 100);
        guest.Go(beat + 0.02, 0.8, DoorX);
        guest.Go(beat + 0.6, 0.2, opacity: 0);
        if (rider == null) return;
        rider.Go(stop, opacity: 0);
        rider.Go(beat + 1, 0.2, opacity: 100);
    }

    /// <summary>The ducks come too late, and have to walk to the next stop.</summary>
    private static void BringDucks(Stage stage)
    {
        const double distance = 14, walkBeats = 4;
        foreach ((int i, Actor duck) in stage.All("duck").Index())
        {
            string name = i == 0 ? "duck" : "duckling";
            string[] steps = [$"red-light/{name}-{i % 2}", $"red-light/{name}-{1 - i % 2}"];
            duck.Go(SecondStopBeat, x: duck.At(SecondStopBeat).X + distance);
            duck.Go(SecondStopBeat + 0.02, walkBeats, duck.At(SecondStopBeat).X, ease: "OutSine");
            duck.PlayFrames(SecondStopBeat, SecondStopBeat + walkBeats, 0.5, steps);
            foreach ((Stage.Step held, _) in stage.Holds.Where(static hold => hold.Held.SongBeat > SecondStopBeat))
            {
                duck.Go(held.SongBeat, width: 1);
                duck.PlayFrames(held.SongBeat, held.SongBeat + held.Note.Beats, 0.5, steps);
                duck.Go(held.SongBeat + held.Note.Beats, width: -1);
            }
            GetOn(duck, i == 0 ? stage["rider-4"] : null, LastStopBeat, i);
        }
    }

    /// <summary>One Z after the other rises from the roof of the tram.</summary>
    private static void Snore(Stage stage)
    {
        const double apartBeats = 2, height = 2.6;
        Actor[] all = [.. stage.All("z")];
        ActorState roof = all[0].At(LastStopBeat);
        foreach ((int i, Actor z) in all.Index())
        {
            double first = LastStopBeat + i * apartBeats;
            z.Go(LastStopBeat, opacity: 0);
            stage.Repeat(first, EndBeat + LastNoteBeats, all.Length * apartBeats, () =>
            {
                z.Go(first + 0.02, x: roof.X, y: roof.Y, size: 0.6, opacity: 100);
                z.Go(first + 0.04, 4, roof.X + 1.6, roof.Y + height, size: 1.4, ease: "OutSine");
                z.Go(first + 3, 1, opacity: 0);
            });
        }
    }

    /// <summary>The driver, a rooster, crows while the last note sounds. Nobody wakes up.</summary>
    private static void Crow(Stage stage)
    {
        Actor driver = stage["driver"], note = stage["note"];
        ActorState beak = note.At(EndBeat);
        driver.Go(EndBeat, picture: "first-tram/cock-1", isEssential: true);
        stage.Repeat(EndBeat, EndBeat + LastNoteBeats, 2, () =>
        {
            note.Go(EndBeat, x: beak.X, y: beak.Y, opacity: 100);
            note.Go(EndBeat + 0.02, 1.9, beak.X + 3, beak.Y + 2.4, opacity: 0, ease: "OutSine");
        });
        driver.Go(EndBeat + LastNoteBeats, picture: "first-tram/cock-0", isEssential: true);
    }
}
