namespace Tessaroon;

/// <summary>
/// One thing in a <see cref="StoryLevel"/>, such as a row of bars, a clock or a football. Fields marked
/// <see cref="PartAttribute"/> are filled from the scene plan before any of these methods is called.
/// </summary>
public abstract class StoryPiece : QuorClass
{
    public StoryLevel level = null!;

    protected double songBeat => level.songBeat;
    /// <summary>Real duration of one second of the song.</summary>
    protected float speed => level.speed;
    /// <summary>Whether the harder variant of the level is played.</summary>
    protected bool slumpo => level.slumpo;
    protected bool lowVfx => level.lowVfx;
    protected bool lowQual => level.lowQual;
    /// <summary>Whether the player has chosen reduced effects or low quality, even if the level ignores that.</summary>
    protected static bool IsMotionReduced => Persistence.prefersReducedMotion;
    protected bool HasRunFailed => controller.currentState is States.Fail or States.Fail2;
    /// <summary>
    /// Whether the run is won or the fail screen is shown. A beat that would undo an earlier change may then never come.
    /// </summary>
    protected bool IsRunOver => controller.currentState is States.Fail2 or States.Won;

    /// <summary>Called when all pieces have their parts and the tiles exist.</summary>
    public virtual void SetUp() { }

    /// <summary>Registers what happens on which beat, see <see cref="PemmelBGScript.mb"/>.</summary>
    public virtual void RegisterActions() { }

    /// <summary>Called before the first frame.</summary>
    public virtual void Start() { }

    /// <summary>Called in each frame, after the actions that were due.</summary>
    public virtual void Update() { }

    /// <summary>Undoes changes to what outlives the level: the game's camera, texts and sounds.</summary>
    public virtual void OnDestroy() { }

    /// <summary>
    /// Fades a layer to a colour, in steps with different opacities. Stops the layer's previous fade first: in a run that starts
    /// after both fades have begun, they would run at the same time, and the longer one would determine the result.
    /// </summary>
    protected void PlayFadeSteps(Vorivi_Sprite layer, Color color, params ReadOnlySpan<FadeStep> steps)
    {
        Tweens.Kill(layer.render);
        TweenGroup fades = Tweens.Group();
        foreach (FadeStep step in steps)
            fades.Append(layer.render.ColorTo(color.WithAlpha(color.A - 1 + step.Opacity), beats(step.Beats), step.Ease));
        fades.WithTarget(layer.render);
    }

    protected float beats(float numBeats, float bpm = -1) => level.beats(numBeats, bpm);
    protected void mb(float b, Action a, float persist) => level.mb(b, a, persist);
    protected void mbq(float b, Action a, Action lateAction, float persist) => level.mbq(b, a, lateAction, persist);
    protected void mba(float b, Action<List<float>> a, List<float> args, float persist) => level.mba(b, a, args, persist);
    protected void mu(float t, Action a, float persist) => level.mu(t, a, persist);
}
