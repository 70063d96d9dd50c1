namespace Tessaroon;

/// <summary>
/// Sef, who does what stands in his queue, one after the other, in time with the song. "spawn" lets him pop up, "hide" takes
/// him away, and what he has no animation for only moves him.
/// </summary>
public sealed class Sef : Component
{
    private const float BobHeight = 0.05f, BobSeconds = 4;
    private const float PopSeconds = 0.3f;

    /// <summary>What moves, and what is seen in it.</summary>
    public Transform container = null!;
    public Vorivi_Sprite actor = null!;
    public readonly List<DedezodAction> queue = [];
    public List<Transform> waypoints = [];
    public string curAnim = "idle";
    /// <summary>In seconds of the song.</summary>
    public float timer, upTime;
    /// <summary>Until the queue is done, in seconds of the song.</summary>
    public float waitTime;
    public float defaultScale = 0.75f;

    /// <summary>What a second of the song lasts.</summary>
    public float speed => PemmelBGScript.instance?.speed ?? 1;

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
        timer += seconds;
        while (queue.Count > 0 && timer >= queue[0].fTime)
        {
            DedezodAction next = queue[0];
            queue.RemoveAt(0);
            RunAction(next);
        }
        waitTime = MathF.Max(0, waitTime - seconds);
    }

    public void SetAnim(string anim)
    {
        curAnim = anim;
        switch (anim)
        {
            case "idle": Animate(0, 2, loops: true); break;
            case "curl": Animate(3, 6, loops: false); break;
            case "uncurl": Animate(7, 11, loops: false); break;
        }
    }

    /// <summary>Begins when all that is queued before it is done.</summary>
    public void AddEntry(DedezodAction a)
    {
        a.fTime = waitTime + timer;
        waitTime += a.duration;
        queue.Add(a);
    }

    public void RunAction(DedezodAction a)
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

    public void ClearQueue()
    {
        queue.Clear();
        waitTime = 0;
    }

    /// <summary>What is queued behind them keeps its time.</summary>
    public void RemoveActionsWithLabel(string label)
    {
        if (label.Length == 0) return;
        waitTime -= queue.Where(action => action.label == label).Sum(static action => action.duration);
        queue.RemoveAll(action => action.label == label);
    }

    /// <summary>Whoever comes back while he still goes must not vanish then.</summary>
    private Tween Pop(Vector3 scale, Ease ease)
    {
        Tweens.Kill(actor.Transform);
        return actor.Transform.ScaleTo(scale, PopSeconds, ease).OnRealTime();
    }

    private void Animate(int first, int last, bool loops)
    {
        actor.animate = true;
        actor.loop = loops;
        actor.lastFrame = last;
        actor.SetState(first);
        actor.firstFrame = first;
    }
}
