using System.Reflection;
using NLayer;

namespace Tessaroon.Engine;

/// <summary>
/// Prevents drum hits from crackling. They are coded in short blocks, three to a window. In the highest band, the mp3 library
/// uses the volume of the first block for all three, because it leaves that part of a lookup table empty.
/// </summary>
internal static class Mp3ShortBlocks
{
    private const int TableLength = 576, BlocksPerWindow = 3;

    private static readonly FieldInfo? decoderField = FindField(typeof(MpegFrameDecoder), "_layerIIIDecoder");
    private static readonly FieldInfo? tableField = FindField(decoderField?.FieldType, "_cbwLookupS");

    /// <summary>
    /// Fills in the missing part of the table. Must be called before the first frame is decoded. Does nothing if the library's
    /// version doesn't have these fields.
    /// </summary>
    public static void FixLookupTable(MpegFrameDecoder frameDecoder, int sampleRate)
    {
        if (tableField == null) return;
        object layerDecoder = Activator.CreateInstance(decoderField!.FieldType, nonPublic: true)!;
        if (tableField.GetValue(layerDecoder) is not byte[] { Length: TableLength } table) return;
        int start = sampleRate switch { 44100 => 408, 48000 => 378, 32000 or 24000 => 540, _ => 522 };
        for (int i = start; i < TableLength; i++) table[i] = (byte)((i - start) * BlocksPerWindow / (TableLength - start));
        decoderField.SetValue(frameDecoder, layerDecoder);
    }

    private static FieldInfo? FindField(Type? type, string name) => type?.GetField(name, BindingFlags.Instance | BindingFlags.NonPublic);
}
