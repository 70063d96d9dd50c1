namespace Tessaroon.Engine;

/// <summary>A part of a component that each copy needs for itself, such as its private material.</summary>
public interface ICopiedWithOwner
{
    object Copy();
}
