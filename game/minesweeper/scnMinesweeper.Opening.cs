/*
 * Decides what happens when the countdown on a tile has run out. TryRevealTile starts the ending
 * on the last board; on the others it asks the field to open the tile and leads to Fail, to Win or
 * back to play. ShowOpened draws each tile the field opens, and Win and Fail set the flags that
 * stop further countdowns.
 */
namespace Tessaroon;

/// <summary>What opening a tile does: numbers, a mine, or the end of the board.</summary>
public sealed partial class scnMinesweeper
{
    private static readonly Color mineColor = new(1, 0, 0);

    private void TryRevealTile(int index)
    {
        if (isLastStage)
        {
            PlayEnding();
            return;
        }
        // Must come before the mine check: it clears the first tile and its neighbours, so the
        // first opening never fails and always spreads.
        if (field.revealedFloors == 0) field.MoveBombsAt(index);
        if (field.hasBomb[index])
        {
            Fail();
            return;
        }
        // May open many tiles, calling ShowOpened for each, so the board is checked only
        // afterwards.
        field.Reveal(index, ShowOpened);
        if (field.IsCleared) Win();
    }

    private void ShowOpened(int index)
    {
        scrFloor floor = floors[index];
        // The stored value is one higher than the number of mines, as 0 means hidden: a 4 is shown
        // as 3.
        int count = field.tileValue[index] - 1;
        if (count > 0)
        {
            Text number = TileTemplates.Number(floor).letterText;
            (number.Content, number.Color, number.Size) = (count.ToString(), Color.Hex(colors[count]), 36);
        }
        floor.SetColor(Color.Hex(colorPressed));
        // What is open recedes, so that one sees at a glance what is left.
        floor.SetOpacity(0.3f);
        floor.Transform.LocalScale = new Vector3(0.8f, 0.8f, 1);
        floor.Transform.ScaleTo(1, 0.5f, Ease.OutSine);
    }

    private void Win()
    {
        // Keeps a second call from counting and saving another clear.
        if (won) return;
        won = true;
        controller.responsive = false;
        if (isLastStage)
        {
            Persistence.kaboomClears++;
            Persistence.Save();
        }
        else uiController.txtCountdown.Content = QelString.Get("status.congratulations");
        uiController.txtPressToStart.Get<scrPressToStart>()!.Ask("GoOn");
        scrFlash.Flash(Color.White.WithAlpha(0.3f));
        scrSfx.instance.OrNull()?.PlaySfx(SfxSound.Applause, MixerGroup.SfxParent);
        for (int i = 0; i < floors.Length; i++)
            if (field.hasBomb[i]) FallAway(floors[i]);
    }

    private static void FallAway(scrFloor floor)
    {
        const float seconds = 3;
        floor.coll!.Enabled = false;
        floor.MoveToBack();
        floor.TweenOpacity(0, seconds, Ease.InCubic);
        floor.Transform.ScaleTo(0.5f, seconds, Ease.InCubic);
        floor.Transform.MoveYTo(floor.Transform.Position.Y - 2, seconds, Ease.InCubic);
        // All four tweens last equally long, so the tile is switched off when it has faded out.
        floor.Transform.TurnTo(45, seconds, Ease.InCubic).OnComplete(() => floor.Object.SetActive(false));
    }

    private void Fail()
    {
        dead = true;
        controller.FailAction(overload: false, multipress: false, failMessage: "", hitbox: false);
        StopCountdownAudio();
        Persistence.kaboomDeaths++;
        Persistence.Save();
        // The mine that was hit shows at once, the others at random moments within half a second.
        for (int i = 0; i < floors.Length; i++)
            if (field.hasBomb[i]) ShowMine(i, i == selectedFloor ? 0 : 0.5f * Chance.Share);
    }

    private void ShowMine(int index, float delaySeconds)
    {
        const float seconds = 0.33f, size = 0.9f;
        scrFloor floor = floors[index];
        Tweens.To(() => floor.floorRenderer.color, floor.SetTileColor, mineColor, seconds).WithDelay(delaySeconds).WithTarget(
            floor);
        // The tile under the planet only turns red and gets no mine on top.
        if (index == selectedFloor) return;
        // Not over a shadow: on a board that would be the next tile.
        scrSpike mine = SpikeTemplate.Make(floor.Transform.Position);
        mine.displayShadow = false;
        mine.ballSprite.SetState(Chance.Range(0, mine.ballSprite.frames.Count - 1));
        // Keeps the mine invisible until its delay has passed.
        mine.Transform.LocalScale = Vector3.Zero;
        mine.Transform.ScaleTo(size, seconds, Ease.OutBack).WithDelay(delaySeconds);
    }
}
