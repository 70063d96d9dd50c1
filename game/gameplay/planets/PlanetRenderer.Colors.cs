namespace Tessaroon;

/// <summary>The colours of a planet's parts and the looks a player can choose.</summary>
public partial class PlanetRenderer
{
    public void SetRingColor(Color color) { } // declared only
    public void SetCoreColor(Color color) { } // declared only
    public void SetFaceColor(Color color) { } // declared only
    public void SetPlanetColor(Color color) { } // declared only
    public void SetTailColor(Color color) { } // declared only
    public void SetParticleSystemColor(ParticleSystem system, Color baseColor, Color startColor) { } // declared only
    public void SetExplosionColor(Color color1, Color color2) { } // declared only
    public Color GetPlanetColor() => default; // declared only
    public Color GetTailColor() => default; // declared only
    public void SetRainbow(bool enabled) => rainbow = enabled;

    public void EnableCustomColor() { } // declared only
    public void DisableCustomColor(bool isRed, int choice = -1) { } // declared only
    public void SwitchToGold() { } // declared only
    public void SwitchToOverseer() { } // declared only
    public void RemoveGold() { } // declared only
    public void RemoveOverseer() { } // declared only
    public void DisableAllSpecialPlanets() { } // declared only
    public void ToggleSpecialPlanet(SceneObject? look, bool on, string suffix) { } // declared only
    public void SetColor(PlanetColor choice, bool isRed, bool skipSaving = false) { } // declared only
    public void LoadPlanetColor(bool isRed) { } // declared only
}
