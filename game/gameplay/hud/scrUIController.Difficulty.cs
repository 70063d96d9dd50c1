namespace Tessaroon;

/// <summary>The difficulty selector before a run, and the icons of the modifiers beside it.</summary>
public sealed partial class scrUIController
{
    public RectTransform difficultyContainer = null!;
    public InterfaceGroup difficultyFadeContainer = null!;
    public float difficultyAnimDuration = 0.4f;
    public RectTransform leftArrow = null!;
    public RectTransform rightArrow = null!;
    public Button difficultyButtonLeft = null!;
    public Button difficultyButtonRight = null!;
    public Image difficultyImage = null!;
    public Text difficultyText = null!;
    public DifficultyUIMode difficultyUIMode;
    public RectTransform modifiersContainer = null!;
    public Image noFailImage = null!;
    public Image unlockKeyLimiterImage = null!;
    public Vector2 leftArrowDefaultPos;
    public Vector2 rightArrowDefaultPos;

    public void ShowDifficultyContainer(DifficultyUIMode mode) { } // declared only
    public void MinimizeDifficultyContainer() { } // declared only
    public void DifficultyArrowPressed(bool rightPressed) { } // declared only
    public void UpdateDifficultyUI(Difficulty difficulty) { } // declared only
}
