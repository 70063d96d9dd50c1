/*
 * Writes a track's two float channels to disk, creating the folder first. WAV files are built here
 * byte by byte as 16-bit samples, while Ogg files go through an AudioClip to OggWriter, which has
 * a separate method for loops.
 */
using Tessaroon.Engine;

namespace Tessaroon.Studio;

/// <summary>Writes tracks as WAV or Ogg files.</summary>
public static class SoundFile
{
    public static void WriteWav(string path, Track track, bool isStereo)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // Two bytes per sample: a second of stereo takes 48000 * 2 * 2 = 192000 bytes.
        int channels = isStereo ? 2 : 1, bytes = track.Frames * channels * 2;
        using var writer = new BinaryWriter(File.Create(path));
        writer.Write("RIFF"u8);
        // The size of all that follows this field: 36 more header bytes and the samples.
        writer.Write(36 + bytes);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        // Format 1 is uncompressed PCM. The casts to short matter, because an int would take four
        // bytes and shift the header.
        writer.Write((short)1);
        writer.Write((short)channels);
        writer.Write(Track.SampleRate);
        writer.Write(Track.SampleRate * channels * 2);
        writer.Write((short)(channels * 2));
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(bytes);
        for (int i = 0; i < track.Frames; i++)
        {
            if (isStereo)
            {
                writer.Write(ToShort(track.Left[i]));
                writer.Write(ToShort(track.Right[i]));
            }
            else writer.Write(ToShort((track.Left[i] + track.Right[i]) / 2));
        }
    }

    public static void WriteOgg(string path, Track track, bool loops = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var samples = new float[2 * track.Frames];
        for (int i = 0; i < track.Frames; i++) (samples[2 * i], samples[2 * i + 1]) = (track.Left[i], track.Right[i]);
        var clip = new AudioClip(Path.GetFileName(path), samples, channels: 2, Track.SampleRate);
        if (loops) OggWriter.WriteLoop(clip, path);
        else OggWriter.Write(clip, path);
    }

    /// <summary>
    /// Clamping comes first, so that peaks beyond full scale flatten instead of overflowing; -1
    /// becomes -32767.
    /// </summary>
    private static short ToShort(float sample) => (short)Math.Round(Math.Clamp(sample, -1, 1) * 32767);
}
