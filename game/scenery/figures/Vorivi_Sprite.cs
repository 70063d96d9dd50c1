namespace Tessaroon;

/// <summary>
/// An animated sprite, mostly of story scenes. It plays at the speed of the song, and usually pauses out of view.
/// </summary>
public sealed class Vorivi_Sprite : Component
{
    private static readonly int colorProperty = Shader.PropertyId("_Color"), fadeProperty = Shader.PropertyId("_Fade"),
        cornersProperty = Shader.PropertyId("_Corners");

    public SpriteRenderer render = null!;
    /// <summary>Not used here, free for the owner.</summary>
    public float miscf;
    public Vector3 startpos;
    /// <summary>Another renderer that shows the same frame, above or below this one.</summary>
    public SpriteRenderer? mask;
    public List<Sprite> frames = [];
    public int curFrame;
    /// <summary>Seconds per frame at pitch 1.</summary>
    public float frameDelay = 0.1f;
    public float frameTime;
    /// <summary>Seconds for each frame, or empty.</summary>
    public List<float> frameTimings = [];
    public bool animate = true;
    /// <summary>Whether to repeat; otherwise the animation stops on the last frame.</summary>
    public bool loop = true;
    public int firstFrame;
    /// <summary>-1 for the last frame of the list.</summary>
    public int lastFrame = -1;
    public bool enabledOnStartup;
    public bool disableOnInvisible = true;
    public bool hidden;
    public int updates;

    /// <summary>Real duration of one second of the song.</summary>
    public static float speed => 1 / (scrConductor.instance.OrNull()?.song.Pitch ?? 1);

    /// <summary>Multiplied by the renderer's own colour, so that both can be changed independently.</summary>
    public Color materialColor
    {
        get => render.Material.GetColor(colorProperty);
        set => render.Material.SetColor(colorProperty, value);
    }

    private bool hasTimings => frameTimings.Count == frames.Count;

    /// <summary>Adds an animated sprite to an object.</summary>
    public static Vorivi_Sprite AddTo(SceneObject target, IEnumerable<Sprite> frames, float frameDelay = 0.1f)
    {
        SpriteRenderer renderer = target.GetOrAdd<SpriteRenderer>();
        var sprite = new Vorivi_Sprite
        {
            frames = [.. frames], frameDelay = frameDelay, enabledOnStartup = true,
            // Objects that begin hidden run OnCreate when they first appear, but may be coloured before.
            render = renderer,
        };
        target.Add(sprite);
        if (renderer.Sprite == null && sprite.frames.Count > 0) renderer.Sprite = sprite.frames[0];
        return sprite;
    }

    public override void OnCreate()
    {
        startpos = Transform.Position;
        render = Get<SpriteRenderer>()!;
        if (hasTimings && frames.Count > 0) frameDelay = frameTimings[curFrame];
        Enabled = enabledOnStartup;
        if (hidden) render.Enabled = false;
    }

    public override void OnVisible()
    {
        if (disableOnInvisible) Enabled = true;
    }

    /// <summary>Pauses the animation, but not before its first update, when nothing has been drawn yet.</summary>
    public override void OnInvisible()
    {
        if (disableOnInvisible && !(updates == 0 && enabledOnStartup)) Enabled = false;
    }

    public override void Update()
    {
        updates++;
        if (frames.Count <= 1 || !animate) return;
        frameTime += Time.Delta / speed;
        if (frameTime <= frameDelay) return;
        frameTime -= frameDelay;
        int next = curFrame + 1;
        bool isPast = next >= frames.Count || lastFrame >= 0 && next > lastFrame;
        ShowFrame(!isPast ? next : loop ? firstFrame : curFrame);
    }

    public override void LateUpdate()
    {
        if (mask.Exists()) mask.Sprite = render.Sprite;
    }

    public void SetState(int f)
    {
        if (f >= frames.Count) f = firstFrame;
        frameTime = 0;
        if (lastFrame >= 0 && lastFrame < f) lastFrame = f;
        ShowFrame(f);
    }

    public void GotoAndPlay(int f)
    {
        SetState(f);
        animate = true;
    }

    public void Play() => GotoAndPlay(curFrame + 1);

    public void Hide() => SetHidden(isHidden: true);
    public void Unhide() => SetHidden(isHidden: false);

    /// <summary>Fades the sprite towards its edges: 1 is fully transparent. For the material "Sprites/Faded".</summary>
    public void FadeEdge(float left, float top, float right, float bottom)
    {
        (Vector2 min, Vector2 max) = render.LocalRect;
        render.Material.SetVector(cornersProperty, new Vector4(min, max.X, max.Y));
        render.Material.SetVector(fadeProperty, new Vector4(left + top, right + bottom, top + right, left + bottom));
    }

    public Tween FadeMaterial(Color end, float seconds) =>
        Tweens.To(() => materialColor, value => materialColor = value, end, seconds).WithTarget(this);

    private void ShowFrame(int frame)
    {
        curFrame = frame;
        if (hasTimings) frameDelay = frameTimings[frame];
        render.Sprite = frames[frame];
    }

    private void SetHidden(bool isHidden)
    {
        hidden = isHidden;
        render.Enabled = !isHidden;
    }
}
