namespace Tessaroon;

/// <summary>
/// A small display of square pixels. It alternates between wedges that show a level's demands and a little animation.
/// </summary>
public sealed class LevelRadar : QuorBase
{
    public enum LevelTrait { Stamina = 0, Tech = 1, Speed = 2, Rhythm = 3 }

    public const int TraitCount = 4;
    private const float TraitsShownSeconds = 7, CycleSeconds = 12, FramesPerSecond = 4, ChangeSeconds = 0.2f;
    /// <summary>Weight of a trait's own colour in its lit pixels. The rest comes from a gradient that all traits use.</summary>
    private const float BaseColorWeight = 0.03f;

    public (int x, int y) gridSize = (16, 16);
    public Vector2 pixelSize = new(10), padding = Vector2.One;
    public Image pixelPrefab = null!;
    /// <summary>
    /// The shape of a wedge, made up of the opaque pixels. The red value of each is the trait's value from which it lights up.
    /// </summary>
    public Texture traitTexture = null!;
    public Color[] traitBaseColors = [Palette.Coral, Palette.Sky, Palette.Gold, Palette.Mint];
    public Gradient rainbowGradient = null!;
    public Texture[] iconAnimationTextures = [];
    public Text difficultyText = null!;

    private Image[,] pixels = null!;
    private readonly float[] levelTraitValues = new float[TraitCount], currentTraitValues = new float[TraitCount];
    private float timer;
    private int shownFrame = -1;

    public override void OnCreate()
    {
        pixels = new Image[gridSize.x, gridSize.y];
        for (int y = 0; y < gridSize.y; y++)
            for (int x = 0; x < gridSize.x; x++) pixels[x, y] = MakePixel(x, y);
        pixelPrefab.Object.SetActive(false);
        RandomizeLevelTraits();
    }

    public override void Update()
    {
        timer += Time.RealDelta;
        if (timer > CycleSeconds)
        {
            timer %= CycleSeconds;
            shownFrame = -1;
            SetTexture(null);
            ShowLevelTraits();
        }
        else if (timer > TraitsShownSeconds && iconAnimationTextures.Length > 0) ShowFrame();
    }

    /// <param name="traits">From 0 to 1 each, in the order of <see cref="LevelTrait"/>.</param>
    public void SetLevelData(float[] traits, int difficulty)
    {
        timer = 0;
        shownFrame = -1;
        SetTexture(null);
        traits.CopyTo(levelTraitValues, 0);
        ShowLevelTraits();
        difficultyText.Content = difficulty.ToString();
    }

    public void SetTraitAnimated(LevelTrait trait, float level, float? from = null)
    {
        float shown = from ?? currentTraitValues[(int)trait];
        Tweens.To(() => shown, value => SetTrait(trait, shown = value), level, ChangeSeconds).OnRealTime().WithTarget(this);
    }

    public void SetTrait(LevelTrait trait, float level)
    {
        currentTraitValues[(int)trait] = level;
        byte[] shape = traitTexture.Pixels!;
        for (int y = 0; y < gridSize.y; y++)
        {
            for (int x = 0; x < gridSize.x; x++)
            {
                int offset = 4 * (y * gridSize.x + x);
                if (shape[offset + 3] < 255) continue;
                float threshold = shape[offset] / 255f;
                Color lit = Color.Mix(rainbowGradient.Evaluate(threshold), traitBaseColors[(int)trait], BaseColorWeight);
                PixelOf(trait, x, y).Color = level >= threshold ? lit : Color.Clear;
            }
        }
    }

    public void ShowLevelTraits()
    {
        for (int trait = 0; trait < TraitCount; trait++) SetTraitAnimated((LevelTrait)trait, levelTraitValues[trait]);
    }

    /// <summary>Shows a texture; null clears the display.</summary>
    public void SetTexture(Texture? texture)
    {
        byte[]? colors = texture?.Pixels;
        for (int y = 0; y < gridSize.y; y++)
        {
            for (int x = 0; x < gridSize.x; x++)
            {
                int offset = 4 * (y * gridSize.x + x);
                pixels[x, y].Color = colors == null ? Color.Clear
                    : new Color(colors[offset] / 255f, colors[offset + 1] / 255f, colors[offset + 2] / 255f, colors[offset + 3] / 255f);
            }
        }
    }

    /// <summary>Chooses random values, which are used until <see cref="SetLevelData"/> is called.</summary>
    public void RandomizeLevelTraits()
    {
        for (int trait = 0; trait < TraitCount; trait++) levelTraitValues[trait] = Chance.Range(0f, 0.7f);
    }

    private void ShowFrame()
    {
        int frame = (int)((timer - TraitsShownSeconds) * FramesPerSecond) % iconAnimationTextures.Length;
        if (frame == shownFrame) return;
        shownFrame = frame;
        SetTexture(iconAnimationTextures[frame]);
    }

    /// <summary>Finds a pixel of a trait's wedge. All wedges have the same shape, mirrored.</summary>
    private Image PixelOf(LevelTrait trait, int x, int y)
    {
        if (trait is LevelTrait.Tech or LevelTrait.Rhythm) x = gridSize.x - 1 - x;
        if (trait is LevelTrait.Speed or LevelTrait.Rhythm) y = gridSize.y - 1 - y;
        return pixels[x, y];
    }

    private Image MakePixel(int x, int y)
    {
        SceneObject copy = pixelPrefab.Object.Copy(pixelPrefab.Transform.Parent, $"pixel {y * gridSize.x + x} ({x}, {y})");
        copy.RectTransform.AnchoredPosition = (padding + pixelSize) * new Vector2(x, y);
        Image pixel = copy.Get<Image>()!;
        pixel.Color = Color.Clear;
        return pixel;
    }
}
