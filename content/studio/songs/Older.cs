/*
 * Extension methods that turn their arguments into calls of the song's own Play, Beat and RiseTo
 * and keep no state. Play builds a new Instrument for each line and shifts the line by 12 for each
 * octave.
 */
namespace Tessaroon.Studio;

/// <summary>Songs written before the <see cref="Band"/> took its seats play through this.</summary>
internal static class Older
{
    public static void Play(
        this Song song, double beat, Voice voice, string line, double gain = 1, double pan = 0, double room = 0.15, int octaves = 0) =>
        song.Play(beat, new Instrument(voice, gain, pan, room), ((Phrase)line).Up(12 * octaves));

    public static void Drum(this Song song, double beat, Drum drum, string steps, double stepBeats, double gain, double pan = 0) =>
        song.Beat(beat, drum, steps, 0, 1, stepBeats);

    public static void Put(this Song song, Track sound, double beat, double gain) => song.RiseTo(beat + 2, 2);
}
