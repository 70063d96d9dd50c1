namespace Tessaroon.Engine;

/// <summary>
/// A command from the game to a voice, for a time of the clock or for now; carried out before the next buffer. It is ignored if
/// the voice has been reused for another sound in the meantime.
/// </summary>
internal readonly record struct VoiceCommand(VoiceAction Action, Voice Voice, int Use, double? AtSeconds);
