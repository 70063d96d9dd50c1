namespace Tessaroon;

/// <summary>Sef the dormouse. "spawn" lets him pop up, "hide" makes him disappear, and unknown actions only move him.</summary>
public sealed class Sef : StoryFigure
{
    private const float BobHeight = 0.05f, BobSeconds = 4;
    private const float PopSeconds = 0.3f;

    /// <summary>Sef's own clock, by which he bobs up and down, in seconds of the song.</summary>
    public float upTime;
    public float defaultScale = 0.75f;

    private Vector3 Squashed => new(2 * defaultScale, 0, 0);

    public override void OnCreate()
    {
        SetAnim("idle");
        actor.Transform.LocalScale = Squashed;
    }

    public override void Update()
    {
        float seconds = Time.Delta / speed;
        upTime += seconds;
        actor.Transform.LocalPosition = new Vector3(0, BobHeight * MathF.Sin(upTime / BobSeconds * 2 * MathF.PI), 0);
        // In a run that starts in the middle, the song waits for the first press, so Sef's actions wait too.
        if (PemmelBGScript.instance is { spawnFloor: > 0 } && scrController.instance.currentState == States.Start) return;
        Advance(seconds);
    }

    public void SetAnim(string anim)
    {
        curAnim = anim;
        switch (anim)
        {
            case "idle": Animate(0, 0, 2); break;
            case "curl": Animate(3, 3, 6, loops: false); break;
            case "uncurl": Animate(7, 7, 11, loops: false); break;
        }
    }

    public override void RunAction(DedezodAction a)
    {
        container.MoveLocallyTo(a.location, a.duration * speed, Ease.Linear);
        switch (a.animName)
        {
            case "spawn":
                actor.render.Enabled = true;
                Pop(new Vector3(defaultScale), Ease.OutBack);
                SetAnim("idle");
                break;
            case "hide":
                Pop(Squashed, Ease.InBack).OnComplete(() => actor.render.Enabled = false);
                break;
            case "idle" or "curl" or "uncurl": SetAnim(a.animName); break;
        }
    }

    /// <summary>Stops a running tween first: if Sef reappears while he is still hiding, he must not vanish at its end.</summary>
    private Tween Pop(Vector3 scale, Ease ease)
    {
        Tweens.Kill(actor.Transform);
        return actor.Transform.ScaleTo(scale, PopSeconds, ease).OnPausableRealTime();
    }
}
