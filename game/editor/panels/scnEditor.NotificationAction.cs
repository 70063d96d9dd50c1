namespace Tessaroon;

public sealed partial class scnEditor
{
    /// <summary>A button in the window of a notification.</summary>
    public readonly record struct NotificationAction(string text, Action action);
}
