/*
 * Slides the selector and the modifier icons in and out, and keeps the choice in GCS.difficulty,
 * from which the text and the image are updated. SetUpDifficulty has to run before a press: it
 * stores the rest positions of the arrows, loads the saved choice and connects the buttons.
 * ShowDifficultyContainer then sets the mode, which decides the range that presses go round in and
 * which difficulties are replaced.
 */
namespace Tessaroon;

/// <summary>The difficulty selector before a run, and the icons of the modifiers beside it.</summary>
public sealed partial class scrUIController
{
    private const float ShownX = -20, HiddenX = 335;
    private const float ModifierSlideSeconds = 0.5f;
    private const float HiddenSpacing = -40;

    public RectTransform difficultyContainer = null!;
    public InterfaceGroup difficultyFadeContainer = null!;
    public float difficultyAnimDuration = 0.35f;
    public RectTransform leftArrow = null!;
    public RectTransform rightArrow = null!;
    public Button difficultyButtonLeft = null!;
    public Button difficultyButtonRight = null!;
    public Image difficultyImage = null!;
    public Text difficultyText = null!;
    public DifficultyUIMode difficultyUIMode;
    public Layout modifiersContainer = null!;
    public Image noFailImage = null!;
    public Image unlockKeyLimiterImage = null!;
    public Vector2 leftArrowDefaultPos;
    public Vector2 rightArrowDefaultPos;

    public void ShowDifficultyContainer(DifficultyUIMode mode)
    {
        // Set before the update below, which reads it to replace a difficulty that the mode
        // excludes. That also happens for DontShow, where the result is Normal.
        difficultyUIMode = mode;
        UpdateDifficultyUI(GCS.difficulty);
        difficultyContainer.Object.SetActive(mode != DifficultyUIMode.DontShow);
        if (mode == DifficultyUIMode.DontShow) return;
        SlideSelector(ShownX, Ease.OutBack);
        // A fade from minimizing may still be running and would pull the alpha back down to 0.
        Tweens.Kill(difficultyFadeContainer);
        difficultyFadeContainer.Alpha = 1;
        LetSelectorWork(true);
        SlideModifiers(0);
    }

    public void MinimizeDifficultyContainer()
    {
        if (difficultyUIMode == DifficultyUIMode.DontShow) return;
        SlideSelector(HiddenX, Ease.OutExpo);
        Tweens.To(() => difficultyFadeContainer.Alpha, alpha => difficultyFadeContainer.Alpha = alpha, 0, difficultyAnimDuration)
            .WithEase(Ease.OutExpo).WithTarget(difficultyFadeContainer);
        // Input stops at once, not when the fade ends, so the arrows don't react while they slide
        // away.
        LetSelectorWork(false);
        SlideModifiers(HiddenSpacing);
    }

    /// <summary>Goes round within what the level offers.</summary>
    public void DifficultyArrowPressed(bool rightPressed)
    {
        (RectTransform arrow, Vector2 home, float push) =
            rightPressed ? (rightArrow, rightArrowDefaultPos, 5) : (leftArrow, leftArrowDefaultPos, -5);
        Tweens.Kill(arrow);
        // Starts from the stored home, not the current place, so that quick presses can't shift
        // the arrow bit by bit.
        Tweens.Punch(() => new Vector3(home, 0), place => arrow.AnchoredPosition = new Vector2(place.X, place.Y), 0.2f,
            new Vector3(push, 0, 0), swings: 0)
            .WithTarget(arrow);
        PlaySound(SfxSound.MenuSquelch, 1.5f);

        // The two bounds make the step below wrap. With ShowNormalAndStrict, right from Strict
        // passes the highest and gives Normal, and left from Normal falls below the lowest and
        // gives Strict.
        Difficulty lowest = difficultyUIMode == DifficultyUIMode.ShowNormalAndStrict ? Difficulty.Normal : Difficulty.Lenient;
        Difficulty highest = difficultyUIMode == DifficultyUIMode.ShowLenientAndNormal ? Difficulty.Normal : Difficulty.Strict;
        Difficulty next = GCS.difficulty + (rightPressed ? 1 : -1);
        if (next > highest) next = lowest;
        if (next < lowest) next = highest;
        UpdateDifficultyUI(next);
        Persistence.SetDefaultDifficulty(next);
    }

    /// <summary>
    /// Does not save the result. If the saved choice is Strict and the mode is
    /// ShowLenientAndNormal, Normal is used and the saved choice stays Strict until an arrow is
    /// pressed.
    /// </summary>
    public void UpdateDifficultyUI(Difficulty difficulty)
    {
        GCS.difficulty = (difficultyUIMode, difficulty) switch
        {
            (DifficultyUIMode.DontShow, _) => Difficulty.Normal,
            (DifficultyUIMode.ShowNormalAndStrict, Difficulty.Lenient) => Difficulty.Strict,
            (DifficultyUIMode.ShowLenientAndNormal, Difficulty.Strict) => Difficulty.Normal,
            _ => difficulty,
        };
        // The name of the enum value is part of the text key and its number is the sprite index,
        // so renaming or reordering the values affects both.
        difficultyText.Content = QelString.Get("enum.Difficulty." + GCS.difficulty);
        difficultyImage.Sprite = gc.bullseyeSprites[(int)GCS.difficulty];
    }

    /// <summary>
    /// Must run once for each pair of buttons: a second run would add the handlers again, and one
    /// press would then move two steps.
    /// </summary>
    private void SetUpDifficulty()
    {
        leftArrowDefaultPos = leftArrow.AnchoredPosition;
        rightArrowDefaultPos = rightArrow.AnchoredPosition;
        GCS.difficulty = Persistence.GetDefaultDifficulty();
        difficultyButtonLeft.Clicked += () => DifficultyArrowPressed(false);
        difficultyButtonRight.Clicked += () => DifficultyArrowPressed(true);
    }

    private void ShowModifiers()
    {
        noFailImage.Object.SetActive(GCS.useNoFail);
        unlockKeyLimiterImage.Object.SetActive(GCS.useUnlockKeyLimiter);
    }

    private void SlideSelector(float toX, Ease ease)
    {
        RectTransform rect = difficultyContainer;
        // Ends a slide in the other direction, so that two tweens don't set X at once. The new one
        // starts from wherever the selector is.
        Tweens.Kill(rect);
        Tweens.To(() => rect.AnchoredPosition.X, x => rect.AnchoredPosition = rect.AnchoredPosition with { X = x }, toX,
            difficultyAnimDuration)
            .WithEase(ease).WithTarget(rect);
    }

    private void LetSelectorWork(bool works)
    {
        difficultyFadeContainer.TakesInput = works;
        difficultyButtonLeft.IsInteractable = works;
        difficultyButtonRight.IsInteractable = works;
    }

    private void SlideModifiers(float toSpacing)
    {
        Tweens.Kill(modifiersContainer);
        Tweens.To(() => modifiersContainer.Gap, gap => modifiersContainer.Gap = gap, toSpacing, ModifierSlideSeconds)
            .WithEase(Ease.OutQuad).WithId(modifiersContainer);
    }
}
