/*
 * Names the kinds of sound file; None is the default value.
 */
namespace Tessaroon.Engine;

public enum AudioFormat
{
    None,
    Ogg,
    Mp3,
    Wav,
    Aiff,
}
