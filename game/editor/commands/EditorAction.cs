namespace Tessaroon;

/// <summary>A command of the editor: what a key does, and how the list of shortcuts names it.</summary>
public abstract class EditorAction
{
    public abstract EditorTabKey sectionKey { get; }
    public virtual string descriptionKey => GetType().Name.Replace("EditorAction", "");

    /// <summary>Runs the command, or does nothing if it isn't possible at the moment.</summary>
    public abstract void Execute(scnEditor editor);
}
