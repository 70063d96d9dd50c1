/*
 * Checks that a palette background with a filter on its camera runs one transition at a time, from
 * the palette in use to a new one.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

public class PaletteTests : PlayTest
{
    [Fact]
    public void A_new_palette_transition_completes_the_running_one()
    {
        LoadNew("0, 0, 0, 0, 0, 0, 0, 0");
        QelC.auto = true;
        Start();
        var background = new SceneObject("Background").Add<PaletteBG_controller>();
        background.paletteCam = new SceneObject("Camera").Add<Camera>();
        var filter = background.paletteCam.Object.Add<PaletteFilter>();
        background.palettes = [.. Enumerable.Range(0, 3).Select(static i => new Texture(1, 1, [(byte)i, 0, 0, 255]))];
        Host.RunFrame();
        background.SwapPalette(0);

        background.TransitionPalette(1, 2);
        Frames(30);
        Assert.InRange(filter.interp, 0.5f, 0.9f);
        // Index 3 lies outside the three palettes, so the running pair 0 and 1 must stay.
        background.TransitionPalette(3, 0);
        Assert.Equal((background.palettes[0], background.palettes[1]), (filter.palette, filter.palette2));
        // The running change is completed at once, so the next one starts from palette 1 with
        // interp at 0.
        background.TransitionPalette(2, 1);
        Assert.Equal((background.palettes[1], background.palettes[2], 0), (filter.palette, filter.palette2, filter.interp));
        Frames(32);
        Assert.Equal((background.palettes[2], 0), (filter.palette, filter.interp));
    }
}
