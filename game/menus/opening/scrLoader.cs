using System.Collections;

namespace Tessaroon;

/// <summary>
/// Opens the next scene from the loading scene, once its drawings are painted. That may take seconds the first time. After one
/// second, two planets appear.
/// </summary>
public sealed class scrLoader : QuorBase
{
    private const float BlackSeconds = 1, FadeSeconds = 0.3f, MinPlanetsSeconds = 0.6f, RingDegPerSecond = 30;

    public SceneObject? planets, canvas;
    public Transform ring = null!;
    public Image cover = null!;
    /// <summary>In seconds of real time.</summary>
    public float timeElapsed;
    public bool objectsShown;
    /// <summary>Renders the drawings that the next scene needs, on other threads.</summary>
    public Task load = Task.CompletedTask;
    private bool areDrawingsReady, isLeaving;

    public override void Start()
    {
        load = DrawingCache.PaintAsync(ScenePlansFor(GCS.sceneToLoad).SelectMany(ScenePlan.PicturesInPlan));
        if (load.IsCompleted) OpenNextScene();
        else StartRoutine(WaitForDrawings());
    }

    private IEnumerator WaitForDrawings()
    {
        yield return Wait.For(load);
        areDrawingsReady = true;
    }

    public override void Update()
    {
        if (isLeaving) return;
        timeElapsed += Time.RealDelta;
        if (objectsShown) ring.LocalEulerDeg -= new Vector3(0, 0, RingDegPerSecond * Time.RealDelta);
        if (areDrawingsReady && !objectsShown) OpenNextScene();
        else if (areDrawingsReady && timeElapsed > BlackSeconds + MinPlanetsSeconds) FadeOutAndOpenNextScene();
        else if (!objectsShown && timeElapsed > BlackSeconds) ShowPlanets();
    }

    private void ShowPlanets()
    {
        objectsShown = true;
        LoadingScene.AddPlanets(this);
        cover.FadeTo(0, FadeSeconds).OnRealTime();
    }

    private void FadeOutAndOpenNextScene()
    {
        isLeaving = true;
        Tweens.Kill(cover);
        cover.FadeTo(1, FadeSeconds).OnRealTime().OnComplete(OpenNextScene);
    }

    /// <summary>Opens the next scene, or the menu if that scene doesn't exist.</summary>
    private void OpenNextScene()
    {
        isLeaving = true;
        LoadScene(GCS.sceneToLoad != null && Scenes.IsRegistered(GCS.sceneToLoad) ? GCS.sceneToLoad : GCNS.sceneLevelSelect);
    }

    /// <summary>
    /// Names of the plans whose drawings are painted before a scene opens. Only the story's hubs need this, because their
    /// drawings are the largest.
    /// </summary>
    private static string[] ScenePlansFor(string? scene) => scene switch
    {
        GCNS.scenePemmelMenu0 => ["hub-morning", "hub-sleeper", "hub-paper-sky"],
        GCNS.scenePemmelMenu1 => ["hub-bedroom"],
        GCNS.scenePemmelMenu2 => ["hub-under-bed", "hub-maze"],
        GCNS.scenePemmelMenu3 => ["hub-nightstand"],
        _ => [],
    };
}
