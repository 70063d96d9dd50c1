/*
 * Compares the note with the flag scnEditor.selectingFloorID on each update, and shows or hides it
 * at the lower edge when the two differ.
 */
namespace Tessaroon;

/// <summary>Asks the player to click a tile, while one is being picked for a decoration.</summary>
public sealed class TilePickNote : QuorBase
{
    private const float Height = 48, ShownY = 112, SlideSeconds = 0.3f;

    private RectTransform note = null!;

    public override void OnCreate()
    {
        note = Widgets.Area(Transform, "Note", new Vector2(0.5f, 0), default, new Vector2(0, Height));
        Widgets.Plate(note, Palette.Cream, KitLook.PanelCorner).TakesPointer = false;
        Text words = KitLook.Writing(note, "Text", TextAlign.Centre, 17, 20);
        (words.Content, words.Color) = (QelString.Get("editor.selectingFloor"), Palette.Ink);
        // The text is measured after its content is set, and gets 22 units of space on each side.
        note.SizeDelta = new Vector2(words.PreferredSize.X + 44, Height);
        note.Object.SetActive(false);
    }

    public override void Update()
    {
        // Only a change of the flag gets past this line. Otherwise the slide would start again on
        // each update and never arrive.
        if (note.Object.ActiveSelf == scnEditor.selectingFloorID) return;
        note.Object.SetActive(scnEditor.selectingFloorID);
        note.AnchoredPosition = new Vector2(0, -Height);
        Tweens.Kill(this);
        Tweens.To(() => note.AnchoredPosition, value => note.AnchoredPosition = value, new Vector2(0, ShownY), SlideSeconds)
            .WithEase(Ease.OutExpo).OnRealTime().WithTarget(this);
    }
}
