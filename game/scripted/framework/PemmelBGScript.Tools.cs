namespace Tessaroon;

/// <summary>Small tools of story levels: chance, sparkles for tiles, texts, medals.</summary>
public abstract partial class PemmelBGScript
{
    private const float ResultsLine = -270, ResultsLineAboveMedals = -190, ScreenHeight = 720;

    /// <summary>Sparkles that tiles borrow, each in its turn; filled by scenes with cold or hot tiles.</summary>
    public List<Vorivi_Sprite> tile_Star = [], tile_Glow = [], tile_Ember = [];
    public int tile_starIndex, tile_glowIndex, tile_emberIndex;
    /// <summary>Shows how a section went.</summary>
    public Text? sectionJudgment;
    /// <summary>Texts whose shadow follows <see cref="FadeUITextColor"/>.</summary>
    public List<Text> textShadows = [];

    public Vorivi_Sprite GetTileStar() => Next(tile_Star, ref tile_starIndex);
    public Vorivi_Sprite GetTileGlow() => Next(tile_Glow, ref tile_glowIndex);
    public Vorivi_Sprite GetTileEmber() => Next(tile_Ember, ref tile_emberIndex);

    public static float RandF(float mi, float ma) => Chance.Range(mi, ma);
    public static float RandSpread(float spread) => Chance.Range(-spread, spread);

    /// <summary>From one range to another, and on beyond its ends.</summary>
    public static float SCALE(float x, float l1, float h1, float l2, float h2) => (x - l1) * (h2 - l2) / (h1 - l1) + l2;

    /// <summary>
    /// What stands on <see cref="Layers.Background"/> gets smaller with its distance; in the plane of the road it stays as it is.
    /// </summary>
    public void BGPersp() => BGMovingCam!.FocusDistance = -scrCamera.CameraZ;
    public void BGOrtho() => BGMovingCam!.FocusDistance = 0;

    public void FadeUITextColor(Color fore, Color back, float time)
    {
        ColourScheme scheme = scrVfx.instance.currentColourScheme;
        Tweens.To(() => scheme.colourText, color => scheme.colourText = color, fore, time).WithEase(Ease.Linear).WithTarget(this);
        foreach (Text text in textShadows)
            Tweens.To(() => text.ShadowColor, color => text.ShadowColor = color, back, time).WithEase(Ease.Linear)
                .WithTarget(text);
    }

    /// <summary>
    /// Makes room for the medals; the results can be left once those have been shown. Runs without grades have none to wait for.
    /// </summary>
    public void SetResultTextPos() => PlaceResults(ResultsLine);
    public void SetResultTextPos2() => PlaceResults(ResultsLineAboveMedals);

    /// <summary>Keeps the better grade of each section, and gives them.</summary>
    public static int[] SaveMedals(string worldString, int[] newMedals)
    {
        int[] medals = Persistence.GetMedalsForDLCLevel(worldString);
        for (int i = 0; i < Math.Min(medals.Length, newMedals.Length); i++) medals[i] = Math.Max(medals[i], newMedals[i]);
        Persistence.SetMedalsForDLCLevel(worldString, medals);
        Persistence.Save(false);
        return medals;
    }

    public static void SaveT5Time(float newTime) => Persistence.t5BestTime = MathF.Min(newTime, Persistence.t5BestTime);

    private static Vorivi_Sprite Next(List<Vorivi_Sprite> pool, ref int index)
    {
        Vorivi_Sprite sprite = pool[index];
        index = index.IncrementWrap(pool.Count);
        return sprite;
    }

    private void PlaceResults(float height)
    {
        if (!Sections.AreRecorded) return;
        // The heights count from the middle of the screen, the text hangs on its lower edge.
        uiController.txtResults.RectTransform.SetAnchorPosY(height + ScreenHeight / 2);
        controller.canExitLevel = false;
    }
}
