namespace Tessaroon.Engine;

/// <summary>A text that is no JSON, and where it stops being some.</summary>
public sealed class JsonFormatException(string message, int position) : FormatException(message)
{
    /// <summary>Characters before the fault.</summary>
    public int Position => position;
}
