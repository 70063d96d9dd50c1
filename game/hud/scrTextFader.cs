/*
 * Watches the controller's menu phase and acts on the frame where it starts or stops matching its
 * own. With typing set, the text is revealed by character and emptied at once when the phase ends;
 * otherwise its colour fades both ways.
 */
namespace Tessaroon;

/// <summary>Types or fades a text in during one phase of a built-in menu level.</summary>
public sealed class scrTextFader : QuorBase
{
    private const float FadeSeconds = 0.4f, TypingSeconds = 1;

    public int activephase;
    public bool typing = true;
    public string oritext = "";
    public Color oricolor;
    public Text text = null!;
    public bool fadeToggle = true;

    public override void Start()
    {
        text = Get<Text>()!;
        // Kept because the typing mode empties the content, and TypeIn needs the words again.
        oritext = text.Content;
        oricolor = text.Color;
        if (controller.menuPhase != activephase) text.Color = oricolor.WithAlpha(0);
    }

    public override void Update()
    {
        bool isActive = controller.menuPhase == activephase;
        if (isActive == fadeToggle) return;
        fadeToggle = isActive;
        if (!typing) FadeTo(isActive ? oricolor : text.Color.WithAlpha(0));
        else if (isActive) TypeIn();
        else text.Content = "";
    }

    private void FadeTo(Color end) => Tweens.To(() => text.Color, color => text.Color = color, end, FadeSeconds).WithTarget(text);

    private void TypeIn()
    {
        text.Content = oritext;
        text.VisibleCharacters = 0;
        // Linear easing keeps the pace even: 40 characters take one second, as do 80.
        Tweens.To(() => text.VisibleCharacters, count => text.VisibleCharacters = count, text.Plain.Length, TypingSeconds)
            .WithEase(Ease.Linear).WithTarget(text);
    }
}
