namespace Tessaroon;

/// <summary>
/// A level's song. Very long ogg and mp3 files, and most wav and aiff files, can play as soon as their beginning has been read.
/// </summary>
public sealed class QelMP3Stream(string path, string name) : AudioClipData(path, name, part: null, playsWhileReading: true);
