namespace Tessaroon.Studio;

/// <summary>A wooden bar struck with felt, mostly for the sounds of the interface.</summary>
public static class Mallet
{
    public static Track Note(double midi, double decay = 0.35, double hardness = 0.3)
    {
        double hz = Wave.Hz(midi);
        // Low bars ring longer, as on a real instrument.
        double ring = decay * Math.Pow(2, (72 - midi) / 36);
        return Strike.Body(ring * 5,
            (hz, 1, ring), (hz * 3.93, 0.9 * hardness, ring * 0.3), (hz * 9.2, 0.5 * hardness, ring * 0.09))
            .Mix(Strike.Hiss(0.012, 0.003, 800, 4000, 51), 0.25 * hardness);
    }

    /// <summary>
    /// Plays notes one after another. They usually rise when something succeeds or begins, and fall when it fails or ends.
    /// </summary>
    public static Track Run(double stepSeconds, double decay, params double[] notes)
    {
        var track = new Track(stepSeconds * notes.Length + decay * 8);
        for (int i = 0; i < notes.Length; i++) track.Mix(Note(notes[i], decay), 0.8, i * stepSeconds);
        return track;
    }

    public static Track Chord(double decay, params double[] notes) => Run(0.012, decay, notes);
}
