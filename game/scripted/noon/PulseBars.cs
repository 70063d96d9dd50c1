namespace Tessaroon;

/// <summary>
/// Cypresses stretch on notes of the tune, sunflowers on the answer; both settle within a beat. With reduced effects, they stand
/// still.
/// </summary>
public sealed class PulseBars : StoryPiece
{
    private static readonly float[] tuneBeats =
    [
        32, 33.5f, 35, 37, 40, 41.5f, 43, 45, 48, 49.5f, 51, 53, 56, 57.5f, 59, 61, 68, 69, 72, 73.5f, 75, 77, 80, 81.5f, 83, 85, 88,
        89.5f, 91, 381, 383, 383.5f, 387, 389, 391, 393, 394.5f, 395.5f, 397,
    ];
    private static readonly float[] answerBeats =
        [34, 38, 42, 46, 50, 54, 58, 62, 70, 74, 78, 82, 86, 90, 382, 384, 386, 388, 390, 392, 394, 396, 397];

    [Part] public List<Transform> mPulse = null!, tPulse = null!;

    public override void RegisterActions()
    {
        if (lowVfx || lowQual) return;
        foreach (float beat in tuneBeats) mb(beat, PulseCypresses, beat + 1);
        foreach (float beat in answerBeats) mb(beat, PulseSunflowers, beat + 1);
    }

    public void PulseCypresses() => Pulse(mPulse, 1);
    public void PulseSunflowers() => Pulse(tPulse, 0.6f);

    /// <summary>Stretches a row of plants, the first one most.</summary>
    private void Pulse(List<Transform> row, float strength)
    {
        for (int i = 0; i < row.Count; i++)
        {
            Transform bar = row[i];
            float restScale = bar.LocalScale.X, stretch = strength * (0.4f - 0.1f * i);
            Tweens.Kill(bar);
            bar.LocalScale = new Vector3(restScale, restScale * (1 + stretch), 1);
            bar.ScaleTo(new Vector3(restScale, restScale, 1), beats(1), Ease.OutCubic);
        }
    }
}
