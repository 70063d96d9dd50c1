namespace Tessaroon;

/// <summary>Greets the player whose birthday the chat service tells.</summary>
public sealed class scrBirthdayCheck : QuorBase
{
    public SceneObject birthdayParticles = null!;

    public override void Update()
    {
        if (!DiscordController.isBirthday || birthdayParticles.ActiveSelf) return;
        Get<Text>()!.Content = QelString.Get("levelSelect.happyBirthday", ("user", DiscordController.currentUsername));
        birthdayParticles.SetActive(true);
    }
}
