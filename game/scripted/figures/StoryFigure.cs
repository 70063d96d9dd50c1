namespace Tessaroon;

/// <summary>
/// A figure of the story that does what stands in its queue, one after the other, in time with the song. How each action looks is
/// the figure's own.
/// </summary>
public abstract class StoryFigure : Component
{
    /// <summary>What moves.</summary>
    public Transform container = null!;
    /// <summary>What is seen in it.</summary>
    public Vorivi_Sprite actor = null!;
    public readonly List<DedezodAction> queue = [];
    public List<Transform> waypoints = [];
    public string curAnim = "idle";
    /// <summary>In seconds of the song.</summary>
    public float timer;
    /// <summary>Until the queue is done, in seconds of the song.</summary>
    public float waitTime;

    /// <summary>What a second of the song lasts.</summary>
    public float speed => PemmelBGScript.instance?.speed ?? 1;

    public abstract void RunAction(DedezodAction a);

    /// <summary>Begins when all that is queued before it is done.</summary>
    public void AddEntry(DedezodAction a)
    {
        a.fTime = waitTime + timer;
        waitTime += a.duration;
        queue.Add(a);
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

    /// <summary>Several actions may begin in one frame, in their order.</summary>
    public void Advance(float songSeconds)
    {
        timer += songSeconds;
        while (queue.Count > 0 && timer >= queue[0].fTime)
        {
            DedezodAction next = queue[0];
            queue.RemoveAt(0);
            RunAction(next);
        }
        waitTime = MathF.Max(0, waitTime - songSeconds);
    }

    /// <summary>Plays from <paramref name="shown"/> on and stays within the other two frames.</summary>
    protected void Animate(int shown, int first, int last, bool loops = true)
    {
        (actor.animate, actor.loop, actor.lastFrame) = (true, loops, last);
        actor.SetState(shown);
        actor.firstFrame = first;
    }
}
