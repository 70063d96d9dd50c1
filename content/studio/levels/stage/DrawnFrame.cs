using System.Numerics;

namespace Tessaroon.Studio;

/// <summary>A frame of one of our drawings, as a picture that levels hang up. All its measures are in the drawing's own steps.</summary>
/// <param name="Drawing">Its file, without the ending.</param>
/// <param name="Name">Nothing for what the drawing shows by itself.</param>
/// <param name="Left">Where it begins, to the right of the drawing's 0 0.</param>
/// <param name="Bottom">Where it begins, above the drawing's 0 0.</param>
/// <param name="Width">In whole steps, as all four.</param>
/// <param name="Height">In whole steps.</param>
public sealed record DrawnFrame(string Drawing, string Name, int Left = 0, int Bottom = 0, int Width = 0, int Height = 0)
{
    /// <summary>Small figures stay sharp on large screens, large ones would fill the memory.</summary>
    private const int MostFineSteps = 440;

    public int PixelsPerStep { get; init; } = Math.Max(Width, Height) > MostFineSteps ? 1 : 2;

    /// <summary>What it shares with the frames that take turns with it.</summary>
    public string Series => Name.Split('-')[0];

    /// <summary>Its file, without the ending: "crab-run-0" has the drawing's 0 0 in its middle, as frames need that take turns.</summary>
    public string File => $"{Drawing}-{(Name == "" ? "whole" : Name)}";

    /// <summary>The file without the empty room that this takes: a third of the memory.</summary>
    public string CutFile => File + ".cut";

    /// <summary>The middle of the cut file, seen from the drawing's 0 0.</summary>
    public Vector2 Middle => new(Left + Width / 2f, Bottom + Height / 2f);

    /// <summary>The same frame with so much empty room that 0 0 is in its middle.</summary>
    public DrawnFrame Centred
    {
        get
        {
            int across = Math.Max(Math.Abs(Left), Math.Abs(Left + Width)), up = Math.Max(Math.Abs(Bottom), Math.Abs(Bottom + Height));
            return this with { Left = -across, Bottom = -up, Width = 2 * across, Height = 2 * up };
        }
    }
}
