namespace Tessaroon;

/// <summary>A remark for whoever edits the scene; does nothing.</summary>
public sealed class QelNote : Component
{
    public string? text;
}
