namespace Tessaroon;

public sealed partial class scnEditor
{
    /// <summary>A button below a notification that needs reading.</summary>
    public readonly record struct NotificationAction(string text, Action action);
}
