/*
 * Lists the shapes of a tile under fixed numbers, which reordering the names wouldn't change.
 */
namespace Tessaroon;

public enum TileShape
{
    Short = 0,
    Long = 1,
    Custom = 2,
}
