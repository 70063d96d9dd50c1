using System.Numerics;

namespace Tessaroon.Studio;

/// <summary>The picture of 4-2: smoke, snow and a hare on its way home move with the notes, and stop in each rest.</summary>
internal static class SnowedIn
{
    private const double EndBeat = 45, SilenceBeats = 3;
    /// <summary>The hare's path is a curve from the woods to the door. These are its control points.</summary>
    private static readonly Vector2 woods = new(-11.2f, -6.8f), meadow = new(4.7f, -9.9f), threshold = new(10.4f, -0.4f);
    private const double NearSize = 1.2, FarSize = 0.6;

    public static void Play(Stage stage)
    {
        stage.Add("4/sub2");
        Stage.Step[] notes = [.. stage.Steps.Where(static step => step.SongBeat < EndBeat - 0.1)];
        double[] verses = [.. stage.VerseStartBeats];
        foreach ((int i, Stage.Step note) in notes.Index())
        {
            bool isVerse = verses.Contains(note.SongBeat);
            HopHare(stage, i, notes.Length, note, isVerse);
            PuffSmoke(stage, i + 1, note.SongBeat);
            DropSnow(stage, i + 1, note.SongBeat);
        }
        ComeHome(stage, notes.Length);
    }

    /// <summary>The hare hops one step on, and leaves a print where it took off.</summary>
    /// <param name="isVerse">Whether the note begins a verse: then the hare moves even with reduced effects.</param>
    private static void HopHare(Stage stage, int i, int hops, Stage.Step note, bool isVerse)
    {
        const double beats = 0.5, height = 0.7;
        Actor hare = stage["hare"];
        double beat = note.SongBeat;
        (Vector2 from, double size) = PositionAt((double)i / hops);
        (Vector2 to, double nextSize) = PositionAt((i + 1.0) / hops);
        Actor[] tracks = [.. stage.All("track")];
        tracks[i % tracks.Length].Go(beat, x: from.X, y: from.Y, size: 0.75 * size, opacity: 100);
        if (isVerse) hare.Go(beat, x: from.X, y: from.Y, size: size, isEssential: true);
        hare.Go(beat, picture: "snowed-in/hare-hop");
        hare.Go(beat + 0.01, beats - 0.01, to.X, size: nextSize, ease: "Linear");
        hare.Go(beat + 0.01, beats / 2 - 0.01, y: Math.Max(from.Y, to.Y) + height * size, ease: "OutQuad");
        hare.Go(beat + beats / 2, beats / 2, y: to.Y, ease: "InQuad");
        hare.Go(beat + beats, picture: note.Note.Beats < SilenceBeats - 0.1 ? "snowed-in/hare-sit" : "snowed-in/hare-listen");
    }

    private static (Vector2 Position, double Size) PositionAt(double progress)
    {
        float t = (float)progress;
        // Vector2.Lerp would round differently on some processors, and so change the level's file.
        Vector2 position = (1 - t) * (1 - t) * woods + 2 * t * (1 - t) * meadow + t * t * threshold;
        return (position, NearSize + (FarSize - NearSize) * (position.Y - woods.Y) / (threshold.Y - woods.Y));
    }

    /// <summary>Each note adds a puff of smoke and lifts the others, which hang in the air until the next one.</summary>
    private static void PuffSmoke(Stage stage, int count, double beat)
    {
        Actor[] puffs = [.. stage.All("puff")];
        ActorState[] states = [.. puffs.Select(static puff => puff.At(0))];
        foreach ((int i, Actor puff) in puffs.Index())
        {
            int age = (i + count) % puffs.Length;
            ActorState state = states[age];
            if (age == 0) puff.Go(beat, x: state.X, y: state.Y - 0.6, size: 0.3, opacity: 100, picture: state.Picture);
            else if (state.Picture != states[age - 1].Picture) puff.Go(beat, size: 0.75 * state.Height, picture: state.Picture);
            puff.Go(beat + 0.02, 0.8, state.X, state.Y, size: state.Height, opacity: state.Opacity, ease: "OutQuad");
        }
    }

    /// <summary>With each note, snowflakes fall a little. Those that have left the picture come from above again.</summary>
    private static void DropSnow(Stage stage, int count, double beat)
    {
        const double fall = 0.4, top = 10.5, range = 21;
        foreach (Actor flake in stage.All("flake"))
        {
            ActorState home = flake.At(0);
            double y = YAfter(count), before = YAfter(count - 1);
            if (y > before) flake.Go(beat, y: top);
            flake.Go(beat + 0.02, 0.8, y: y, turn: 30 * count, ease: "OutQuad");

            double YAfter(int notes) => top - (top - home.Y + fall * notes) % range;
        }
    }

    /// <summary>The hare goes in and shuts the door. Two last puffs rise, and after a while the window goes dark.</summary>
    private static void ComeHome(Stage stage, int notes)
    {
        Actor hare = stage["hare"];
        hare.Go(EndBeat, picture: "snowed-in/hare-hop");
        hare.Go(EndBeat, 0.5, 11.6, 1, size: 0.5, ease: "OutQuad");
        hare.Go(EndBeat + 0.5, opacity: 0, isEssential: true);
        PuffSmoke(stage, notes + 1, EndBeat);
        stage["door"].Go(EndBeat + 1, opacity: 0, isEssential: true);
        PuffSmoke(stage, notes + 2, EndBeat + 1);
        stage["window"].Go(EndBeat + 4, opacity: 0, isEssential: true);
        stage["warmth"].Go(EndBeat + 4, 0.5, opacity: 0, isEssential: true);
    }
}
