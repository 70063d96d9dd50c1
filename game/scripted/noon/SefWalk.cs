namespace Tessaroon;

/// <summary>Sef beside the road: curls up when the light goes on, uncurls at twelve, and stays when it is dark at last.</summary>
public sealed class SefWalk : StoryPiece
{
    [Part] private SceneObject sef = null!, sefBody = null!;
    [Part("waypoint")] private List<Transform> waypoints = null!;

    private Sef figure = null!;

    public override void SetUp() => figure = (Sef)sef.Add(new Sef
    {
        container = sef.Transform, waypoints = waypoints,
        actor = Vorivi_Sprite.AddTo(sefBody, Content.LoadDrawing("figures/sef")!.Frames),
    });

    public override void WriteBeats()
    {
        mb(15, SefStart, 18);
        mb(230, SefStart2, 235);
        mb(393, SefStart3, 395);
    }

    public void SefStart() => Queue((0, 0, "spawn"), (0, 0.8f, "wait"), (0, 1.6f, "curl"), (0, 0, "hide"));
    public void SefStart2() => Queue((1, 0, "spawn"), (2, 1.4f, "wait"), (2, 1.8f, "uncurl"), (2, 0, "hide"));

    public void SefStart3()
    {
        figure.actor.render.FlipX = true;
        Queue((3, 0, "spawn"));
    }

    private void Queue(params ReadOnlySpan<(int Waypoint, float Seconds, string Anim)> steps)
    {
        foreach ((int waypoint, float seconds, string anim) in steps)
            figure.AddEntry(new DedezodAction(waypoints[waypoint].LocalPosition, seconds, anim));
    }
}
