namespace Tessaroon;

/// <summary>
/// A story figure that performs a queue of actions, one after the other and in time with the song. Derived classes define what
/// each action looks like.
/// </summary>
public abstract class StoryFigure : Component
{
    /// <summary>The object that moves from place to place.</summary>
    public Transform container = null!;
    /// <summary>The visible sprite in the container.</summary>
    public Vorivi_Sprite actor = null!;
    public readonly List<DedezodAction> queue = [];
    public List<Transform> waypoints = [];
    public string curAnim = "idle";
    /// <summary>The figure's own clock, in seconds of the song.</summary>
    public float timer;
    /// <summary>Time until the queue is finished, in seconds of the song.</summary>
    public float waitTime;

    /// <summary>Real duration of one second of the song.</summary>
    public float speed => PemmelBGScript.instance?.speed ?? 1;

    public abstract void RunAction(DedezodAction a);

    /// <summary>Queues an action. It begins when all actions before it are finished.</summary>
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

    /// <summary>Removes actions from the queue. Later ones still begin at their original time.</summary>
    public void RemoveActionsWithLabel(string label)
    {
        if (label.Length == 0) return;
        waitTime -= queue.Where(action => action.label == label).Sum(static action => action.duration);
        queue.RemoveAll(action => action.label == label);
    }

    /// <summary>Advances the clock and runs all actions that are due, in their order.</summary>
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

    /// <summary>
    /// Starts an animation at the frame <paramref name="startFrame"/>. If it loops, it then repeats the frames from
    /// <paramref name="loopStart"/> to <paramref name="lastFrame"/>.
    /// </summary>
    protected void Animate(int startFrame, int loopStart, int lastFrame, bool loops = true)
    {
        actor.animate = true;
        actor.loop = loops;
        actor.lastFrame = lastFrame;
        actor.SetState(startFrame);
        actor.firstFrame = loopStart;
    }
}
