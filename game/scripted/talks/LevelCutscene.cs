namespace Tessaroon;

/// <summary>
/// A talk before a level: somebody rises behind the road, says a few lines and sinks again; the next press starts the level.
/// <see cref="LevelCutscenes"/> says which level has which.
/// </summary>
public abstract class LevelCutscene : PemmelCutsceneScript
{
    private const float MoveSeconds = 0.5f, BobHeight = 0.08f, Depth = 1;
    /// <summary>Where nobody sees it.</summary>
    private const float Away = 9999;

    /// <summary>A figure of <see cref="StoryFigures"/>.</summary>
    public abstract string Speaker { get; }
    /// <summary>Once in a run of the game is enough.</summary>
    public abstract ref bool hasBeenSeen { get; }
    /// <summary>The story has not come past it.</summary>
    protected abstract bool isDue { get; }
    /// <summary>Without what all keys begin with.</summary>
    protected abstract IEnumerable<string> Keys { get; }
    /// <summary>How the speaker looks before he says anything.</summary>
    protected virtual int Mood => 0;

    public bool shouldDisplay => !QelC.skipCutscenes && !hasBeenSeen && isDue;

    private protected Vorivi_Sprite speaker => characters[0];
    private Vector3 charStartPos;
    /// <summary>How far above his place he is; below it the road hides him.</summary>
    private float charAdd = -Depth;

    public override void OnCreate()
    {
        base.OnCreate();
        speaker.SetState(Mood);
        MakeInvisible(speaker);
        charStartPos = speaker.Transform.LocalPosition;
        runnables["Scene2"] = Scene2;
        runnables["OnComplete"] = FinishCutscene;
        dialog.AddRange(Keys.Select(static key => QelString.Get($"zephraneStory.{key}")));
    }

    public override void Update()
    {
        float bob = BobHeight * (float)Math.Sin(Math.PI / 2 * Time.Now);
        speaker.Transform.LocalPosition = charStartPos + new Vector3(0, charAdd + bob, 0);
        base.Update();
    }

    public void Scene2()
    {
        uiController.txtPressToStart.RectTransform.TranslateY(Away);
        hasBeenSeen = true;
        CharFadeIn(speaker, MoveSeconds, 0);
        MoveSpeaker(0, Ease.OutCubic);
    }

    public virtual void FinishCutscene()
    {
        uiController.txtPressToStart.RectTransform.TranslateY(-Away);
        CharFadeOut(speaker, MoveSeconds, 0);
        MoveSpeaker(-Depth, Ease.InCubic);
    }

    protected static IEnumerable<string> Numbered(string scene, int count) =>
        Enumerable.Range(1, count).Select(number => $"{scene}.{number}");

    private protected static void MakeInvisible(Vorivi_Sprite figure)
    {
        figure.render.Enabled = false;
        figure.materialColor = new Color(1, 1, 1, 0);
    }

    private void MoveSpeaker(float height, Ease ease)
    {
        Tweens.Kill(this);
        Tweens.To(() => charAdd, value => charAdd = value, height, MoveSeconds).WithEase(ease).WithTarget(this);
    }
}
