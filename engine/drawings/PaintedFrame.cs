using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Position and size of a frame on its sheet, in pixels from the lower left corner, and the drawing's origin within the frame.
/// </summary>
internal readonly record struct PaintedFrame(string Name, Vector2 Min, Vector2 Size, Vector2 Origin);
