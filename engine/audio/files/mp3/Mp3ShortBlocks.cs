using System.Reflection;
using NLayer;

namespace Tessaroon.Engine;

/// <summary>
/// Prevents drum hits from crackling. They are coded in short blocks, three to a window. In the highest band, the mp3 library
/// uses the volume of the first block for all three, because it leaves that part of a lookup table empty.
/// </summary>
internal static class Mp3ShortBlocks
{
    private const int TableLength = 576, Blocks = 3;

    private static readonly FieldInfo? decoder = FieldOf(typeof(MpegFrameDecoder), "_layerIIIDecoder");
    private static readonly FieldInfo? blocks = FieldOf(decoder?.FieldType, "_cbwLookupS");

    /// <summary>
    /// Fills in the missing part of the table. Must be called before the first frame is decoded. Does nothing if the library's
    /// version doesn't have these fields.
    /// </summary>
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
