/*
 * Ends the run visually and audibly. Die either calls Explode at once or first draws the orbit in
 * by shrinking the pivot's cosmeticRadius to zero, with Explode following only for
 * CrumbleAndExplode. Explode flashes the screen, plays the enabled sounds and kills the planets in
 * planetList.
 */
namespace Tessaroon;

/// <summary>How the ring ends when a run fails.</summary>
public partial class PlanetarySystem
{
    public enum DeathAnimation
    {
        Explode = 0,
        CrumbleAndExplode = 1,
        Crumble = 2,
    }

    /// <summary>The callback comes half a second later, also while the game stands still.</summary>
    public void Die(DeathAnimation animation, Action? callback = null)
    {
        if (animation == DeathAnimation.Explode) Explode();
        else
        {
            // Held in a local so that the tween keeps changing the same planet if chosenPlanet
            // changes meanwhile.
            scrPlanet pivot = chosenPlanet;
            if (GCS.playDeathSound) PlaySound(SfxSound.PlanetPreExplosion, 0.5f);
            Tween pull = Tweens.To(() => pivot.cosmeticRadius, value => pivot.cosmeticRadius = value, 0, 0.5f).WithTarget(pivot);
            if (animation == DeathAnimation.CrumbleAndExplode) pull.OnComplete(Explode);
        }
        // Timed separately from the pull, so the callback must not rely on a delayed Explode
        // having run.
        if (callback != null) Tweens.Call(0.5f, callback).OnRealTime().WithTarget(this);
    }

    public void Explode()
    {
        scrFlash.Flash(Color.White.WithAlpha(0.3f));
        if (GCS.playDeathSound)
        {
            bool isNewBest = controller.endLevelInfo.newBestType == NewBestType.Jingle;
            PlaySound(isNewBest ? SfxSound.PlanetExplosionHighscore : SfxSound.PlanetExplosion, 0.5f);
        }
        // Independent of playDeathSound, so both sounds can play together.
        if (GCS.playScream) PlaySound(SfxSound.Scream, 0.6f);
        foreach (scrPlanet planet in planetList) planet.Die();
    }

    private static void PlaySound(SfxSound sound, float volume) =>
        scrSfx.instance.PlaySfx(sound, MixerGroup.SfxParent, volume);
}
