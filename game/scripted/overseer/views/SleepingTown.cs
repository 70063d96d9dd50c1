namespace Tessaroon;

/// <summary>
/// A sleeping town on a bank of clouds. While the beam of the time trial burns, it wakes up window by window, and that is why it
/// gets light. The town disappears when the light goes.
/// </summary>
public sealed class SleepingTown() : BeatScene("awake-town")
{
    private const float AppearBeat = 374, UncoveredBeat = 380, WakeBeat = 438, BellBeat = 506, SinkBeat = 530, GoneBeat = 534;
    /// <summary>Sorting orders: below the plasma, which fades away over the town, and later above all other skies.</summary>
    private const int BehindPlasmaOrder = 9, AboveSkiesOrder = 18;
    private const float SinkDistance = 3.6f, HopHeight = 0.06f, SnoreHeight = 0.6f;
    private const float BeatsPerLitWindow = 5, BeatsPerBell = 4, BeatsPerSnore = 8;
    private const int WindowsOutPerBeat = 4;

    [Part] private SceneObject town = null!;
    [Part] private List<Transform> home = null!;
    [Part] private List<SpriteRenderer> window = null!, z = null!;

    private List<SpriteRenderer> renderers = null!;
    private float[] houseY = null!;
    /// <summary>Number of windows that have lit up so far, and of those that are dark again.</summary>
    private int litWindows, darkWindows;

    public override void SetUp()
    {
        renderers = town.GetAllInChildren<SpriteRenderer>(includeInactive: true);
        houseY = [.. home.Select(static one => one.LocalPosition.Y)];
    }

    protected override void Show(float beat)
    {
        bool isVisible = beat is >= AppearBeat and < GoneBeat;
        town.SetActive(isVisible);
        if (!isVisible) return;
        foreach (SpriteRenderer picture in renderers) picture.SortingOrder = beat < UncoveredBeat ? BehindPlasmaOrder : AboveSkiesOrder;
        float sinkProgress = IsMotionReduced ? 0 : Numbers.Clamp01((beat - SinkBeat) / (GoneBeat - SinkBeat));
        town.Transform.LocalPosition = new Vector3(0, -SinkDistance * sinkProgress * sinkProgress, 0);
        litWindows = Math.Clamp((int)MathF.Floor((beat - WakeBeat) / BeatsPerLitWindow) + 1, 0, window.Count);
        darkWindows = Math.Clamp((int)((beat - SinkBeat) * WindowsOutPerBeat), 0, window.Count);
        for (int i = 0; i < window.Count; i++)
        {
            UpdateWindow(i, beat - WakeBeat - i * BeatsPerLitWindow);
            Hop(i, beat - BellBeat - i / 2 * BeatsPerBell);
        }
        for (int i = 0; i < z.Count; i++) Snore(i, beat);
    }

    /// <summary>The last window that lit up goes dark, as if somebody didn't want to see that.</summary>
    protected override void ShowFailure()
    {
        if (litWindows > darkWindows) window[litWindows - 1].Object.SetActive(false);
    }

    private void UpdateWindow(int i, float beatsSinceLit)
    {
        SpriteRenderer one = window[i];
        one.Object.SetActive(i < litWindows && i >= darkWindows);
        float scale = IsMotionReduced ? 1 : Eases.Between(0.6f, 1, Numbers.Clamp01(2 * beatsSinceLit), Ease.OutBack);
        (Vector2 min, Vector2 max) = one.LocalRect;
        one.Transform.LocalScale = new Vector3(scale, scale, 1);
        one.Transform.LocalPosition = new Vector3((1 - scale) * (min + max) / 2, 0);
    }

    /// <summary>Neighbouring houses hop in pairs, each pair on a note of its own, unless effects are reduced.</summary>
    private void Hop(int i, float beatsSinceBell)
    {
        float height = IsMotionReduced || beatsSinceBell is < 0 or > 1 ? 0 : HopHeight * MathF.Sin(MathF.PI * beatsSinceBell);
        home[i].LocalPosition = home[i].LocalPosition with { Y = houseY[i] + height };
    }

    /// <summary>A "Z" appears above two roofs in turn, until the beam burns.</summary>
    private void Snore(int i, float beat)
    {
        float breaths = (beat - AppearBeat) / BeatsPerSnore + 0.5f * i, progress = breaths - MathF.Floor(breaths);
        z[i].Enabled = beat < WakeBeat && !(IsMotionReduced && progress >= 0.5f);
        if (IsMotionReduced) return;
        z[i].SetAlpha(MathF.Sin(MathF.PI * progress));
        z[i].Transform.LocalScale = new Vector3(0.6f + 0.7f * progress);
        z[i].Transform.LocalPosition = new Vector3(0.3f * progress, SnoreHeight * (progress - 0.5f), 0);
    }
}
