namespace Tessaroon;

/// <summary>Light and colour of the tile after a planet has landed on it.</summary>
public sealed partial class scrFloor
{
    private const float TopGlowOpacity = 0.8f;

    public SpriteRenderer? bottomGlow { get => appearance.Value.BottomGlow; set { if (value != bottomGlow) appearance.Writable.BottomGlow = value; } }
    public bool disableGlow;
    public float glowMultiplier = 1;
    /// <summary>The two colours of <see cref="TileFlashStyle.Christmas"/>, which alternate.</summary>
    public Color[]? arrColorsBottomGlow
    {
        get => appearance.Value.BottomGlowColors;
        set { if (value != arrColorsBottomGlow) appearance.Writable.BottomGlowColors = value; }
    }
    /// <summary>Whether the planets have reached this tile or started after it.</summary>
    public bool hasLit;
    /// <summary>Whether the tile ignores the colours and pictures of <see cref="scrVfx"/>.</summary>
    public bool dontChangeMySprite;

    private static readonly int lightColorId = Shader.PropertyId("_LightColor");
    private static readonly Color landedTint = new(1, 0.36f, 0.336f, 0.375f);

    private SpriteRenderer? glow { get => appearance.Value.TopGlow; set { if (value != glow) appearance.Writable.TopGlow = value; } }
    /// <summary>Whether the top glow is small, as on tiles that have <see cref="dontChangeMySprite"/> from the start.</summary>
    private bool hasSmallGlow;

    /// <summary>The light of the tile after a landing, created on first use.</summary>
    public SpriteRenderer topGlow
    {
        get
        {
            if (glow.Exists()) return glow;
            glow = TileTemplates.AddTopGlow(this, hasSmallGlow);
            UpdateGlowSortingOrder();
            ApplyGlowOpacity();
            return glow;
        }
    }

    internal void DisableGlows()
    {
        if (glow.Exists()) glow.Enabled = false;
        if (bottomGlow.Exists()) bottomGlow.Enabled = false;
    }

    /// <summary>Hides the light that a landing has left, for example because another one replaces it.</summary>
    internal void HideGlow() => SetGlowActive(false);

    /// <summary>Shows the typed letter in place of an earlier one: tiles of maps and fields can be visited again.</summary>
    private void ShowTypedLetter()
    {
        List<scrLetterPress> letters = controller.typingLetters;
        if (letters.Find(letter => letter.Transform.Position == Transform.Position) is { } existing)
        {
            letters.Remove(existing);
            existing.Object.Destroy();
        }
        letters.Add(TileTemplates.MakeLetter(this, Input.TypedText.ToUpperInvariant()));
    }

    /// <summary>Called when a planet has landed.</summary>
    public void LightUp(HitMargin hitmargin)
    {
        hasLit = true;
        if (GCS.typingMode) ShowTypedLetter();
        if (GCS.hitMarginLimit == HitMarginLimit.None) SetToRandomColor();
        else if (controller.gameworld && JudgementColorOf(hitmargin) is { } judgementColor) floorRenderer.color = judgementColor;

        if (flashStyle == TileFlashStyle.MoveToTopLayer) MoveToTopLayer();
        else if (flashStyle != TileFlashStyle.AlwaysBlack && !disableGlow) SetGlowActive(true);
        NotifyDecorations();
    }

    /// <summary>Moves the tile to the layer above the other tiles, and hides the light of a landing.</summary>
    internal void MoveToTopLayer()
    {
        HideGlow();
        floorRenderer.SortingLayerName = "FloorTop";
    }

    /// <summary>Flashes after a tap if the level asks for several taps on this tile.</summary>
    internal void FlashAfterTap()
    {
        if (styleNum == (int)TrackStyle.Neon) floorRenderer.Material.SetTexture(edgeTextureId, EdgeTextureOf(TrackStyle.Neon));
        floorRenderer.SetFlash(1);
        floorRenderer.TweenFlash(0, (float)(conductor.crotchetAtStart * 0.5), this);
    }

    /// <summary>Makes the tile look as if the planets had passed it. Called for tiles up to the first one of a run.</summary>
    internal void ShowAsPassed()
    {
        hasLit = true;
        NotifyDecorations();
        if (flashStyle == TileFlashStyle.MoveToTopLayer) MoveToTopLayer();
        if (disableGlow) return;
        UpdateGlowVisibility();
        if (glow.Exists()) glow.Enabled = true;
    }

    /// <summary>
    /// Gives the tile the colours and pictures that <see cref="scrVfx"/> sets for the current scene. Despite the name, only some
    /// styles choose them at random.
    /// </summary>
    public void SetToRandomColor()
    {
        if (dontChangeMySprite || scrVfx.instance is not { } vfx) return;
        if (ChooseGlowColor(vfx) is { } color)
        {
            topGlow.Color = color;
            if (bottomGlow.Exists() && vfx.tileFlashStyle != TileFlashStyle.OnlyTopWhite) bottomGlow.Color = color;
        }
        if (vfx.overrideTileSprites || vfx.overrideGlowSprites) ApplySpriteOverrides(vfx);
        float alpha = floorRenderer.color.A;
        if (glow.Exists()) glow.Color = glow.Color.WithAlpha(MathF.Min(glow.Color.A, alpha));
        if (bottomGlow.Exists()) bottomGlow.Color = bottomGlow.Color.WithAlpha(MathF.Min(bottomGlow.Color.A, alpha));
    }

    /// <summary>Changes the look of tiles in view. Others follow on the next beat after they come into view.</summary>
    public override void OnBeat()
    {
        if (!Enabled || dontChangeMySprite || scrVfx.instance is not { tilesChangeOnBeat: true } vfx) return;
        if (hasLit) SetToRandomColor();
        else if (vfx.overrideTileSprites) floorRenderer.sprite = vfx.unlitTile;
    }

    private void ApplySpriteOverrides(scrVfx vfx)
    {
        int spriteIndex = vfx.overrideStyle switch
        {
            TileOverrideStyle.Checkerboard => IsDarkSquare() ? 0 : 1,
            TileOverrideStyle.RandomChoice => Chance.Range(0, vfx.arrLitTiles.Length - 1),
            _ => 0,
        };
        if (vfx.overrideTileSprites) floorRenderer.sprite = vfx.arrLitTiles.ElementAtOrDefault(spriteIndex);
        if (!vfx.overrideGlowSprites || vfx.arrTopGlowSprites.Length == 0) return;
        topGlow.Sprite = vfx.arrTopGlowSprites.Length == vfx.arrLitTiles.Length ? vfx.arrTopGlowSprites[spriteIndex]
            : Chance.Pick(vfx.arrTopGlowSprites);
        if (bottomGlow.Exists()) bottomGlow.Sprite = topGlow.Sprite;
    }

    private bool IsDarkSquare()
    {
        Vector3 position = Transform.Position;
        return Math.Abs((long)MathF.Round(position.X) + (long)MathF.Round(position.Y) + conductor.beatNumber) % 2 == 1;
    }

    private static TileFlashStyle flashStyle => scrVfx.instance.OrNull()?.tileFlashStyle ?? TileFlashStyle.OnlyTopWhite;

    /// <summary>The colour that shows how a press was judged, for players who have limited which judgements count.</summary>
    private static Color? JudgementColorOf(HitMargin hitmargin) => hitmargin switch
    {
        HitMargin.EarlyPerfect => new Color(0, 0, 1),
        HitMargin.Perfect => Color.White,
        HitMargin.LatePerfect => new Color(1, 0, 0),
        _ => null,
    };

    private Color? ChooseGlowColor(scrVfx vfx)
    {
        switch (vfx.tileFlashStyle)
        {
            case TileFlashStyle.Rando:
                if (vfx.arrTileFlashColours.Length > 0)
                    floorRenderer.color = Chance.Pick(vfx.arrTileFlashColours).WithAlpha(floorRenderer.color.A);
                return Color.Clear;
            case TileFlashStyle.Christmas when arrColorsBottomGlow is { Length: > 1 } colors:
                return colors[scrMisc.ModInt(seqID + conductor.beatNumber, 2)].WithAlpha(glowMultiplier * 0.6f);
            case TileFlashStyle.PureWhite:
                return Color.White.WithAlpha(glowMultiplier);
            case TileFlashStyle.OnlyTopWhite when controller.gameworld:
                return Color.White.WithAlpha(glowMultiplier * TopGlowOpacity);
            default:
                return null;
        }
    }

    /// <summary>Whether players walk around on a map or in a menu. Passed tiles aren't tinted there.</summary>
    private static bool isInMenu => !controller.gameworld && controller.currFloor is { freeroamGenerated: false };

    /// <summary>Tints the tile in the colour of its glow. The tint is faint and warm, except on tiles of decorations.</summary>
    private void UpdateGlowTint()
    {
        if (glow == null) return;
        Color light = isFake ? glow.Color : glow.Color * landedTint;
        floorRenderer.Material.SetColor(lightColorId, glow.IsAwake && !isInMenu ? light : Color.Clear);
    }

    private void NotifyDecorations()
    {
        if (effects.Value.Listeners is not { } listeners) return;
        foreach (scrDecoration decoration in listeners) decoration.HitFloor();
    }

    private void SetGlowActive(bool isOn)
    {
        if (bottomGlow.Exists()) bottomGlow.Object.SetActive(isOn);
        if (isOn) topGlow.Object.SetActive(true);
        else if (glow.Exists()) glow.Object.SetActive(false);
        // A tile at the edge of the view is disabled as soon as its centre, where the glow is, has left the view. It would then
        // keep its light.
        if (!Enabled) UpdateGlowTint();
    }

    private void UpdateGlowVisibility()
    {
        bool isOn = flashStyle == TileFlashStyle.AlwaysOn
            || hasLit && flashStyle is not (TileFlashStyle.AlwaysBlack or TileFlashStyle.MoveToTopLayer);
        if (!isFake) SetGlowActive(isOn);
        else if (bottomGlow.Exists()) bottomGlow.Object.SetActive(isOn);
    }
}
