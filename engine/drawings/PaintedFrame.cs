using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Where a frame lies on its sheet, in pixels from the lower left corner, and where in it its drawing's origin is.
/// </summary>
internal readonly record struct PaintedFrame(string Name, Vector2 Min, Vector2 Size, Vector2 Origin);
