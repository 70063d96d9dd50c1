namespace Tessaroon;

/// <summary>The medal of one section of a story level; a click chooses the section.</summary>
public sealed class MenuMedal : Component
{
    /// <summary>One for each grade, from none to the best.</summary>
    public List<Sprite?> medalSprites = [];
    public Image medalFront = null!, medalBack = null!;
    /// <summary>The section's number.</summary>
    public int id;

    public override void OnCreate() => medalFront.IsHitOnlyWhereOpaque = medalBack.IsHitOnlyWhereOpaque = true;

    /// <summary>Makes the back of the medal pulse, in real time, because the game is paused.</summary>
    public override void Update()
    {
        float pulse = Numbers.Clamp01((float)(Math.Sin(3 * Time.RealNow) + 1) / 2);
        medalBack.Color = medalBack.Color.WithAlpha(0.75f + 0.25f * pulse);
    }

    public void SetState(int state)
    {
        medalFront.Enabled = true;
        medalFront.Sprite = medalSprites[state];
    }

    public void TintBack(Color color) => medalBack.Color = color;
    public void OnClick() => QuorBase.controller.pauseMenu!.ChangeMedalFixed(id);
}
