/*
 * Loads the pictures that events name and applies the level's colour, picture, default background
 * and video to the scene. The two sprite methods walk all events and raise their flag at the end.
 * SetBackground chooses between picture and default background, while SetStartingBG decides again
 * from the sprite that custBG holds, so SetBackground has to run before it.
 */
namespace Tessaroon;

/// <summary>What lies behind the path: a plain colour, over it the default background or the level's picture.</summary>
public sealed partial class scnGame
{
    public bool backgroundsLoaded;
    public bool floorSpritesLoaded;

    public void UpdateBackgroundSprites()
    {
        foreach (LevelEvent evnt in events)
        {
            if (evnt.eventType != LevelEventType.CustomBackground) continue;
            if (evnt["bgImage"] is string { Length: > 0 } name) LoadImage(name, out _);
        }
        // Means that the events were walked, not that each picture was found.
        backgroundsLoaded = true;
    }

    public void UpdateFloorSprites()
    {
        foreach (LevelEvent evnt in events)
        {
            if (evnt.eventType != LevelEventType.ColorTrack || evnt["trackTexture"] is not string { Length: > 0 } name) continue;
            // The texture is stored under the name as the event writes it; a name without a file
            // is skipped.
            if (LevelFiles.Find(levelPath, name, out _) is { } path) imgHolder.AddTexture(name, out _, path);
        }
        floorSpritesLoaded = true;
    }

    /// <summary>Applies the background settings of the level.</summary>
    public void SetBackground()
    {
        controller.camy.Bgcamstatic.ClearColor = levelData.backgroundColor;
        bool hasImage = !string.IsNullOrEmpty(levelData.bgImage);
        bool showsImage = hasImage && Persistence.visualQuality != VisualQuality.Low;
        custBG.SetBaseSprite(showsImage ? LoadImage(levelData.bgImage!, out _) : null);
        bool hasDefault = levelData.bgShowDefaultBGIfNoImage && (levelData.bgShowDefaultBGTile || levelData.showBGShape);
        // Depends on hasImage, not showsImage: at low quality, a level with a picture gets neither
        // the picture nor the default background here, only the plain colour.
        ShowDefaultBackground(!hasImage && hasDefault);
        if (hasImage || !tutorialBackground.Exists()) return;
        tutorialBackground.tile.OrNull()?.Object.SetActive(levelData.bgShowDefaultBGTile);
        tutorialBackground.SetTileColor(levelData.bgDefaultBGTileColor);
        tutorialBackground.SetShapeType(levelData.bgShapeType);
        if (levelData.bgShapeType == BGShapeType.SingleColor) tutorialBackground.SetShapeColor(levelData.bgDefaultBGShapeColor);
    }

    /// <summary>The same after effects have changed it, at a restart.</summary>
    public void SetStartingBG() => ShowDefaultBackground(custBG.baseSprite == null && levelData.bgShowDefaultBGIfNoImage);

    public void UpdateVideo()
    {
        if (!videoBG.Exists()) return;
        string? name = levelData.bgVideo;
        videoBG.Object.SetActive(!string.IsNullOrEmpty(name));
        if (string.IsNullOrEmpty(name) || LevelFiles.Find(levelPath, name, out _) is not { } path) return;
        videoBG.Path = path;
        videoBG.Stop();
        videoBG.Prepare();
        videoBG.IsLooping = levelData.miscSettings.GetBool("loopVideo");
    }

    /// <summary>
    /// Without an editorBG, the call does nothing.
    /// </summary>
    private void ShowDefaultBackground(bool shown) => editorBG.OrNull()?.SetActive(shown);
}
