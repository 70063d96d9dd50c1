namespace Tessaroon;

/// <summary>The colour behind the scene and its fades.</summary>
public sealed partial class scrCamera
{
    public Color fromcol = Color.Clear, tocol = Color.Clear, col = Color.Clear;
    public float coltimer, coldur;

    /// <summary>Fades the background from a colour (white when none is given) to that of the colour scheme.</summary>
    public void FlashBg(Color? from = null)
    {
        fromcol = from ?? Color.White;
        tocol = scrVfx.instance.currentColourScheme.colourBg;
        coltimer = 0;
    }

    public void SetBgColour()
    {
        tocol = scrVfx.instance.currentColourScheme.colourBg;
        coltimer = coldur;
    }

    private void FadeBackground()
    {
        coltimer += Time.Delta;
        col = fromcol + (tocol - fromcol) * Progress(coltimer, coldur);
        camobj.ClearColor = col;
    }
}
