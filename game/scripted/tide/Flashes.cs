namespace Tessaroon;

/// <summary>
/// A white flash before the dream, and an alarm at the end: the picture darkens three times, with two beeps each, and then turns
/// white. Reduced effects leave out the first flash and weaken the alarm.
/// </summary>
public sealed class Flashes : StoryPiece
{
    private const float DreamBpm = 114, AlarmBpm = 69;
    private static readonly Vector2 size = new(40, 30);

    /// <summary>
    /// One flash covers everything except the interface. The other one is behind the path, which players have to see in the
    /// white.
    /// </summary>
    [Part] private SceneObject wflash = null!, wflashbg = null!;

    public bool wflashanim;
    private SpriteRenderer cover = null!, coverBehindPath = null!;

    public override void SetUp()
    {
        cover = WorldParts.Fill(wflash, size);
        coverBehindPath = WorldParts.Fill(wflashbg, size);
    }

    public override void RegisterActions()
    {
        if (lowVfx)
        {
            mb(225, BeepsLow, -1);
            return;
        }
        mb(146, WhiteFlash, -1);
        mb(147.5f, BlackFlashQ, -1);
        mb(225, Beeps, -1);
    }

    public void WhiteFlash()
    {
        wflashanim = true;
        if (level.HasFullScenery) FadeThrough(coverBehindPath, DreamBpm, (level.whiteClear, 0), (Color.White, 2), (level.whiteClear, 2));
    }

    /// <summary>A black flash, for runs that started too late for the white one.</summary>
    public void BlackFlashQ()
    {
        if (!wflashanim && level.HasFullScenery) FadeThrough(coverBehindPath, DreamBpm, (Color.Clear, 0), (Color.Black, 0.5f), (Color.Clear, 4));
    }

    public void Beeps() => Alarm(1, 0.6f);
    public void BeepsLow() => Alarm(0.5f, 0.3f);

    private void Alarm(float darkAlpha, float whiteAlpha)
    {
        // In practice mode, a win stops all movement, and the picture would stay dark.
        if (GCS.practiceMode || HasRunFailed) return;
        Color half = Color.Black.WithAlpha(0.5f), dark = Color.Black.WithAlpha(darkAlpha), light = Color.White.WithAlpha(whiteAlpha);
        FadeThrough(cover, AlarmBpm, (half, 0), (dark, 0.6f), (dark, 0.4f), (half, 0), (dark, 0.6f), (dark, 0.4f), (half, 0), (dark, 0.6f),
            (dark, 0.4f), (light, 0), (level.whiteClear, 1.15f));
    }

    private void FadeThrough(SpriteRenderer flash, float bpm, params ReadOnlySpan<(Color Color, float Beats)> steps)
    {
        flash.Object.SetActive(true);
        Tweens.Kill(flash);
        TweenGroup group = Tweens.Group();
        foreach ((Color color, float durationBeats) in steps) group.Append(flash.ColorTo(color, beats(durationBeats, bpm), Ease.Linear));
        group.OnPausableRealTime().WithTarget(flash).OnComplete(() => flash.Object.SetActive(false));
    }
}
