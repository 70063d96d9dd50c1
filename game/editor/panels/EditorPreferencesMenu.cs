namespace Tessaroon;

/// <summary>The editor's own preferences.</summary>
public sealed class EditorPreferencesMenu : QuorBase;
