namespace Tessaroon.Engine;

/// <summary>Number of draw calls and of changes to the device's state in a frame.</summary>
public readonly record struct DrawingCounts(int DrawCalls, int StateChanges);
