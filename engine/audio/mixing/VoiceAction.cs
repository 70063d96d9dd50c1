namespace Tessaroon.Engine;

internal enum VoiceAction
{
    Begin,
    MoveStart,
    MoveEnd,
    Hold,
    Release,
    Stop,
}
