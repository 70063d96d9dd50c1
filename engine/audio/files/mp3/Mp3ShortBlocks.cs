using System.Reflection;
using NLayer;

namespace Tessaroon.Engine;

/// <summary>
/// Drum strokes are coded in short blocks, three to a window. For the highest of their bands the mp3 library takes the loudness of
/// the first for all three, and strokes crackle. It looks that up in a table, of which it leaves this part empty.
/// </summary>
internal static class Mp3ShortBlocks
{
    private const int TableLength = 576, Blocks = 3;

    private static readonly FieldInfo? decoder = FieldOf(typeof(MpegFrameDecoder), "_layerIIIDecoder");
    private static readonly FieldInfo? blocks = FieldOf(decoder?.FieldType, "_cbwLookupS");

    /// <summary>Before the first frame is decoded. A version of the library without these fields stays as it is.</summary>
    public static void Mend(MpegFrameDecoder owner, int sampleRate)
    {
        if (blocks == null) return;
        object made = Activator.CreateInstance(decoder!.FieldType, nonPublic: true)!;
        if (blocks.GetValue(made) is not byte[] { Length: TableLength } table) return;
        int start = sampleRate switch { 44100 => 408, 48000 => 378, 32000 or 24000 => 540, _ => 522 };
        for (int i = start; i < TableLength; i++) table[i] = (byte)((i - start) * Blocks / (TableLength - start));
        decoder.SetValue(owner, made);
    }

    private static FieldInfo? FieldOf(Type? type, string name) => type?.GetField(name, BindingFlags.Instance | BindingFlags.NonPublic);
}
