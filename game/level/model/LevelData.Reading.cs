/*
 * Reads a level from a file path or from parsed JSON. LoadLevel checks and parses the file, Decode
 * starts from a dictionary, and both end in the same Read method. It fills a second LevelData with
 * settings, path and events in that order, because the settings decide how the path is read and
 * the path decides which events have a tile. CopyFrom moves the result into this level as the last
 * step, so a failure before it leaves the current content alone.
 */
using System.Text.RegularExpressions;

namespace Tessaroon;

public sealed partial class LevelData
{
    /// <summary>In files of this version, the switch of an event is called "enabled", which is now a property's name.</summary>
    private const int VersionWithEnabledMember = 7;

    /// <summary>Levels of this size still open within seconds, and nobody plays levels even half as long.</summary>
    private const int MaxTiles = 200_000, MaxEvents = 500_000, MaxDecorations = 150_000;

    private string? firstCorrection;
    private int correctionCount;

    /// <summary>Describes why a file couldn't be read; empty if the level only needs a newer game or mods.</summary>
    public string loadError { get; private set; } = "";

    /// <summary>Reads a level file. If that fails, the reason is logged and this level stays unchanged.</summary>
    public bool LoadLevel(string levelPath, out LoadResult status)
    {
        // Errors of other kinds than those caught below pass through to the caller.
        try
        {
            // The exception's type matters: StatusOf turns it into MissingFile.
            if (Directory.Exists(levelPath)) throw new FileNotFoundException("it is a folder");
            // A missing file passes this check and is left to the calls below.
            if (File.Exists(levelPath) && !QelFile.HasContent(levelPath)) throw new FormatException("it holds nothing");
            LevelFiles.CheckSize(levelPath);
            status = Read(QelFile.ReadAllText(levelPath));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException or ArgumentException)
        {
            (status, loadError) = (StatusOf(error), error.Message);
            Log.Warning($"The level \"{levelPath}\" cannot be read: {loadError}");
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
        // The version is known only after parsing, so a file of version 7 is parsed again with the
        // member renamed in its text. There, "enabled": false becomes "active": false, while
        // "enabled" before a quoted value stays.
        Dictionary<string, object?> dict = ParseFile(text);
        if (VersionOf(SettingsOf(dict)) == VersionWithEnabledMember)
            dict = ParseFile(EnabledMemberPattern().Replace(text, "\"active\": $1"));
        return Read(dict);
    }

    private LoadResult Read(Dictionary<string, object?> dict)
    {
        Dictionary<string, object?> settings = SettingsOf(dict);
        // The current path is handed over because ReadPath keeps it if forcesOldFormat is set and
        // the file has no letters. Sharing the list of angles does no harm, as ReadPath replaces
        // lists instead of changing them.
        var loaded = new LevelData
        {
            version = VersionOf(settings), pathData = pathData, angleData = angleData, forcesOldFormat = forcesOldFormat,
        };
        if (loaded.version > EditorConstants.korvexFileVersion) return LoadResult.FutureVersion;

        loaded.ReadSettings(settings);
        // This needs the decoded settings, but comes before the path and events, which may depend
        // on the mods.
        if (loaded.levelSettings["requiredMods"] is object?[] { Length: > 0 }) return LoadResult.ModRequired;
        loaded.ReadPath(dict);
        loaded.ReadEvents(dict);
        loaded.LogCorrections();
        CopyFrom(loaded);
        return LoadResult.Successful;
    }

    private void ReadSettings(Dictionary<string, object?> settings)
    {
        // Below its threshold, a flag is on whatever the file says; from there on, the file
        // decides, and a missing key means off. Version 12, for example, always gets legacyTween
        // (12 < 14), but legacyCamRelativeTo only if the file sets it.
        legacyFlash = version < 4 || ReadFlag("legacyFlash");
        isOldLevel = version < 5 || ReadFlag("legacySpriteTiles");
        legacyCamRelativeTo = version < 11 || ReadFlag("legacyCamRelativeTo");
        legacyTween = version < 14 || ReadFlag("legacyTween");
        disableV15Features = version < 15 || ReadFlag("disableV15Features");

        SetUpSettings();
        // All blocks read from the same flat dictionary. They were just created with defaults, so
        // nothing of this level's current settings mixes in.
        foreach (LevelEvent block in this.settings) block.Decode(settings, block.info.name, isGlobal: true, this);
        // Files of the first version contain a pitch, but it had no effect.
        if (version <= 1) songSettings["pitch"] = songSettings.info.propertiesInfo["pitch"].value_default;

        bool ReadFlag(string key) => settings.TryGetValue(key, out object? value) && LevelValues.ToBool(value);
    }

    private void ReadPath(Dictionary<string, object?> dict)
    {
        // Letters win if a file has both forms. Newer levels with letters are converted to angles,
        // so one of the two forms is empty afterwards.
        if (dict.TryGetValue("pathData", out object? letters))
        {
            pathData = LevelValues.ToText(letters);
            angleData = [];
            // Keep one letter for each tile, because the editor uses tile numbers as indices.
            if (isOldLevel) pathData = string.Concat(pathData.Where(PathLetters.AddsTile));
            else (angleData, pathData) = ([.. PathLetters.ToAngles(pathData)], "");
        }
        else if (!forcesOldFormat)
        {
            if (!dict.ContainsKey("angleData")) throw new FormatException("it has neither \"angleData\" nor \"pathData\"");
            angleData = LevelValues.ToList(dict["angleData"]).ConvertAll(LevelValues.ToAngle);
            // Angles overrule the version and "legacySpriteTiles", since there are no letters to
            // use.
            isOldLevel = false;
            pathData = "";
        }
    }

    private void ReadEvents(Dictionary<string, object?> dict)
    {
        // Collected in a plain list and added with AddRange, because Add would notify the editor
        // for each decoration of a half-read level. Those found among the actions come first and
        // are thus drawn behind the others at the same depth.
        var decorationsRead = new List<LevelEvent>();
        // Tile 0 exists without a step, so 10 steps give tiles 0 to 10. An event on tile 10 is
        // kept, one on tile 11 is dropped below.
        int lastTile = Math.Max(pathData.Length, angleData.Count);
        CheckCount(lastTile, MaxTiles, "tiles");
        foreach (LevelEvent evnt in ReadEventList("actions", isRequired: true))
        {
            if (evnt.floor < 0 || evnt.floor > lastTile) continue;
            if (evnt.IsDecoration) decorationsRead.Add(evnt);
            else levelEvents.Add(evnt);
        }
        decorationsRead.AddRange(ReadEventList("decorations", isRequired: false));
        decorations.AddRange(decorationsRead);
        CheckCount(decorations.Count, MaxDecorations, "decorations");

        static void CheckCount(int count, int max, string what)
        {
            if (count > max) throw new FormatException($"it has {count} {what}; {max} can be played");
        }

        IEnumerable<LevelEvent> ReadEventList(string key, bool isRequired)
        {
            // A missing optional list yields nothing. A missing required one leaves json null and
            // fails the type check in the next line.
            if (!dict.TryGetValue(key, out object? json) && !isRequired) yield break;
            if (json is not List<object?> events) throw new FormatException($"it has no list \"{key}\"");
            CheckCount(events.Count, MaxEvents, "events");
            for (int i = 0; i < events.Count; i++)
            {
                // The entry is cleared when the caller asks for the next one. The dictionary
                // passed to Decode is therefore used up: reading it again would fail at its first
                // cleared entry.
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
            // Adds the position, counted from 1: index 0 of "actions" is reported as entry 1.
            throw new FormatException($"entry {index + 1} of \"{list}\": {error.Message}", error);
        }
    }

    /// <summary>Records that a value in the file isn't allowed by its definition and was corrected.</summary>
    internal void RecordCorrection(string correction)
    {
        // Keeps the first message and counts the rest, so that thousands of wrong values end up in
        // one log line.
        firstCorrection ??= correction;
        correctionCount++;
    }

    private void LogCorrections()
    {
        if (correctionCount > 0)
            Log.Warning($"The level contains values that are not allowed: {firstCorrection}"
                + (correctionCount > 1 ? $", and {correctionCount - 1} more" : ""));
    }

    /// <summary>Copies what was read. The settings stay the same objects, because an open editor shows them.</summary>
    private void CopyFrom(LevelData loaded)
    {
        // The hash depends on author, artist and song, which are about to change.
        _hash = null;
        pathData = loaded.pathData;
        angleData = loaded.angleData;
        levelEvents = loaded.levelEvents;
        decorations = loaded.decorations;
        version = loaded.version;
        legacyFlash = loaded.legacyFlash;
        legacyCamRelativeTo = loaded.legacyCamRelativeTo;
        isOldLevel = loaded.isOldLevel;
        legacyTween = loaded.legacyTween;
        disableV15Features = loaded.disableV15Features;
        // Blocks are created together, so one null block means that this level was neither set up
        // nor loaded yet.
        if (songSettings == null) SetUpSettings();
        // Pairs blocks by position, which works because both arrays come from the same property
        // and have the same order.
        foreach ((LevelEvent mine, LevelEvent other) in settings.Zip(loaded.settings)) mine.CopyFrom(other);
        // Must stay last, so that an open editor sees the new decorations together with the new
        // path and settings.
        DecorationsArray<LevelEvent>.CallDecorationUpdate();
    }

    private static Dictionary<string, object?> ParseFile(string text) =>
        Json.Parse(text) as Dictionary<string, object?> ?? throw new FormatException("it holds no object");

    private static Dictionary<string, object?> SettingsOf(Dictionary<string, object?> dict) =>
        dict.GetValueOrDefault("settings") as Dictionary<string, object?> ?? throw new FormatException("it has no \"settings\"");

    /// <summary>
    /// A file without a version counts as version 1 and so gets all the legacy behaviour.
    /// </summary>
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
    private static partial Regex EnabledMemberPattern();
}
