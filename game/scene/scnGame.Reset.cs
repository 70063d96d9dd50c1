namespace Tessaroon;

/// <summary>
/// Returns to the start of the level without reading its file again. The next attempt reuses the tiles, so everything that a run
/// changes on them must be undone in <see cref="scrFloor.Reset"/>.
/// </summary>
public sealed partial class scnGame
{
    /// <summary>Restarts the level in a new scene, which reuses the loaded song.</summary>
    public void RestartInNewScene()
    {
        KeepSongForNextScene();
        RestartScene();
    }

    public void ResetScene()
    {
        isLoading = true;
        // If the run was stopped in a free-roam field, gameworld is off, and the path would be built without its end portal.
        controller.gameworld = true;
        uiController.txtCountdown.Get<scrCountdown>()?.CancelGo();
        controller.conditionalFloor = null;
        controller.ResetInputEventFfx();
        controller.d_speed = 1;
        ReloadAssets(force: false, reloadDecorations: false);
        ResetCameraAndFilters();
        SetStartingBG();
        videoBG.OrNull()?.Stop();
        ResetPlanetsPosition();
        if (controller.paused != isLevelEditor) controller.TogglePauseGame();
        RemoveMarkers();
        Tweens.KillAllPausable();
        controller.camy.flashPlusRendererBg.Material.SetColor(scrFloor.ShaderProperty_Color, Color.Clear);
        controller.camy.flashPlusRendererFg.Material.SetColor(scrFloor.ShaderProperty_Color, Color.Clear);
        scrFlash.FlashKill();
        scrVfxPlus.instance.Reset();
        // The level's script may have changed the style in the last run.
        scrVfx.instance.tileFlashStyle = TileFlashStyle.OnlyTopWhite;
        RemakePath(applyEventsToFloors: true, remakeLevel: true);
        decManager.ResetDecorations();
        ResetTexts();
        conductor.song.Stop();
    }

    private void ResetPlanetsPosition()
    {
        PlanetarySystem planets = controller.planetarySystem;
        if (floors.Count > 0) planets.planetRed.Transform.Position = floors[0].Transform.Position;
        if (floors.Count > 1) planets.planetBlue.Transform.Position = floors[1].Transform.Position;
        planets.planetRed.Destroy(keepRing: false);
        planets.planetBlue.Destroy(keepRing: false);
        for (int i = 2; i < planets.allPlanets.Count; i++)
        {
            planets.allPlanets[i].Transform.LocalPosition = new Vector3(1.5f * i, 0, 0);
            planets.allPlanets[i].Destroy(keepRing: false);
        }
        planets.ResetNumPlanets();
        HideFaceAndCostume(planets.planetRed);
        HideFaceAndCostume(planets.planetBlue);
        foreach (scrPlanet planet in planets.allPlanets) planet.planetScale = 1;
        HideHitTexts();
    }

    /// <summary>Hides each word as well as their container: paused words would continue to fade in the next run.</summary>
    private static void HideHitTexts()
    {
        controller.hitTextContainer.OrNull()?.SetActive(false);
        foreach (scrHitTextMesh[] hitTexts in controller.cachedHitTexts.Values)
            foreach (scrHitTextMesh hitText in hitTexts) hitText.Hide();
    }

    public void DisableFilters()
    {
        foreach (Component filter in filterToComp.Values) filter.Enabled = false;
        ffxSetFilterAdvancedPlus.ResetAllFilters();
        PlainFilters.DisableAll(controller.camy.BGcam);
    }

    private void ResetCameraAndFilters()
    {
        scrCamera camera = controller.camy;
        camera.Transform.LocalPosition = camera.Transform.Position;
        camera.Transform.LocalRotation = Quaternion.Identity;
        camParent.Position = Vector3.Zero;
        camera.followMode = true;
        camera.zoomSize = 1;
        camera.shake = camera.offset = Vector3.Zero;
        camera.SetCustomFrameRate(false, 0);
        camera.SetupRTCam(false);
        controller.EnableHallOfMirrors(false);
        camera.Bgcamstatic.ClearColor = levelData.backgroundColor;
        camera.Get<VideoBloom>()?.Reset();
        if (camera.Get<ScreenTile>() is { } tiles) (tiles.Enabled, tiles.tileX, tiles.tileY) = (false, 1, 1);
        if (camera.Get<ScreenScroll>() is { } scroll) scroll.Enabled = false;
        DisableFilters();
    }

    private static void RemoveMarkers()
    {
        foreach (SceneObject marker in World.FindObjectsWithTag("MissIndicator")) marker.Destroy();
        controller.missesOnCurrFloor.Clear();
        foreach (scrLetterPress letter in controller.typingLetters) letter.Object.Destroy();
        controller.typingLetters.Clear();
    }

    private void ResetTexts()
    {
        if (controller.txtLevelNameOriginalPosition is { } position)
        {
            uiController.txtLevelName.RectTransform.AnchoredPosition = position;
            uiController.txtLevelName.Content = controller.originalLevelName ?? "";
        }
        ColourScheme colours = scrVfx.instance.currentColourScheme;
        colours.colourText = levelData.defaultTextColor;
        colours.colourTextShadow = levelData.defaultTextShadowColor;
        ffxSetDefaultText.UpdateHudTexts();
    }

    private static void HideFaceAndCostume(scrPlanet planet)
    {
        planet.planetRenderer.costumeSprite.OrNull()?.Object.SetActive(false);
        planet.planetRenderer.faceHolder.Object.SetActive(false);
    }
}
