namespace Tessaroon.Engine;

/// <summary>
/// Plays a video file, without its sound, on the renderer of the same object, whose shader gets the planes of each frame. If the
/// video can't be decoded, <see cref="IsPrepared"/> stays false and callers continue without it. Without a
/// <see cref="Drawing.Device"/>, nothing is decoded.
/// </summary>
public sealed class VideoPlayer : Component
{
    /// <summary>Larger jumps ahead restart the decoder; for smaller ones, frames are skipped.</summary>
    private const double MaxSkipSeconds = 2;
    private const double MaxStepBackSeconds = 0.1;
    private static readonly int lumaId = Shader.PropertyId("_Brightness"), blueChromaId = Shader.PropertyId("_Blue"),
        redChromaId = Shader.PropertyId("_Red");

    private string? path;
    private bool isPrepareRequested;
    [NotCopied] private VideoReader? reader;
    [NotCopied] private VideoFrame? shownFrame;
    [NotCopied] private Texture[]? planes;
    /// <summary>The time up to which frames have been taken from the reader.</summary>
    [NotCopied] private double readerPositionSeconds;
    /// <summary>
    /// Whether a decoder that lags behind may be restarted. Until it has caught up once, only a large jump of
    /// <see cref="PositionSeconds"/> allows that: the decoder is just slow to start, and a new one would be no faster.
    /// </summary>
    [NotCopied] private bool canRestartDecoder;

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
    public double PositionSeconds
    {
        get;
        set
        {
            canRestartDecoder |= Math.Abs(value - field) > MaxSkipSeconds;
            field = value;
        }
    }

    /// <summary>
    /// Whether to wait for the decoder. Usually done on a virtual clock, so that each frame shows the right picture.
    /// </summary>
    private static bool WaitsForDecoder => Wait.BlocksOnTasks;

    public bool IsPrepared
    {
        get
        {
            if (!isPrepareRequested || Drawing.Device == null) return false;
            reader ??= Open(PositionSeconds);
            if (WaitsForDecoder) reader.WaitForFrame();
            return reader.Format != null;
        }
    }

    public void Prepare()
    {
        isPrepareRequested = path != null;
        if (isPrepareRequested && Drawing.Device != null) reader ??= Open(PositionSeconds);
    }

    public void Play() => (IsPlaying, IsPaused) = (true, false);

    public void Pause() => IsPaused = IsPlaying;

    /// <summary>Returns to the start and hides the video. If it was prepared but not played yet, it stays prepared.</summary>
    public void Stop()
    {
        IsPlaying = IsPaused = false;
        PositionSeconds = 0;
        if (readerPositionSeconds > 0 || shownFrame != null) Close();
        if (Get<Renderer>() is { } renderer) renderer.Enabled = false;
    }

    public override void Update()
    {
        if (!IsPlaying) return;
        if (!IsPaused) PositionSeconds += Time.Delta * Speed;
        if (Drawing.Device != null) ShowFrame();
    }

    public override void OnDisable() => Close();

    public override void OnDestroy()
    {
        Close();
        DestroyPlanes();
    }

    private VideoReader Open(double fromSeconds)
    {
        readerPositionSeconds = Math.Max(0, fromSeconds);
        canRestartDecoder = false;
        return new VideoReader(path!, readerPositionSeconds, IsLooping);
    }

    private void Close()
    {
        reader?.Dispose();
        reader = null;
        shownFrame = null;
        readerPositionSeconds = 0;
    }

    private void ShowFrame()
    {
        if (PositionSeconds < readerPositionSeconds - MaxStepBackSeconds
            || (canRestartDecoder && PositionSeconds > readerPositionSeconds + MaxSkipSeconds)) Close();
        reader ??= Open(PositionSeconds);
        if (reader.Take(PositionSeconds, WaitsForDecoder) is { } frame) Show(frame, reader);
        else if (reader.IsOver) IsPlaying = false;
    }

    private void Show(VideoFrame frame, VideoReader source)
    {
        Texture[] textures = PlanesFor(source.Format!);
        textures[0].Pixels = frame.Luma;
        textures[1].Pixels = frame.BlueChroma;
        textures[2].Pixels = frame.RedChroma;
        if (shownFrame != null) source.Release(shownFrame);
        shownFrame = frame;
        readerPositionSeconds = frame.TimestampSeconds;
        canRestartDecoder |= PositionSeconds <= readerPositionSeconds + MaxSkipSeconds;
        if (Get<Renderer>() is { } renderer) renderer.Enabled = true;
    }

    private Texture[] PlanesFor(VideoFormat format)
    {
        if (planes != null && planes[0].Width == format.Width && planes[0].Height == format.Height) return planes;
        DestroyPlanes();
        planes =
        [
            MakePlane(format.Width, format.Height), MakePlane(format.ChromaWidth, format.ChromaHeight),
            MakePlane(format.ChromaWidth, format.ChromaHeight),
        ];
        if (Get<Renderer>() is not { } renderer) return planes;
        renderer.Material.SetTexture(lumaId, planes[0]);
        renderer.Material.SetTexture(blueChromaId, planes[1]);
        renderer.Material.SetTexture(redChromaId, planes[2]);
        return planes;
    }

    private static Texture MakePlane(int width, int height) =>
        new(width, height, () => new byte[width * height], "Video") { IsMask = true };

    private void DestroyPlanes()
    {
        foreach (Texture plane in planes ?? []) plane.Destroy();
        planes = null;
    }
}
