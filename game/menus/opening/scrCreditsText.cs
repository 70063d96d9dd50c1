namespace Tessaroon;

/// <summary>
/// Scrolls the credits in an endless loop while the planet is on a certain tile, or if forced to. Two copies follow each other
/// upwards.
/// </summary>
public sealed class scrCreditsText : QuorBase
{
    public enum CreditsType
    {
        GameCredits = 0,
        ZephraneCredits = 1,
    }

    private const float translateSpeed = 75;
    private const float creditsLoopSpacing = 450;
    private const float EntryDistance = 500;
    private const float ReturnSeconds = 1.5f;
    private const float FigureFadeSeconds = 0.5f;

    public CreditsType creditsType;
    public RectTransform scrollSection = null!;
    /// <summary>The scrolling part: the title and the text below it.</summary>
    public RectTransform content = null!;
    public RectTransform title = null!;
    public Text text = null!;
    /// <summary>The credits scroll while the planet is on this cell of the map.</summary>
    public (int X, int Y) planetsPosition;
    public bool forceScrolling;
    public string headingColor = CreditsTable.DefaultHeadingColor;
    public Color linkColor = Palette.Sky;
    /// <summary>A figure that appears while the credits scroll; null if there is none.</summary>
    public OverseerIdle? os;

    /// <summary>The copy that follows <see cref="content"/>.</summary>
    public RectTransform contentCopy = null!;
    private float startPos, copyStartPos;
    private bool activateSwitch, initalized;

    private float LoopHeight => content.Size.Y + creditsLoopSpacing;

    public override void Start() => Setup();

    public void Setup()
    {
        if (initalized) return;
        initalized = true;
        os.OrNull()?.FadeOut(0);
        text.Content = CreditsTable.TextOf(creditsType, QelString.fontData.fontScale, headingColor);
        text.Object.Add(new TextHyperlinks { color = linkColor });
        QelString.SetLocalizedFont(text);
        float height = text.PreferredSize.Y;
        text.RectTransform.SizeDelta = text.RectTransform.SizeDelta with { Y = height };
        content.SizeDelta = content.SizeDelta with { Y = height + title.Size.Y };
        contentCopy = content.Object.Copy(scrollSection).RectTransform;
        startPos = content.LocalPosition.Y;
        copyStartPos = startPos - LoopHeight;
        content.LocalMoveY(startPos - EntryDistance);
        contentCopy.LocalMoveY(copyStartPos - EntryDistance);
    }

    public void SetScroll(bool scroll) => forceScrolling = scroll;

    public override void Update()
    {
        if (forceScrolling || IsPlanetOnCell())
        {
            if (!activateSwitch) StartScrolling();
            Scroll(content);
            Scroll(contentCopy);
        }
        else if (activateSwitch) Reset();
    }

    /// <summary>Returns to the beginning. The upper one of the two copies becomes the first.</summary>
    public void Reset(bool instant = false)
    {
        activateSwitch = false;
        os.OrNull()?.FadeOut(instant ? 0 : FigureFadeSeconds);
        bool isCopyFirst = contentCopy.LocalPosition.Y > content.LocalPosition.Y;
        MoveBack(isCopyFirst ? contentCopy : content, startPos, instant);
        MoveBack(isCopyFirst ? content : contentCopy, copyStartPos, instant);
    }

    private bool IsPlanetOnCell() => controller.OrNull()?.chosenPlanet is { } planet && planet.cell == planetsPosition;

    private void Scroll(RectTransform roll)
    {
        roll.TranslateY(translateSpeed * Time.Delta);
        if (roll.LocalPosition.Y > LoopHeight) roll.TranslateY(-2 * LoopHeight);
    }

    private void StartScrolling()
    {
        activateSwitch = true;
        os.OrNull()?.FadeIn(FigureFadeSeconds);
        Tweens.Kill(content);
        Tweens.Kill(contentCopy);
    }

    private static void MoveBack(RectTransform roll, float y, bool instant) =>
        Tweens.To(() => roll.LocalPosition.Y, roll.LocalMoveY, y, instant ? 0 : ReturnSeconds).WithTarget(roll).StartNow();
}
