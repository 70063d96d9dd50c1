/*
 * Books each effect of the level with mb, which takes the beat, the action and the last beat for a
 * late start. WriteTimeline holds what both versions share up to beat 224, then either finishes
 * with the results at 234 or hands over to WriteExtraTimeline, which runs to 386. With reduced
 * effects the fast cuts are left out.
 */
namespace Tessaroon;

/// <summary>
/// What happens on which beat. The song is written for it: each cut is a stroke that one hears. The last number says until which
/// beat a start in the middle of the level still makes up for it.
/// </summary>
public sealed partial class BarsLevel
{
    private void WriteTimeline()
    {
        mb(0, SetResultTextPos, 9999);
        mb(-200, SetupFonts, 99999);
        mb(-199, DisableStuff, 9999);

        mb(-4, BarsOn, 999);
        mb(3.5f, BG1Intro, 5);
        mb(11.5f, BG2Intro, 13);
        mb(19.5f, MainBG, 999);
        mb(19.5f, Thread1Long, 21);
        mb(76, BarsOff, 78);
        mb(80, lowVfx ? PlasmaOn : PlasmaOnQ, 203);
        // Beats 30 to 74, beginning with the third thread: the index runs 2, 3, 0, 1. The next
        // loop covers 80 to 168 and begins with the first.
        for (int k = 0; k < 12; k++) mb(30 + 4 * k, showThread[(k + 2) % 4], 31 + 4 * k);
        for (int k = 0; k < 23; k++) mb(80 + 4 * k, showThread[k % 4], 81 + 4 * k);

        if (!lowVfx)
        {
            Cut(180, MainBGOffQ, BarsOnQ, BG1OnQ);
            Cut(183.5f, MainBGOnQ, BarsOffQ, BG1OffQ);
            Cut(188, MainBGOffQ, BarsOnQ, BG2OnQ);
            Cut(190.5f, MainBGOnQ, BarsOffQ, BG2OffQ);
            // ZoomN ends at 194.5 and ZoomS at 195, both before the cut at 195.5.
            mb(191.5f, slumpo ? ZoomS : ZoomN, 192);
            Cut(195.5f, MainBGOffQ, BarsOnQ, BG1OnQ);
            Cut(199.5f, MainBGOnQ, BarsOffQ, BG1OffQ);
        }
        mb(204, MainBGOff, slumpo ? 223 : 210);
        mb(204, BarsOn, 205);

        mb(224, MainBG, 225);
        mb(224, BarsOff, slumpo ? 251 : 225);
        mb(224, Thread1Final, 225);
        if (slumpo) WriteExtraTimeline();
        else
        {
            mb(224, PlasmaOffQ, 225);
            mb(232, PlasmaOn, 233);
            mb(234, ShowFinalResults, 999);
        }
    }

    private void WriteExtraTimeline()
    {
        mb(224, PlasmaOn, 233);
        if (!lowVfx)
        {
            mb(252, Thread1, 360);
            mb(252, Thread2, 360);
        }
        mb(252, lowVfx ? MainBGOff : MainBGOffQ, 365);
        mb(252, lowVfx ? PlasmaOff : PlasmaOffQ, 365);
        mb(252, BarsOn, 253);
        mb(256, BG1OnS, 257);
        // Fades for 8 beats and so ends at 320, just as the second layer takes over the shared
        // triangles.
        mb(312, BG1OffS, 313);
        mb(320, BG2OnS, 328);
        mb(360, BG2OffS, 363);

        mb(368, ZoomEnd, 999);
        mb(368, MainBG, 999);
        mb(368, BarsOff, 999);
        mb(368, Thread1Final, 999);
        mb(380, PlasmaOn, 999);
        mb(386, ShowFinalResults, 999);
    }

    private void Cut(float beat, params ReadOnlySpan<Action> actions)
    {
        // A start more than a beat after a cut no longer makes up for it.
        foreach (Action action in actions) mb(beat, action, beat + 1);
    }
}
