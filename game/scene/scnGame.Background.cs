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
        backgroundsLoaded = true;
    }

    public void UpdateFloorSprites()
    {
        LoadTileTexture(levelData.trackSettings);
        foreach (LevelEvent evnt in events)
            if (evnt.eventType == LevelEventType.ColorTrack) LoadTileTexture(evnt);
        floorSpritesLoaded = true;
    }

    /// <param name="look">The track's settings, or an event that changes its look.</param>
    private void LoadTileTexture(LevelEvent look)
    {
        if (look["trackTexture"] is not string { Length: > 0 } name) return;
        if (LevelFiles.Find(levelFile, name, out LoadResult status) is { } path) imgHolder.AddTexture(name, out status, path);
        if (isLevelEditor) editor.UpdateImageLoadResult(name, status);
    }

    /// <summary>Loads the picture of the level's settings and applies them.</summary>
    public void SetBackground()
    {
        bool showsImage = !string.IsNullOrEmpty(levelData.bgImage) && Persistence.visualQuality != VisualQuality.Low;
        custBG.baseSprite = showsImage ? LoadImage(levelData.bgImage!, out _) : null;
        SetStartingBG();
        controller.lofiBackground.OrNull()?.Show(levelFile);
    }

    /// <summary>Applies the background settings of the level, whatever effects have made of them.</summary>
    public void SetStartingBG()
    {
        controller.camy.Bgcamstatic.ClearColor = levelData.backgroundColor;
        ShowStartingImage();
        bool hasDefault = levelData.bgShowDefaultBGIfNoImage && (levelData.bgShowDefaultBGTile || levelData.showBGShape);
        editorBG.OrNull()?.SetActive(string.IsNullOrEmpty(levelData.bgImage) && hasDefault);
        if (tutorialBackground.Exists()) SetDefaultBackground(tutorialBackground);
    }

    public void UpdateVideo()
    {
        if (!videoBG.Exists()) return;
        string? name = levelData.bgVideo;
        string? path = string.IsNullOrEmpty(name) ? null : LevelFiles.Find(levelFile, name, out _);
        videoBG.Object.SetActive(path != null);
        if (path == null) return;
        videoBG.Path = path;
        videoBG.IsLooping = levelData.miscSettings.GetBool("loopVideo");
        videoBG.Stop();
        videoBG.Prepare();
    }

    private void ShowStartingImage()
    {
        // Where the last run's hops have led must not show in the next one.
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
        background.Get<FarSky>()?.SetLevel(levelData.Hash);
        background.SetTileColor(levelData.bgDefaultBGTileColor);
        background.SetShapeType(levelData.bgShapeType);
        if (levelData.bgShapeType == BGShapeType.SingleColor) background.SetShapeColor(levelData.bgDefaultBGShapeColor);
    }
}
