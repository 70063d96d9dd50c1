namespace Tessaroon;

/// <summary>The ready-made scenery that built-in levels place by name.</summary>
public enum PublicPrefabType
{
    None,
    Window,
    Lantern,
    Torch,
    LanternWithChain,
    MonsterChase,
    NightScenery,
    Skeletons,
}
