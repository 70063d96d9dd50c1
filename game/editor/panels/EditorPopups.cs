namespace Tessaroon;

/// <summary>The one window for questions and warnings, over a dimmed editor.</summary>
public sealed class EditorPopups : QuorBase
{
    public bool IsShowing { get; private set; }
}
