namespace Tessaroon;

/// <summary>A cutscene whose first figure rises from behind something, bobs while it speaks, and sinks again.</summary>
public abstract class RisingCutscene : PemmelCutsceneScript
{
    private protected const float MoveSeconds = 0.5f;
    private const float BobHeight = 0.08f, HiddenDepth = 1;
    private const float OffScreenDistance = 9999;

    private protected Vorivi_Sprite speaker => characters[0];
    private Vector3 charStartPos;
    /// <summary>Things that the figure brings along.</summary>
    private SpriteRenderer[] attachments = [];
    /// <summary>Height above the figure's place. It starts below, where the figure is hidden.</summary>
    private float charAdd = -HiddenDepth;

    public override void OnCreate()
    {
        base.OnCreate();
        MakeInvisible(speaker);
        charStartPos = speaker.Transform.LocalPosition;
        attachments = [.. speaker.Transform.Children.Where(thing => thing.Object.Layer == speaker.Object.Layer)
            .Select(static thing => thing.Get<SpriteRenderer>()).OfType<SpriteRenderer>()];
    }

    public override void Update()
    {
        float bob = BobHeight * (float)Math.Sin(Math.PI / 2 * Time.Now);
        speaker.Transform.LocalPosition = charStartPos + new Vector3(0, charAdd + bob, 0);
        foreach (SpriteRenderer attachment in attachments)
        {
            attachment.Enabled = speaker.render.Enabled;
            attachment.SetAlpha(speaker.materialColor.A);
        }
        base.Update();
    }

    /// <summary>Shows the figure, and hides the start prompt and the choice of the difficulty meanwhile.</summary>
    private protected void Rise()
    {
        uiController.txtPressToStart.RectTransform.TranslateY(OffScreenDistance);
        uiController.MinimizeDifficultyContainer();
        CharFadeIn(speaker, MoveSeconds, 0);
        MoveSpeaker(0, Ease.OutCubic);
    }

    private protected void Sink()
    {
        uiController.txtPressToStart.RectTransform.TranslateY(-OffScreenDistance);
        uiController.ShowDifficultyContainer(uiController.difficultyUIMode);
        CharFadeOut(speaker, MoveSeconds, 0);
        MoveSpeaker(-HiddenDepth, Ease.InCubic);
    }

    private protected static void MakeInvisible(Vorivi_Sprite figure)
    {
        figure.render.Enabled = false;
        figure.materialColor = new Color(1, 1, 1, 0);
    }

    private void MoveSpeaker(float height, Ease ease)
    {
        Tweens.Kill(speaker.Transform);
        Tweens.To(() => charAdd, value => charAdd = value, height, MoveSeconds).WithEase(ease).WithTarget(speaker.Transform);
    }
}
