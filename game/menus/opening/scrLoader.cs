using System.Collections;

namespace Tessaroon;

/// <summary>
/// Goes on from the loading scene to the one that was asked for, once its drawings are painted. That may take seconds at the first
/// time; who waits longer than one sees two planets.
/// </summary>
public sealed class scrLoader : QuorBase
{
    private const float SecondsOfDark = 1, FadeSeconds = 0.3f, LeastSeconds = 0.6f, RingSpeedDeg = 30;

    public SceneObject? planets, canvas;
    public Transform ring = null!;
    public Image cover = null!;
    /// <summary>In seconds of real time.</summary>
    public float timeElapsed;
    public bool objectsShown;
    /// <summary>What the next scene waits for.</summary>
    public Task load = Task.CompletedTask;
    private bool isPainted, isLeaving;

    public override void Start()
    {
        load = PaintedDrawings.PaintMeanwhile(PlansOf(GCS.sceneToLoad).SelectMany(ScenePlan.PicturesOf));
        if (load.IsCompleted) GoOn();
        else StartRoutine(AwaitPainting());
    }

    private IEnumerator AwaitPainting()
    {
        yield return Wait.For(load);
        isPainted = true;
    }

    public override void Update()
    {
        if (isLeaving) return;
        timeElapsed += Time.RealDelta;
        if (objectsShown) ring.LocalEulerDeg -= new Vector3(0, 0, RingSpeedDeg * Time.RealDelta);
        if (isPainted && !objectsShown) GoOn();
        else if (isPainted && timeElapsed > SecondsOfDark + LeastSeconds) Leave();
        else if (!objectsShown && timeElapsed > SecondsOfDark) ShowPlanets();
    }

    private void ShowPlanets()
    {
        objectsShown = true;
        LoadingScene.AddPlanets(this);
        cover.FadeTo(0, FadeSeconds).OnRealTime();
    }

    private void Leave()
    {
        isLeaving = true;
        Tweens.Kill(cover);
        cover.FadeTo(1, FadeSeconds).OnRealTime().OnComplete(GoOn);
    }

    /// <summary>From a place that is not there the way leads back to the map.</summary>
    private void GoOn()
    {
        isLeaving = true;
        LoadScene(GCS.sceneToLoad != null && Scenes.IsRegistered(GCS.sceneToLoad) ? GCS.sceneToLoad : GCNS.sceneLevelSelect);
    }

    /// <summary>The hubs are the places with the largest drawings.</summary>
    private static string[] PlansOf(string? scene) => scene switch
    {
        GCNS.scenePemmelMenu0 => ["hub-morning", "hub-sleeper", "hub-paper-sky"],
        GCNS.scenePemmelMenu1 => ["hub-bedroom"],
        GCNS.scenePemmelMenu2 => ["hub-under-bed", "hub-maze"],
        GCNS.scenePemmelMenu3 => ["hub-nightstand"],
        _ => [],
    };
}
