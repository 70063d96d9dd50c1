/*
 * Names file extensions as constants and groups them into lists by kind: sound, picture, video and
 * level. The constants leave out the dot, so code that builds a path adds it: GCNS.LevelFile turns
 * world "1" and file "main" into "levels/1/main.korvex". The lists are filled once, when GCS is
 * initialized.
 */
namespace Tessaroon;

// File types by extension, without the dot.
public static partial class GCS
{
    public const string OggVorbisFileExtension = "ogg";
    public const string MP3FileExtension = "mp3";
    public const string WavFileExtension = "wav";
    public const string AiffFileExtension = "aiff";
    public const string AifFileExtension = "aif";
    public const string JPEGFileExtension = "jpeg";
    public const string JPGFileExtension = "jpg";
    public const string PNGFileExtension = "png";
    public const string GIFFileExtension = "gif";
    public const string MP4FileExtension = "mp4";
    public const string AVIFileExtension = "avi";
    public const string MOVFileExtension = "mov";
    public const string WMVFileExtension = "wmv";
    public const string FLVFileExtension = "flv";
    public const string WEBMFileExtension = "webm";
    public const string zipExtension = "zip";
    public const string jsonExtension = "json";
    public const string levelExtension = "korvex";
    public const string levelZipExtension = "korvexzip";

    /// <summary>
    /// Here readonly protects only the reference; writing to an element would change the list for
    /// every user.
    /// </summary>
    public static readonly string[] SupportedAudioFiles =
        [MP3FileExtension, WavFileExtension, OggVorbisFileExtension, AiffFileExtension, AifFileExtension];
    public static readonly string[] SupportedImageFiles =
        [JPEGFileExtension, JPGFileExtension, PNGFileExtension, GIFFileExtension];
    public static readonly string[] SupportedVideoFiles =
        [MP4FileExtension, AVIFileExtension, MOVFileExtension, WMVFileExtension, FLVFileExtension];
    public static readonly string[] levelTextExtensions = [levelExtension];
    /// <summary>Packages come as plain zip files too.</summary>
    public static readonly string[] levelZipExtensions = [levelZipExtension, zipExtension];
    /// <summary>
    /// Joins the two lists above into korvex, korvexzip, zip. Static fields are initialized from
    /// top to bottom within a file, so both lists must stay above this one; spreading a list that
    /// is still null would make the initialization of GCS throw.
    /// </summary>
    public static readonly string[] levelExtensions = [.. levelTextExtensions, .. levelZipExtensions];

    /// <summary>Marks the clip-cache key of a sound that comes from a level's folder.</summary>
    public const string ExternalSoundSuffix = "*external";

    /// <summary>From this number of tiles on a level counts as large.</summary>
    public const int LargeFloorSize = 1000;
}
