namespace Tessaroon;

/// <summary>The keys held together with another one in a shortcut.</summary>
[Flags]
public enum KeyModifier
{
    None = 0,
    Shift = 1,
    Control = 2,
    Alt = 4,
    BackQuote = 8,
}
