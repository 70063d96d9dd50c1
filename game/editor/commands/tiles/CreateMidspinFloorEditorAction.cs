namespace Tessaroon;

/// <summary>Adds a midspin, on which the planets change places at once. Does nothing while a control has the focus.</summary>
public sealed class CreateMidspinFloorEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.BasicEditing;
    public override string descriptionKey => "Midspin";

    public override void Execute(scnEditor editor)
    {
        if (!Interface.Selected.Exists()) editor.CreateFloorWithCharOrAngle(scrLevelMaker.midSpinAngle, '!', fullSpin: true);
    }
}
