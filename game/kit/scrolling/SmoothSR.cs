namespace Tessaroon;

/// <summary>A scroll view that goes a fifth of what is left towards where the wheel wants it, sixty times a second.</summary>
public sealed class SmoothSR : ScrollView
{
    private const float ShareOfNotch = 0.1f;

    public bool smoothEnabled = true;
    /// <summary>1 is the top of the content, 0 its bottom.</summary>
    public float targetPosition;

    public override void OnCreate()
    {
        targetPosition = VerticalPosition;
        WheelStep = 0;
    }

    public void ScrollTo(float position) => targetPosition = position;

    public override bool OnWheel(PointerEvent pointer)
    {
        if (smoothEnabled) targetPosition = Math.Clamp(targetPosition + ShareOfNotch * pointer.Wheel.Y, 0, 1);
        return smoothEnabled;
    }

    public override void Update()
    {
        if (!smoothEnabled) return;
        float position = VerticalPosition;
        if (Input.IsHeld(KeyCode.Mouse0))
        {
            targetPosition = position;
            return;
        }
        float share = Math.Clamp(1 - MathF.Pow(0.8f, 60 * (float)Time.RealDelta), 0, 1);
        if (position != targetPosition) VerticalPosition = Math.Clamp(position + (targetPosition - position) * share, 0, 1);
    }
}
