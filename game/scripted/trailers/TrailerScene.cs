namespace Tessaroon;

/// <summary>Base class of shots for trailers. The level plays automatically, without the interface.</summary>
public abstract class TrailerScene : PemmelBGScript
{
    private const float Bpm = 150;

    private (bool Auto, bool NoHud) before;
    private protected ScenePlan plan = null!;

    private protected abstract string Plan { get; }

    public override void OnCreate()
    {
        base.OnCreate();
        before = (QelC.auto, QelC.noHud);
        QelC.auto = QelC.noHud = true;
        bpms = [(0, Bpm)];
        plan = ScenePlan.Load(Plan);
        plan.Give(this);
        camy.Carry(plan.Transform);
        WriteBeats();
        SortTables();
    }

    public override void OnDestroy() => (QelC.auto, QelC.noHud) = before;

    private protected abstract void WriteBeats();
}
