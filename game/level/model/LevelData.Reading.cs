using System.Text.RegularExpressions;

namespace Tessaroon;

public sealed partial class LevelData
{
    /// <summary>In files of this version, the switch of an event is called "enabled", which is now a property's name.</summary>
    private const int VersionWithEnabledEvents = 7;

    /// <summary>Levels of this size still open within seconds, and nobody plays levels even half as long.</summary>
    private const int MostTiles = 200_000, MostEvents = 500_000, MostDecorations = 150_000;

    private string? firstChange;
    private int changes;

    /// <summary>Describes why a file couldn't be read; empty if the level only needs a newer game or mods.</summary>
    public string trouble { get; private set; } = "";

    /// <summary>Reads a level file. If that fails, the reason is logged and this level stays unchanged.</summary>
    public bool LoadLevel(string levelPath, out LoadResult status)
    {
        try
        {
            if (Directory.Exists(levelPath)) throw new FileNotFoundException("it is a folder");
            if (File.Exists(levelPath) && !QelFile.HoldsSomething(levelPath)) throw new FormatException("it holds nothing");
            LevelFiles.CheckSize(levelPath);
            status = Read(QelFile.ReadAllText(levelPath));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException or ArgumentException)
        {
            (status, trouble) = (StatusOf(error), error.Message);
            Log.Warning($"The level \"{levelPath}\" cannot be read: {trouble}");
            return false;
        }
        if (status != LoadResult.Successful) Log.Warning($"The level \"{levelPath}\" {ReasonOf(status)}");
        else shouldTryMigrate = true;
        return status == LoadResult.Successful;
    }

    /// <summary>Reads a parsed level file. If that fails, this level stays unchanged.</summary>
    public void Decode(Dictionary<string, object?> dict, out LoadResult status)
    {
        try
        {
            status = Read(dict);
        }
        catch (FormatException error)
        {
            status = LoadResult.Error;
            Log.Warning($"A level cannot be read: {error.Message}");
        }
    }

    private LoadResult Read(string text)
    {
        Dictionary<string, object?> dict = ParseFile(text);
        if (VersionOf(SettingsOf(dict)) == VersionWithEnabledEvents)
            dict = ParseFile(EnabledSwitch().Replace(text, "\"active\": $1"));
        return Read(dict);
    }

    private LoadResult Read(Dictionary<string, object?> dict)
    {
        Dictionary<string, object?> settings = SettingsOf(dict);
        var read = new LevelData
        {
            version = VersionOf(settings), pathData = pathData, angleData = angleData, staysOld = staysOld,
        };
        if (read.version > EditorConstants.korvexFileVersion) return LoadResult.FutureVersion;

        read.ReadSettings(settings);
        if (read.levelSettings["requiredMods"] is object?[] { Length: > 0 }) return LoadResult.ModRequired;
        read.ReadPath(dict);
        read.ReadEvents(dict);
        read.TellChanges();
        TakeOver(read);
        return LoadResult.Successful;
    }

    private void ReadSettings(Dictionary<string, object?> settings)
    {
        legacyFlash = version < 4 || Switch("legacyFlash");
        isOldLevel = version < 5 || Switch("legacySpriteTiles");
        legacyCamRelativeTo = version < 11 || Switch("legacyCamRelativeTo");
        legacyTween = version < 14 || Switch("legacyTween");
        disableV15Features = version < 15 || Switch("disableV15Features");

        SetUpSettings();
        foreach (LevelEvent block in this.settings) block.Decode(settings, block.info.name, isGlobal: true, this);
        // Files of the first version contain a pitch, but it had no effect.
        if (version <= 1) songSettings["pitch"] = songSettings.info.propertiesInfo["pitch"].value_default;

        bool Switch(string key) => settings.TryGetValue(key, out object? value) && LevelValues.ToBool(value);
    }

    private void ReadPath(Dictionary<string, object?> dict)
    {
        if (dict.TryGetValue("pathData", out object? letters))
        {
            pathData = LevelValues.ToText(letters);
            angleData = [];
            // Keep one letter for each tile, because the editor uses tile numbers as indices.
            if (isOldLevel) pathData = string.Concat(pathData.Where(PathLetters.StartsTile));
            else (angleData, pathData) = ([.. PathLetters.ToAngles(pathData)], "");
        }
        else if (!staysOld)
        {
            if (!dict.ContainsKey("angleData")) throw new FormatException("it has neither \"angleData\" nor \"pathData\"");
            angleData = LevelValues.ToList(dict["angleData"]).ConvertAll(LevelValues.ToAngle);
            isOldLevel = false;
            pathData = "";
        }
    }

    private void ReadEvents(Dictionary<string, object?> dict)
    {
        var decorationsRead = new List<LevelEvent>();
        int lastTile = Math.Max(pathData.Length, angleData.Count);
        Check(lastTile, MostTiles, "tiles");
        foreach (LevelEvent evnt in EventsUnder("actions", isRequired: true))
        {
            if (evnt.floor < 0 || evnt.floor > lastTile) continue;
            if (evnt.IsDecoration) decorationsRead.Add(evnt);
            else levelEvents.Add(evnt);
        }
        decorationsRead.AddRange(EventsUnder("decorations", isRequired: false));
        decorations.AddRange(decorationsRead);
        Check(decorations.Count, MostDecorations, "decorations");

        static void Check(int count, int most, string what)
        {
            if (count > most) throw new FormatException($"it has {count} {what}; {most} can be played");
        }

        IEnumerable<LevelEvent> EventsUnder(string key, bool isRequired)
        {
            if (!dict.TryGetValue(key, out object? json) && !isRequired) yield break;
            if (json is not List<object?> events) throw new FormatException($"it has no list \"{key}\"");
            Check(events.Count, MostEvents, "events");
            for (int i = 0; i < events.Count; i++)
            {
                yield return ReadEvent(events[i], key, i);
                // Free the parsed JSON. It is as large as the event, and there may be hundreds of thousands.
                events[i] = null;
            }
        }
    }

    private LevelEvent ReadEvent(object? json, string list, int index)
    {
        try
        {
            return new LevelEvent(json as Dictionary<string, object?> ?? throw new FormatException("it is no object"), this);
        }
        catch (FormatException error)
        {
            throw new FormatException($"entry {index + 1} of \"{list}\": {error.Message}", error);
        }
    }

    /// <summary>Notes a value in the file that isn't allowed by its definition and was changed.</summary>
    internal void NoteChange(string change)
    {
        firstChange ??= change;
        changes++;
    }

    private void TellChanges()
    {
        if (changes > 0)
            Log.Warning($"The level contains values that are not allowed: {firstChange}{(changes > 1 ? $", and {changes - 1} more" : "")}");
    }

    /// <summary>Copies what was read. The settings stay the same objects, because an open editor shows them.</summary>
    private void TakeOver(LevelData read)
    {
        _hash = null;
        (pathData, angleData, levelEvents, decorations) = (read.pathData, read.angleData, read.levelEvents, read.decorations);
        (version, legacyFlash, legacyCamRelativeTo) = (read.version, read.legacyFlash, read.legacyCamRelativeTo);
        (isOldLevel, legacyTween, disableV15Features) = (read.isOldLevel, read.legacyTween, read.disableV15Features);
        if (songSettings == null) SetUpSettings();
        foreach ((LevelEvent mine, LevelEvent other) in settings.Zip(read.settings)) mine.TakeOver(other);
        DecorationsArray<LevelEvent>.CallDecorationUpdate();
    }

    private static Dictionary<string, object?> ParseFile(string text) =>
        Json.Parse(text) as Dictionary<string, object?> ?? throw new FormatException("it holds no object");

    private static Dictionary<string, object?> SettingsOf(Dictionary<string, object?> dict) =>
        dict.GetValueOrDefault("settings") as Dictionary<string, object?> ?? throw new FormatException("it has no \"settings\"");

    private static int VersionOf(Dictionary<string, object?> settings) =>
        settings.TryGetValue("version", out object? version) ? LevelValues.ToInt(version) : 1;

    private static LoadResult StatusOf(Exception error) => error switch
    {
        UnauthorizedAccessException => LoadResult.UnauthorizedAccess,
        FileNotFoundException or DirectoryNotFoundException => LoadResult.MissingFile,
        _ => LoadResult.Error,
    };

    private static string ReasonOf(LoadResult status) => status == LoadResult.FutureVersion
        ? "comes from a newer version of the game" : "needs a modification of the game";

    [GeneratedRegex("\"enabled\": (true|false)")]
    private static partial Regex EnabledSwitch();
}
