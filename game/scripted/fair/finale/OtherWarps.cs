using System.Numerics;

namespace Tessaroon;

/// <summary>
/// Three warps around the second castle, each from one ring to another: the one before the castle fades out, and the two after it
/// slide in.
/// </summary>
public sealed class OtherWarps : WarpMaker
{
    private const float Bpm = 190, Aside = 4.5f;

    public int curEndingWarp;

    public override void SetUp() => Lay(966, 982, 986);

    public override void WriteBeats()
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
            foreach (Vorivi_Sprite part in Shown(i)) level.EnableStuff(part, i == 0 ? Color.White : level.whiteClear);
            if (i > 0) Slide(i, -Aside, 0);
        }
    }

    public void Lofi2FadeOut0() => Fade(0, 0, 2);

    public void Lofi2FadeIn12()
    {
        if (HasFailed) return;
        for (int i = 1; i < warptiles.Count; i++)
        {
            Fade(i, 1, 4);
            Slide(i, Aside, beats(4, Bpm));
        }
    }

    public void Lofi2FadeOut()
    {
        for (int i = 1; i < warptiles.Count; i++) Fade(i, 0, 4);
    }

    public void EndingWarp()
    {
        if (curEndingWarp < warptiles.Count && songBeat < 990) warptiles[curEndingWarp].Trip();
        curEndingWarp++;
    }

    public void Lofi2Update()
    {
        Shimmer(warptiles.Count - 1);
        FollowJumps();
    }

    private IEnumerable<Vorivi_Sprite> Shown(int i) => [.. warptiles[i].objectsToFade, warptiles[i].link];

    private void Fade(int i, float opacity, float inBeats)
    {
        foreach (Vorivi_Sprite part in warptiles[i].objectsToFade) level.FadeStuff(part, opacity, beats(inBeats, Bpm));
    }

    private void Slide(int i, float way, float seconds)
    {
        foreach (Vorivi_Sprite part in Shown(i))
            part.Transform.MoveXTo(part.Transform.Position.X + way, seconds, Ease.OutSine).OnUnpausedTime();
    }
}
