/*
 * Timed actions move the x position of a helper transform through short tween sequences, and on
 * each frame Update turns that position into the distortion of the fish-eye filter. SetUp creates
 * the helper, which both the tweens and Update need. With reduced effects, or if no fish-eye
 * filter is found, the filter stays null: the tweens still run, but the view doesn't change.
 */
namespace Tessaroon;

/// <summary>
/// Bends the view as through a fish-eye lens, and lets it snap nearly flat on accents, unless effects are reduced.
/// </summary>
public sealed class Bulge : StoryPiece
{
    private static readonly int distortionId = Shader.PropertyId("Distortion");

    public float fishDefault = -0.032f, fishLow = -0.01f, fishHigh = 0.11f, fishIntro = -0.08f;
    public float fIntensity;
    /// <summary>The x position is how far the view bends; 0 is flat.</summary>
    public Transform fishAux = null!;
    private ScreenFilter? filter;

    public override void SetUp() => fishAux = new SceneObject("Bulge", level.Transform).Transform;

    public override void Start()
    {
        if (lowVfx || scrVfxPlus.instance.filterToComp.GetValueOrDefault(Filter.Fisheye) is not ScreenFilter found) return;
        filter = found;
        filter.Enabled = true;
    }

    public override void RegisterActions()
    {
        mb(116, FishStart, 122);
        // Every second beat from 126 to 184, except 170 and 172.
        for (int beat = 126; beat <= 184; beat += 2)
            if (beat is <= 168 or >= 174) mb(beat, DoFish, beat + 1);
        foreach (int beat in (ReadOnlySpan<int>)[193, 209]) mb(beat, DoFishYEOW, beat + 2);
        foreach (int beat in (ReadOnlySpan<int>)[198, 200, 202, 204, 214, 216, 218]) mb(beat, DoFishSmall, beat + 1);
        // Dividing by 3f keeps the fractions, so the strokes fall on 222, 223.33, 224.67 and so on
        // up to 236.67.
        for (int stroke = 0; stroke < 12; stroke++) mb(222 + 4 * stroke / 3f, DoFish112, 223 + 4 * stroke / 3f);
        mb(238, DoFishEnd, 240);
    }

    public override void Update()
    {
        float x = fishAux.Position.X;
        // The shader value for a flat view is 0.5, and positive bends count double: -0.032 gives
        // 0.468, but 0.11 gives 0.72.
        fIntensity = (x > 0 ? 2 * x : x) + 0.5f;
        filter?.Material.SetFloat(distortionId, fIntensity);
    }

    public override void OnDestroy()
    {
        // The filter was taken from a shared table, so it is switched off here instead of staying
        // on after this piece is gone.
        if (filter.Exists()) filter.Enabled = false;
    }

    /// <summary>
    /// From beat 116, four beats lead to -0.08, then a jump to -0.01 and two beats back to -0.032,
    /// which ends at beat 122.
    /// </summary>
    public void FishStart() => PlaySteps(Bend(fishIntro, beats(4), Ease.Linear), Bend(fishLow, 0), Bend(fishDefault, beats(2)));
    public void FishStartQ() => PlaySteps(Bend(fishDefault, 0));
    public void DoFish() => PlaySteps(Bend(fishLow, 0), Bend(fishDefault, beats(1.5f)));
    public void DoFishSmall() => PlaySteps(Bend(fishLow, 0), Bend(fishDefault, beats(1.5f), Ease.InCubic));
    public void DoFishYEOW() => PlaySteps(Bend(fishHigh, beats(1.5f)), Bend(fishDefault, beats(1.5f), Ease.InCubic));
    public void DoFish112() => PlaySteps(Bend(fishLow, 0), Bend(fishDefault, beats(1.5f, 225)));

    /// <summary>The view snaps flat and bends again six times, less each time.</summary>
    public void DoFishEnd() => PlaySteps([
        .. Enumerable.Range(0, 6).SelectMany(i => new[] { Bend(0, 0), Bend(fishDefault * (6 - i) / 6, beats(1, 112.5f)) }), Bend(0, 0)]);

    private Tween Bend(float amount, float seconds, Ease ease = Ease.OutCubic) => fishAux.MoveXTo(amount, seconds, ease);

    /// <summary>
    /// Runs the steps one after the other; a step of 0 seconds is a jump.
    /// </summary>
    private void PlaySteps(params ReadOnlySpan<Tween> steps)
    {
        TweenGroup group = Tweens.Group();
        foreach (Tween step in steps) group.Append(step);
        group.OnPausableRealTime().WithTarget(this);
    }
}
