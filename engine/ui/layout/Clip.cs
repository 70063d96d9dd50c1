namespace Tessaroon.Engine;

/// <summary>
/// Clips its object and everything below it to its rectangle, for drawing and for the pointer. Not for canvases below it, such as
/// the list of a dropdown.
/// </summary>
public sealed class Clip : Component;
