/*
 * Fills the beat tables of the base class once: one entry enables the lens, and one for each even
 * beat from 0 to 46 starts a bulge. A bulge eases back within 1.5 beats, so it ends before the
 * next begins.
 */
namespace Tessaroon;

/// <summary>The picture bulges on every second beat.</summary>
public sealed class FisheyeStage : PemmelBGScript
{
    public const string SceneName = "FisheyeTest";
    /// <summary>Strength of the lens. 0.5 doesn't change the picture.</summary>
    private const float NeutralStrength = 0.5f, BulgeStrength = 0.75f;
    private const float BulgeBeats = 1.5f;

    private ScreenFilter lens = null!;

    public override void OnCreate()
    {
        base.OnCreate();
        bpms = [(0, conductor.bpm)];
        // Comes long before beat 0, because SetStrength needs the lens that this call stores.
        mb(-200, EnableLens, 9999);
        for (int beat = 0; beat < 48; beat += 2) mb(beat, DoFish, -1);
        SortTables();
    }

    private void EnableLens()
    {
        lens = (ScreenFilter)scrVfxPlus.instance.filterToComp[Filter.Fisheye];
        lens.Enabled = true;
    }

    private void DoFish() =>
        Tweens.To(static () => BulgeStrength, SetStrength, NeutralStrength, beats(BulgeBeats)).WithEase(Ease.OutCubic).WithTarget(this);

    private void SetStrength(float strength) => FilterIntensity.Apply(Filter.Fisheye, lens, strength);
}
