/*
 * Shows echo rings and Halvid around the bend of a path that runs backwards. The registered
 * actions fade the scenery in and out and let Halvid rise and fall, while Update computes the
 * widening rings afresh from the song's beat and keeps no state between frames.
 */
using System.Numerics;

namespace Tessaroon;

/// <summary>The path turns back and repeats its rhythm backwards. At the bend, Halvid the mole waves on the beat.</summary>
public sealed class BackAgainStall : FairPiece
{
    private const float TurningPointBeat = 236;

    [Part] private List<SpriteRenderer> echo = null!, widening = null!;

    private List<Vorivi_Sprite> rings = [];
    private Vorivi_Halvid remember = null!;

    public override void SetUp()
    {
        rings = HideScenery(echo);
        // The position comes from the tile at the turning point, so Halvid follows the bend if the
        // path is laid differently.
        remember = Vorivi_Halvid.Make(level.Transform, TileAt(TurningPointBeat, level.Score.Tempo).Transform.Position + new Vector3(-0.8f, -3.8f, 0));
    }

    public override void RegisterActions()
    {
        mb(218, BacktrackFadeIn, 250);
        mb(228, HalvidAppear, -1);
        mb(250, HalvidDisappear, -1);
        mb(252, BacktrackFadeOut, -1);
    }

    /// <summary>On each beat, a new ring spreads from the middle like an echo.</summary>
    public override void Update()
    {
        if (songBeat is < 217 or > 262) return;
        float fraction = (float)(songBeat - Math.Floor(songBeat));
        for (int i = 0; i < widening.Count; i++)
        {
            // Each ring grows by one step per beat and ends where the next one began, so the jump
            // back at a new beat can't be seen. With four rings at beat 220.5, the first has
            // progress 0.125 and scale 1.125. The last one reaches scale 9 just as its opacity
            // reaches 0.
            float progress = (i + fraction) / widening.Count;
            widening[i].Transform.LocalScale = new Vector3(9 * progress);
            widening[i].Color = Color.Hex("8a5cff").WithAlpha(0.55f * (1 - progress));
        }
    }

    public void BacktrackFadeIn()
    {
        level.EnableStuff(rings);
        level.FadeStuff(rings, 1, beats(4));
    }

    public void BacktrackFadeOut() => level.FadeStuff(rings, 0, beats(4));

    public void HalvidAppear()
    {
        if (controller.currentState == States.PlayerControl) remember.Rise();
    }

    public void HalvidDisappear()
    {
        if (controller.currentState == States.PlayerControl) remember.Fall();
    }
}
