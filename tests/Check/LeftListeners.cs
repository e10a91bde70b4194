using System.Reflection;
using Ruckus.Content;
using Ruckus.Engine;

namespace Ruckus.Tests;

/// <summary>
/// Finds listeners that never let go of a static event. The event outlives the scene, and with it whatever listens.
/// Static classes and constructors live as long themselves. What is used again, as effects are, listens once more with each use, also to a hero; so do a passive
/// that acts, and an order.
/// </summary>
sealed class LeftListeners : ICheck
{
    public IEnumerable<string> Run()
    {
        var letGo = Calls("remove_").ToHashSet();
        return Calls("add_").Distinct().Where(one => !letGo.Contains(one) && !(one.Listener.IsAbstract && one.Listener.IsSealed))
            .Select(one => $"{one.Listener.Name} listens to {one.Event} and never lets go of it: it would still answer when its scene is gone, and twice when it is used again. "
                + "Give what it does there a name, and take that away by -= in Destroyed, or by AtEnd(() => ...) in an effect");
    }

    static IEnumerable<(Type Listener, string Event)> Calls(string kind)
    {
        foreach (var (one, told) in Heard(kind))
            if (one.Method.Name != ".cctor"
                && (told is MethodBase { IsStatic: true } || one.Method.Name is not ("Created" or "Started" or ".ctor") && Instruction.Outermost(one.Method.DeclaringType!).GetMethod("OnReused") is not null
                    || one.Method.Name == "GetEffect" || one.Method.GetCustomAttribute<RemoteAttribute>() is { From: From.Owner }))
                yield return (Instruction.Outermost(one.Method.DeclaringType!), $"{told.DeclaringType!.Name}.{told.Name.Replace(kind, "")}");
    }

    /// <summary>Some are no events but fields, as the death of a unit is.</summary>
    static IEnumerable<(Instruction, MemberInfo)> Heard(string kind)
    {
        var (code, combines) = (Instruction.All, kind == "add_" ? "Delegate.Combine" : "Delegate.Remove");
        for (var at = 0; at < code.Count; at++)
            if (code[at].Operand is MethodInfo { IsSpecialName: true } called && called.Name.StartsWith(kind))
                yield return (code[at], called);
            else if (code[at].Calls(combines) && code[at + 2] is { Operand: FieldInfo field } && field.DeclaringType != Instruction.Outermost(code[at].Method.DeclaringType!))
                yield return (code[at], field);
    }
}
