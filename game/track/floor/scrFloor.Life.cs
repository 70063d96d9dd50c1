namespace Tessaroon;

/// <summary>The tile's callbacks. Tiles out of view are usually disabled, so that long paths cost little.</summary>
public sealed partial class scrFloor
{
    private static readonly int grainOffsetId = Shader.PropertyId("_UV2Offset");
    /// <summary>Offsets into the grain texture by tile number, so that a rebuilt path looks the same.</summary>
    private static readonly List<Vector4> randomOffsets = [];

    private bool didRunStart;
    private LazyFields<TileSnapshot> lastFrame;

    public override void OnCreate()
    {
        floorRenderer ??= Get<FloorRenderer>()!;
        StoreStartTransform();
        hasSmallGlow = dontChangeMySprite;
        if (!setHitsound.Exists()) setHitsound = Get<ffxSetHitsound>();
        if (!controller.gameworld) return;
        if (bottomGlow.Exists()) bottomGlow.Object.SetActive(false);
        if (!scnGame.instance.Exists()) stickToFloor = controller.stickToFloor;
    }

    public override void Start()
    {
        didRunStart = true;
        if (isFreeroamScene) AddMenuParts();
        if (freeroamGenerated) AddCollider();
        UpdateGlowSortingOrder();
        UpdateGlowVisibility();
        CheckPortalSprite();
        // The icon of a decoration's tile has already been placed.
        UpdateIconSprite(resetToDefault: !isFake);
        ApplyGrainOffset();
        if (controller.gameworld && !scnGame.instance.Exists() && lm.useInitialTrackStyle)
            SetTrackStyle(initialTrackStyle, false);
        bool touchesHold = holdLength >= 0 || prevfloor is { holdLength: >= 0 };
        // Until they have been in view, tiles at both ends of a hold stay enabled, except while a level is edited.
        if (!floorRenderer.IsVisible && (!touchesHold || isLevelEditor && controller.paused)) Enabled = false;
    }

    public override void Update()
    {
        if (!didRunStart) Start();
        AnimateColor();
        AnimateSpeedIcon();
    }

    public override void LateUpdate()
    {
        if (nextfloor == null) holdLength = -1;
        if (isInMenu) return;
        Vector3 position = Transform.Position, scale = floorRenderer.Transform.LocalScale;
        TileSnapshot last = lastFrame.Writable;
        isTweening = !Numbers.IsNear(position, last.Position) || !Numbers.IsNear(scale, last.Scale);
        isFading = opacity != last.Opacity;
        isChangingGlowMult = glowMultiplier != last.GlowMultiplier;
        if (isFading) ApplyOpacity();
        else if (isChangingGlowMult) ApplyGlowOpacity();
        if (isTweening && multiplanetLine.OrNull() is { } line) line.Transform.Position = position;
        UpdateGlowTint();
        last.Position = position;
        last.Scale = scale;
        last.Opacity = opacity;
        last.GlowMultiplier = glowMultiplier;
    }

    public override void OnVisible()
    {
        Enabled = true;
        UpdateGlowTint();
        AnimateColor();
        if (controller.gameworld)
        {
            // Also enable the tile at the other end of a hold.
            if (holdLength >= 0 && nextfloor.Exists()) nextfloor.Enabled = true;
            if (prevfloor.Exists() && prevfloor.holdLength >= 0) prevfloor.Enabled = true;
        }
        if (isLevelEditor) ShowNumber(editor.showFloorNums && controller.paused && !isFake);
    }

    public override void OnInvisible()
    {
        if (glow.OrNull()?.IsVisible == true) return;
        Enabled = false;
        if (isLevelEditor) ShowNumber(false);
    }

    private void StoreStartTransform()
    {
        startPos = Transform.Position;
        startRot = Transform.EulerDeg;
        tweenRot = startRot;
    }

    /// <summary>Shows or hides the tile's number in the editor.</summary>
    internal void ShowNumber(bool isShown)
    {
        if (!editorNumText.Exists())
        {
            if (!isShown) return;
            editorNumText = TileTemplates.AddNumberLabel(this);
        }
        editorNumText.Object.SetActive(isShown);
        if (isShown) TileTemplates.SetNumber(editorNumText, seqID);
    }

    private void ApplyGrainOffset()
    {
        if (controller.gameworld && !freeroam && !isFake)
        {
            while (randomOffsets.Count <= seqID) randomOffsets.Add(RandomGrainOffset());
            floorRenderer.Material.SetVector(grainOffsetId, randomOffsets[seqID]);
        }
        else floorRenderer.Material.SetVector(grainOffsetId, RandomGrainOffset());
    }

    private Vector4 RandomGrainOffset() => new(randomFloat, randomFloat, randomFloat, randomFloat);
}
