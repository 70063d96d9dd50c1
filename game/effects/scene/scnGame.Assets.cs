/*
 * Keeps the key of the current song and declares the calls that reload assets, decorations and the
 * song.
 */
namespace Tessaroon;

public sealed partial class scnGame
{
    public bool backgroundsLoaded;
    public bool floorSpritesLoaded;
    public string? currentSongKey;

    public void ReloadAssets(bool force, bool reloadDecorations) { } // declared only
    public void UpdateDecorationObjects(bool reloadDecorations) { } // declared only
    public void ReloadSong(bool force) { } // declared only
}
