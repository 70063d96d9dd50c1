namespace Tessaroon.Probe;

/// <summary>Thrown if a step can't be carried out; the message says why.</summary>
internal sealed class StepException(string message) : Exception(message);
