namespace Tessaroon;

/// <summary>
/// Back to the tile as the level built it, for another run over the same path: whatever play changes on a tile is put back
/// here and nowhere else.
/// </summary>
public sealed partial class scrFloor
{
    private float builtGlow { get => look.Now.BuiltGlow; set { if (value != builtGlow) look.Own.BuiltGlow = value; } }
    private int builtOrder;
    private FloorIcon builtIcon { get => look.Now.BuiltIcon; set { if (value != builtIcon) look.Own.BuiltIcon = value; } }

    /// <summary>Called once the level's events are bound, before the first run begins.</summary>
    internal void KeepAsBuilt()
    {
        builtGlow = glowMultiplier;
        builtOrder = floorRenderer.SortingOrder;
        builtIcon = floorIcon;
        if (!freeroam || freeroamGenerated) return;
        foreach (scrFloor cell in freeroamFloors) cell.KeepAsBuilt();
    }

    public void ResetToLevelStart()
    {
        ForgetPlay();
        Transform.Position = startPos;
        SetRotation(rotationOffset);
        FadeTo(opacityVal);
        glowMultiplier = builtGlow;
        extendAnim = -1;
        floorRenderer.SortingLayerName = "Floor";
        SetSortingOrder(builtOrder);
        ToggleCollider(true);
        if (!freeroamGenerated) Transform.LocalScale = startScale;
        styleNum = (int)initialTrackStyle;
        SetTrackStyle(initialTrackStyle, false);
        if ((floorIcon, builtIcon) != (FloorIcon.None, FloorIcon.None))
        {
            floorIcon = builtIcon;
            UpdateIconSprite(resetToDefault: false);
        }
        if (!freeroam || freeroamGenerated) return;
        foreach (scrFloor cell in freeroamFloors)
            if (!cell.freeroamRemoved) cell.ResetToFieldStart(this);
    }

    /// <summary>What presses have left here. The first tile is lit from the start: the planets stand on it.</summary>
    private void ForgetPlay()
    {
        if (tapsNeeded > 1) floorRenderer.SetFlash(0);
        tapsSoFar = 0;
        grade = HitMargin.TooEarly;
        holdCompletion = holdCompletionEased = 0;
        hasLit = prevfloor == null;
        ShowGlowAsLit();
        // A tile out of view sleeps and would come back into it with its light still on.
        ShowLight();
    }

    private void ResetToFieldStart(scrFloor start)
    {
        startScale = start.startScale;
        ResetToLevelStart();
        Transform.LocalScale = startScale;
        isLandable = Enabled = true;
        if (isCCW == start.isCCW && !hideIcon) return;
        isCCW = start.isCCW;
        hideIcon = false;
        UpdateIconSprite(true);
    }
}
