namespace Tessaroon;

/// <summary>A planet's costume. It stays upright on the screen and bobs with the beat.</summary>
public sealed class scrCostume : QuorBase
{
    private const float BobBeats = 0.25f;

    public TweenGroup? bobTimer;
    public Sprite? baseSprite, bobSprite;
    public SpriteRenderer? spriteRenderer;
    /// <summary>Set to let the costume bob once, even if the song is paused.</summary>
    public bool updateOnPause;

    public void Setup()
    {
        if (!conductor.onBeats.Contains(this)) conductor.onBeats.Add(this);
    }

    public override void Update()
    {
        Transform.Rotation = controller.camy.Transform.Rotation;
        if (!conductor.onBeatHappened && !updateOnPause) return;
        updateOnPause = false;
        bobTimer?.Kill();
        Show(bobSprite);
        bobTimer = Tweens.Group().Wait(60 / (conductor.bpm * conductor.song.Pitch) * BobBeats);
        bobTimer.OnRealTime().OnComplete(() => Show(baseSprite)).OnKill(() => Show(baseSprite));
    }

    private void Show(Sprite? sprite)
    {
        if (spriteRenderer.Exists()) spriteRenderer.Sprite = sprite;
    }
}
