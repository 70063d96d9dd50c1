namespace Tessaroon;

/// <summary>One figure of the wallpaper. Awake, it has eyes that look at a place; asleep, it is part of the pattern.</summary>
internal sealed class Sleeper
{
    private const float PupilRange = 0.07f, PupilSpeed = 14;

    private readonly SpriteRenderer face, pupils;
    private readonly Transform transform;
    private float openness;
    private bool isWatching;

    public Sleeper(Transform paper, Vector2 paperPosition, int order, Sprite pupilSprite)
    {
        PaperPosition = paperPosition;
        face = WorldParts.Picture(paper, "Sleeper", null, order, "Bg");
        transform = face.Transform;
        pupils = WorldParts.Picture(transform, "Pupils", pupilSprite, order + 1, "Bg");
        transform.Object.SetActive(false);
    }

    /// <summary>Position on the paper before any scrolling.</summary>
    public Vector2 PaperPosition { get; }
    public bool IsAwake => isWatching;
    public Vector3 Position => transform.Position;

    /// <summary>Opens or closes its eyes.</summary>
    public void SetAwake(bool isAwake, float seconds)
    {
        isWatching = isAwake;
        Tweens.Kill(this);
        if (isAwake) transform.Object.SetActive(true);
        Tween lids = Tweens.To(() => openness, value => openness = value, isAwake ? 1 : 0, seconds).WithTarget(this);
        if (!isAwake) lids.OnComplete(() => transform.Object.SetActive(false));
    }

    /// <summary>Closes its eyes and opens them again.</summary>
    public void Blink(float seconds)
    {
        if (!isWatching) return;
        Tweens.Kill(this);
        openness = 0;
        Tweens.To(() => openness, value => openness = value, 1, seconds).WithEase(Ease.InQuad).WithTarget(this);
    }

    /// <param name="position">Position on the paper.</param>
    /// <param name="lookTarget">World position that it looks at.</param>
    /// <param name="eyelidFrames">Pictures of the face, from closed to open eyes.</param>
    public void Show(Vector2 position, Vector3 lookTarget, List<Sprite> eyelidFrames)
    {
        if (!transform.Object.IsActive) return;
        transform.LocalPosition = new Vector3(position, 0);
        face.Sprite = eyelidFrames[(int)MathF.Round(openness * (eyelidFrames.Count - 1))];
        pupils.Enabled = openness > 0.5f;
        Vector3 offset = lookTarget - transform.Position;
        Vector3 pupilPosition = PupilRange * Vector3.Normalize(new Vector3(offset.X, offset.Y, 0.01f)) with { Z = 0 };
        pupils.Transform.LocalPosition = Vector3.Lerp(pupils.Transform.LocalPosition, pupilPosition, 1 - MathF.Exp(-PupilSpeed * Time.Delta));
    }
}
