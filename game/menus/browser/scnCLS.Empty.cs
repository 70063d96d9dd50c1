using System.Collections;

namespace Tessaroon;

/// <summary>The player's own shelf before the browser has listed it: empty, or seen from the first menu.</summary>
public sealed partial class scnCLS
{
    private const int SmallPicture = 128;

    /// <summary>The places of tiles and window while there is no level.</summary>
    public Transform emptyShelf = null!;
    public Button firstImport = null!;
    /// <summary>Of the first menu.</summary>
    public RectTransform ownCard = null!;
    public Image ownCardIcon = null!;

    private void ShowWhetherEmpty(bool isEmpty)
    {
        errorCanvas.SetActive(isEmpty);
        emptyShelf.Object.SetActive(isEmpty);
        if (isEmpty) firstImport.Focus();
    }

    /// <summary>Keys and pads choose between the two buttons; nothing else can be done there.</summary>
    private void ChooseOnEmptyShelf()
    {
        // The cancel key leads back, and does not pause.
        optionsPanels.justHidPanels = true;
        // A click beside them and a file dialog take it away.
        if (Interface.Selected == null) firstImport.Focus();
        if (QelInput.cancelPress) ReturnToFirstMenu();
        else if (QelInput.leftPress || QelInput.rightPress) Interface.Step(QelInput.leftPress ? -Vector2.UnitX : Vector2.UnitX);
        else if (QelInput.mainPress && !Input.WentDown(KeyCode.Mouse0)) Interface.Submit();
    }

    public void ReturnToFirstMenu()
    {
        GCS.customLevelPaths = null;
        GCS.sceneToLoad = GCNS.sceneCustomLevelSelect;
        uiController.WipeToBlack(WipeDirection.StartsFromRight);
    }

    /// <summary>The card of the player's own levels shows the pictures of the first ones, as soon as there are any.</summary>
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
                // The list says what is wrong with it.
            }
        }
        return pictures;
    }
}
