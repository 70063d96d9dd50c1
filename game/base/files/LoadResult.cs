namespace Tessaroon;

/// <summary>How reading a level, a file or an image ended. The names are parts of localization keys.</summary>
public enum LoadResult
{
    Successful = 0,
    FutureVersion = 1,
    ModRequired = 2,
    Error = 3,
    UnauthorizedAccess = 5,
    MissingFile = 6,
}
