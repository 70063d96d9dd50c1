namespace Tessaroon.Engine;

/// <summary>What the game asks of a voice, for a time of the clock or for now; carried out before the next buffer.</summary>
internal readonly record struct VoiceCommand(VoiceAction Action, Voice Voice, double? AtSeconds = null);
