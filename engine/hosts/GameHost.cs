namespace Tessaroon.Engine;

/// <summary>
/// Runs the game, either in a window or headless. A program creates a host, loads a scene and runs it; game code doesn't need to
/// know which host it is.
/// </summary>
public abstract class GameHost : IDisposable
{
    protected GameHost() => Application.Begin();

    /// <summary>Runs one frame; returns false once the game has ended.</summary>
    public abstract bool RunFrame();

    public void Run()
    {
        while (RunFrame()) { }
    }

    /// <summary>Saves the last frame as a PNG file; returns false if the host doesn't draw.</summary>
    public bool SaveScreenshot(string path)
    {
        if (Drawing.ReadPixels() is not { } pixels) return false;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        Pictures.Save(path, Window.Width, Window.Height, pixels);
        return true;
    }

    public abstract void Dispose();
}
