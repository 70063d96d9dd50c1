namespace Tessaroon;

/// <summary>How late presses arrive with one kind of sound output; the conductor chooses the one that fits.</summary>
public struct CalibrationPreset
{
    public AudioOutputType outputType;
    /// <summary>A device's name; in the shipped table a filter for names.</summary>
    public string? outputName;
    /// <summary>Milliseconds; positive when presses arrive late.</summary>
    public int inputOffset;
    /// <summary>Among shipped presets the highest wins.</summary>
    public int priority;
    /// <summary>The offset is well established for this device.</summary>
    public bool confident;

    public static List<CalibrationPreset> LoadDefaults() => []; // declared only
    public static bool StringMatchesFilter(string s, string filter) => false; // declared only
    public readonly Dictionary<string, object> ToDict() => []; // declared only
    public void FromDict(Dictionary<string, object> dict) { } // declared only
    public readonly string ReadableOutputName() => outputName ?? ""; // declared only
    public override readonly string ToString() =>
        $"type: {outputType}, name: {outputName}, inputOffset: {inputOffset}, priority: {priority}, confident: {confident}";
}
