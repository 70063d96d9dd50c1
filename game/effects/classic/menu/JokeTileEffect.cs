namespace Tessaroon;

/// <summary>
/// Base class of the April Fools' tiles on the map. They appear in the first days of April, if the first world is complete, or
/// when their secret word is typed.
/// </summary>
public abstract class JokeTileEffect : MenuTileEffect
{
    private const string MapScene = "scnLevelSelect";
    private const int AwayFromOriginPhase = 1;

    protected abstract bool IsOn { get; }
    protected abstract ParticleSystem? Trail { get; }

    public override void OnCreate()
    {
        base.OnCreate();
        Object.SetActive(IsOn || IsAprilFools());
    }

    public override void Start() => Trail?.Play();

    /// <summary>Moves the particle trail: while the joke is on, it follows the player, otherwise it stays at the tile.</summary>
    public override void Update()
    {
        if (!Trail.Exists()) return;
        Trail.Transform.Position = IsOn ? ctrl.chosenPlanet.Transform.Position : Transform.Position;
        if (sceneName != MapScene) return;
        bool emits = ctrl.menuPhase == AwayFromOriginPhase || IsOn;
        if (emits && !Trail.IsEmitting) Trail.Play();
        else if (!emits) Trail.StopEmitting();
    }
}
