/*
 * Follows the flag scnEditor.selectingFloorID by polling it on each update, and slides a prompt in
 * from below the lower edge when picking begins.
 */
namespace Tessaroon;

/// <summary>Asks the player to click a tile, while one is being picked for a decoration.</summary>
public sealed class TilePickPrompt : QuorBase
{
    private const float Height = 48, ShownY = 112, SlideSeconds = 0.3f;

    private RectTransform prompt = null!;

    public override void OnCreate()
    {
        prompt = Widgets.Area(Transform, "Note", new Vector2(0.5f, 0), default, new Vector2(0, Height));
        Widgets.Plate(prompt, Palette.Cream, KitStyle.PanelCornerRadius).TakesPointer = false;
        Text text = KitStyle.ControlText(prompt, "Text", TextAlign.Centre, 17, 20);
        (text.Content, text.Color) = (QelString.Get("editor.selectingFloor"), Palette.Ink);
        // Sized after the content is set, since the width depends on it: a text 200 wide gives
        // 244.
        prompt.SizeDelta = new Vector2(text.PreferredSize.X + 44, Height);
        prompt.Object.SetActive(false);
    }

    public override void Update()
    {
        // The object's own active state serves as the memory of the last flag, so the slide starts
        // once for each change, not on each update.
        if (prompt.Object.ActiveSelf == scnEditor.selectingFloorID) return;
        prompt.Object.SetActive(scnEditor.selectingFloorID);
        prompt.AnchoredPosition = new Vector2(0, -Height);
        Tweens.Kill(this);
        Tweens.To(() => prompt.AnchoredPosition, value => prompt.AnchoredPosition = value, new Vector2(0, ShownY), SlideSeconds)
            .WithEase(Ease.OutExpo).OnRealTime().WithTarget(this);
    }
}
