/*
 * Finds the main script of the current scene and invokes one of its instance methods by
 * reflection, public or not. Only methods whose parameters can all be filled in without a script's
 * help qualify. A returned IEnumerator is started as a routine on the same script.
 */
using System.Collections;
using System.Reflection;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>Calls a method of the scene's main script by its name.</summary>
internal static class SceneCalls
{
    public static void Call(string name)
    {
        Component controller = FindMainScript();
        const BindingFlags all = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        // Of several overloads, the one with the fewest parameters wins, so Stop() goes before
        // Stop(bool).
        MethodInfo method = controller.GetType().GetMethods(all).Where(each => each.Name == name)
            .OrderBy(static each => each.GetParameters().Length)
                .FirstOrDefault(static each => Array.TrueForAll(each.GetParameters(), CanOmit))
            ?? throw new StepException($"{controller.GetType().Name} has no method {name} that can be called without arguments");
        // Errors of the method arrive wrapped in a TargetInvocationException, which is why
        // SceneCommand prints the inner exception.
        object? result = method.Invoke(controller, [.. method.GetParameters().Select(DefaultValueOf)]);
        if (result is IEnumerator routine) controller.StartRoutine(routine);
    }

    /// <summary>The script with the same name as the scene, or else the one that runs levels.</summary>
    private static Component FindMainScript()
    {
        string scene = QuorBase.sceneName;
        return World.FindAll<QuorBase>().Find(each => each.GetType().Name == scene)
            ?? (Component?)scrController.instance.OrNull() ?? throw new StepException("this scene has no main script");
    }

    private static bool CanOmit(ParameterInfo parameter) =>
        parameter.HasDefaultValue || parameter.ParameterType == typeof(bool);

    /// <summary>
    /// A bool gets false even if it declares true as its default.
    /// </summary>
    private static object? DefaultValueOf(ParameterInfo parameter) =>
        parameter.ParameterType == typeof(bool) ? false : parameter.DefaultValue;
}
