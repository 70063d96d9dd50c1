namespace Tessaroon.Engine;

public readonly record struct LogEntry(LogLevel Level, string Text, string? Stack = null)
{
    /// <summary>The text and the stack trace, which alone doesn't tell which object of the scene was affected.</summary>
    public string FullText => Stack == null ? Text : $"{Text}\n{Stack}";
}
