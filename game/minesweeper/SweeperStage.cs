namespace Tessaroon;

public sealed partial class scnMinesweeper
{
    /// <param name="zoom">How much more than a usual scene the camera shows.</param>
    public readonly record struct SweeperStage(int width, int height, int bombCount, float zoom)
    {
        public int tileCount => width * height;
    }
}
