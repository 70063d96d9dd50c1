namespace Tessaroon;

/// <summary>The face and the costume of a planet; one hides the other.</summary>
public partial class PlanetRenderer
{
    public void ToggleCostume(bool on, bool isRed) { } // declared only
    public void ToggleAllSpecialPlanetsCostumeMode(bool on) { } // declared only
    public void ToggleSpecialPlanetCostumeMode(SceneObject? look, bool on, string suffix) { } // declared only
    public void SetEmojiMode(bool enabled, bool pulse = false) { } // declared only
    public void ChangeFace(bool pulse, bool unscaled = false) { } // declared only
}
