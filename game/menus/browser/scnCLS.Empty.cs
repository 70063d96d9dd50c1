using System.Collections;

namespace Tessaroon;

/// <summary>
/// The page that is shown if the player has no levels, and the card for the player's own levels in the first menu.
/// </summary>
public sealed partial class scnCLS
{
    private const int SmallPicture = 128;

    /// <summary>Outlines of the tiles and the window, shown while there are no levels.</summary>
    public Transform emptyShelf = null!;
    public Button firstImport = null!;
    /// <summary>The card for the player's own levels in the first menu.</summary>
    public RectTransform ownCard = null!;
    public Image ownCardIcon = null!;

    private void ShowWhetherEmpty(bool isEmpty)
    {
        errorCanvas.SetActive(isEmpty);
        emptyShelf.Object.SetActive(isEmpty);
        if (isEmpty) firstImport.Focus();
    }

    /// <summary>Handles the keys and game pads on the empty page, where the only choice is between two buttons.</summary>
    private void ChooseOnEmptyShelf()
    {
        // The cancel key leads back instead of pausing.
        optionsPanels.justHidPanels = true;
        // Restore the focus, which is lost after a click beside the buttons or a file dialog.
        if (Interface.Selected == null) firstImport.Focus();
        if (QelInput.cancelPress) ReturnToFirstMenu();
        else if (controller.isCutscene) return;
        else if (QelInput.leftPress || QelInput.rightPress) Interface.Step(QelInput.leftPress ? -Vector2.UnitX : Vector2.UnitX);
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
    private IEnumerator ShowOwnWindows()
    {
        Task<List<Texture>> reading = Task.Run(ReadOwnPictures);
        yield return Wait.For(reading);
        if (reading.Result.Count == 0) yield break;
        ownCardIcon.Enabled = false;
        FirstMenuTemplate.AddWindows(ownCard, reading.Result, 38);
    }

    private static List<Texture> ReadOwnPictures()
    {
        var pictures = new List<Texture>();
        foreach (string folder in FoldersIn(AppFolders.Levels).Order())
        {
            if (pictures.Count == FirstMenuTemplate.MostWindows) break;
            string level = Path.Combine(folder, LevelFile);
            try
            {
                if (File.Exists(level) && LevelDataCLS.ReadFile(level) is { } entry
                    && LevelFiles.Find(level, entry.previewImage, out _) is { } path
                    && TextureManager.LoadTexture(path, out _, SmallPicture) is { } picture) pictures.Add(picture);
            }
            catch (Exception)
            {
                // Skip the level. If its file can't be read, the list logs the reason.
            }
        }
        return pictures;
    }
}
