namespace Tessaroon;

/// <summary>A planet ease in several parts turns around or starts again in each.</summary>
public enum EasePartBehavior
{
    Mirror,
    Repeat,
}
