namespace Tessaroon;

/// <summary>A porthole with coins that are only visible inside it, and flames that are only visible outside.</summary>
public sealed class MaskStage : QuorBase
{
    public const string SceneName = "MaskTest";
    private const float CoinSwingDistance = 0.9f;

    [Part("coin")] private List<Transform> coins = null!;

    public override void OnCreate()
    {
        ScenePlan plan = ScenePlan.Load("masks");
        plan.AssignParts(this);
        scrCamera.instance.Attach(plan.Transform);
    }

    public override void Update()
    {
        for (int i = 0; i < coins.Count; i++)
            coins[i].LocalPosition = coins[i].LocalPosition with { X = CoinSwingDistance * MathF.Sin((float)Time.Now + 2 * i) };
    }
}
