namespace Tessaroon.Probe;

/// <summary>Thrown if the arguments are invalid; the message says why.</summary>
internal sealed class UsageException(string message) : Exception(message);
