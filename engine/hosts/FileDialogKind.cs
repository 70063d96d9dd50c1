/*
 * Selects SDL's open or save dialog, and whether several files can be chosen.
 */
namespace Tessaroon.Engine;

public enum FileDialogKind
{
    Open,
    OpenSeveral,
    Save,
}
