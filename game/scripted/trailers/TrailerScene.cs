/*
 * Saves the player's automatic play and interface settings, switches both on for the shot, and
 * restores them in OnDestroy.
 */
namespace Tessaroon;

/// <summary>Base class of shots for trailers. The level plays automatically, without the interface.</summary>
public abstract class TrailerScene : PemmelBGScript
{
    private const float Bpm = 150;

    private (bool Auto, bool NoHud) previousSettings;
    private protected ScenePlan plan = null!;

    private protected abstract string PlanName { get; }

    public override void OnCreate()
    {
        base.OnCreate();
        previousSettings = (QelC.auto, QelC.noHud);
        QelC.auto = QelC.noHud = true;
        bpms = [(0, Bpm)];
        plan = ScenePlan.Load(PlanName);
        plan.AssignParts(this);
        camy.Attach(plan.Transform);
        // Has to follow AssignParts, because subclasses use the plan and their parts here.
        // SortTables then runs on the complete registrations.
        RegisterActions();
        SortTables();
    }

    public override void OnDestroy() => (QelC.auto, QelC.noHud) = previousSettings;

    private protected abstract void RegisterActions();
}
