namespace Tessaroon;

/// <summary>The one flash over the whole picture that play, menus and damage use. Anyone may call it; the last caller wins.</summary>
public sealed class scrFlash : QuorBase
{
    public const float defaultcolorduration = 0.4f;

    public static Color colorStart = Color.White;
    public static Color colorEnd = Color.Clear;
    public static float colortimer;
    public static float colorduration = defaultcolorduration;

    public Renderer flashRenderer = null!;

    /// <summary>From a colour (half-clear white when none is given) to nothing; -1 seconds take the usual length.</summary>
    public static void Flash(Color? start = null, float seconds = -1) { } // declared only
    public static void FlashEx(Color start, Color end, float seconds = -1) { } // declared only
    /// <summary>From the last flash's end colour to a new one.</summary>
    public static void FlashReverse(Color end, float timeincrotchets) { } // declared only
    public static void FlashKill() { } // declared only
    public static void FlashBlackStay() { } // declared only
    public static void OnDamage() { } // declared only
    public static void OffDamage() { } // declared only
}
