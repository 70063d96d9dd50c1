namespace Tessaroon.Engine;

/// <summary>
/// Clips its object and all children to its rectangle, for drawing and for the pointer. Canvases among the children, such as
/// the list of a dropdown, are not clipped.
/// </summary>
public sealed class Clip : Component;
