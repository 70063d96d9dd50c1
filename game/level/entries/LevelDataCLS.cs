namespace Tessaroon;

/// <summary>
/// The settings of a custom level, read without its events: the browser and the pause menu list levels by them.
/// </summary>
public sealed class LevelDataCLS : GenericDataCLS
{
    /// <summary>In characters; what stands before the events of most levels is far shorter.</summary>
    private const int UsualStart = 1 << 19;
    /// <summary>Held by who reads a whole file, which may be large: many threads may list levels.</summary>
    private static readonly Lock readingWhole = new();

    public LevelEvent songSettings = null!;
    public LevelEvent levelSettings = null!;

    /// <summary>Of its file, when it was listed.</summary>
    public DateTime writeTimeUtc { get; init; }
    /// <summary>What came of the last <see cref="Decode"/>.</summary>
    public LoadResult loadResult { get; set; }
    /// <summary>What keeps it out of lists, in words, when <see cref="Decode"/> gave false.</summary>
    public string refusal { get; private set; } = "";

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
    /// <summary>The speed that a speed trial asks for; 0 for the usual one.</summary>
    public float speedTrialAim => levelSettings.GetFloat("speedTrialAim");
    public string songFilename
    {
        get => songSettings["songFilename"] as string ?? "";
        set => songSettings["songFilename"] = value;
    }

    /// <summary>In percent.</summary>
    public int volume => songSettings.GetInt("volume");

    /// <summary>
    /// Reads a level file's text as far as its settings; null when it holds none or the level may not be listed.
    /// </summary>
    public static LevelDataCLS? Read(string text) =>
        ParseSettings(text) is { } rootDict ? Read(rootDict) : null;

    /// <summary>The same for a file.</summary>
    public static LevelDataCLS? ReadFile(string levelPath) =>
        ParseFile(levelPath) is { } rootDict ? Read(rootDict, levelPath) : null;

    /// <summary>Null also for a file that is gone, empty or refused, since a level goes on when its folder is unplugged.</summary>
    public static LevelDataCLS? ReadWhatIsLeft(string levelPath)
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
    /// The part of <see cref="ReadFile"/> that any thread can do. The events of long levels, many megabytes, stay on the disk.
    /// </summary>
    public static Dictionary<string, object?>? ParseFile(string levelPath)
    {
        if (File.Exists(levelPath) && !QelFile.HoldsSomething(levelPath)) throw new InvalidDataException("the file holds nothing");
        LevelFiles.CheckSize(levelPath);
        char[] start = new char[UsualStart];
        int count;
        using (var file = new StreamReader(levelPath, QelFile.NonSwitchDefaultEncoding)) count = file.ReadBlock(start);
        Dictionary<string, object?>? settings = ParseSettings(new string(start, 0, count));
        if (settings != null || count < start.Length) return settings;
        // Some tools write them behind the events.
        lock (readingWhole)
        {
            string text = QelFile.ReadAllText(levelPath);
            settings = ParseSettings(text);
            Garbage.LetGo(3L * text.Length);
            return settings;
        }
    }

    public static Dictionary<string, object?>? ParseSettings(string text) =>
        Json.ParseObject(text, only: EditorConstants.key_settings) is { Count: > 0 } read ? read : null;

    public static LevelDataCLS? Read(Dictionary<string, object?> rootDict, string? levelPath = null)
    {
        var entry = new LevelDataCLS { levelPath = levelPath };
        entry.Setup();
        return entry.Decode(rootDict) ? entry : null;
    }

    /// <summary>Gives every setting its default; comes before everything else.</summary>
    public void Setup()
    {
        songSettings = new LevelEvent(0, LevelEventType.SongSettings, LevelDefinitions.Settings["SongSettings"]);
        levelSettings = new LevelEvent(0, LevelEventType.LevelSettings, LevelDefinitions.Settings["LevelSettings"]);
    }

    /// <summary>Takes over a parsed level file. False when the level may not be listed; one of a newer version may.</summary>
    public bool Decode(Dictionary<string, object?> rootDict)
    {
        loadResult = LoadResult.Error;
        refusal = "it has no settings";
        if (rootDict.GetValueOrDefault("settings") is not Dictionary<string, object?> settings) return false;
        try
        {
            int version = settings.TryGetValue("version", out object? number) ? LevelValues.ToInt(number) : 1;
            bool isNewer = version > EditorConstants.korvexFileVersion;
            if (settings.GetValueOrDefault("requiredMods") is List<object?> { Count: > 0 })
            {
                loadResult = LoadResult.ModRequired;
                refusal = "it needs mods";
                return false;
            }
            if (isNewer) LeaveOutUnknown(settings);
            levelSettings.Decode(settings, "LevelSettings", isGlobal: true);
            songSettings.Decode(settings, "SongSettings", isGlobal: true);
            loadResult = isNewer ? LoadResult.FutureVersion : LoadResult.Successful;
            return true;
        }
        catch (FormatException error)
        {
            refusal = error.Message;
            return false;
        }
    }

    public bool LoadLevel(string levelPath) =>
        ParseFile(levelPath) is { } rootDict && Decode(rootDict);

    /// <summary>
    /// Such as a hit sound that a newer game has: its level is listed by name, with the word that it needs that game.
    /// </summary>
    private void LeaveOutUnknown(Dictionary<string, object?> settings)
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
