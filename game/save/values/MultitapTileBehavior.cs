/*
 * Two modes for multitap tiles; a SavedValue stores their numbers, not names.
 */
namespace Tessaroon;

public enum MultitapTileBehavior
{
    Normal = 0,
    HitOnce = 1,
}
