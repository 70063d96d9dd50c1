namespace Tessaroon;

/// <summary>The sections of the list of shortcuts; commands of none are not listed.</summary>
public enum EditorTabKey
{
    None, BasicEditing, SelectionAndDeletion, FlippingAndRotation, AdvancedEditing, Bookmarks, EditorWorkflow, Gameplay, Other,
}
