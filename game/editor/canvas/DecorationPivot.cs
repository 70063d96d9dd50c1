/*
 * Draws two crossing lines at the pivot of a decoration, as long as exactly one is selected. Make
 * builds the cross hidden, and UpdatePivotCrossImage must be called to show it. The selection is
 * looked up anew on each use, so no reference to a decoration is kept.
 */
namespace Tessaroon;

/// <summary>A cross that marks the pivot of the selected decoration.</summary>
[LateOrder(FrameOrders.LateHud)]
public sealed class DecorationPivot : EditorGizmo
{
    private const float ArmLength = 0.2f, Width = 0.04f;
    private const int SortingOrder = 30001;

    public static DecorationPivot Make()
    {
        var pivot = new SceneObject("Pivot") { Layer = Layers.FrontDecorations }.Add<DecorationPivot>();
        pivot.AddArm(new Vector3(ArmLength, 0, 0));
        pivot.AddArm(new Vector3(0, ArmLength, 0));
        pivot.Object.SetActive(false);
        return pivot;
    }

    /// <summary>Shown for a single selected decoration.</summary>
    public void UpdatePivotCrossImage(bool enable) => Object.SetActive(enable && Selected != null);

    public override void LateUpdate()
    {
        // The base class sets the scale for the camera's zoom; this override adds only the
        // position. With no decoration found, the cross stays where it was.
        base.LateUpdate();
        if (Selected is { } decoration) Transform.Position = decoration.Transform.Position with { Z = 0 };
    }

    private static scrDecoration? Selected => editor.SelectionDecorationIsSingle()
        ? scrDecorationManager.GetDecoration(editor.selectedDecorations[0]).OrNull()
        : null;

    private void AddArm(Vector3 arm)
    {
        var line = new SceneObject("Arm", Transform) { Layer = Object.Layer }.Add<LineRenderer>();
        line.Points.AddRange([-arm, arm]);
        line.StartWidth = line.EndWidth = Width;
        line.StartColor = line.EndColor = scrDecoration.hoverColor;
        line.SortingLayerName = "Default";
        line.SortingOrder = SortingOrder;
    }
}
