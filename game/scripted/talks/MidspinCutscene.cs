/*
 * Adds swaying midspins to a talk. OnCreate hides them and registers the "SpinOn" and "SpinOff"
 * actions, which share Move with opposite distances, while Update sets only their rotation.
 */
namespace Tessaroon;

/// <summary>A talk that shows two midspins, which sway as if they waved.</summary>
public abstract class MidspinCutscene : LevelCutscene
{
    private const float StaggerSeconds = 0.1f, Height = 1;

    public List<Vorivi_Sprite> midspins = [];

    public override string Speaker => StoryFigures.Overseer;
    protected virtual float LeanDeg => 0;

    public override void OnCreate()
    {
        base.OnCreate();
        midspins.ForEach(MakeInvisible);
        runnables["SpinOn"] = ShowMidspins;
        runnables["SpinOff"] = HideMidspins;
    }

    public override void Update()
    {
        // Each swings 5 degrees to either side of LeanDeg, 0.5 radians ahead of the one before, so
        // they don't move in step.
        for (int i = 0; i < midspins.Count; i++)
            midspins[i].Transform.LocalEulerDeg =
                new Vector3(0, 0, LeanDeg + 5 * (float)Math.Sin(0.5 * i + 0.7 * Math.PI * Time.Now));
        base.Update();
    }

    public void ShowMidspins() => Move(Height, Ease.OutBack, CharFadeIn);
    public void HideMidspins() => Move(-Height, Ease.InBack, CharFadeOut);

    private void Move(float distance, Ease ease, Action<Vorivi_Sprite, float, float> fade)
    {
        for (int i = 0; i < midspins.Count; i++)
        {
            Transform transform = midspins[i].Transform;
            // The move is relative, so an unfinished one must first reach its end; otherwise
            // rising and sinking would no longer cancel out.
            Tweens.Complete(transform);
            fade(midspins[i], MoveSeconds, StaggerSeconds * i);
            transform.MoveLocalYTo(distance, MoveSeconds, ease).Relative().WithDelay(StaggerSeconds * i);
        }
    }
}
