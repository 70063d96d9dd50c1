using Tessaroon.Engine;

namespace Tessaroon.Tests.Level;

public class DefinitionTests : LevelTest
{
    [Fact]
    public void EveryTypeOfEventHasADefinition()
    {
        foreach (LevelEventType type in Enum.GetValues<LevelEventType>().Except([LevelEventType.None]))
            Assert.Equal(type, (EditorConstants.IsSetting(type) ? GCS.settingsInfo : GCS.levelEventsInfo)[type.ToString()].type);
    }

    [Fact]
    public void ANewLevelHasEverySettingThatTheGameReads()
    {
        var level = new LevelData();
        level.Setup();
        foreach (System.Reflection.PropertyInfo setting in typeof(LevelData).GetProperties()) setting.GetValue(level);
        Assert.Equal(10, level.angleData.Count);
    }
}
