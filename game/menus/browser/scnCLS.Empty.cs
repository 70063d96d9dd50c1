using System.Collections;

namespace Tessaroon;

/// <summary>
/// The page that is shown if the player has no levels, and the card for the player's own levels in the first menu.
/// </summary>
public sealed partial class scnCLS
{
    private const int CardPictureSize = 128;

    /// <summary>Outlines of the tiles and the window, shown while there are no levels.</summary>
    public Transform emptyListOutlines = null!;
    public Button emptyListImportButton = null!;
    /// <summary>The card for the player's own levels in the first menu.</summary>
    public RectTransform ownLevelsCard = null!;
    public Image ownLevelsCardIcon = null!;

    private void ShowEmptyPage(bool isEmpty)
    {
        errorCanvas.SetActive(isEmpty);
        emptyListOutlines.Object.SetActive(isEmpty);
        if (isEmpty) emptyListImportButton.Focus();
    }

    /// <summary>Handles the keys and game pads on the empty page, where the only choice is between two buttons.</summary>
    private void HandleEmptyPageKeys()
    {
        // The cancel key leads back instead of pausing.
        optionsPanels.justHidPanels = true;
        // Restore the focus, which is lost after a click beside the buttons or a file dialog.
        if (Interface.Selected == null) emptyListImportButton.Focus();
        if (QelInput.cancelPress) ReturnToFirstMenu();
        else if (controller.isCutscene) return;
        else if (QelInput.leftPress || QelInput.rightPress) Interface.Navigate(QelInput.leftPress ? -Vector2.UnitX : Vector2.UnitX);
        else if (QelInput.mainPress && !Input.WentDown(KeyCode.Mouse0)) Interface.Submit();
    }

    public void ReturnToFirstMenu()
    {
        GCS.customLevelPaths = null;
        GCS.sceneToLoad = GCNS.sceneCustomLevelSelect;
        uiController.WipeToBlack(WipeDirection.StartsFromRight);
    }

    /// <summary>
    /// Shows pictures of the player's first levels on their card once they are loaded. Without any, its icon stays.
    /// </summary>
    private IEnumerator ShowPicturesOfOwnLevels()
    {
        Task<List<Texture>> reading = Task.Run(LoadPicturesOfOwnLevels);
        yield return Wait.For(reading);
        if (reading.Result.Count == 0) yield break;
        ownLevelsCardIcon.Enabled = false;
        FirstMenuTemplate.AddPictures(ownLevelsCard, reading.Result, 38);
    }

    private static List<Texture> LoadPicturesOfOwnLevels()
    {
        var pictures = new List<Texture>();
        foreach (string folder in ListLevelFolders(AppFolders.Levels).Order())
        {
            if (pictures.Count == FirstMenuTemplate.MaxPictures) break;
            string level = Path.Combine(folder, LevelFile);
            try
            {
                if (File.Exists(level) && LevelDataCLS.ReadFile(level) is { } entry
                    && LevelFiles.Find(level, entry.previewImage, out _) is { } path
                    && TextureManager.LoadTexture(path, out _, CardPictureSize) is { } picture) pictures.Add(picture);
            }
            catch (Exception)
            {
                // Skip the level. If its file can't be read, the list logs the reason.
            }
        }
        return pictures;
    }
}
