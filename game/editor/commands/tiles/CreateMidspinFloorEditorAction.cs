namespace Tessaroon;

/// <summary>Adds a tile on which the planets change place at once; not while a widget has the keyboard.</summary>
public sealed class CreateMidspinFloorEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.BasicEditing;
    public override string descriptionKey => "Midspin";

    public override void Execute(scnEditor editor)
    {
        if (!Interface.Selected.Exists()) editor.CreateFloorWithCharOrAngle(scrLevelMaker.midSpinAngle, '!', fullSpin: true);
    }
}
