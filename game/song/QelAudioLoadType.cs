/*
 * Says whether a sound file was loaded, or why not.
 */
namespace Tessaroon;

public enum QelAudioLoadType
{
    SuccessExternalClipLoaded,
    SuccessInternalClipLoaded,
    ErrorFileNotFound,
    ErrorLoadingMP3,
    ErrorLoadingOggVorbis,
    ErrorFormatNotSupported,
}
