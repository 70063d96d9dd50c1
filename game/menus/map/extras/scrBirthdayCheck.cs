namespace Tessaroon;

/// <summary>Greets players on their birthday, if `data/birthdays.txt` lists their account of the chat service.</summary>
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
