using System.Numerics;

namespace Tessaroon;

/// <summary>
/// Dedezod wants to be first: he runs through the title and later along the tents, throws tiles of the last stretch, and dives
/// for the finish.
/// </summary>
public sealed class DedezodRace : FairPiece
{
    private const string DiveLabel = "endingDive";
    private const float Scale = 0.85f;

    [Part] private SceneObject dedezod = null!;
    [Part("way")] private List<Transform> waypoints = null!;

    public Vorivi_Dedezod runner = null!;
    public bool cha1, dedezodWon;

    /// <summary>Dedezod's position in the world.</summary>
    public Vector3 RunnerPosition => runner.container.Position;

    public override void SetUp()
    {
        var actor = Vorivi_Sprite.AddTo(new SceneObject("Actor", dedezod.Transform), Content.LoadDrawing("figures/dedezod")!.Frames);
        actor.render.SortingLayerName = "FloorTop";
        actor.render.SortingOrder = 80;
        actor.disableOnInvisible = false;
        dedezod.Transform.LocalScale = new Vector3(Scale);
        runner = (Vorivi_Dedezod)dedezod.Add(new Vorivi_Dedezod { container = dedezod.Transform, actor = actor, waypoints = waypoints });
        actor.render.Enabled = false;
    }

    public override void RegisterActions()
    {
        mb(-3, DedezodStart, -1);
        mb(891, DedezodEnding1, -1);
        mb(892, DedezodEnding1b, 944);
        mu(898, CheerIfPlayerFailed, 1056);
        mb(989, DedezodEnding2, 1008);
    }

    public void DedezodStart() => Queue(Run(0, 0.8f), Jump(1, 0.8f), Jump(2, 1, height: 2), Hide(2));

    public void DedezodEnding1()
    {
        cha1 = runner.lastSection = true;
        Queue(Warp(24, 5), Jump(24, 1.1f), Run(25, 5), Jump(3, 1), Run(26, 5.5f), Jump(27, 1), Run(4, 5.5f), Jump(5, 1), Jump(6, 1),
            Jump(22, 1), Hide(22));
    }

    /// <summary>For runs that start after <see cref="DedezodEnding1"/>: Dedezod joins later, on a shorter way.</summary>
    public void DedezodEnding1b()
    {
        runner.lastSection = true;
        if (!cha1) Queue(Warp(27, 5), Jump(27, 1), Run(4, 5.5f), Jump(5, 1), Jump(6, 1), Jump(22, 1), Hide(22));
    }

    public void DedezodEnding2()
    {
        runner.lastSection = true;
        Queue(Warp(22, 0, -1), Jump(8, 1.2f, -1), Run(9, 1, -1), Jump(10, 1, -1), Run(12, 3.6f, -1), Jump(13, 1, -1), Wait(0.4f), Jump(14, 1),
            Wait(0.3f), Jump(15, 1, -1), Wait(0.4f), Jump(16, 1), Wait(0.3f), Jump(17, 1), Wait(0.4f), Jump(18, 1), Wait(0.3f), Jump(23, 1),
            Wait(0.4f), Jump(19, 1, -1), Wait(0.1f), new DedezodAction(WaypointPosition(20), 1.05f, "dive", DiveLabel) { facingDir = -1 });
    }

    /// <summary>
    /// If the player fails during the finale, Dedezod skips his dive and cheers as the winner, except in practice mode.
    /// </summary>
    public void CheerIfPlayerFailed()
    {
        if (dedezodWon || GCS.practiceMode || !HasRunFailed) return;
        dedezodWon = true;
        runner.RemoveActionsWithLabel(DiveLabel);
        Queue(Wait(0.4f), Jump(28, 1.3f, -1), new DedezodAction(WaypointPosition(28), 0, "victory") { facingDir = -1 });
    }

    /// <summary>Dedezod lands on his nose after his dive.</summary>
    public void Land() => Queue(new DedezodAction(WaypointPosition(21), 0, "flop") { facingDir = -1 });

    private void Queue(params ReadOnlySpan<DedezodAction> actions)
    {
        foreach (DedezodAction action in actions) runner.AddEntry(action);
    }

    private Vector3 WaypointPosition(int waypoint) => waypoints[waypoint].LocalPosition;
    private DedezodAction Run(int waypoint, float seconds, int facing = 1) => new(WaypointPosition(waypoint), seconds, "run") { facingDir = facing };
    private DedezodAction Jump(int waypoint, float seconds, int facing = 1, float height = 1.5f) =>
        new(WaypointPosition(waypoint), seconds, "jump") { facingDir = facing, jumpHeight = height };
    private DedezodAction Warp(int waypoint, float offsetY, int facing = 1) =>
        new(WaypointPosition(waypoint) + new Vector3(0, offsetY, 0), 0.1f, "warp") { facingDir = facing };
    private DedezodAction Wait(float seconds) => new(WaypointPosition(0), seconds, "wait");
    private DedezodAction Hide(int waypoint) => new(WaypointPosition(waypoint), 0, "hide");
}
