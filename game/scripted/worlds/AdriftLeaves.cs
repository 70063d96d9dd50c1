namespace Tessaroon;

/// <summary>Leaves that float in the air and tumble, except with reduced effects or low quality.</summary>
public sealed class AdriftLeaves : StoryPiece
{
    [Part] private List<SceneObject> leaf = null!;

    public override void SetUp()
    {
        if (IsMotionReduced) return;
        foreach (SceneObject one in leaf)
        {
            one.Add(new LegacyRandomRotator3D { tweenAverageTime = 5, tweenTimeDeviation = 1.5f, easeSequences = [Ease.InOutSine] });
            one.Add(new scrGfxFloat { amplitude = 0.25f, useLocalPos = true });
        }
    }
}
