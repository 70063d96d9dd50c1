namespace Tessaroon;

/// <summary>A part of the interface that is only visible while the camera is in one area of the map.</summary>
public sealed class ShownAtPlace : QuorBase
{
    private const float FadeSeconds = 0.4f;

    public PositionState place;
    private InterfaceGroup group = null!;

    public override void OnCreate()
    {
        group = Get<InterfaceGroup>()!;
        (group.Alpha, group.TakesInput) = (0, false);
    }

    public override void Update()
    {
        bool isHere = controller.camy.positionState == place;
        if (isHere == group.TakesInput) return;
        group.TakesInput = isHere;
        Tweens.Kill(group);
        group.FadeTo(isHere ? 1 : 0, FadeSeconds);
    }
}
