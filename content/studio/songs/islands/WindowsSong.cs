using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

public static class WindowsSong
{
    public static readonly ShortSong Song = new(120, "C", new Line("C5 E5 G5 E5 C5 D5 E5 C5", "C G") { Sung = [Marimba] });
}
