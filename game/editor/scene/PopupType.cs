/*
 * Identifies each popup by a constant without an explicit number, so its value is its position,
 * from 0, and inserting one shifts those after it.
 */
namespace Tessaroon;

/// <summary>The editor's questions, warnings and dialogs.</summary>
public enum PopupType
{
    SaveBeforeSongImport, SaveBeforeImageImport, SaveBeforeVideoImport, SaveBeforeLevelExport, ExportLevel,
    MissingExportParams, MissingFiles, OpenURL, CopyrightWarning, OggEncode, ConversionSuccessful, ConversionError,
    UnsavedChanges, MacAppStoreFolderRestriction, MacAppStoreFileOutsideDownloads, GenericText, SteamDeckWarning,
    BetaBranchesWorkshopPublish, Confirm, WorkshopLevelReupload, UnsavedBackup, ChangedElsewhere,
}
