namespace Tessaroon.Engine;

/// <summary>
/// Plays a video file, without its sound, on the renderer of the same object, whose shader gets the planes of each frame. If the
/// video can't be decoded, <see cref="IsPrepared"/> stays false and callers continue without it. Without a
/// <see cref="Drawing.Device"/>, nothing is decoded.
/// </summary>
public sealed class VideoPlayer : Component
{
    /// <summary>Larger jumps ahead restart the decoder; for smaller ones, frames are skipped.</summary>
    private const double LongestSkip = 2;
    private const double LongestStepBack = 0.1;
    private static readonly int brightness = Shader.PropertyId("_Brightness"), blue = Shader.PropertyId("_Blue"),
        red = Shader.PropertyId("_Red");

    private string? path;
    private bool isWanted;
    [NotCopied] private VideoReader? reader;
    [NotCopied] private VideoFrame? shown;
    [NotCopied] private Texture[]? planes;
    /// <summary>The time up to which frames have been taken from the reader.</summary>
    [NotCopied] private double reached;
    /// <summary>
    /// Whether a decoder that lags behind may be restarted. Until it has caught up once, only a large jump of
    /// <see cref="Seconds"/> allows that: the decoder is just slow to start, and a new one would be no faster.
    /// </summary>
    [NotCopied] private bool mayBeginAnew;

    public string? Path
    {
        get => path;
        set
        {
            if (path != value) Close();
            path = value;
        }
    }

    public bool IsPlaying { get; private set; }
    public bool IsPaused { get; private set; }
    /// <summary>Takes effect when a new <see cref="VideoReader"/> is created.</summary>
    public bool IsLooping { get; set; }
    /// <summary>1 is the video's own speed.</summary>
    public float Speed { get; set; } = 1;
    /// <summary>Position from the start of the video, including earlier loops.</summary>
    public double Seconds
    {
        get;
        set
        {
            mayBeginAnew |= Math.Abs(value - field) > LongestSkip;
            field = value;
        }
    }

    /// <summary>
    /// Whether to wait for the decoder. Usually done on a virtual clock, so that each frame shows the right picture.
    /// </summary>
    private static bool Waits => Wait.TasksTakeNoTime;

    public bool IsPrepared
    {
        get
        {
            if (!isWanted || Drawing.Device == null) return false;
            reader ??= Open(Seconds);
            if (Waits) reader.WaitForFrame();
            return reader.Format != null;
        }
    }

    public void Prepare()
    {
        isWanted = path != null;
        if (isWanted && Drawing.Device != null) reader ??= Open(Seconds);
    }

    public void Play() => (IsPlaying, IsPaused) = (true, false);

    public void Pause() => IsPaused = IsPlaying;

    /// <summary>Returns to the start and hides the video. If it was prepared but not played yet, it stays prepared.</summary>
    public void Stop()
    {
        IsPlaying = IsPaused = false;
        Seconds = 0;
        if (reached > 0 || shown != null) Close();
        if (Get<Renderer>() is { } screen) screen.Enabled = false;
    }

    public override void Update()
    {
        if (!IsPlaying) return;
        if (!IsPaused) Seconds += Time.Delta * Speed;
        if (Drawing.Device != null) ShowFrame();
    }

    public override void OnDisable() => Close();

    public override void OnDestroy()
    {
        Close();
        DropPlanes();
    }

    private VideoReader Open(double fromSeconds)
    {
        reached = Math.Max(0, fromSeconds);
        mayBeginAnew = false;
        return new VideoReader(path!, reached, IsLooping);
    }

    private void Close()
    {
        reader?.Dispose();
        reader = null;
        shown = null;
        reached = 0;
    }

    private void ShowFrame()
    {
        if (Seconds < reached - LongestStepBack || (mayBeginAnew && Seconds > reached + LongestSkip)) Close();
        reader ??= Open(Seconds);
        if (reader.Take(Seconds, Waits) is { } frame) Show(frame, reader);
        else if (reader.IsOver) IsPlaying = false;
    }

    private void Show(VideoFrame frame, VideoReader source)
    {
        Texture[] screen = PlanesFor(source.Format!);
        screen[0].Pixels = frame.Brightness;
        screen[1].Pixels = frame.Blue;
        screen[2].Pixels = frame.Red;
        if (shown != null) source.GiveBack(shown);
        shown = frame;
        reached = frame.Seconds;
        mayBeginAnew |= Seconds <= reached + LongestSkip;
        if (Get<Renderer>() is { } renderer) renderer.Enabled = true;
    }

    private Texture[] PlanesFor(VideoFormat format)
    {
        if (planes != null && planes[0].Width == format.Width && planes[0].Height == format.Height) return planes;
        DropPlanes();
        planes =
        [
            MakePlane(format.Width, format.Height), MakePlane(format.ColorWidth, format.ColorHeight),
            MakePlane(format.ColorWidth, format.ColorHeight),
        ];
        if (Get<Renderer>() is not { } renderer) return planes;
        renderer.Material.SetTexture(brightness, planes[0]);
        renderer.Material.SetTexture(blue, planes[1]);
        renderer.Material.SetTexture(red, planes[2]);
        return planes;
    }

    private static Texture MakePlane(int width, int height) =>
        new(width, height, () => new byte[width * height], "Video") { IsMask = true };

    private void DropPlanes()
    {
        foreach (Texture plane in planes ?? []) plane.Destroy();
        planes = null;
    }
}
