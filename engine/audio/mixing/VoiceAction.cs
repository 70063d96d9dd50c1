namespace Tessaroon.Engine;

internal enum VoiceAction
{
    Begin,
    MoveEnd,
    Hold,
    Release,
    Stop,
}
