/*
 * Turns the state of a tile into an icon and outline sprite, with matching scale, angle, colour
 * and flip. UpdateIconSprite is the entry point: it handles end portals itself and leaves the rest
 * to ChooseIcon, which branches on floorIcon. That field is input and output at once, because the
 * animation setting and a detected change of direction are written back to it. AnimateSpeedIcon
 * works separately and replaces the sprites of animated speed icons according to the song
 * position.
 */
namespace Tessaroon;

/// <summary>Which icon the tile shows: what a level event chose, or what follows from the tile's own state.</summary>
public sealed partial class scrFloor
{
    private const double IconEpsilon = 1e-6;

    /// <summary>
    /// Without resetToDefault, scale, angle, colour and flip keep their values unless the chosen
    /// icon sets them itself.
    /// </summary>
    public void UpdateIconSprite(bool resetToDefault)
    {
        // isCustomPortal suffices alone. Otherwise the tile must be the last real one of a path
        // and have no icon chosen by the level.
        bool isEnd = controller.gameworld && nextfloor == null && !isFake && !usedCustomFloorIcon || isCustomPortal;
        if (resetToDefault) ResetIconAppearance(isHidden: hideIcon && !isEnd);
        if (isEnd)
        {
            ShowIcon(gc.sprPortal, null);
            if (isCustomPortal && Object.GetInChildren<scrPortalParticles>() == null) SpawnPortalParticles();
        }
        else
        {
            // Particles must go when a tile stops being the end, for example because another tile
            // now follows it.
            if (controller.gameworld && !checkIsPortal) RemovePortalParticles();
            floorIcon = ApplyAnimationSetting(floorIcon);
            ChooseIcon();
        }
        // Make sure that opacity and icon colour are applied again.
        if (lastFrame.Value.Opacity != float.MinValue) lastFrame.Writable.Opacity = float.MinValue;
    }

    /// <summary>Updates a speed icon after the player has changed whether they are animated.</summary>
    public void UpdateSpeedIcon()
    {
        // Compares first, so tiles whose icon doesn't depend on the setting skip the update.
        if (ApplyAnimationSetting(floorIcon) != floorIcon) UpdateIconSprite(resetToDefault: false);
    }

    private void ChooseIcon()
    {
        switch (floorIcon)
        {
            case FloorIcon.None:
                ShowSwirlIfDirectionChanges();
                break;
            case FloorIcon.Swirl:
                ShowSwirl();
                break;
            case FloorIcon.Checkpoint:
                ShowCheckpointIcon();
                break;
            case FloorIcon.Vfx when isEditingLevel:
                ShowEventIcon();
                break;
            // These icons only mark events for level makers, so they aren't shown while playing.
            case FloorIcon.Vfx:
            // The condition belongs to this label only: Vfx gets here whenever no level is being
            // edited, while SameSpeed and OneVfx show their own sprites during a pause, through
            // the default case.
            case FloorIcon.SameSpeed or FloorIcon.OneVfx when !controller.paused:
                ShowPortalOrNoIcon();
                break;
            case FloorIcon.Snail or FloorIcon.DoubleSnail or FloorIcon.Rabbit or FloorIcon.DoubleRabbit
                or (>= FloorIcon.AnimatedSnail and <= FloorIcon.AnimatedDoubleRabbit) when isFake && graySetSpeedIcon:
                ShowIcon(StillFrame(floorIcon), null);
                break;
            // Animated speed icons get the same sprites as still ones here, until AnimateSpeedIcon
            // replaces them. Icons that SpritesOf doesn't list yield two nulls.
            default:
                (Sprite? icon, Sprite? outlineIcon) = SpritesOf(floorIcon);
                ShowIcon(icon, outlineIcon);
                if (floorIcon is FloorIcon.HoldArrowShort or FloorIcon.HoldArrowLong) TurnHoldArrow();
                break;
        }
    }

    private static (Sprite? Icon, Sprite? Outline) SpritesOf(FloorIcon icon) => icon switch
    {
        FloorIcon.Snail or FloorIcon.AnimatedSnail => (gc.sprIconSnail, gc.sprOutlineSnail),
        FloorIcon.DoubleSnail or FloorIcon.AnimatedDoubleSnail => (gc.sprIconDoubleSnail, gc.sprOutlineDoubleSnail),
        FloorIcon.Rabbit or FloorIcon.AnimatedRabbit => (gc.sprIconRabbit, gc.sprOutlineRabbit),
        FloorIcon.DoubleRabbit or FloorIcon.AnimatedDoubleRabbit => (gc.sprIconDoubleRabbit, gc.sprOutlineDoubleRabbit),
        FloorIcon.SameSpeed => (gc.sprIconSameSpeed, gc.sprOutlineSameSpeed),
        FloorIcon.OneVfx => (gc.sprIconVfx, null),
        FloorIcon.HoldArrowShort => (gc.sprIconHoldArrowShort, gc.sprOutlineHoldArrowShort),
        FloorIcon.HoldArrowLong => (gc.sprIconHoldArrowLong, gc.sprOutlineHoldArrowLong),
        FloorIcon.HoldReleaseShort => (gc.sprIconHoldReleaseShort, gc.sprOutlineHoldReleaseShort),
        FloorIcon.HoldReleaseLong => (gc.sprIconHoldReleaseLong, gc.sprOutlineHoldReleaseLong),
        FloorIcon.MultiPlanetTwo => (gc.sprIconMultiPlanetTwo, gc.sprOutlineMultiPlanetTwo),
        FloorIcon.MultiPlanetThreeMore => (gc.sprIconMultiPlanetThreeMore, gc.sprOutlineMultiPlanetThreeMore),
        FloorIcon.MultiPlanetThreeLess => (gc.sprIconMultiPlanetThreeLess, gc.sprOutlineMultiPlanetThreeLess),
        _ => (null, null),
    };

    /// <summary>
    /// Shows the twirl icon where the direction changes, even without an event, unless the level explicitly chose no icon.
    /// </summary>
    private void ShowSwirlIfDirectionChanges()
    {
        bool isPuzzleTwirl = controller.isPuzzleRoom && isSwirl;
        // The first tile has no predecessor to compare with, and the upper bound keeps seqID - 1 a
        // valid index.
        bool changesDirection = controller.gameworld && seqID > 0 && seqID <= lm.listFloors.Count && isCCW != lm.listFloors[seqID - 1].isCCW;
        // While the editor filters events by type, it hides most other icons.
        changesDirection &= !controller.paused || GCS.filteredEvent == LevelEventType.None;
        // The result is stored, so the next UpdateIconSprite goes straight to the Swirl case of
        // ChooseIcon.
        if (!usedCustomFloorIcon && (isPuzzleTwirl || changesDirection)) floorIcon = FloorIcon.Swirl;
        // floorIcon was None on entry, so it is Swirl only if the line above set it. If nothing is
        // shown outside the game world, the present sprites stay untouched.
        bool showsSwirl = floorIcon == FloorIcon.Swirl && (!controller.gameworld || changesDirection && !freeroamGenerated);
        if (showsSwirl) ShowSwirl();
        else if (controller.gameworld) ShowPortalOrNoIcon();
    }

    private void ShowSwirl()
    {
        double turn = PlanetTurnRad();
        // Red marks turns of less than half a circle. The limit lies just below pi, so a straight
        // tile stays blue even if single precision rounds its turn slightly down: 1.57 is red,
        // 3.1415925 is blue.
        bool isRed = isFake ? redSwirl : turn < 3.1415918;
        if (freeroamGenerated) isRed = isCCW;
        ShowIcon(isRed ? gc.sprIconSwirlRed : gc.sprIconSwirlBlue, gc.sprOutlineSwirl);
        if (isFake) return;
        // Field tiles flip the opposite way: on the path counterclockwise tiles are flipped, in a
        // field the clockwise ones.
        SetIconFlipped(isCCW != freeroamGenerated);
        // Points the icon along the middle of the turn. An entry angle of -pi/2 and a clockwise
        // turn of pi give -pi/2 + pi/2 = 0.
        float entry = (float)entryangle, halfTurn = (float)(isCCW ? -turn : turn) / 2;
        SetIconAngle(entry + halfTurn);
    }

    private void TurnHoldArrow()
    {
        if (isFake) return;
        float turnRad = (float)(isCCW ? -PlanetTurnRad() : PlanetTurnRad());
        // Entry angle plus signed turn is the direction in which the planet leaves; the icon is
        // set a quarter turn behind it. Entry -pi/2 and a clockwise turn of pi give 0.
        SetIconAngle((float)entryangle + turnRad - MathF.PI / 2);
    }

    private void ShowCheckpointIcon()
    {
        // The pause check applies only to the hit margin limit; speed trials show the bare outline
        // even while paused.
        if (GCS.speedTrialMode || !controller.paused && GCS.hitMarginLimit == HitMarginLimit.PurePerfectOnly)
        {
            ShowIcon(null, gc.sprOutlineCheckpoint);
            return;
        }
        var checkpoint = Get<ffxCheckpoint>();
        if (checkpoint == null && !isFake) Log.Message($"Null checkpoint component??? At floor {seqID}");
        // With seqID 40 and an offset of -2, the icon is lit once checkpointNum reaches 38.
        // Without the component it stays unlit.
        bool isLit = checkpoint != null && GCS.checkpointNum >= seqID + checkpoint.checkpointTileOffset;
        ShowIcon(isLit ? gc.sprIconCheckpointLit : gc.sprIconCheckpoint, gc.sprOutlineCheckpoint);
    }

    private void ShowEventIcon()
    {
        SetIconColor(editor.vfxIconColor);
        if (eventIcon == LevelEventType.None)
        {
            ShowIcon(gc.sprIconVfx, null);
            return;
        }
        // An event type without an entry yields null, and so no icon.
        ShowIcon(GCS.levelEventIcons.GetValueOrDefault(eventIcon), null);
        SetIconScale(0.6f);
        SetIconAngle(0);
    }

    private void ShowPortalOrNoIcon()
    {
        // Unlike isEnd, this ignores usedCustomFloorIcon. A last tile whose custom icon isn't
        // shown at the moment thus still gets its portal.
        bool isLast = controller.gameworld && nextfloor == null && !isFake;
        ShowIcon(isLast || checkIsPortal ? gc.sprPortal : null, null);
    }

    private void ShowIcon(Sprite? icon, Sprite? outlineIcon)
    {
        SetIconSprite(icon);
        SetIconOutlineSprite(outlineIcon);
    }

    private void ResetIconAppearance(bool isHidden)
    {
        // Hides by scale, so the sprites can still be set while the icon is invisible.
        SetIconScale(isHidden ? 0 : 1);
        SetIconAngle(0);
        SetIconColor(Color.White);
        // Fake tiles keep their flip, because ShowSwirl returns before it would set it again.
        if (!isFake) SetIconFlipped(false);
    }

    private void RemovePortalParticles()
    {
        if (Transform.Children.Count == 0) return;
        foreach (
            scrPortalParticles portal in Object.GetAllInChildren<scrPortalParticles>(includeInactive: true))
            portal.Object.Destroy(atOnce: true);
    }

    /// <summary>The planet's turn on the tile, in single precision. 0 counts as a full turn, except on midspins.</summary>
    private double PlanetTurnRad()
    {
        double turn = scrMisc.GetAngleMoved((float)entryangle, (float)exitangle, !isCCW);
        // The tolerance absorbs rounding: a turn of 0.0000005 becomes 2 pi, but stays as it is on
        // a midspin.
        return Math.Abs(turn) <= IconEpsilon && !midSpin ? scrMisc.TwoPi : turn;
    }

    /// <summary>Speed icons are animated or still, as chosen by the player. All other icons stay the same.</summary>
    private static FloorIcon ApplyAnimationSetting(FloorIcon icon)
    {
        bool isAnimated = Persistence.animateSpeedChange;
        return icon switch
        {
            FloorIcon.Snail or FloorIcon.AnimatedSnail => isAnimated ? FloorIcon.AnimatedSnail : FloorIcon.Snail,
            FloorIcon.DoubleSnail or FloorIcon.AnimatedDoubleSnail =>
                isAnimated ? FloorIcon.AnimatedDoubleSnail : FloorIcon.DoubleSnail,
            FloorIcon.Rabbit or FloorIcon.AnimatedRabbit => isAnimated ? FloorIcon.AnimatedRabbit : FloorIcon.Rabbit,
            FloorIcon.DoubleRabbit or FloorIcon.AnimatedDoubleRabbit =>
                isAnimated ? FloorIcon.AnimatedDoubleRabbit : FloorIcon.DoubleRabbit,
            _ => icon,
        };
    }

    /// <summary>Animates speed icons in the tempo of their tile; on the path, until the planets have reached it.</summary>
    private void AnimateSpeedIcon()
    {
        // The range check relies on the animated speed icons being adjacent in the enum.
        if (floorIcon is < FloorIcon.AnimatedSnail or > FloorIcon.AnimatedDoubleRabbit || isEditingLevel || !controller.gameworld)
            return;
        if (isFake && graySetSpeedIcon) return;
        if (!isFake && controller.currentSeqID >= seqID)
        {
            ShowIcon(StillFrame(floorIcon), null);
            return;
        }
        (Sprite[] frames, int stillIndex) = FramesOf(floorIcon);
        float beatSeconds = 60 / (conductor.bpm * speed), time = (float)conductor.songposition_minusi;
        // Remainder within two beats, rounded down so that it isn't negative before the song
        // starts. At 120 bpm and speed 2 a beat lasts 0.25 s, and a time of -0.1 gives -0.1 + 0.5
        // = 0.4, the second beat.
        float phase = time - 2 * beatSeconds * MathF.Floor(time / (2 * beatSeconds));
        // The first beat uses the pair at offset 3, the second the pair at offset 1; each outline
        // follows its icon. For double icons these are 8 and 9, then 6 and 7.
        int frame = stillIndex + (phase < beatSeconds ? 3 : 1);
        ShowIcon(frames[frame], frames[frame + 1]);
    }

    /// <summary>The grey, still version of a speed icon.</summary>
    private static Sprite StillFrame(FloorIcon icon)
    {
        (Sprite[] frames, int stillIndex) = FramesOf(icon);
        return frames[stillIndex];
    }

    /// <summary>
    /// Each array holds blocks of five sprites, one still frame and two pairs of icon and outline,
    /// with the double icon's block second. Pass only speed icons, because anything that isn't a
    /// snail counts as a rabbit.
    /// </summary>
    private static (Sprite[] Frames, int StillIndex) FramesOf(FloorIcon icon)
    {
        bool isSlow =
            icon is FloorIcon.Snail or FloorIcon.DoubleSnail or FloorIcon.AnimatedSnail or FloorIcon.AnimatedDoubleSnail;
        bool isDouble = icon
            is FloorIcon.DoubleSnail or FloorIcon.DoubleRabbit or FloorIcon.AnimatedDoubleSnail or FloorIcon.AnimatedDoubleRabbit;
        return (isSlow ? gc.snailSpritesArr : gc.rabbitSpritesArr, isDouble ? 5 : 0);
    }
}
