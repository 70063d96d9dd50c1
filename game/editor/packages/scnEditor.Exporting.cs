using System.Text;
using System.Text.RegularExpressions;

namespace Tessaroon;

/// <summary>Exports the level as a package, once nothing is missing in its settings or among its files.</summary>
public sealed partial class scnEditor
{
    /// <summary>The artist of the game's own songs, in lower case for comparisons.</summary>
    private const string GameArtist = "tessaroon";

    /// <summary>Shows what prevents the export, or saves the level and continues.</summary>
    public void ShowExportWindow()
    {
        bool isTestVersion = GCS.steamBranchName != null && !GCNS.stableBranches.Contains(GCS.steamBranchName);
        if (!GCS.isDev && isTestVersion) ShowPopup(true, PopupType.BetaBranchesWorkshopPublish);
        else if (FindExportProblem() is { } problem)
        {
            if (problem == PopupType.MissingExportParams) ShowExportFields();
            ShowPopup(true, problem);
        }
        else ConfirmOverwriting(() =>
        {
            if (WriteLevel(customLevel.levelPath, showsNotification: false)) ShowNextExportWindow();
        }, () => SaveElsewhere(ShowNextExportWindow));
    }

    /// <summary>Opens the level settings, which contain the missing fields. Other panels also have a "Picture" field.</summary>
    private void ShowExportFields()
    {
        settingsPanel.ShowPanel(LevelEventType.LevelSettings);
        settingsPanel.ShowInspector(true, forceAction: true);
    }

    /// <summary>Text keys of required settings that are empty, and of what the artist's permission still needs.</summary>
    public List<string> GetMissingExportParams()
    {
        var missing = new List<string>();
        if (string.IsNullOrWhiteSpace(levelData.artist)) missing.Add("editor.artist");
        else if (!(GCS.isDev && QelInput.holdingShift) && FindArtistRequirementKey() is { } requirement) missing.Add(requirement);
        if (string.IsNullOrEmpty(levelData.song)) missing.Add("editor.song");
        if (string.IsNullOrEmpty(levelData.author)) missing.Add("editor.author");
        if (string.IsNullOrEmpty(levelData.previewImage)) missing.Add("editor.previewImage");
        return missing;
    }

    public List<string> GetMissingFiles() => GetExportLevelFiles(GetExportLevelTempDirectory()).Missing;

    public string GetExportLevelTempDirectory() => TemporaryFiles.NewFolderPath();

    /// <summary>Collects the files of the level as it was last saved.</summary>
    public LevelPackage GetExportLevelFiles(string workFolder) => new(customLevel.levelPath, workFolder);

    public void ExportLevel() => StartRoutine(ExportLevelCo());

    /// <summary>Creates the picture that others will see in their lists, and returns its path.</summary>
    public string MakeThumbnail(DLCManager[] requiredDLC)
    {
        string? path = LevelFiles.Find(customLevel.levelPath, levelData.previewImage, out _);
        Texture picture = path != null ? Pictures.Load(path) : Content.FindSprite("figures/ringed-planet")!.Texture;
        string thumbnail = thumbnailMaker.MakeThumbnail(picture, levelData.previewIconColor, requiredDLC);
        if (path != null) picture.Destroy();
        return thumbnail;
    }

    /// <summary>Artists who aren't in the list count as pending, except for the game's own music, which is allowed.</summary>
    private static ApprovalLevel ApprovalLevelForArtist(string artist)
    {
        string name = RichTag().Replace(artist.ToLowerInvariant().Trim(), "");
        return EditorWebServices.artists?.FirstOrDefault(entry =>
            entry.nameLowercase == name)?.approvalLevel ?? (name == GameArtist ? ApprovalLevel.Allowed : ApprovalLevel.Pending);
    }

    private PopupType? FindExportProblem()
    {
        if (GCS.customLevelId != null) return PopupType.WorkshopLevelReupload;
        if (string.IsNullOrEmpty(customLevel.levelPath)) return PopupType.SaveBeforeLevelExport;
        return GetMissingExportParams().Count > 0 ? PopupType.MissingExportParams : null;
    }

    /// <summary>Continues the export. Shows an error if the temporary files that it needs can't be written.</summary>
    private void ShowNextExportWindow()
    {
        try
        {
            ShowPopup(true, NextExportPopup());
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The level cannot be prepared for its export: {error.Message}");
            ReportWriteFailure($"{LevelDisplayName(customLevel.levelPath)}.korvexzip", error);
        }
    }

    /// <summary>Called after saving, because the saved file is packed.</summary>
    private PopupType NextExportPopup()
    {
        if (levelData.songFilename is not { } song || !CanConvert(customLevel.levelPath, song))
            return GetMissingFiles().Count > 0 ? PopupType.MissingFiles : PopupType.ExportLevel;
        songToConvert = song;
        return PopupType.OggEncode;
    }

    /// <summary>Text key of what the artist's permission still needs; null if nothing. Evidence can't undo a refusal.</summary>
    private string? FindArtistRequirementKey()
    {
        bool hasEvidence = !string.IsNullOrEmpty(levelData.artistPermission)
            || levelData.specialArtistType != SpecialArtistType.None;
        return ApprovalLevelForArtist(levelData.artist!) switch
        {
            ApprovalLevel.Declined => "editor.artistDisclaimer.artistDeclinedRequirement",
            ApprovalLevel.Pending when !hasEvidence => "editor.artistDisclaimer.artistNewRequirement",
            ApprovalLevel.ListingRejected when !hasEvidence => "editor.artistDisclaimer.artistListingRejectedRequirement",
            _ => null,
        };
    }

    internal string MissingParamsText()
    {
        var lines = new StringBuilder();
        string artist = $"<b>{levelData.artist}</b>";
        foreach (string key in GetMissingExportParams()) lines.Append("- ").Append(
            QelString.Get(key, ("artist", artist))).Append('\n');
        return lines.Replace("[artist]", artist).ToString();
    }

    internal string MissingFilesText() => string.Concat(GetMissingFiles().Select(static name => $"- {QelUtils.SafeDisplayName(name)}\n"));

    private IEnumerator<Wait?> ExportLevelCo()
    {
        FileChoice choice = FileDialogs.Save(
            QelString.Get("editor.dialog.exportLevel"), Persistence.GetLastUsedFolder(), NewLevelName,
            LevelFilter(["korvexzip"]));
        yield return choice;
        if (choice.Path is not { } path)
        {
            Log.Message("Export cancelled!");
            yield break;
        }
        WriteWithExtension(path, "korvexzip", package => ConfirmOverwriting(() =>
        {
            if (WriteLevel(customLevel.levelPath, showsNotification: false)) WritePackage(package);
        }, () => SaveElsewhere(() => WritePackage(package))));
    }

    private void WritePackage(string path)
    {
        try
        {
            ZipUtils.Zip(path, [.. GetExportLevelFiles(GetExportLevelTempDirectory()).Files]);
            ShowNotification(QelString.Get("editor.notification.levelExported"));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The level cannot be exported to {path}: {error.Message}");
            ReportWriteFailure(Path.GetFileName(path), error);
        }
    }

    [GeneratedRegex("<.*?>")]
    private static partial Regex RichTag();
}
