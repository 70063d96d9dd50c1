namespace Tessaroon;

/// <summary>How a glow is laid over the picture.</summary>
public enum BlendingMode
{
    Add,
    Screen,
}
