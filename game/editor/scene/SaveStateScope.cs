namespace Tessaroon;

/// <summary>
/// Wraps a change made in the editor. The outermost scope records one undo step, unless told not to; nested ones record nothing.
/// Use it with <c>using</c>, because a scope that stays open stops all recording.
/// </summary>
public sealed class SaveStateScope : IDisposable
{
    private readonly scnEditor editor;

    public SaveStateScope(scnEditor editor, bool clearRedo = false, bool dataHasChanged = true, bool skipSaving = false)
    {
        this.editor = editor;
        if (!skipSaving) editor.SaveState(clearRedo, dataHasChanged);
        editor.changingState++;
    }

    public void Dispose() => editor.changingState--;
}
