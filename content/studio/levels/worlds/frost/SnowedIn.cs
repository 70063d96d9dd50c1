using System.Numerics;

namespace Tessaroon.Studio;

/// <summary>The picture of 4-2: smoke, snow and a hare on its way home move with the notes, and stop in each rest.</summary>
internal static class SnowedIn
{
    private const double End = 45, Silence = 3;
    /// <summary>The hare's path is a curve from the woods to the door. These are its control points.</summary>
    private static readonly Vector2 woods = new(-11.2f, -6.8f), meadow = new(4.7f, -9.9f), threshold = new(10.4f, -0.4f);
    private const double NearSize = 1.2, FarSize = 0.6;

    public static void Play(Stage stage)
    {
        stage.Hang("4/sub2");
        Stage.Step[] notes = [.. stage.Steps.Where(static step => step.SongBeat < End - 0.1)];
        double[] verses = [.. stage.VerseBeats];
        foreach ((int i, Stage.Step note) in notes.Index())
        {
            bool isVerse = verses.Contains(note.SongBeat);
            Hop(stage, i, notes.Length, note, isVerse);
            Smoke(stage, i + 1, note.SongBeat);
            Snow(stage, i + 1, note.SongBeat);
        }
        ComeHome(stage, notes.Length);
    }

    /// <summary>The hare hops one step on, and leaves a print where it took off.</summary>
    /// <param name="isVerse">Whether the note begins a verse: then the hare moves even with reduced effects.</param>
    private static void Hop(Stage stage, int i, int hops, Stage.Step note, bool isVerse)
    {
        const double beats = 0.5, height = 0.7;
        Thing hare = stage["hare"];
        double beat = note.SongBeat;
        (Vector2 from, double size) = WayAt((double)i / hops);
        (Vector2 to, double nextSize) = WayAt((i + 1.0) / hops);
        Thing[] tracks = [.. stage.All("track")];
        tracks[i % tracks.Length].Go(beat, x: from.X, y: from.Y, size: 0.75 * size, opacity: 100);
        if (isVerse) hare.Go(beat, x: from.X, y: from.Y, size: size, stays: true);
        hare.Go(beat, picture: "snowed-in/hare-hop");
        hare.Go(beat + 0.01, beats - 0.01, to.X, size: nextSize, ease: "Linear");
        hare.Go(beat + 0.01, beats / 2 - 0.01, y: Math.Max(from.Y, to.Y) + height * size, ease: "OutQuad");
        hare.Go(beat + beats / 2, beats / 2, y: to.Y, ease: "InQuad");
        hare.Go(beat + beats, picture: note.Note.Beats < Silence - 0.1 ? "snowed-in/hare-sit" : "snowed-in/hare-listen");
    }

    private static (Vector2 Place, double Size) WayAt(double share)
    {
        float t = (float)share;
        Vector2 place = Vector2.Lerp(Vector2.Lerp(woods, meadow, t), Vector2.Lerp(meadow, threshold, t), t);
        return (place, NearSize + (FarSize - NearSize) * (place.Y - woods.Y) / (threshold.Y - woods.Y));
    }

    /// <summary>Each note adds a puff of smoke and lifts the others, which hang in the air until the next one.</summary>
    private static void Smoke(Stage stage, int count, double beat)
    {
        Thing[] puffs = [.. stage.All("puff")];
        ThingState[] places = [.. puffs.Select(static puff => puff.At(0))];
        foreach ((int i, Thing puff) in puffs.Index())
        {
            int age = (i + count) % puffs.Length;
            ThingState place = places[age];
            if (age == 0) puff.Go(beat, x: place.X, y: place.Y - 0.6, size: 0.3, opacity: 100, picture: place.Picture);
            else if (place.Picture != places[age - 1].Picture) puff.Go(beat, size: 0.75 * place.Height, picture: place.Picture);
            puff.Go(beat + 0.02, 0.8, place.X, place.Y, size: place.Height, opacity: place.Opacity, ease: "OutQuad");
        }
    }

    /// <summary>With each note, snowflakes fall a little. Those that have left the picture come from above again.</summary>
    private static void Snow(Stage stage, int count, double beat)
    {
        const double fall = 0.4, top = 10.5, way = 21;
        foreach (Thing flake in stage.All("flake"))
        {
            ThingState home = flake.At(0);
            double y = YAfter(count), before = YAfter(count - 1);
            if (y > before) flake.Go(beat, y: top);
            flake.Go(beat + 0.02, 0.8, y: y, turn: 30 * count, ease: "OutQuad");

            double YAfter(int notes) => top - (top - home.Y + fall * notes) % way;
        }
    }

    /// <summary>The hare goes in and shuts the door. Two last puffs rise, and after a while the window goes dark.</summary>
    private static void ComeHome(Stage stage, int notes)
    {
        Thing hare = stage["hare"];
        hare.Go(End, picture: "snowed-in/hare-hop");
        hare.Go(End, 0.5, 11.6, 1, size: 0.5, ease: "OutQuad");
        hare.Go(End + 0.5, opacity: 0, stays: true);
        Smoke(stage, notes + 1, End);
        stage["door"].Go(End + 1, opacity: 0, stays: true);
        Smoke(stage, notes + 2, End + 1);
        stage["window"].Go(End + 4, opacity: 0, stays: true);
        stage["warmth"].Go(End + 4, 0.5, opacity: 0, stays: true);
    }
}
