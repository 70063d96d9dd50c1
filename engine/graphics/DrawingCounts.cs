namespace Tessaroon.Engine;

/// <summary>How much a frame asked of the drawing device.</summary>
public readonly record struct DrawingCounts(int Calls, int StateChanges);
