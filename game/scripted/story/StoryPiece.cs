namespace Tessaroon;

/// <summary>
/// One thing of a <see cref="StoryLevel"/>: a row of bars, a clock, a football. Fields marked <see cref="PartAttribute"/> take
/// their things from the level's scene plan before anything here is called.
/// </summary>
public abstract class StoryPiece : QuorClass
{
    public StoryLevel level = null!;

    protected double songBeat => level.songBeat;
    /// <summary>What a second of the song lasts.</summary>
    protected float speed => level.speed;
    /// <summary>The harder variant is played.</summary>
    protected bool slumpo => level.slumpo;
    protected bool lowVfx => level.lowVfx;
    protected bool lowQual => level.lowQual;
    /// <summary>The player wants few effects or low quality, also where the level itself asks for all.</summary>
    protected static bool IsCalm => Persistence.wantsCalm;
    protected bool HasFailed => controller.currentState is States.Fail or States.Fail2;
    /// <summary>The run has ended: the beat that was to take back what one before it did may never come.</summary>
    protected bool IsOver => controller.currentState is States.Fail2 or States.Won;

    /// <summary>All pieces have their parts, and the level its tiles.</summary>
    public virtual void SetUp() { }

    /// <summary>What happens on which beat, see <see cref="PemmelBGScript.mb"/>.</summary>
    public virtual void WriteBeats() { }

    /// <summary>Before the first frame.</summary>
    public virtual void Start() { }

    /// <summary>In each frame, after what was due in it.</summary>
    public virtual void Update() { }

    /// <summary>Takes back what outlives the level: the game's camera, texts and sounds.</summary>
    public virtual void OnDestroy() { }

    /// <summary>
    /// One step after the other, in a colour of which the steps say the opacity. A new fade ends the last one, or the longer of two
    /// would win after a start in the middle of both.
    /// </summary>
    protected void FadeInBeats(Vorivi_Sprite layer, Color color, params ReadOnlySpan<FadeStep> steps)
    {
        Tweens.Kill(layer.render);
        TweenGroup fades = Tweens.Group();
        foreach (FadeStep step in steps)
            fades.Append(layer.render.ColorTo(color.WithAlpha(color.A - 1 + step.Opacity), beats(step.Beats), step.Ease));
        fades.WithTarget(layer.render);
    }

    protected float beats(float numBeats, float bpm = -1) => level.beats(numBeats, bpm);
    protected void mb(float b, Action a, float persist) => level.mb(b, a, persist);
    protected void mbq(float b, Action a, Action atOnce, float persist) => level.mbq(b, a, atOnce, persist);
    protected void mba(float b, Action<List<float>> a, List<float> args, float persist) => level.mba(b, a, args, persist);
    protected void mu(float t, Action a, float persist) => level.mu(t, a, persist);
}
