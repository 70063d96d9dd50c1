namespace Tessaroon;

/// <summary>Rolls the credits without end while it may: two copies follow each other upwards.</summary>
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
    private const float BackSeconds = 1.5f;
    private const float FigureSeconds = 0.5f;

    public CreditsType creditsType;
    public RectTransform scrollSection = null!;
    /// <summary>The roll: the title block and below it the text.</summary>
    public RectTransform content = null!;
    public RectTransform title = null!;
    public Text text = null!;
    /// <summary>The cell of the map on which the planet lets the credits run.</summary>
    public (int X, int Y) planetsPosition;
    public bool forceScrolling;
    public string headingColor = CreditsTable.UsualHeadingColor;
    public Color linkColor = Palette.Sky;
    /// <summary>Reads along while the credits roll, if there is anybody.</summary>
    public OverseerIdle? os;

    /// <summary>Follows the roll.</summary>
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
            if (!activateSwitch) Begin();
            Scroll(content);
            Scroll(contentCopy);
        }
        else if (activateSwitch) Reset();
    }

    /// <summary>Back to the beginning, whichever copy is nearer to it.</summary>
    public void Reset(bool instant = false)
    {
        activateSwitch = false;
        os.OrNull()?.FadeOut(instant ? 0 : FigureSeconds);
        bool isCopyFirst = contentCopy.LocalPosition.Y > content.LocalPosition.Y;
        Return(isCopyFirst ? contentCopy : content, startPos, instant);
        Return(isCopyFirst ? content : contentCopy, copyStartPos, instant);
    }

    private bool IsPlanetOnCell() => controller.OrNull()?.chosenPlanet is { } planet && planet.cell == planetsPosition;

    private void Scroll(RectTransform roll)
    {
        roll.TranslateY(translateSpeed * Time.Delta);
        if (roll.LocalPosition.Y > LoopHeight) roll.TranslateY(-2 * LoopHeight);
    }

    private void Begin()
    {
        activateSwitch = true;
        os.OrNull()?.FadeIn(FigureSeconds);
        Tweens.Kill(content);
        Tweens.Kill(contentCopy);
    }

    private static void Return(RectTransform roll, float y, bool instant) =>
        Tweens.To(() => roll.LocalPosition.Y, roll.LocalMoveY, y, instant ? 0 : BackSeconds).WithTarget(roll).StartNow();
}
