namespace Tessaroon;

/// <summary>
/// Wraps every change of the editor: the outermost one records one undo step, those within record nothing. Use it with
/// <c>using</c>, since one left open ends all recording.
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
