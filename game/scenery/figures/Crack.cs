namespace Tessaroon;

/// <summary>A crack that opens in the sky in four stages. With the last one, a text announces what comes next.</summary>
public sealed class Crack : QuorBase
{
    private const int LastStage = 3;
    private const string Title = "Zephrane...", Teaser = "Z... nap here";
    private const float ShuffleSeconds = 3, ShuffleDelaySeconds = 1;
    /// <summary>Seconds that each stage takes to grow to its full size, and the share of that size at which it begins.</summary>
    private const float ScaleSeconds = 0.2f, StartScale = 0.5f;

    /// <summary>The crack and its mask, with one frame for each stage.</summary>
    public Vorivi_Sprite crack = null!, mask = null!;
    public Text tbcText = null!;

    public override void OnCreate()
    {
        Localize();
        tbcText.Color = tbcText.Color.WithAlpha(0);
    }

    public void SetState(int state)
    {
        crack.SetState(state);
        mask.SetState(state);
    }

    /// <param name="progress">0 to 3.</param>
    public void DoCrack(int progress)
    {
        Object.SetActive(true);
        SetState(progress);
        Vector3 size = Transform.LocalScale;
        Transform.LocalScale = size * StartScale;
        Transform.ScaleTo(size, ScaleSeconds, Ease.OutCubic);
        SfxSound sound = progress == LastStage ? SfxSound.MenuCrackFinal : SfxSound.MenuCrack;
        scrSfx.instance.OrNull()?.PlaySfx(sound, MixerGroup.SfxParent, 1, progress switch { 0 => 1.44f, 1 => 1.2f, _ => 1 });
        if (isMobile) ShakeCrack(progress);
        else controller.ScreenShake(0.2f, 0.5f);
        if (progress == LastStage && QelString.language == SystemLanguage.English) TextSequence();
    }

    public void FadeText(float dur) => tbcText.FadeTo(1, dur);

    /// <summary>Sets the localised text, and ends the movement of single letters.</summary>
    public void Localize()
    {
        Tweens.Kill(this);
        tbcText.RestoreLetters();
        tbcText.Content = QelString.Get("zephraneStory.toBeContinued");
        QelString.SetLocalizedFont(tbcText);
    }

    /// <summary>The letters of the title move until they form the teaser.</summary>
    public void TextSequence()
    {
        FadeText(1);
        Vector2[] ends = LetterPositionsOf(Teaser), starts = LetterPositionsOf(Title);
        var usedEnds = new bool[Teaser.Length];
        for (int i = 0; i < Title.Length; i++)
        {
            int end = 0;
            while (usedEnds[end] || Teaser[end] != Title[i]) end++;
            usedEnds[end] = true;
            MoveLetter(i, ends[end] - starts[i]);
        }
    }

    private void MoveLetter(int letterIndex, Vector2 offset)
    {
        float progress = 0;
        Tweens.To(() => progress, value =>
        {
            progress = value;
            tbcText.MoveLetter(letterIndex, new LetterMove(offset * progress));
        }, 1, ShuffleSeconds).WithDelay(ShuffleDelaySeconds).WithEase(Ease.OutSine).WithTarget(this);
    }

    private Vector2[] LetterPositionsOf(string text)
    {
        tbcText.Content = text;
        return [.. Enumerable.Range(0, text.Length).Select(tbcText.CaretPositionAt)];
    }

    /// <summary>Shakes only the crack, because the phone menu doesn't shake the screen.</summary>
    private void ShakeCrack(int progress)
    {
        Transform transform = Transform;
        Tweens.Shake(() => transform.Position, value => transform.Position = value, 0.2f, new Vector3(0.15f * progress + 0.1f),
            10 * progress + 35).WithTarget(transform);
    }
}
