namespace Tessaroon;

/// <summary>
/// After a win, light bursts from the planets (unless effects are reduced), they hang on their threads again, and a hill rises on
/// which the Overseer sleeps in a bed, with Sef and Dedezod beside him.
/// </summary>
public sealed class BossEnding : StoryPiece
{
    private const float RiseDistance = 5, BreathSeconds = 4, ThreadLength = 5.6f, ThreadDistance = 0.24f;

    [Part] private SceneObject hill = null!, bed = null!, blanket = null!, zzz = null!, sparkle = null!;
    [Part] private List<Transform> thread = null!;

    public bool finalEnded;
    private EndingSparkle endingSparkle = null!;
    private Vector3 zzzPosition;
    /// <summary>How far the threads are above their place: 1 is out of sight, 0 in place.</summary>
    private float threadOffsetFraction = 1;

    private float L => ((BossLevelScript)level).longVer;

    public override void SetUp()
    {
        endingSparkle = (EndingSparkle)sparkle.Add(new EndingSparkle());
        zzzPosition = zzz.Transform.LocalPosition;
        hill.SetActive(false);
        bed.SetActive(false);
    }

    public override void RegisterActions() => mu(L + 658.5f, FinalEnd, 999);

    public override void Update()
    {
        if (!finalEnded) return;
        sparkle.Transform.Position = controller.chosenPlanet.Transform.Position;
        float breath = MathF.Sin((float)Time.Now / BreathSeconds * 2 * MathF.PI);
        blanket.Transform.LocalScale = new Vector3(1, 1 + 0.04f * breath, 1);
        zzz.Transform.LocalPosition = zzzPosition + new Vector3(0.06f * breath, 0.1f * breath, 0);
        MoveThreads();
    }

    public void FinalEnd()
    {
        if (finalEnded || controller.currentState != States.Won) return;
        finalEnded = true;
        ((BossLevelScript)level).skies.ShowDay();
        Rise(hill);
        Rise(bed);
        foreach (Transform one in thread) one.Object.SetActive(true);
        Tweens.To(() => threadOffsetFraction, value => threadOffsetFraction = value, 0, beats(2, 75)).WithEase(Ease.OutSine).WithTarget(level);
        if (lowVfx) return;
        controller.ScreenShake(1, 0.2f);
        ProcEnd();
    }

    public void ProcEnd() => endingSparkle.Proc();

    private void MoveThreads()
    {
        Vector3 position = level.scenery.Transform.ToLocal(controller.chosenPlanet.Transform.Position);
        for (int i = 0; i < thread.Count; i++)
            thread[i].LocalPosition = new Vector3(position.X + (i - 0.5f) * ThreadDistance,
                position.Y + ThreadLength * (1 + threadOffsetFraction), 0);
    }

    private static void Rise(SceneObject target)
    {
        target.SetActive(true);
        Vector3 position = target.Transform.LocalPosition;
        target.Transform.LocalPosition = position - new Vector3(0, RiseDistance, 0);
        target.Transform.MoveLocallyTo(position, 2, Ease.OutCubic);
    }
}
