/*
 * Queues actions for one shared figure in three steps, registered at 1, 9 and 17. OnCreate loads
 * the plan, attaches it to the camera, and builds the figure and the embers before it registers
 * the steps. Each step adds its entries through Queue.
 */
namespace Tessaroon;

/// <summary>Sef performs three queues of actions, with embers rising behind him.</summary>
public sealed class SefStage : PemmelBGScript
{
    public const string SceneName = "SefTest";
    private const int EmberCount = 28;

    [Part] private SceneObject sef = null!, sefBody = null!;
    [Part("waypoint")] private List<Transform> waypoints = null!;
    private Sef figure = null!;
    private EmberPool embers = null!;

    public override void OnCreate()
    {
        base.OnCreate();
        ScenePlan plan = ScenePlan.Load("sef");
        // Fills sef, sefBody and waypoints from the plan, so it must run before the figure is
        // built from them.
        plan.AssignParts(this);
        camy.Attach(plan.Transform);
        figure = (Sef)sef.Add(new Sef
        {
            container = sef.Transform, waypoints = waypoints,
            actor = Vorivi_Sprite.AddTo(sefBody, Content.LoadDrawing("figures/sef")!.Frames),
        });
        embers = EmberPool.Make(EmberCount, plan.Transform);

        bpms = [(0, conductor.bpm)];
        mb(1, SefStart, -1);
        mb(9, SefStart2, -1);
        mb(17, SefStart3, 9999);
        mu(-200, () => embers.Update(), 9999);
        SortTables();
    }

    /// <summary>Sef pops up, curls up and disappears.</summary>
    private void SefStart() => Queue((0, 0, "spawn"), (0, 0.8f, "wait"), (0, 1.6f, "curl"), (0, 0, "hide"));

    /// <summary>Sef appears upside down, moves along and uncurls.</summary>
    private void SefStart2()
    {
        figure.Transform.EulerDeg = new Vector3(0, 0, 180);
        Queue((1, 0, "spawn"), (2, 1.4f, "wait"), (2, 1.8f, "uncurl"), (2, 0, "hide"));
    }

    /// <summary>
    /// Takes back the half turn that SefStart2 gave the same figure, and mirrors its sprite. No
    /// "hide" follows this "spawn".
    /// </summary>
    private void SefStart3()
    {
        figure.Transform.EulerDeg = Vector3.Zero;
        figure.actor.render.FlipX = true;
        Queue((3, 0, "spawn"));
    }

    /// <summary>
    /// Reads each waypoint's position when the step is queued. The highest index used is 3, so the
    /// plan needs at least four waypoints.
    /// </summary>
    private void Queue(params ReadOnlySpan<(int Waypoint, float Seconds, string Anim)> steps)
    {
        foreach ((int waypoint, float seconds, string anim) in steps)
            figure.AddEntry(new DedezodAction(waypoints[waypoint].LocalPosition, seconds, anim));
    }
}
