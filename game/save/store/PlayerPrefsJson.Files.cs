using System.Text;

namespace Tessaroon;

// The files: a main copy, replaced as a whole with every save, and a backup from the last start.
public sealed partial class PlayerPrefsJson
{
    private const int ShortestJson = 10;

    public static readonly IReadOnlyDictionary<SaveFileType, string> Filenames = new Dictionary<SaveFileType, string>
    {
        [SaveFileType.General] = "data",
        [SaveFileType.CustomWorld] = "custom_data",
    };

    private readonly SavedText file = new();

    /// <summary>What lies on the disk is known to this store, so it may be replaced.</summary>
    private bool ownsFile;

    /// <summary>Beside the game where a store's library keeps it, else where the system keeps application data.</summary>
    public static string GetSaveFileFolderPath()
    {
        if (!QuorBase.appIsInSteamLibrary) return AppFolders.Data;
        return Path.Combine(QuorStartup.GameFolder, "User");
    }

    public static string GetSaveFilePath(SaveFileType fileType, bool backup = false, bool corrupted = false)
    {
        string path = Path.Combine(GetSaveFileFolderPath(), Filenames[fileType] + (backup ? ".sav.old" : ".sav"));
        return corrupted ? SafeFile.AsideNameOf(path) : path;
    }

    public static bool SaveFileExists(SaveFileType fileType) => File.Exists(GetSaveFilePath(fileType));

    /// <summary>Reads one copy. False when it is missing or damaged; what the system refuses is thrown.</summary>
    public static bool LoadFile(SaveFileType fileType, bool backup, out Dictionary<string, object?> dict)
    {
        dict = [];
        string path = GetSaveFilePath(fileType, backup);
        return File.Exists(path) && TryParse(File.ReadAllText(path, Encoding.UTF8), "save file", $"in path {path}", out dict);
    }

    /// <summary>Reads a copy that comes from the cloud.</summary>
    public static bool CreateFromBytes(byte[]? bytes, out Dictionary<string, object?> dict)
    {
        dict = [];
        return bytes is { Length: > 0 } && TryParse(Encoding.UTF8.GetString(bytes), "file", "from bytes", out dict);
    }

    /// <summary>Tells a truncated or foreign text at a glance.</summary>
    public static bool ValidateJson(string text)
    {
        if (text.Length < ShortestJson)
        {
            Log.Warning($"PlayerPrefsJson: encoded JSON is way too short, seems corrupted: {text}");
            return false;
        }
        if (SafeFile.HasHole(text))
        {
            Log.Warning("PlayerPrefsJson: a part of it is gone");
            return false;
        }
        if (text.AsSpan(0, 3).Contains('{')) return true;
        Log.Warning("PlayerPrefsJson: doesn't start with {");
        return false;
    }

    /// <summary>Puts a copy aside under a dated name.</summary>
    public static void MarkCorruptFile(SaveFileType fileType, bool backup)
    {
        string path = GetSaveFilePath(fileType, backup);
        if (RunningCopy.IsFirst && File.Exists(path)) File.Move(path, GetSaveFilePath(fileType, backup, corrupted: true));
    }

    public static void SaveAllFiles() => Task.WaitAll(BeginSavingAll());

    /// <summary>Takes the present state of all files and writes it beside the running game.</summary>
    internal static Task[] BeginSavingAll() => saveFiles.Values.Select(static store => store.BeginSaving()).ToArray();

    /// <summary>Writes the file and returns when it is on the disk; what the system refuses is thrown.</summary>
    public void Save() => BeginSaving().GetAwaiter().GetResult();

    public void SaveBackup()
    {
        if (IsMultiselectInstance || !RunningCopy.IsFirst) return;
        SafeFile.Copy(GetSaveFilePath(fileType), GetSaveFilePath(fileType, backup: true));
    }

    /// <summary>Allows saves to replace the copy on the disk, once it was read or put aside.</summary>
    internal void TakeFile() => ownsFile = true;

    private Task BeginSaving()
    {
        if (IsMultiselectInstance) return Task.CompletedTask;
        if (dict.Count == 0)
        {
            Log.Warning("PlayerPrefsJson: 'dict' is empty");
            return Task.CompletedTask;
        }
        string path = GetSaveFilePath(fileType);
        ownsFile |= !File.Exists(path) && !File.Exists(GetSaveFilePath(fileType, backup: true));
        if (!ownsFile)
        {
            Log.Warning($"\"{path}\" could not be read at the start, so it stays as it is and nothing is saved there");
            return Task.CompletedTask;
        }
        string text = Json.Write(dict);
        return ValidateJson(text) ? file.Write(path, text) : Task.CompletedTask;
    }

    private static bool TryParse(string text, string kind, string place, out Dictionary<string, object?> dict)
    {
        dict = [];
        if (!ValidateJson(text)) return false;
        try
        {
            if (Json.Parse(text) is Dictionary<string, object?> parsed)
            {
                dict = parsed;
                return true;
            }
        }
        catch (FormatException error)
        {
            Log.Message($"There was an error deserializing {kind} {place}.\nException: {error.Message}");
        }
        Log.Message($"Deserializing save {place} is null.");
        return false;
    }
}
