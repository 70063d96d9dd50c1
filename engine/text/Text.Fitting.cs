namespace Tessaroon.Engine;

/// <summary>As a child of a <see cref="Layout"/> it can take the size of its letters.</summary>
public sealed partial class Text
{
    private bool fitsWidth, fitsHeight;

    public bool FitsWidth { get => fitsWidth; set => Rebreak(ref fitsWidth, value); }
    /// <summary>As high as its lines are, broken at its width.</summary>
    public bool FitsHeight { get => fitsHeight; set => Rebreak(ref fitsHeight, value); }

    internal bool Fits(int axis) => axis == 0 ? fitsWidth : fitsHeight;

    internal float ContentSize(int axis) => axis == 0 ? MathF.Ceiling(PreferredSize.X) : MathF.Ceiling(LayOut().Height);

    private void TellLayout()
    {
        if ((fitsWidth || fitsHeight) && Transform.Parent is RectTransform parent) LayoutList.Tell(parent.Layout);
    }
}
