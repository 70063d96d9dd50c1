namespace Tessaroon;

/// <summary>
/// The background behind the path: a plain colour, and in front of it the default background or the level's picture.
/// </summary>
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
        backgroundsLoaded = true;
    }

    public void UpdateFloorSprites()
    {
        LoadTileTexture(levelData.trackSettings);
        foreach (LevelEvent evnt in events)
            if (evnt.eventType == LevelEventType.ColorTrack) LoadTileTexture(evnt);
        floorSpritesLoaded = true;
    }

    /// <param name="trackStyle">The track settings, or a ColorTrack event.</param>
    private void LoadTileTexture(LevelEvent trackStyle)
    {
        if (trackStyle["trackTexture"] is not string { Length: > 0 } name) return;
        if (LevelFiles.Find(levelFilePath, name, out LoadResult status) is { } path) imgHolder.AddTexture(name, out status, path);
        if (isLevelEditor) editor.UpdateImageLoadResult(name, status);
    }

    /// <summary>
    /// Applies the background settings of the level. Its picture is only loaded if the visual quality isn't low.
    /// </summary>
    public void SetBackground()
    {
        bool showsImage = !string.IsNullOrEmpty(levelData.bgImage) && Persistence.visualQuality != VisualQuality.Low;
        custBG.baseSprite = showsImage ? LoadImage(levelData.bgImage!, out _) : null;
        SetStartingBG();
        controller.lofiBackground.OrNull()?.Show(levelFilePath);
    }

    /// <summary>Applies the background settings of the level, and undoes what effects have changed.</summary>
    private void SetStartingBG()
    {
        controller.camy.Bgcamstatic.ClearColor = levelData.backgroundColor;
        ResetBackgroundImage();
        bool hasDefaultBackground = levelData.bgShowDefaultBGIfNoImage && (levelData.bgShowDefaultBGTile || levelData.showBGShape);
        editorBG.OrNull()?.SetActive(string.IsNullOrEmpty(levelData.bgImage) && hasDefaultBackground);
        if (tutorialBackground.Exists()) SetDefaultBackground(tutorialBackground);
    }

    public void UpdateVideo()
    {
        if (!videoBG.Exists()) return;
        string? name = levelData.bgVideo;
        string? path = string.IsNullOrEmpty(name) ? null : LevelFiles.Find(levelFilePath, name, out _);
        videoBG.Object.SetActive(path != null);
        if (path == null) return;
        videoBG.Path = path;
        videoBG.IsLooping = levelData.miscSettings.GetBool("loopVideo");
        videoBG.Stop();
        videoBG.Prepare();
    }

    private void ResetBackgroundImage()
    {
        // In the last run, a looping picture may have followed the camera in steps. Forget these, so that they don't affect the
        // next run.
        custBG.parallax.posCamAtStart = Vector3.Zero;
        if (custBG.baseSprite == null)
        {
            custBG.ClearCustomBG();
            return;
        }
        custBG.SetCustomBG(custBG.baseSprite, levelData.bgImageColor, levelData.bgTiling, levelData.bgLooping,
            levelData.bgFitScreen, levelData.scalingRatio, levelData.bgLockRot, levelData.bgSmoothing);
        LevelEvent settings = levelData.backgroundSettings;
        bool hasParallax = settings.info.propertiesInfo["parallax"].CheckIfEnabled(settings, null);
        custBG.parallax.multiplier = hasParallax ? levelData.bgParallax : Vector2.One;
    }

    private void SetDefaultBackground(TutorialBackground background)
    {
        background.tile.OrNull()?.Object.SetActive(levelData.bgShowDefaultBGTile);
        if (background.Get<ParallaxSky>() is { } sky)
        {
            sky.orbits.Object.SetActive(levelData.bgShowDefaultBGTile);
            sky.PositionOrbits(levelData.Hash);
        }
        background.SetTileColor(levelData.bgDefaultBGTileColor);
        background.SetShapeType(levelData.bgShapeType);
        if (levelData.bgShapeType == BGShapeType.SingleColor) background.SetShapeColor(levelData.bgDefaultBGShapeColor);
    }
}
