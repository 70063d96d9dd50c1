/*
 * Builds a button that steps through the difficulties and shows the current one as text and icon.
 * The value itself is in GCS.difficulty: ToggleDifficulty changes and stores it, and
 * UpdateDifficultyDisplay copies it to the text and icon. SetChangeable slides the selector in or
 * out with a tween that targets the selector, which is how the click handler knows that a slide is
 * running.
 */
namespace Tessaroon;

/// <summary>Sets how strictly presses are judged in playtests. This is also the player's default difficulty.</summary>
public sealed class EditorDifficultySelector : QuorBase
{
    private const float SlideSeconds = 0.4f, HiddenY = -120, PunchSeconds = 0.2f;
    private static readonly Vector3 punch = new(0, 5, 0);
    /// <summary>
    /// Indexed by the numeric value of the difficulty, so the order must match the enum. The length
    /// also decides where ToggleDifficulty wraps.
    /// </summary>
    private static readonly string[] icons = ["difficulty-lenient", "difficulty-normal", "difficulty-strict"];

    public Text editorDifficultyText = null!;
    public Button buttonChangeDifficulty = null!;
    public Image bullseyeImage = null!;
    public RectTransform selectorRectTransform = null!;

    public static EditorDifficultySelector Make(RectTransform area)
    {
        RectTransform selectorArea = Widgets.StretchedArea(area, "Selector");
        Image plate = Widgets.Plate(selectorArea, Color.White, KitStyle.CornerRadius);
        var button = selectorArea.Add<Button>();
        button.Graphic = plate;
        button.Colors = KitStyle.FlatButtonColors;
        button.TakesFocus = false;
        RectTransform iconArea = Widgets.Area(selectorArea, "Bullseye", new Vector2(0, 0.5f), new Vector2(6, 0), new Vector2(28));
        Text text = KitStyle.ControlText(selectorArea, "Text", TextAlign.Left, KitStyle.TextSize, 42);
        (text.RectTransform.OffsetMax, text.MinFontSize) = (new Vector2(-KitStyle.Gap, 0), KitStyle.MinTextSize);
        // The fields are filled before the component is added to its object, because OnEnable uses
        // the text and the image.
        var selector = new EditorDifficultySelector
        {
            editorDifficultyText = text, buttonChangeDifficulty = button,
            bullseyeImage = Widgets.Icon(iconArea, icons[1], Color.White),
            selectorRectTransform = selectorArea,
        };
        button.Clicked += () =>
        {
            // Ignore clicks while the selector slides in: it appears where the player just clicked, perhaps twice, to end play.
            if (!Tweens.IsTweening(selector)) selector.ToggleDifficulty();
        };
        area.Object.Add(selector);
        return selector;
    }

    /// <summary>
    /// GCS.difficulty is shared and can change while the selector is disabled, so it is read again
    /// here.
    /// </summary>
    public override void OnEnable() => UpdateDifficultyDisplay();

    public void UpdateDifficultyDisplay()
    {
        editorDifficultyText.Content = QelString.Get("enum.Difficulty." + GCS.difficulty);
        bullseyeImage.Sprite = Icons.Load(icons[(int)GCS.difficulty]);
    }

    public void ToggleDifficulty()
    {
        // Wraps after the last entry: with three icons, 0 becomes 1, 1 becomes 2, and 2 becomes (2
        // + 1) % 3 = 0.
        GCS.difficulty = (Difficulty)(((int)GCS.difficulty + 1) % icons.Length);
        Persistence.SetDefaultDifficulty(GCS.difficulty);
        UpdateDifficultyDisplay();
        RectTransform textArea = editorDifficultyText.RectTransform;
        // Finish an earlier punch so that the text is back in its place. Stopping it halfway would
        // make the shifted position the start of the next one, and quick clicks would move the
        // text away. The target is the text area, not the selector, so a punch doesn't block
        // clicks.
        Tweens.Kill(textArea, complete: true);
        Tweens.Punch(() => new Vector3(textArea.AnchoredPosition, 0), position => textArea.AnchoredPosition = position.xy(), PunchSeconds, punch)
            .WithTarget(textArea).OnRealTime();
        scrSfx.instance.OrNull()?.PlaySfx(SfxSound.MenuSquelch, MixerGroup.InterfaceParent, 1.5f);
    }

    public void SetChangeable(bool changeable)
    {
        // A slide that is still running jumps to its end, so the next one starts from a resting
        // position, 0 or -120.
        Tweens.Complete(this);
        var target = new Vector2(0, changeable ? 0 : HiddenY);
        Tweens.To(() => selectorRectTransform.AnchoredPosition, value =>
            selectorRectTransform.AnchoredPosition = value, target, SlideSeconds)
            .WithEase(Ease.OutQuad).WithTarget(this).OnRealTime();
        // Changes at once, not after the slide, so the button can't be used while it slides out.
        buttonChangeDifficulty.IsInteractable = changeable;
        UpdateDifficultyDisplay();
    }
}
