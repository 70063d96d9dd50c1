/*
 * Handles three warps in the order of their beats, with index 0 before the castle and the others
 * after it. Lofi2Setup shows the first and parks the others, clear, to the left; Lofi2FadeIn12
 * later brings them back. EndingWarp trips one per scheduled beat, counted by curEndingWarp.
 */
using System.Numerics;

namespace Tessaroon;

/// <summary>
/// Three warps around the second castle, each from one ring to another: the one before the castle fades out, and the two after it
/// slide in.
/// </summary>
public sealed class OtherWarps : WarpMaker
{
    private const float Bpm = 190, SlideDistance = 4.5f;

    public int curEndingWarp;

    public override void SetUp() => PlaceRings(966, 982, 986);

    public override void RegisterActions()
    {
        mb(962, Lofi2Setup, 999);
        mu(962, Lofi2Update, 994);
        foreach (float beat in (ReadOnlySpan<float>)[966, 982, 986]) mb(beat, EndingWarp, 999);
        mb(970, Lofi2FadeOut0, 994);
        mb(974, Lofi2FadeIn12, 994);
        mb(994, Lofi2FadeOut, -1);
    }

    public void Lofi2Setup()
    {
        for (int i = 0; i < warptiles.Count; i++)
        {
            foreach (Vorivi_Sprite part in PartsOf(i)) level.EnableStuff(part, i == 0 ? Color.White : level.whiteClear);
            // Zero seconds, as this only moves the ring aside. Lofi2FadeIn12 slides it back by the
            // same distance, so it ends where PlaceRings put it.
            if (i > 0) Slide(i, -SlideDistance, 0);
        }
    }

    public void Lofi2FadeOut0() => Fade(0, 0, 2);

    public void Lofi2FadeIn12()
    {
        // After a failure the later rings stay clear and aside.
        if (HasRunFailed) return;
        for (int i = 1; i < warptiles.Count; i++)
        {
            Fade(i, 1, 4);
            Slide(i, SlideDistance, beats(4, Bpm));
        }
    }

    public void Lofi2FadeOut()
    {
        for (int i = 1; i < warptiles.Count; i++) Fade(i, 0, 4);
    }

    public void EndingWarp()
    {
        if (curEndingWarp < warptiles.Count && songBeat < 990) warptiles[curEndingWarp].Trip();
        // Counts even when nothing is tripped, which keeps the index in step with the beats.
        curEndingWarp++;
    }

    public void Lofi2Update()
    {
        Shimmer(warptiles.Count - 1);
        MoveCameraAfterJump();
    }

    private IEnumerable<Vorivi_Sprite> PartsOf(int i) => [.. warptiles[i].objectsToFade, warptiles[i].link];

    private void Fade(int i, float opacity, float durationBeats)
    {
        foreach (Vorivi_Sprite part in warptiles[i].objectsToFade) level.FadeStuff(part, opacity, beats(durationBeats, Bpm));
    }

    private void Slide(int i, float distance, float seconds)
    {
        foreach (Vorivi_Sprite part in PartsOf(i))
            part.Transform.MoveXTo(part.Transform.Position.X + distance, seconds, Ease.OutSine).OnPausableRealTime();
    }
}
