using System.Globalization;
using System.Runtime.InteropServices;

namespace Tessaroon;

/// <summary>How late presses arrive with one sound output. The conductor chooses the preset that fits the current one.</summary>
public struct CalibrationPreset
{
    private const string TablePath = "data/CalibrationPresets.csv";
    internal const string Wildcard = "*";

    public AudioOutputType outputType;
    /// <summary>A device's name; in the shipped table a filter for names.</summary>
    public string? outputName;
    /// <summary>Milliseconds; positive when presses arrive late.</summary>
    public int inputOffset;
    /// <summary>If several shipped presets fit the sound output, the one with the highest priority is used.</summary>
    public int priority;
    /// <summary>Whether the offset is reliable for this device, not just a guess.</summary>
    public bool confident;

    /// <summary>The shipped presets that apply to this device, in the order of the table.</summary>
    public static List<CalibrationPreset> LoadDefaults() =>
        ParseTable(Content.ReadText(TablePath)
            ?? throw new FileNotFoundException($"The calibration table is missing: {Content.PathOf(TablePath)}"));

    /// <summary>"*" matches everything, "[[part]]" every text with that part, anything else only itself.</summary>
    public static bool StringMatchesFilter(string s, string filter)
    {
        if (filter == Wildcard) return true;
        bool isSubstringFilter = filter.Length >= 4 && filter.StartsWith("[[", StringComparison.Ordinal)
            && filter.EndsWith("]]", StringComparison.Ordinal);
        return isSubstringFilter ? s.Contains(filter[2..^2], StringComparison.Ordinal) : s == filter;
    }

    /// <summary>The values of a player's preset that are saved.</summary>
    public readonly Dictionary<string, object?> ToDict() => new()
    {
        ["outputType"] = outputType.ToString(),
        ["deviceName"] = outputName,
        ["inputOffset"] = inputOffset,
    };

    /// <summary>Reads a saved preset. Priority and confidence stay as they are. False if it has no offset.</summary>
    public bool FromDict(IReadOnlyDictionary<string, object?> dict)
    {
        if (dict.GetValueOrDefault("inputOffset") is not int offset) return false;
        inputOffset = offset;
        outputName = dict.GetValueOrDefault("deviceName") as string;
        outputType = (dict.GetValueOrDefault("outputType") as string).ToEnum(AudioOutputType.Speaker);
        if (outputType == AudioOutputType.Speaker && outputName == Wildcard)
            outputName = PlatformHelper.Instance.GetActiveAudioDeviceName();
        return true;
    }

    public readonly string ReadableOutputName()
    {
        if (outputType == AudioOutputType.Wired) return QelString.Get("audioOutput.wired");
        return outputType == AudioOutputType.Speaker && outputName == Wildcard
            ? QelString.Get("audioOutput.speaker")
            : outputName ?? "";
    }

    public override readonly string ToString() =>
        $"type: {outputType}, name: {outputName}, inputOffset: {inputOffset}, priority: {priority}, confident: {confident}";

    internal static List<CalibrationPreset> ParseTable(string table)
    {
        var presets = new List<CalibrationPreset>();
        foreach (string line in table.Split('\n').SkipWhile(static line => !line.StartsWith("Platform", StringComparison.Ordinal))
            .Skip(1))
        {
            string[] fields = line.Split(',');
            if (line.Trim().Length > 0 && AppliesToThisDevice(fields)) presets.Add(ParseFields(fields));
        }
        return presets;
    }

    private static bool AppliesToThisDevice(string[] fields) =>
        (fields[0] == Wildcard || QelUtils.ParseEnum(fields[0], Platform.None) == QuorBase.platform)
        && StringMatchesFilter(RuntimeInformation.OSDescription, fields[1])
        && StringMatchesFilter(DeviceInfo.Model, fields[2]);

    private static CalibrationPreset ParseFields(string[] fields) => new()
    {
        outputType = fields[3] == Wildcard ? AudioOutputType.Any : QelUtils.ParseEnum(fields[3], AudioOutputType.Speaker),
        outputName = fields[4],
        inputOffset = int.Parse(fields[5], CultureInfo.InvariantCulture),
        priority = int.Parse(fields[6], CultureInfo.InvariantCulture),
        confident = fields[7].Contains("yes", StringComparison.Ordinal),
    };
}
