namespace Tessaroon.Engine;

/// <summary>
/// A command from the game to a voice, carried out before the next buffer. A start or end can be scheduled for a clock time;
/// without one, it takes effect immediately. The command is ignored if the voice has been reused for another sound in the
/// meantime.
/// </summary>
internal readonly record struct VoiceCommand(VoiceAction Action, Voice Voice, int Generation, double? AtSeconds);
