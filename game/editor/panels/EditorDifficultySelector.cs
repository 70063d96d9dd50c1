namespace Tessaroon;

/// <summary>Sets how strictly presses are judged in playtests. This is also the player's default difficulty.</summary>
public sealed class EditorDifficultySelector : QuorBase
{
    private const float ChangeSeconds = 0.4f, HiddenY = -120, PunchSeconds = 0.2f;
    private static readonly Vector3 punch = new(0, 5, 0);
    private static readonly string[] icons = ["difficulty-lenient", "difficulty-normal", "difficulty-strict"];

    public Text editorDifficultyText = null!;
    public Button buttonChangeDifficulty = null!;
    public Image bullseyeImage = null!;
    public RectTransform selectorRectTransform = null!;

    public static EditorDifficultySelector Make(RectTransform area)
    {
        RectTransform inner = Widgets.Filling(area, "Selector");
        Image plate = Widgets.Plate(inner, Color.White, KitLook.Corner);
        var button = inner.Add<Button>();
        (button.Graphic, button.Colors, button.TakesFocus) = (plate, KitLook.Offered, false);
        RectTransform eye = Widgets.Area(inner, "Bullseye", new Vector2(0, 0.5f), new Vector2(6, 0), new Vector2(28));
        Text text = KitLook.Writing(inner, "Text", TextAlign.Left, KitLook.TextSize, 42);
        (text.RectTransform.OffsetMax, text.SmallestSize) = (new Vector2(-KitLook.Gap, 0), KitLook.SmallestSize);
        var made = new EditorDifficultySelector
        {
            editorDifficultyText = text, buttonChangeDifficulty = button,
            bullseyeImage = Widgets.Icon(eye, icons[1], Color.White),
            selectorRectTransform = inner,
        };
        button.Clicked += () =>
        {
            // Ignore clicks while the selector slides in: it appears where the player just clicked, perhaps twice, to end play.
            if (!Tweens.IsTweening(made)) made.ToggleDifficulty();
        };
        area.Object.Add(made);
        return made;
    }

    public override void OnEnable() => UpdateDifficultyDisplay();

    public void UpdateDifficultyDisplay()
    {
        editorDifficultyText.Content = QelString.Get("enum.Difficulty." + GCS.difficulty);
        bullseyeImage.Sprite = Icons.Load(icons[(int)GCS.difficulty]);
    }

    public void ToggleDifficulty()
    {
        GCS.difficulty = (Difficulty)(((int)GCS.difficulty + 1) % icons.Length);
        Persistence.SetDefaultDifficulty(GCS.difficulty);
        UpdateDifficultyDisplay();
        RectTransform words = editorDifficultyText.RectTransform;
        Tweens.Kill(words, complete: true);
        Tweens.Punch(() => new Vector3(words.AnchoredPosition, 0), place => words.AnchoredPosition = place.xy(), PunchSeconds, punch)
            .WithTarget(words).OnRealTime();
        scrSfx.instance.OrNull()?.PlaySfx(SfxSound.MenuSquelch, MixerGroup.InterfaceParent, 1.5f);
    }

    public void SetChangeable(bool changeable)
    {
        Tweens.Complete(this);
        var place = new Vector2(0, changeable ? 0 : HiddenY);
        Tweens.To(() => selectorRectTransform.AnchoredPosition, value =>
            selectorRectTransform.AnchoredPosition = value, place, ChangeSeconds)
            .WithEase(Ease.OutQuad).WithTarget(this).OnRealTime();
        buttonChangeDifficulty.IsInteractable = changeable;
        UpdateDifficultyDisplay();
    }
}
