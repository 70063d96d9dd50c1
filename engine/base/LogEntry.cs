namespace Tessaroon.Engine;

public readonly record struct LogEntry(LogLevel Level, string Text, string? Stack = null);
