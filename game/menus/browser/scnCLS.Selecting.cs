namespace Tessaroon;

/// <summary>Selects the level under the planet. The panel only shows it once the planet has rested for a moment.</summary>
public sealed partial class scnCLS
{
    /// <summary>Seconds of rest before the level is shown: after a landing, and after a step by key or wheel.</summary>
    private float portalTransitionTimeNormal = 0.35f, portalTransitionTimeInstant = 0.15f;

    /// <summary>The key of the selected entry.</summary>
    public string? levelToSelect;
    /// <summary>Whether the selected level is still waiting to be shown.</summary>
    private bool changingLevel;
    private float levelTransitionTimer;
    private bool instantSelect;

    /// <param name="snap">Whether planet and camera jump to the tile immediately.</param>
    public void SelectLevel(CustomLevelTile tileToSelect, bool snap)
    {
        if (snap)
        {
            Vector3 position = tileToSelect.Transform.Position;
            camera.frompos.Y = position.Y;
            tileToSelect.Highlight(true, instant: true);
            MoveToFloorAtPosition(new Vector2(position.X, position.Y), ignoreFfx: false);
            camera.timer = float.MaxValue;
            // When a list has just been built, the camera has already been updated in this frame.
            camera.Update();
        }
        foreach (CustomLevelTile tile in loadedLevelTiles.Values)
            if (tile != tileToSelect) tile.Highlight(false, instant: snap);
        LoadTileIconsNearby(shownTiles.IndexOf(tileToSelect), IconLoadDistance);
        // Searches often select the same level again. It stays visible then, and its song continues.
        if (!changingLevel && tileToSelect.levelKey == levelToSelect && !levelDeleted) return;
        if (!changingLevel) DisplayLevel(null);
        levelToSelect = tileToSelect.levelKey;
        StopCurrentLevelSong();
        changingLevel = true;
        levelTransitionTimer = 0;
    }

    private void ShowSelectedLevelAfterDelay()
    {
        if (!changingLevel || disablePlanets || levelToSelect == null) return;
        if (levelTransitionTimer < (instantSelect ? portalTransitionTimeInstant : portalTransitionTimeNormal))
        {
            levelTransitionTimer += Time.Delta;
            return;
        }
        DisplayLevel(levelToSelect);
        PlayPreview(levelToSelect);
        instantSelect = false;
    }
}
