/*
 * Selects what a VoiceCommand does to the voice it carries.
 */
namespace Tessaroon.Engine;

internal enum VoiceAction
{
    Begin,
    SetEnd,
    Pause,
    Resume,
    Stop,
}
