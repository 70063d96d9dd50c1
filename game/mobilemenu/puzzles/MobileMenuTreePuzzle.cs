/*
 * Puts a tree with a fruit into the pause menu and unlocks XH when the fruit is clicked. Update
 * carries the container over to the pause menu, Prepare connects the click once the base class
 * reveals the secret, and Pick animates both pictures, leaves the pause and calls Solve to save.
 */
namespace Tessaroon;

/// <summary>A tree in the pause menu, with a fruit to pick.</summary>
public sealed class MobileMenuTreePuzzle : MobileMenuPuzzle
{
    private const float PickSeconds = 0.5f, TreeDelaySeconds = 0.2f, TurnDeg = 540;

    public RectTransform XHContainer = null!;
    public Button XHButton = null!;
    public Transform XHTree = null!;

    protected override string RequiredWorld => "XC";
    protected override string UnlockedWorld => "XH";

    /// <summary>Moves the tree into the pause menu, which is empty until the first pause.</summary>
    public override void Update()
    {
        // Repeats in each update until the pause menu has a container, then does nothing while the
        // parent stays the same.
        if (controller.pauseMenu.OrNull()?.pauseMenuContainer is not { } menu || XHContainer.Parent == menu) return;
        XHContainer.SetParent(menu, keepWorldPosition: false);
        XHContainer.AnchoredPosition = Vector2.Zero;
    }

    protected override void MarkUnlocked() => Persistence.unlockedXH = true;
    protected override void Prepare() => XHButton.Clicked += Pick;

    private void Pick()
    {
        // Blocks a second click while the fruit shrinks, so that Solve isn't called twice.
        XHButton.IsInteractable = false;
        TweenGroup sequence = Tweens.Group();
        Vanish(sequence, XHButton.Transform, 0, -TurnDeg);
        Vanish(sequence, XHTree, TreeDelaySeconds, TurnDeg);
        // Real time, because the animation starts while the game is paused.
        sequence.OnRealTime();
        MobileMenuController.PlayPuzzleSfx(SfxSound.MobileMenuXH);
        controller.TogglePauseGame();
        Solve();
    }

    /// <summary>
    /// The fruit shrinks from 0 to 0.5 s and the tree from 0.2 to 0.7 s, turning the other way.
    /// </summary>
    private static void Vanish(TweenGroup sequence, Transform target, float startSeconds, float turnDeg)
    {
        sequence.Insert(startSeconds, target.ScaleTo(0, PickSeconds, Ease.InBack));
        sequence.Join(target.TurnBy(turnDeg, PickSeconds, Ease.InExpo));
    }
}
