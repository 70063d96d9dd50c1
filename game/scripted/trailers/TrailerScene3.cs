/*
 * Schedules a trailer shot by beat: Run sends both figures and the quad floor along local X, and a
 * CurlingPath starts to curl at beat 8.5. Float, driven by localTimer, adds a drift on top of
 * Sef's run. It writes only sefInner while Run moves sef, so neither overwrites the other.
 */
namespace Tessaroon;

/// <summary>Dedezod runs past a path that curls up, and Sef floats after him.</summary>
public sealed class TrailerScene3 : TrailerScene
{
    private const float RunDistance = 60, RunBeats = 40;

    [Part] private Transform dedezod = null!, sef = null!, sefInner = null!;
    [Part] private SceneObject runner = null!, quadFloor = null!;
    private float localTimer;

    private protected override string PlanName => "trailer-runners";

    private protected override void RegisterActions()
    {
        Vorivi_Sprite.AddTo(runner, Content.LoadDrawing("figures/dedezod")!.GetFrames("run"));
        var path = new CurlingPath(this);
        mb(5, () => Run(dedezod), -1);
        WorldParts.Fill(quadFloor, new Vector2(140, 2.6f));
        mb(8.5f, path.Curl, -1);
        mb(8.5f, () => Run(quadFloor.Transform), -1);
        mb(11, () => Run(sef), -1);
        mpf(-1, Float, 999);
        mpf(-1, path.UpdateTiles, 999);
    }

    /// <summary>
    /// The target is an absolute local X, so a figure that starts at 0 covers 60 / 40 = 1.5 units
    /// per beat.
    /// </summary>
    private void Run(Transform figure) => figure.MoveLocalXTo(RunDistance, beats(RunBeats), Ease.Linear);

    private void Float()
    {
        localTimer += Time.Delta;
        (float sin, float cos) = MathF.SinCos(MathF.PI * localTimer);
        (float swell, float sink) = MathF.SinCos(2 * MathF.PI * 0.8f * localTimer);
        // A clockwise circle every 2 seconds, starting at the top: after 0.5 s the offset is (0.3,
        // 0).
        sefInner.LocalPosition = new Vector3(0.3f * sin, 0.3f * cos, 0);
        sefInner.LocalScale = new Vector3(1 + 0.02f * sink, 1 + 0.03f * swell, 1);
        sefInner.LocalEulerDeg = new Vector3(0, 0, 2 * sin);
    }
}
