namespace Tessaroon.Probe;

/// <summary>A step that cannot be done, and why.</summary>
internal sealed class StepException(string message) : Exception(message);
