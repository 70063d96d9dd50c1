namespace Tessaroon;

/// <summary>The sections of the list of shortcuts. Commands with the section None aren't listed.</summary>
public enum EditorTabKey
{
    None, BasicEditing, SelectionAndDeletion, FlippingAndRotation, AdvancedEditing, Bookmarks, EditorWorkflow, Gameplay, Other,
}
