namespace Tessaroon.Engine;

/// <summary>
/// What the game runs in: a window, or nothing but a clock. A program makes one, loads a scene and runs it; no game
/// code can tell which one it is.
/// </summary>
public abstract class GameHost : IDisposable
{
    protected GameHost() => Application.Begin();

    /// <summary>Passes one frame; false once the game has ended.</summary>
    public abstract bool RunFrame();

    public void Run()
    {
        while (RunFrame()) { }
    }

    /// <summary>Writes the last frame as a PNG file; false without pictures.</summary>
    public bool SavePicture(string path)
    {
        if (Drawing.ReadPixels() is not { } pixels) return false;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        Pictures.Save(path, Window.Width, Window.Height, pixels);
        return true;
    }

    public abstract void Dispose();
}
