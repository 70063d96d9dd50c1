namespace Tessaroon;

/// <summary>The fonts that a text decoration may take; Default follows the language.</summary>
public enum FontName
{
    Default,
    Arial,
    ComicSansMS,
    CourierNew,
    Georgia,
    Impact,
    TimesNewRoman,
}
