namespace Tessaroon;

/// <summary>The flash over the whole picture, shared by play, menus and damage. A new flash replaces the current one.</summary>
public sealed class scrFlash : QuorBase
{
    public const float defaultcolorduration = 0.4f;
    private const float UseDefaultDuration = -1;
    /// <summary>Share of a single flash's opacity that is left with reduced effects.</summary>
    private const float ReducedStrength = 0.25f;

    public static Color colorStart = Color.White;
    public static Color colorEnd = Color.Clear;
    /// <summary>Seconds since the flash began.</summary>
    public static float colortimer;
    public static float colorduration = defaultcolorduration;

    public Renderer flashRenderer = null!;

    /// <summary>Flashes are only reduced while a level file is played outside the editor, not in menus.</summary>
    private static float Strength => isScnGame && Persistence.visualEffects == VisualEffects.Minimum ? ReducedStrength : 1;

    /// <summary>Fades from a colour, by default half-transparent white, to transparent. -1 seconds is the default duration.</summary>
    public static void Flash(Color? start = null, float seconds = UseDefaultDuration)
    {
        Color color = start ?? Color.White.WithAlpha(0.5f);
        if (GCS.d_flash) FlashEx(color.WithAlpha(color.A * Strength), Color.Clear, seconds);
    }

    public static void FlashEx(Color start, Color end, float seconds = UseDefaultDuration)
    {
        colorStart = start;
        colorEnd = end;
        colortimer = 0;
        colorduration = seconds == UseDefaultDuration ? defaultcolorduration : seconds;
    }

    /// <summary>Fades from the end colour of the last flash to a new colour.</summary>
    public static void FlashReverse(Color end, float timeincrotchets) =>
        FlashEx(colorEnd, end, (float)conductor.crotchetAtStart * timeincrotchets);

    public static void FlashKill() => FlashEx(Color.Clear, Color.Clear);

    public static void FlashBlackStay() => colorStart = colorEnd = Color.Black;

    /// <summary>A red flash that starts half faded.</summary>
    public static void OnDamage()
    {
        colortimer = colorduration / 2;
        colorStart = new Color(1, 0, 0, 0.5f * Strength);
    }

    public static void OffDamage() => Flash(new Color(0, 1, 0));

    public override void Start()
    {
        colorStart = Color.White;
        colorEnd = Color.Clear;
        colortimer = colorduration = defaultcolorduration;
        flashRenderer = Get<Renderer>()!;
        flashRenderer.Material.SetColor("_Color", Color.Clear);
    }

    public override void Update()
    {
        colortimer += Time.Delta;
        float progress = colorduration <= 0 ? 1 : Numbers.Clamp01(colortimer / colorduration);
        Color color = Color.Mix(colorStart, colorEnd, progress);
        flashRenderer.Enabled = color.A > 0;
        flashRenderer.Material.SetColor(scrFloor.ShaderProperty_Color, color);
    }
}
