namespace Tessaroon;

/// <summary>Shows the talk before a level without the level, if it is due: `./play --scene "Talk T2-2"`.</summary>
public sealed class TalkStage : Component
{
    public string level = "";

    public override void OnCreate() => LevelCutscenes.Open(level);
}
