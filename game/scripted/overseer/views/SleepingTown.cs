namespace Tessaroon;

/// <summary>
/// A sleeping town on a bank of clouds. While the beam of the time trial burns, it wakes up window by window, and that is why it
/// gets light. The town disappears when the light goes.
/// </summary>
public sealed class SleepingTown() : BeatScene("awake-town")
{
    private const float Appears = 374, IsUncovered = 380, Wakes = 438, Rings = 506, Sinks = 530, IsGone = 534;
    /// <summary>Sorting orders: below the plasma, which fades away over the town, and later above all other skies.</summary>
    private const int UnderFever = 9, OverSkies = 18;
    private const float SinksBy = 3.6f, HopHeight = 0.06f, SnoreHeight = 0.6f;
    private const float BeatsOfWindow = 5, BeatsOfBell = 4, BeatsOfSnore = 8;
    private const int WindowsOutPerBeat = 4;

    [Part] private SceneObject town = null!;
    [Part] private List<Transform> home = null!;
    [Part] private List<SpriteRenderer> window = null!, z = null!;

    private List<SpriteRenderer> pictures = null!;
    private float[] ground = null!;
    /// <summary>Number of windows that have lit up so far, and of those that are dark again.</summary>
    private int awake, dark;

    public override void SetUp()
    {
        pictures = town.GetAllInChildren<SpriteRenderer>(includeInactive: true);
        ground = [.. home.Select(static one => one.LocalPosition.Y)];
    }

    protected override void Show(float beat)
    {
        bool isThere = beat is >= Appears and < IsGone;
        town.SetActive(isThere);
        if (!isThere) return;
        foreach (SpriteRenderer picture in pictures) picture.SortingOrder = beat < IsUncovered ? UnderFever : OverSkies;
        float sunk = IsCalm ? 0 : Numbers.Clamp01((beat - Sinks) / (IsGone - Sinks));
        town.Transform.LocalPosition = new Vector3(0, -SinksBy * sunk * sunk, 0);
        awake = Math.Clamp((int)MathF.Floor((beat - Wakes) / BeatsOfWindow) + 1, 0, window.Count);
        dark = Math.Clamp((int)((beat - Sinks) * WindowsOutPerBeat), 0, window.Count);
        for (int i = 0; i < window.Count; i++)
        {
            Light(i, beat - Wakes - i * BeatsOfWindow);
            Hop(i, beat - Rings - i / 2 * BeatsOfBell);
        }
        for (int i = 0; i < z.Count; i++) Snore(i, beat);
    }

    /// <summary>The last window that lit up goes dark, as if somebody didn't want to see that.</summary>
    protected override void ShowMiss()
    {
        if (awake > dark) window[awake - 1].Object.SetActive(false);
    }

    private void Light(int i, float beatsSince)
    {
        SpriteRenderer one = window[i];
        one.Object.SetActive(i < awake && i >= dark);
        float size = IsCalm ? 1 : Eases.Between(0.6f, 1, Numbers.Clamp01(2 * beatsSince), Ease.OutBack);
        (Vector2 min, Vector2 max) = one.LocalRect;
        one.Transform.LocalScale = new Vector3(size, size, 1);
        one.Transform.LocalPosition = new Vector3((1 - size) * (min + max) / 2, 0);
    }

    /// <summary>Neighbouring houses hop in pairs, each pair on a note of its own, unless effects are reduced.</summary>
    private void Hop(int i, float beatsSince)
    {
        float height = IsCalm || beatsSince is < 0 or > 1 ? 0 : HopHeight * MathF.Sin(MathF.PI * beatsSince);
        home[i].LocalPosition = home[i].LocalPosition with { Y = ground[i] + height };
    }

    /// <summary>A "Z" appears above two roofs in turn, until the beam burns.</summary>
    private void Snore(int i, float beat)
    {
        float breaths = (beat - Appears) / BeatsOfSnore + 0.5f * i, share = breaths - MathF.Floor(breaths);
        z[i].Enabled = beat < Wakes && !(IsCalm && share >= 0.5f);
        if (IsCalm) return;
        z[i].SetAlpha(MathF.Sin(MathF.PI * share));
        z[i].Transform.LocalScale = new Vector3(0.6f + 0.7f * share);
        z[i].Transform.LocalPosition = new Vector3(0.3f * share, SnoreHeight * (share - 0.5f), 0);
    }
}
