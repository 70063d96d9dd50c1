/*
 * Builds the stage without a level, puts a background with two palettes into it, and uses delayed
 * calls to hide the rest and change the palette.
 */
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>The background with a palette, to check how it looks: `./probe shot PaletteSea 1=sea.png`.</summary>
internal static class ScenerySheets
{
    private static readonly Color[] dusk =
        [Color.Hex("12142A"), Color.Hex("3A2A5E"), Color.Hex("8A4A8A"), Color.Hex("F28C7A"), Color.Hex("FFD98A")];
    private static readonly Color[] depth =
        [Color.Hex("06141F"), Color.Hex("0E3A4A"), Color.Hex("1F7A7A"), Color.Hex("7AD9B8"), Color.Hex("F6ECD8")];

    public static void Register() => Scenes.Register("PaletteSea", static () =>
    {
        PlayStage stage = PlayStage.Build(isLevel: false);
        PaletteBG_controller sea = PaletteTemplate.Make(dusk, depth);
        // Delayed by 0 so that it runs after this builder has returned.
        Tweens.Call(0, () =>
        {
            stage.Interface.Object.SetActive(false);
            stage.Controller.planetarySystem.Object.SetActive(false);
        });
        // Pictures taken before time 2 show the background before this swap.
        Tweens.Call(2, () => sea.SwapPalette(1));
    });
}
