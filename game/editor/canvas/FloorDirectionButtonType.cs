namespace Tessaroon;

/// <summary>The keys that add tiles, for the buttons around the selected tile.</summary>
public enum FloorDirectionButtonType
{
    D, W, A, S, E, Q, Z, C, Y, V, T, B, H, J, N, M,
    BackQuoteY, BackQuoteV, BackQuoteT, BackQuoteB, BackQuoteH, BackQuoteJ, BackQuoteN, BackQuoteM,
    Space, Tab,
}
