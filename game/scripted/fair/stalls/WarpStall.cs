/*
 * Trips a series of rings one after the other, over scenery that fades in and out. SetUp places
 * the rings from one of two beat lists, picked by slumpo, and RegisterActions has to pick the same
 * list for LofiWarp. That method moves the counter curLofiWarp through warptiles, and LofiUpdate
 * fades the rings according to it until LofiFadeOut takes over at EndBeat.
 */
namespace Tessaroon;

/// <summary>The planets step on one ring and continue from another, while Sef sleeps beside a radio.</summary>
public sealed class WarpStall : WarpMaker
{
    private const float Bpm = 170, EndBeat = 297, FadeSeconds = 0.4f;
    private static readonly float[] warpBeats = [268, 271, 275, 277.5f, 279, 283, 288, 292, 295],
        extraWarpBeats = [267, 271, 275, 277.5f, 279, 280.5f, 283, 286, 291, 294];

    [Part] private List<SpriteRenderer> lofi = null!;

    public int curLofiWarp;
    private List<Vorivi_Sprite> lofi_bgstuff = [];

    public override void SetUp()
    {
        lofi_bgstuff = HideScenery(lofi);
        PlaceRings(slumpo ? extraWarpBeats : warpBeats);
    }

    public override void RegisterActions()
    {
        mb(256, LofiSetup, EndBeat);
        mb(256, ShowWarps, EndBeat);
        mu(256, LofiUpdate, 300);
        mb(257, LofiFadeIn, EndBeat);
        foreach (float beat in slumpo ? extraWarpBeats : warpBeats) mb(beat, LofiWarp, 999);
        mb(EndBeat, LofiFadeOut, -1);
    }

    public void LofiSetup() => level.EnableStuff(lofi_bgstuff);

    /// <summary>Prepares the rings. Without them, players couldn't see where the path continues.</summary>
    public void ShowWarps()
    {
        foreach (Vorivi_WarpTile warp in warptiles)
            foreach (Vorivi_Sprite part in (IEnumerable<Vorivi_Sprite>)[.. warp.objectsToFade, warp.link]) level.EnableStuff(part, level.whiteClear);
    }

    public void LofiFadeIn() => level.FadeStuff(lofi_bgstuff, 1, beats(8, Bpm));

    /// <summary>Shows only the last jump and the next two, because the lines of more jumps would cross.</summary>
    public void LofiUpdate()
    {
        float step = Time.Delta / FadeSeconds;
        // Stops at EndBeat, because setting the alpha here would work against the fade in
        // LofiFadeOut.
        for (int i = 0; i < warptiles.Count && songBeat < EndBeat; i++)
        {
            float currentAlpha = warptiles[i].tile.materialColor.A;
            // Limiting the target to one step around the present alpha makes a full fade last 0.4
            // seconds. With curLofiWarp at 3, rings 2, 3 and 4 go to 1 and the others to 0.
            float nextAlpha = Math.Clamp(Math.Abs(i - curLofiWarp) <= 1 ? 1 : 0, currentAlpha - step, currentAlpha + step);
            warptiles[i].tile.materialColor = warptiles[i].exit.materialColor = Color.White.WithAlpha(nextAlpha);
        }
        Shimmer(8);
        MoveCameraAfterJump();
    }

    public void LofiWarp()
    {
        if (curLofiWarp < warptiles.Count && songBeat < 300) warptiles[curLofiWarp].Trip();
        // Counts even if no ring trips, so the index must be checked before use.
        curLofiWarp++;
    }

    public void LofiFadeOut()
    {
        level.FadeStuff(lofi_bgstuff, 0, beats(4, Bpm));
        foreach (Vorivi_WarpTile warp in warptiles)
            foreach (Vorivi_Sprite part in (IEnumerable<Vorivi_Sprite>)[.. warp.objectsToFade, warp.link]) level.FadeStuff(part, 0, beats(4, Bpm));
    }
}
