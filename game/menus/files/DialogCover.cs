namespace Tessaroon;

/// <summary>
/// Lies over the game while a dialog of the system is open, so that nothing changes under its answer. Who has lost sight of the
/// dialog gets the game back here.
/// </summary>
public sealed class DialogCover : Component
{
    private FileChoice choice = null!;
    private Popup popup = null!;

    public static void Show(FileChoice choice)
    {
        RectTransform root = SceneObject.Rect("Dialog cover").RectTransform;
        root.Add<Canvas>().SortingOrder = FileWindow.AboveMenus;
        Popup popup = Popup.Ask(root, choice.Title, "", ("editor.cancel", null));
        root.Object.Add(new DialogCover { choice = choice, popup = popup });
        popup.TakesKeys = popup.ClosesByEscape = true;
        popup.Closed += () => choice.Answer([]);
        popup.Show();
        // Keys that are pressed before the dialog of the system is there would answer in its place.
        Interface.Selected = null;
    }

    public override void Update()
    {
        if (choice.IsMade) popup.Hide();
        // The game's own file window takes its place at once.
        if (!choice.IsWithSystem || !popup.Object.ActiveSelf) Object.Destroy();
    }

    /// <summary>The scene may change under it: who waits gets an answer.</summary>
    public override void OnDestroy()
    {
        if (choice.IsWithSystem) choice.Answer([]);
    }
}
