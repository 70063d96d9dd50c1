namespace Tessaroon.Engine;

/// <summary>Reports that a text can't be read as JSON, and where the error is.</summary>
public sealed class JsonFormatException(string message, int position) : FormatException(message)
{
    /// <summary>Number of characters before the error.</summary>
    public int Position => position;
}
