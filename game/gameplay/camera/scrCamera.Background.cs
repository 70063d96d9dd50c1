namespace Tessaroon;

public sealed partial class scrCamera
{
    public Color fromcol = Color.Clear, tocol = Color.Clear, col = Color.Clear;
    public float coltimer, coldur;

    /// <summary>Fades the background from a colour (white when none is given) to that of the colour scheme.</summary>
    public void FlashBg(Color? from = null) { } // declared only
    public void SetBgColour() { } // declared only
}
