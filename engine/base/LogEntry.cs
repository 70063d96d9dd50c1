namespace Tessaroon.Engine;

public readonly record struct LogEntry(LogLevel Level, string Text, string? Stack = null)
{
    /// <summary>The stack alone does not know in which thing of the scene it happened.</summary>
    public string Whole => Stack == null ? Text : $"{Text}\n{Stack}";
}
