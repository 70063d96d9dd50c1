namespace Tessaroon.Engine;

public enum FileDialogKind
{
    Open,
    OpenSeveral,
    OpenFolder,
    Save,
}
