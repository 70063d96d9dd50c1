namespace Tessaroon;

/// <summary>The smallest cutscene that shows nearly everything a line can do, as a template to copy.</summary>
public sealed class TemplateCutscene : PemmelCutsceneScript
{
    public override void OnCreate()
    {
        base.OnCreate();
        runnables["Die"] = Die;
        dialog.AddRange(Enumerable.Range(1, 5).Select(static i => QelString.Get($"zephraneStory.template.{i}")));
    }

    private static void Die()
    {
        controller.planetarySystem.planetList[0].Die();
        controller.FailAction(false, false, "", false);
    }
}
