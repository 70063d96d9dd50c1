namespace Tessaroon;

/// <summary>Short news that slide in and out, and the window for failures that need reading.</summary>
public sealed class EditorNotifications : QuorBase;
