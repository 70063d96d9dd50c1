using System.Collections;

namespace Tessaroon;

/// <summary>
/// A tile of the browser's column. Its texts and icon are only created when it first comes into view or is selected, because a
/// list may have hundreds of tiles.
/// </summary>
public sealed class CustomLevelTile : ffxPlusBase
{
    private const float HighlightSeconds = 0.25f, FarScale = 0.7f, UnavailableIconAlpha = 0.45f;
    /// <summary>Minimum alpha of the texts on distant tiles. Any less would reduce their contrast below 4.5.</summary>
    private const float MinAlpha = 0.52f;
    private const int MaxIconSize = 128;
    /// <summary>
    /// Exponent that converts light to alpha. The eye sees a fifth of the light as half as bright, so distant titles stay
    /// readable.
    /// </summary>
    private const float LightToAlphaExponent = 1 / 2.2f;
    private static readonly Color unavailable = Color.Hex("0F1126");
    /// <summary>The latest frame that is reserved for creating a tile's content.</summary>
    private static int lastReservedFrame;

    public string levelKey = "";
    public string titleText = "", artistText = "";
    /// <summary>Whether another entry has the same title and artist, so that only the title's end tells them apart.</summary>
    public bool hasNamesake;
    /// <summary>
    /// Whether the title's colour marks the level as new: installed since the browser last listed the levels or, if it is a
    /// featured one, never attempted.
    /// </summary>
    public bool isNew;
    public bool isFolder;
    public Text? title, artist, removedText;
    /// <summary>The level's icon.</summary>
    public RawImage? image;
    public Image? iconPlate;
    public InterfaceGroup? iconGroup;
    /// <summary>Marks a new level, so that the title's colour isn't the only sign.</summary>
    public Image? newDot;
    /// <summary>
    /// Shown in the planet's place if the level needs a newer version of the game, except while the tile is selected.
    /// </summary>
    public Image? padlock;
    /// <summary>Draws a halo around the icon, so that it stands out from its plate.</summary>
    public scrBlur? blur;
    /// <summary>Holds texts and icon.</summary>
    public RectTransform? InfoContainer;
    public SpriteRenderer plate = null!;

    public bool didStartLoadingIcon, didProcessIcon;
    private Routine? loadTextureCoroutine;
    private Texture? icon;
    private Color iconColor;
    private bool isHighlighted, isDeleted, isUnavailable;
    private float alpha = 1;
    /// <summary>The scale for which the texts were last shortened.</summary>
    private float fittedScale;

    /// <summary>Called when the planet arrives on the tile.</summary>
    public override void StartEffect()
    {
        if (cls.initializing) return;
        cls.SelectLevel(this, snap: false);
        Highlight(true, instant: false);
    }

    public override void OnVisible()
    {
        if (InfoContainer.Exists()) InfoContainer.Object.SetActive(true);
        else StartRoutine(CreateContentInTurn());
    }

    /// <summary>
    /// Creates the texts and the icon in a frame that is reserved for this tile. Creating those of a whole screen at once would
    /// cause a stutter.
    /// </summary>
    private IEnumerator CreateContentInTurn()
    {
        int frame = lastReservedFrame = Math.Max(lastReservedFrame + 1, Time.Frame);
        while (Time.Frame < frame) yield return Wait.NextFrame;
        if (!InfoContainer.Exists()) CreateContent();
    }

    private void CreateContent()
    {
        LevelTileTemplate.AddContent(this);
        UpdateDeleted();
        ShowIcon(instant: true);
        UpdateHighlight(0);
    }

    public override void OnInvisible() => InfoContainer.OrNull()?.Object.SetActive(false);

    /// <summary>Highlights the tile, or dims it: the farther it is from the planet, the more.</summary>
    public void Highlight(bool highlight, bool instant)
    {
        var previous = (isHighlighted, alpha);
        isHighlighted = highlight;
        float distance = MathF.Abs(controller.chosenPlanet.Transform.Position.Y - Transform.Position.Y);
        float light = highlight ? 1 : Math.Clamp(0.8f - 0.15f * distance, 0.1f, 1);
        alpha = MathF.Max(MathF.Pow(light, LightToAlphaExponent), MinAlpha);
        // With hundreds of tiles, updating those out of view in each step would cause a stutter.
        if (previous == (isHighlighted, alpha) && InfoContainer.OrNull() is not { Object.IsActive: true }) return;
        if (highlight && !InfoContainer.Exists()) CreateContent();
        if (InfoContainer.Exists()) UpdateHighlight(instant || !InfoContainer.Object.IsActive ? 0 : HighlightSeconds);
    }

    public void SetDeleted()
    {
        isDeleted = true;
        UpdateDeleted();
        MarkUnavailable();
    }

    public void MarkUnavailable()
    {
        isUnavailable = true;
        if (InfoContainer.Exists()) UpdateHighlight(0);
        else UpdatePlate(0);
    }

    /// <param name="iconPath">Null if the icon is missing.</param>
    public void LoadTileIcon(string? iconPath, Color color)
    {
        if (didStartLoadingIcon) return;
        didStartLoadingIcon = true;
        if (iconPath != null) loadTextureCoroutine = StartRoutine(LoadIcon(iconPath, color));
    }

    public void ProcessIconTexture(Texture picture, Color color)
    {
        if (didProcessIcon) return;
        didProcessIcon = true;
        icon = TextureManager.ShrinkImage(picture, MaxIconSize);
        iconColor = color;
        if (image.Exists()) ShowIcon(instant: false);
    }

    public override void OnDestroy() => loadTextureCoroutine?.Stop();

    /// <summary>Waits for a random time first, so that the icons of a screen don't all load in the same frame.</summary>
    private IEnumerator LoadIcon(string path, Color color)
    {
        yield return Wait.Seconds(Chance.Fraction);
        Task<Texture?> reading = TextureManager.LoadInBackground(path, MaxIconSize);
        yield return Wait.For(reading);
        if (reading.Result is { } picture) ProcessIconTexture(picture, color);
    }

    private void UpdateHighlight(float seconds)
    {
        Ease ease = isHighlighted ? Ease.OutBack : Ease.OutSine;
        float scale = isHighlighted ? 1 : FarScale;
        Tweens.Kill(InfoContainer!);
        // Shorten the texts before they grow, but lengthen them only after they have shrunk, or they would reach under the
        // planet's ring.
        if (scale > fittedScale) FitTexts(scale);
        InfoContainer!.ScaleTo(scale, seconds, ease).OnComplete(() => FitTexts(scale)).StartNow();
        bool hasDarkText = isHighlighted && !isUnavailable;
        foreach (Text text in (ReadOnlySpan<Text>)[title!, artist!, removedText!])
        {
            Tweens.Kill(text);
            text.ColorTo((hasDarkText ? Palette.Ink : Color.White).WithAlpha(isNew && text == title ? 1 : alpha), seconds, ease)
                .StartNow();
        }
        iconGroup!.Alpha = isUnavailable ? UnavailableIconAlpha : 0.5f + 0.5f * alpha;
        newDot!.Object.SetActive(isNew && !isDeleted);
        newDot.BorderColor = PlateColor;
        padlock!.Object.SetActive(isUnavailable && !isDeleted && !isHighlighted);
        UpdatePlate(seconds);
    }

    private void FitTexts(float scale)
    {
        if (scale != fittedScale) LevelTileTemplate.FitTexts(this, fittedScale = scale);
    }

    private Color PlateColor => isUnavailable ? unavailable : isHighlighted ? Palette.Cream : Palette.Panel;

    private void UpdatePlate(float seconds)
    {
        Color edge = isUnavailable ? isHighlighted ? Palette.Cream : Palette.Off : isHighlighted ? Palette.Edge : Palette.Line;
        plate.SharedMaterial = LevelTileTemplate.MaterialFor(
            new TileEdge(edge, isUnavailable, HasRing: isHighlighted || !isUnavailable, isFolder));
        Tweens.Kill(plate);
        plate.ColorTo(PlateColor, seconds, Ease.OutSine).StartNow();
    }

    private void UpdateDeleted()
    {
        if (!InfoContainer.Exists()) return;
        title!.Object.SetActive(!isDeleted);
        artist!.Object.SetActive(!isDeleted);
        iconPlate!.Object.SetActive(!isDeleted && icon != null);
        removedText!.Object.SetActive(isDeleted);
    }

    private void ShowIcon(bool instant)
    {
        if (icon == null) return;
        image!.Texture = icon;
        (blur!.baseTint, blur.blurTint) = (iconColor, Color.Black);
        blur.UpdateTexture();
        iconPlate!.Color = iconColor;
        iconPlate.Object.SetActive(!isDeleted);
        if (instant) return;
        image.Color = iconPlate.Color = Color.Clear;
        image.ColorTo(Color.White, 0.5f);
        iconPlate.ColorTo(iconColor, 0.5f);
    }
}
