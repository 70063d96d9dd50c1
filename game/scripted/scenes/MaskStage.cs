namespace Tessaroon;

/// <summary>A porthole that shows what passes behind it, and hides what stands around it.</summary>
public sealed class MaskStage : QuorBase
{
    public const string SceneName = "MaskTest";
    private const float CoinReach = 0.9f;

    [Part("coin")] private List<Transform> coins = null!;

    public override void OnCreate()
    {
        ScenePlan plan = ScenePlan.Load("masks");
        plan.Give(this);
        scrCamera.instance.Carry(plan.Transform);
    }

    public override void Update()
    {
        for (int i = 0; i < coins.Count; i++)
            coins[i].LocalPosition = coins[i].LocalPosition with { X = CoinReach * MathF.Sin((float)Time.Now + 2 * i) };
    }
}
