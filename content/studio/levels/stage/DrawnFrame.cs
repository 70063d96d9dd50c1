using System.Numerics;

namespace Tessaroon.Studio;

/// <summary>A frame of one of our drawings, as a picture for levels. Sizes are in steps, the units of the SVG file.</summary>
/// <param name="Drawing">Name of the drawing's file, without extension.</param>
/// <param name="Name">Name of the frame; empty for the drawing itself.</param>
/// <param name="Left">Position of the left edge, relative to the drawing's origin.</param>
/// <param name="Bottom">Position of the lower edge, above the drawing's origin.</param>
/// <param name="Width">In whole steps, like the position.</param>
/// <param name="Height">In whole steps.</param>
public sealed record DrawnFrame(string Drawing, string Name, int Left = 0, int Bottom = 0, int Width = 0, int Height = 0)
{
    /// <summary>
    /// Frames above this size, in steps, get one pixel per step instead of two. Small figures stay sharp on large screens, but
    /// large ones would need too much memory.
    /// </summary>
    private const int MaxDoubleResolutionSize = 440;

    public int PixelsPerStep { get; init; } = Math.Max(Width, Height) > MaxDoubleResolutionSize ? 1 : 2;

    /// <summary>The part of the name that all frames of an animation share.</summary>
    public string AnimationName => Name.Split('-')[0];

    /// <summary>
    /// Name of the frame's file without extension, such as "crab-run-0". The picture has the drawing's origin in its centre, so
    /// that the frames of an animation fit together.
    /// </summary>
    public string FileName => $"{Drawing}-{(Name == "" ? "whole" : Name)}";

    /// <summary>Name of the file that is cropped to its content, which often needs only a third of the memory.</summary>
    public string CroppedFileName => FileName + ".cut";

    /// <summary>Centre of the cropped picture, relative to the drawing's origin.</summary>
    public Vector2 Centre => new(Left + Width / 2f, Bottom + Height / 2f);

    /// <summary>The same frame with enough empty space to put the drawing's origin in its centre.</summary>
    public DrawnFrame WithOriginCentred
    {
        get
        {
            int halfWidth = Math.Max(Math.Abs(Left), Math.Abs(Left + Width)), halfHeight = Math.Max(Math.Abs(Bottom), Math.Abs(Bottom + Height));
            return this with { Left = -halfWidth, Bottom = -halfHeight, Width = 2 * halfWidth, Height = 2 * halfHeight };
        }
    }
}
