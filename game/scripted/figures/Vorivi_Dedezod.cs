/*
 * Plays Dedezod's queued actions: each frame the clock moves on in song time, and every action
 * that falls due sets his facing, visibility, movement and animation. Travel and squashing are
 * tweens on the container, while facing and jump height belong to the actor inside it, so a jump
 * can rise while the container travels. Durations are in song seconds and are multiplied by speed
 * where a tween needs real ones.
 */
namespace Tessaroon;

/// <summary>
/// Dedezod, who runs, jumps, dives and poses. "hide" makes him invisible until his next action; "wait" only takes time.
/// </summary>
public sealed class Vorivi_Dedezod : StoryFigure
{
    private const float Size = 0.8f, LandSeconds = 0.2f;
    private static readonly Vector3 landScale = new(1.3f, 0.7f, 1), flopScale = new(1.2f, 0.8f, 1), stretchedScale = new(0.8f, 1.2f, 1);

    /// <summary>Whether he is near the end of a level, where he waits until the count-in of a run is over.</summary>
    public bool lastSection;

    public override void OnCreate() => SetAnim("idle");

    public override void Update()
    {
        // Returning here also stops the clock, so queued actions are postponed, not skipped.
        if (lastSection && scrController.instance.currentState is States.Start or States.Checkpoint) return;
        Breathe();
        Advance(Time.Delta / speed);
    }

    public void SetAnim(string anim)
    {
        curAnim = anim;
        switch (anim)
        {
            case "idle" or "land": Pose(0); break;
            // Frame 1 is shown once, then 2 to 9 repeat.
            case "run": Animate(1, 2, 9); break;
            case "jump": Animate(11, 14, 15); break;
            case "dive": Pose(16); break;
            case "flop": Animate(17, 19, 22); break;
            case "victory": Pose(23); break;
            case "talk": Pose(24); break;
        }
    }

    public override void RunAction(DedezodAction a)
    {
        // A wait keeps the facing of the action before it.
        if (a.animName != "wait") actor.Transform.LocalScale = new Vector3(-Size * a.facingDir, Size, 1);
        actor.render.Enabled = a.animName != "hide";
        switch (a.animName)
        {
            case "idle": SetAnim("idle"); break;
            case "jump": Jump(a); break;
            case "run": MoveTo(a, a.duration, Ease.Linear); break;
            case "dive": MoveTo(a, a.duration, Ease.OutQuad); break;
            case "flop": Appear(a, flopScale); break;
            case "victory" or "talk": Appear(a, stretchedScale); break;
            case "warp":
                PlaceAt(a.location);
                SetAnim("idle");
                break;
        }
    }

    private void Breathe()
    {
        (float widthChange, float heightChange) = curAnim switch
        {
            "idle" or "victory" => (0.013f, 0.02f),
            "talk" => (0.008f, 0.01f),
            _ => (0, 0),
        };
        // Other animations leave the scale alone, so the squash after a landing can play out:
        // "land" shows the same frame as "idle" but does not breathe.
        if (heightChange == 0) return;
        float wave = MathF.PI * (float)Time.Now;
        container.LocalScale = new Vector3(1 + widthChange * MathF.Cos(wave), 1 + heightChange * MathF.Sin(wave), 1);
    }

    private void Pose(int frame)
    {
        actor.animate = false;
        actor.SetState(frame);
    }

    private void MoveTo(DedezodAction a, float songSeconds, Ease ease)
    {
        Tweens.Kill(container);
        // Killing the tweens may have cut a squash short, which would leave him deformed.
        if (a.animName != "dive") container.LocalScale = Vector3.One;
        container.MoveLocallyTo(a.location, songSeconds * speed, ease);
        SetAnim(a.animName);
    }

    private void Jump(DedezodAction a)
    {
        // He arrives early to leave time for the landing: a jump of 1 second travels for 0.8,
        // rises for 0.4, falls for 0.4 and recovers its shape in the last 0.2.
        MoveTo(a, a.duration - LandSeconds, Ease.Linear);
        float halfSeconds = (a.duration / 2 - LandSeconds / 2) * speed;
        Transform body = actor.Transform;
        Tweens.Kill(body);
        // A jump that was cut off would otherwise leave him in the air.
        body.LocalPosition = body.LocalPosition with { Y = 0 };
        Tweens.Group().Append(body.MoveLocalYTo(a.jumpHeight, halfSeconds, Ease.OutQuad)).Append(body.MoveLocalYTo(0, halfSeconds, Ease.InQuad))
            .OnPausableRealTime().WithTarget(body).OnComplete(() => Land(landScale));
    }

    private void Land(Vector3 squashScale)
    {
        // An action that has begun meanwhile keeps its own animation.
        if (curAnim == "jump") SetAnim("land");
        Squash(squashScale);
    }

    private void Appear(DedezodAction a, Vector3 squashScale)
    {
        // Must come before the squash, whose tween it would kill.
        PlaceAt(a.location);
        Squash(squashScale);
        SetAnim(a.animName);
    }

    private void PlaceAt(Vector3 position)
    {
        Tweens.Kill(container);
        container.LocalPosition = position;
    }

    private void Squash(Vector3 squashScale)
    {
        container.LocalScale = squashScale;
        container.ScaleTo(Vector3.One, LandSeconds * speed, Ease.OutQuad).OnPausableRealTime();
    }
}
