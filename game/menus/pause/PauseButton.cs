/*
 * Handles the look, clicks and swaying of one button. A click goes through Select to the pause
 * menu, whose Choose calls ShowAsSelected back on the button to start the flash. SetFocus and
 * ShowAsSelected both write the same colours, so each stops the running tweens first. LateUpdate
 * looks up a chain link on request and then copies its height and part of its angle in each frame.
 */
namespace Tessaroon;

/// <summary>A large button of the pause menu. It hangs on the chain and sways with it.</summary>
public sealed class PauseButton : GeneralPauseButton
{
    private const float FlashSeconds = 0.6f, FlashDelay = 0.05f, FlashWhiteness = 0.65f, SwayFraction = 0.4f;

    public PauseMenu.ButtonType buttonType;
    public Button button = null!;
    public Image rectangle = null!;
    public Image icon = null!;
    public Image shadow = null!;
    public RectTransform shadowRT = null!;
    public Text label = null!;
    /// <summary>Usual text key of the label.</summary>
    public string qelString = "";
    public bool focused;
    /// <summary>Whether the button uses its own icon colours instead of the menu's.</summary>
    public bool iconColorSetted;
    public Tween? fillTween, labelTween, iconTween;
    public Color selectedIconColor, unselectedIconColor;
    /// <summary>The link of the chain on which the button hangs.</summary>
    public RectTransform? chainLink;
    /// <summary>
    /// Set when the menu is shown, so that the button finds the nearest link of the chain that hangs above the buttons.
    /// </summary>
    public bool updateChainLink;

    public override void OnCreate()
    {
        rectTransform = Object.RectTransform;
        (rectangleRT, shadowRT) = (rectangle.RectTransform, shadow.RectTransform);
        button.Clicked += Select;
    }

    public override void LateUpdate()
    {
        if (updateChainLink)
        {
            updateChainLink = false;
            chainLink = FindNearestChainLink();
        }
        if (chainLink.Exists()) FollowChainLink(chainLink);
    }

    public override void SetFocus(bool focus)
    {
        // A tween that is still running would overwrite the colours set below.
        StopFlash();
        PauseMenu menu = pauseMenu;
        label.Color = focus ? menu.selectedLabelColor : menu.unselectedLabelColor;
        // The button's own colours count only while iconColorSetted is true; DisableColorSet
        // returns to the menu's colours without clearing the stored ones.
        icon.Color = focus ? FocusedIconColor : iconColorSetted ? unselectedIconColor : menu.unselectedIconColor;
        rectangle.Color = focus ? menu.selectedFillColor : menu.unselectedFillColor;
        rectangle.BorderColor = focus ? Palette.Edge : menu.unselectedBorderColor;
        focused = focus;
    }

    public override void Select()
    {
        if (!pauseMenu.Enabled) return;
        // Choose acts on the menu's selected index, so this button must be selected first. The 0
        // is the row of large buttons.
        pauseMenu.Select(index, 0);
        pauseMenu.Choose();
    }

    /// <summary>Makes the button flash after it was chosen.</summary>
    public void ShowAsSelected()
    {
        StopFlash();
        PauseMenu menu = pauseMenu;
        // White is the start of the flash; the tweens below lead from here to the menu's selected
        // colours.
        label.Color = Color.White;
        icon.Color = Color.Mix(menu.selectedIconColor, Color.White, FlashWhiteness);
        fillTween = FadeToColor(rectangle, menu.selectedFillColor);
        iconTween = FadeToColor(icon, menu.selectedIconColor);
        labelTween = FadeToColor(label, menu.selectedLabelColor);
        focused = false;
    }

    public void SetIconColors(Color selectedColor, Color unselectedColor)
    {
        (selectedIconColor, unselectedIconColor) = (selectedColor, unselectedColor);
        iconColorSetted = true;
    }

    public void DisableColorSet() => iconColorSetted = false;
    public void UpdateChainLink() => updateChainLink = true;

    private Color FocusedIconColor => iconColorSetted ? selectedIconColor : pauseMenu.selectedIconColor;

    private static Tween FadeToColor(Graphic graphic, Color color) =>
        graphic.ColorTo(color, FlashSeconds, Ease.OutExpo).WithDelay(FlashDelay).OnRealTime();

    private void StopFlash()
    {
        fillTween?.Kill();
        iconTween?.Kill();
        labelTween?.Kill();
    }

    private void FollowChainLink(RectTransform link)
    {
        rectTransform.MoveY(link.Position.Y);
        float angleDeg = link.LocalEulerDeg.Z;
        // Angles come as 0 to 360, so a small swing to the other side reads as 350. It becomes
        // -10, and the button turns by -4 degrees instead of 140.
        if (angleDeg > 180) angleDeg -= 360;
        rectangleRT.LocalEulerDeg = shadowRT.LocalEulerDeg = new Vector3(0, 0, SwayFraction * angleDeg);
    }

    private RectTransform? FindNearestChainLink()
    {
        // Compares horizontal distances only, and the first of two equally near links wins.
        // Without links the result is null, and LateUpdate leaves the button where it is.
        RectTransform? nearest = null;
        float minDistance = float.MaxValue, centreX = rectangleRT.Position.X;
        foreach (PauseMenuChainLink link in pauseMenu.pauseMenuChain.links)
        {
            float distance = MathF.Abs(link.rectTransform.Position.X - centreX);
            if (distance < minDistance) (nearest, minDistance) = (link.rectTransform, distance);
        }
        return nearest;
    }
}
