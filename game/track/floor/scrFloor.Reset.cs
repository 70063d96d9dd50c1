namespace Tessaroon;

/// <summary>
/// Resets a tile so that a rebuilt path can use it again. Doesn't reset the reference to the previous tile, nor values that level
/// events set on every tile anyway.
/// </summary>
public sealed partial class scrFloor
{
    /// <summary>Whether the tile is new or was reset, and the level maker hasn't set its look yet.</summary>
    internal bool needsSetup = true;

    public void Reset()
    {
        ResetPath();
        ResetTiming();
        ResetFreeRoam();
        ResetMotion();
        ResetAppearance();
        ResetIcon();
        ResetEffects();
        RemoveGlowsAndPortal();
        StoreStartTransform();
        didRunStart = false;
        // Tiles are enabled when they come into view, but one that is already visible would stay disabled and never start.
        if (floorRenderer.IsVisible) Enabled = true;
        needsSetup = true;
    }

    /// <summary>Resets what only the tile's own events set, before they are applied again.</summary>
    public void ResetEvents()
    {
        RemoveEffects();
        isSwirl = false;
        eventIcon = LevelEventType.AddComponent;
        countdownTicks = 0;
        angleCorrectionType = -1;
        tapsNeeded = 1;
        holdLength = -1;
        holdDistance = 0;
        if (freeroam) ResetFreeRoam();
    }

    private void ResetPath()
    {
        nextfloor = null;
        entryangle = exitangle = angleLength = 0;
        stringDirection = 'S';
        floatDirection = scrLevelMaker.sAngle;
        isLandable = true;
        isCCW = midSpin = isSwirl = isportal = isBookmarked = false;
        levelnumber = Portal.None;
        arguments = null;
        eventIcon = LevelEventType.AddComponent;
    }

    private void ResetTiming()
    {
        speed = 1;
        entryTime = entryTimePitchAdj = entryBeat = 0;
        numPlanets = 2;
        auto = _showStatusText = isSafe = hideJudgment = false;
        holdLength = -1;
        play = default;
        grade = HitMargin.TooEarly;
    }

    private void ResetFreeRoam()
    {
        freeroamRegion = freeroamEndEarlyBeats = 0;
        freeroamSoundOnBeat = freeroamSoundOffBeat = HitSound.None;
        if (freeroam) freeroamFloors.Clear();
        freeroam = freeroamGenerated = isWarning = false;
    }

    private void ResetMotion()
    {
        offsetPos = default;
        opacity = 1;
        motion = default;
        lastFrame = default;
    }

    private void ResetAppearance()
    {
        initialTrackStyle = TrackStyle.Standard;
        styleNum = -1;
        customTexture = null;
        customTextureScale = 1;
        pattern = TilePattern.None;
        specialTimeOffset = 0;
        glowMultiplier = 1;
        arrColorsBottomGlow = null;
        // Passed tiles may have been moved to a layer above the others.
        if (hasLit) floorRenderer.SortingLayerName = "Floor";
        hasLit = dontChangeMySprite = false;
    }

    private void ResetIcon()
    {
        floorIcon = FloorIcon.None;
        hideIcon = false;
        iconScale = iconSpriteScale = 1;
        SetIconSprite(null);
        lastIconOutlineSprite = null;
    }

    private void ResetEffects()
    {
        effects = default;
        hasConditionalChange = false;
    }

    private void RemoveGlowsAndPortal()
    {
        if (glow.Exists()) glow.Object.Destroy(atOnce: true);
        if (bottomGlow.Exists()) bottomGlow.Object.Destroy(atOnce: true);
        UpdateGlowTint();
        glow = bottomGlow = null;
        RemovePortalParticles();
    }
}
