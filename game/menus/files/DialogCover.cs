namespace Tessaroon;

/// <summary>
/// Covers the game while a system dialog is open, so that nothing changes before it is answered. Players who can't find the
/// dialog any more can cancel it here.
/// </summary>
public sealed class DialogCover : Component
{
    private FileChoice choice = null!;
    private Popup popup = null!;

    public static void Show(FileChoice choice)
    {
        RectTransform root = SceneObject.MakeRect("Dialog cover").RectTransform;
        root.Add<Canvas>().SortingOrder = FileWindow.OrderAboveMenus;
        Popup popup = Popup.MakeQuestion(root, choice.Title, "", ("editor.cancel", null));
        root.Object.Add(new DialogCover { choice = choice, popup = popup });
        popup.HandlesKeys = popup.ClosesOnEscape = true;
        popup.Closed += () => choice.Answer([]);
        popup.Show();
        // Take the focus from the control that had it, or Escape wouldn't close the cover. Don't focus the cover's button
        // instead: Return, pressed before the system dialog appears, would cancel it.
        Interface.Selected = null;
    }

    public override void Update()
    {
        if (choice.IsMade) popup.Hide();
        // If the system couldn't show its dialog, the game's own file window is already open instead.
        if (!choice.IsSystemDialog || !popup.Object.ActiveSelf) Object.Destroy();
    }

    /// <summary>If the scene changes, the dialog is cancelled, because code may be waiting for an answer.</summary>
    public override void OnDestroy()
    {
        if (choice.IsSystemDialog) choice.Answer([]);
    }
}
