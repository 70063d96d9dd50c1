namespace Tessaroon.Engine;

/// <summary>Part of a component that is copied with it instead of being shared, such as a material.</summary>
public interface ICopiedWithOwner
{
    object Copy();
}
