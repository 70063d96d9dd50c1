namespace Tessaroon;

/// <summary>Damage from misses and double presses.</summary>
internal sealed class PressDamage(scrController controller)
{
    /// <summary>Number of harmless double presses since the last single press.</summary>
    public int HarmlessMultipressCount { get; private set; }

    /// <summary>Applies the damage of a press. Returns true if it is enough to fail the run.</summary>
    public bool Apply(bool multipress, bool applyMultipressDamage, bool skipDamage, HitMargin hitMargin)
    {
        scrFloor floor = controller.currFloor!;
        bool hasFailed = multipress && !applyMultipressDamage && CountMultipressAndCheckOverload(floor);
        if (applyMultipressDamage || !multipress)
        {
            if (!skipDamage) hasFailed |= controller.failbar.Damage(multipress);
            if (controller.gameworld && !(controller.noFail && hasFailed) && !floor.hideJudgment)
                controller.missesOnCurrFloor.Add(controller.chosenPlanet.MarkMiss());
        }
        bool breaksLimit = GCS.hitMarginLimit == HitMarginLimit.PurePerfectOnly && hitMargin != HitMargin.Perfect;
        if (!breaksLimit || controller.noFail || floor.freeroam) return hasFailed;
        string judgement = QelString.Get("HitMargin." + hitMargin);
        string explanation = QelString.Get("status.purePerfectOnlyExplainer", ("judgement", judgement));
        controller.FailAction(overload: false, multipress: false, explanation, hitbox: false);
        return true;
    }

    public void ResetMultipresses() => HarmlessMultipressCount = 0;

    /// <summary>
    /// Counts a harmless double press, except on extremely short tiles. Returns true if there were too many in a row, which
    /// usually fails the run.
    /// </summary>
    private bool CountMultipressAndCheckOverload(scrFloor floor)
    {
        const int countAfterOverload = 4;
        double turnAngle = scrMisc.GetAngleMoved(floor.entryangle, floor.exitangle, !floor.isCCW);
        scrConductor conductor = scrConductor.instance;
        double seconds = scrMisc.AngleToTime(turnAngle, conductor.bpm * controller.speed * conductor.song.Pitch);
        if (seconds > GCS.msPerTileConsecLimit / 1000) HarmlessMultipressCount++;
        if (HarmlessMultipressCount <= GCS.multipressOverload) return false;
        HarmlessMultipressCount = countAfterOverload;
        controller.FailAction(overload: true, multipress: true, "", hitbox: false);
        return true;
    }
}
