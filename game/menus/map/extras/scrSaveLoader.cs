namespace Tessaroon;

/// <summary>For a button: forgets the highest level and begins at the intro.</summary>
public sealed class scrSaveLoader : QuorBase
{
    public void ClearData()
    {
        Log.Message("cleared data");
        GCS.maxLevel = 0;
        KeyValueStore.SetInt("maxlevel", 0);
        KeyValueStore.Save();
        LoadScene("scnIntro");
    }
}
