namespace Tessaroon;

/// <summary>One figure of the wallpaper. Awake, it has eyes that look at a place; asleep, it is part of the pattern.</summary>
internal sealed class Sleeper
{
    private const float LookReach = 0.07f, LooksPerSecond = 14;

    private readonly SpriteRenderer face, pupils;
    private readonly Transform place;
    private float openness;
    private bool isOpen;

    public Sleeper(Transform paper, Vector2 home, int order, Sprite pupilPicture)
    {
        Home = home;
        face = WorldParts.Picture(paper, "Sleeper", null, order, "Bg");
        place = face.Transform;
        pupils = WorldParts.Picture(place, "Pupils", pupilPicture, order + 1, "Bg");
        place.Object.SetActive(false);
    }

    /// <summary>Position on the paper before any scrolling.</summary>
    public Vector2 Home { get; }
    public bool IsAwake => isOpen;
    public Vector3 Position => place.Position;

    /// <summary>Opens or closes its eyes.</summary>
    public void Set(bool open, float seconds)
    {
        isOpen = open;
        Tweens.Kill(this);
        if (open) place.Object.SetActive(true);
        Tween lids = Tweens.To(() => openness, value => openness = value, open ? 1 : 0, seconds).WithTarget(this);
        if (!open) lids.OnComplete(() => place.Object.SetActive(false));
    }

    /// <summary>Closes its eyes and opens them again.</summary>
    public void Blink(float seconds)
    {
        if (!isOpen) return;
        Tweens.Kill(this);
        openness = 0;
        Tweens.To(() => openness, value => openness = value, 1, seconds).WithEase(Ease.InQuad).WithTarget(this);
    }

    /// <param name="at">Position on the paper.</param>
    /// <param name="lookAt">World position that it looks at.</param>
    /// <param name="lids">Pictures of the face, from closed to open eyes.</param>
    public void Show(Vector2 at, Vector3 lookAt, List<Sprite> lids)
    {
        if (!place.Object.IsActive) return;
        place.LocalPosition = new Vector3(at, 0);
        face.Sprite = lids[(int)MathF.Round(openness * (lids.Count - 1))];
        pupils.Enabled = openness > 0.5f;
        Vector3 way = lookAt - place.Position;
        Vector3 look = LookReach * Vector3.Normalize(new Vector3(way.X, way.Y, 0.01f)) with { Z = 0 };
        pupils.Transform.LocalPosition = Vector3.Lerp(pupils.Transform.LocalPosition, look, 1 - MathF.Exp(-LooksPerSecond * Time.Delta));
    }
}
