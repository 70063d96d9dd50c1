/*
 * Plays the level with a key script that leaves out one tile and hits another 0.08 seconds late,
 * then compares their letters with one typed on time.
 */
using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Gameplay;

public class TypewriterLevelTests() : PlayTest()
{
    [Fact]
    public void Missed_letters_are_pale_and_late_ones_are_crooked()
    {
        const int missed = 3, late = 5, after = 9;
        Load("XT-X");
        Controller.noFail = true;
        Start();
        Play(new KeyScript(Tiles.Skip(1).Where(static tile => tile.seqID != missed)
            .Select(static tile => tile.entryTime + (tile.seqID == late ? 0.08 : 0)).Select(static time => (time, time))),
            isOver: static () => Controller.currentSeqID > after);

        Text[] typed = [.. World.FindObject("Line 0")!.GetAllInChildren<Text>()];
        // The first key belongs to tile 1 but its letter has index 0, so tile 3 is typed[2] and
        // tile 5 is typed[4]. The usual letter is that of tile 2.
        Text usual = typed[1], pale = typed[missed - 1], crooked = typed[late - 1];
        Assert.Equal((0, 0), (usual.RectTransform.LocalEulerDeg.Z, pale.RectTransform.LocalEulerDeg.Z));
        Assert.NotEqual(0, crooked.RectTransform.LocalEulerDeg.Z);
        Assert.True(pale.Color.G > usual.Color.G + 0.5f, $"{pale.Color} instead of {usual.Color}");
    }
}
