using System.Numerics;
using System.Runtime.InteropServices;

namespace Tessaroon.Engine;

/// <summary>A short piece of sound with separate channels, which is the fastest form for mixing many sounds.</summary>
internal readonly ref struct StereoChunk(ReadOnlySpan<float> left, ReadOnlySpan<float> right)
{
    public readonly ReadOnlySpan<float> Left = left, Right = right;

    /// <summary>Adds the sound to a mix, while its volume changes evenly from one value to another.</summary>
    public void AddTo(Span<float> mixLeft, Span<float> mixRight, Loudness from, Loudness to)
    {
        Add(Left, mixLeft, from.Left, to.Left);
        Add(Right, mixRight, from.Right, to.Right);
    }

    private static void Add(ReadOnlySpan<float> sound, Span<float> mix, float from, float to)
    {
        float gainPerSample = (to - from) / sound.Length;
        ReadOnlySpan<Vector<float>> sounds = MemoryMarshal.Cast<float, Vector<float>>(sound);
        Span<Vector<float>> mixes = MemoryMarshal.Cast<float, Vector<float>>(mix);
        Vector<float> gain = new Vector<float>(from) + Vector<float>.Indices * gainPerSample;
        var step = new Vector<float>(gainPerSample * Vector<float>.Count);
        for (int i = 0; i < sounds.Length; i++, gain += step) mixes[i] += sounds[i] * gain;
        for (int i = sounds.Length * Vector<float>.Count; i < sound.Length; i++) mix[i] += sound[i] * (from + gainPerSample * i);
    }
}
