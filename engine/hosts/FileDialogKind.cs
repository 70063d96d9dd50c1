namespace Tessaroon.Engine;

internal enum FileDialogKind
{
    Open,
    OpenSeveral,
    OpenFolder,
    Save,
}
