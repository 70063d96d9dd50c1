namespace Tessaroon.Engine;

/// <summary>
/// What the game asks of a voice, for a time of the clock or for now; carried out before the next buffer. It counts only for
/// the use of the voice that was meant: meanwhile the sound may have ended and another have taken its place.
/// </summary>
internal readonly record struct VoiceCommand(VoiceAction Action, Voice Voice, int Use, double? AtSeconds);
