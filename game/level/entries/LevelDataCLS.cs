namespace Tessaroon;

/// <summary>The settings of a custom level, read without its events, for example for the list in the browser.</summary>
public sealed class LevelDataCLS : GenericDataCLS
{
    /// <summary>Number of characters that are first searched for the settings, which usually end far earlier.</summary>
    private const int FirstReadLength = 1 << 19;
    /// <summary>Lets only one thread at a time read a whole file, which may be large.</summary>
    private static readonly Lock fullReadLock = new();

    public LevelEvent songSettings = null!;
    public LevelEvent levelSettings = null!;

    /// <summary>When the level file was last changed, as of when it was listed.</summary>
    public DateTime writeTimeUtc { get; init; }
    /// <summary>Result of the last <see cref="Decode"/>.</summary>
    public LoadResult loadResult { get; set; }
    /// <summary>Why the level can't be listed. Only valid if <see cref="Decode"/> returned false.</summary>
    public string refusalReason { get; private set; } = "";

    public override string title => Text("song");
    public override string artist => Text("artist");
    public override string author => Text("author");
    public override string description => Text("levelDesc");
    public override string previewImage => Text("previewImage");
    public override string? previewIcon => levelSettings["previewIcon"] as string;
    public override Color previewIconColor => QelUtils.HexToColor(Text("previewIconColor"));
    public override int difficulty => levelSettings.GetInt("difficulty");
    public override string[] tags => SplitTags(Text("levelTags"));
    /// <summary>In seconds into the song.</summary>
    public int previewSongStart => levelSettings.GetInt("previewSongStart");
    /// <summary>In seconds.</summary>
    public int previewSongDuration => levelSettings.GetInt("previewSongDuration");
    public bool seizureWarning => levelSettings.GetBool("seizureWarning");
    /// <summary>Separated by commas.</summary>
    public string artistLinks => Text("artistLinks");
    /// <summary>Target speed for speed trials; 0 if the level doesn't set one.</summary>
    public float speedTrialAim => levelSettings.GetFloat("speedTrialAim");
    public string songFilename
    {
        get => songSettings["songFilename"] as string ?? "";
        set => songSettings["songFilename"] = value;
    }

    /// <summary>In percent.</summary>
    public int volume => songSettings.GetInt("volume");

    /// <summary>Reads the settings from the text of a level file; null if it has none or the level can't be listed.</summary>
    public static LevelDataCLS? Read(string text) =>
        ParseSettings(text) is { } rootDict ? Read(rootDict) : null;

    /// <summary>Reads the settings of a level file; null if it has none or the level can't be listed.</summary>
    public static LevelDataCLS? ReadFile(string levelPath) =>
        ParseFile(levelPath) is { } rootDict ? Read(rootDict, levelPath) : null;

    /// <summary>
    /// Like <see cref="ReadFile"/>, but also returns null if the file can't be read. This lets a running level continue even if
    /// the drive with its files is removed.
    /// </summary>
    public static LevelDataCLS? TryReadFile(string levelPath)
    {
        try
        {
            return ReadFile(levelPath);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            return null;
        }
    }

    /// <summary>
    /// The thread-safe part of <see cref="ReadFile"/>. It usually skips the events, many megabytes in long levels.
    /// </summary>
    public static Dictionary<string, object?>? ParseFile(string levelPath)
    {
        if (File.Exists(levelPath) && !QelFile.HasContent(levelPath)) throw new InvalidDataException("the file holds nothing");
        LevelFiles.CheckSize(levelPath);
        char[] start = new char[FirstReadLength];
        int count;
        using (var file = new StreamReader(levelPath, QelFile.NonSwitchDefaultEncoding)) count = file.ReadBlock(start);
        Dictionary<string, object?>? settings = ParseSettings(new string(start, 0, count));
        if (settings != null || count < start.Length) return settings;
        // Some tools write the settings after the events.
        lock (fullReadLock)
        {
            string text = QelFile.ReadAllText(levelPath);
            settings = ParseSettings(text);
            Garbage.ReportReleased(3L * text.Length);
            return settings;
        }
    }

    public static Dictionary<string, object?>? ParseSettings(string text) =>
        Json.ParseObject(text, onlyMember: EditorConstants.key_settings) is { Count: > 0 } read ? read : null;

    public static LevelDataCLS? Read(Dictionary<string, object?> rootDict, string? levelPath = null)
    {
        var entry = new LevelDataCLS { levelPath = levelPath };
        entry.Setup();
        return entry.Decode(rootDict) ? entry : null;
    }

    /// <summary>Sets all settings to their defaults. Must be called first.</summary>
    public void Setup()
    {
        songSettings = new LevelEvent(0, LevelEventType.SongSettings, LevelDefinitions.Settings["SongSettings"]);
        levelSettings = new LevelEvent(0, LevelEventType.LevelSettings, LevelDefinitions.Settings["LevelSettings"]);
    }

    /// <summary>
    /// Reads a parsed level file. Returns false if the level can't be listed. Levels made for newer versions of the game can be
    /// listed.
    /// </summary>
    public bool Decode(Dictionary<string, object?> rootDict)
    {
        loadResult = LoadResult.Error;
        refusalReason = "it has no settings";
        if (rootDict.GetValueOrDefault("settings") is not Dictionary<string, object?> settings) return false;
        try
        {
            int version = settings.TryGetValue("version", out object? number) ? LevelValues.ToInt(number) : 1;
            bool isNewer = version > EditorConstants.korvexFileVersion;
            if (settings.GetValueOrDefault("requiredMods") is List<object?> { Count: > 0 })
            {
                loadResult = LoadResult.ModRequired;
                refusalReason = "it needs mods";
                return false;
            }
            if (isNewer) RemoveUnreadableSettings(settings);
            levelSettings.Decode(settings, "LevelSettings", isGlobal: true);
            songSettings.Decode(settings, "SongSettings", isGlobal: true);
            loadResult = isNewer ? LoadResult.FutureVersion : LoadResult.Successful;
            return true;
        }
        catch (FormatException error)
        {
            refusalReason = error.Message;
            return false;
        }
    }

    public bool LoadLevel(string levelPath) =>
        ParseFile(levelPath) is { } rootDict && Decode(rootDict);

    /// <summary>
    /// Removes settings whose values this version doesn't know, such as a new hit sound, so that a level for a newer version can
    /// still be listed.
    /// </summary>
    private void RemoveUnreadableSettings(Dictionary<string, object?> settings)
    {
        foreach (PropertyInfo property in levelSettings.info.propertiesInfo.Values.Concat(songSettings.info.propertiesInfo.Values))
        {
            try
            {
                if (settings.TryGetValue(property.name, out object? json)) property.Decode(json, out _);
            }
            catch (FormatException)
            {
                settings.Remove(property.name);
            }
        }
    }

    private string Text(string key) => levelSettings[key] as string ?? "";
}
