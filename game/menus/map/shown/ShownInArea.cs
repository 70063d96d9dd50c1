namespace Tessaroon;

/// <summary>A part of the interface that is only visible while the camera is in one area of the map.</summary>
public sealed class ShownInArea : QuorBase
{
    private const float FadeSeconds = 0.4f;

    public PositionState area;
    private InterfaceGroup group = null!;

    public override void OnCreate()
    {
        group = Get<InterfaceGroup>()!;
        (group.Alpha, group.TakesPointer) = (0, false);
    }

    public override void Update()
    {
        bool isInArea = controller.camy.positionState == area;
        if (isInArea == group.TakesPointer) return;
        group.TakesPointer = isInArea;
        Tweens.Kill(group);
        group.FadeTo(isInArea ? 1 : 0, FadeSeconds);
    }
}
