using System.Reflection;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Finds whoever takes the nearest of some units, and never asks whether it lives: a ruin or a fallen hero stays where he was.</summary>
sealed class NearestOfTheDead : ICheck
{
    const int deepest = 3;

    /// <summary>An area forgets who falls in it.</summary>
    static readonly string[] asked = ["get_dead", nameof(ObjectActor.dead), "IsAttackable", nameof(AreaEffect.GetObjectActorsAround)];

    /// <summary>Whoever builds the arena does it before anybody fights there.</summary>
    public IEnumerable<string> Run()
    {
        Dictionary<Type, ILookup<MethodBase, Instruction>> read = [];
        foreach (var one in Instruction.All.Where(one => one.Method.Module != typeof(Instruction).Module && one.Operand is MethodInfo { Name: "MinBy", IsGenericMethod: true } pick && pick.GetGenericArguments()[0].IsAssignableTo(typeof(ObjectActor))))
            if (!Asks(one.Method, 0))
                yield return $"{SourceFiles.Outermost(one.Method.DeclaringType!).Name}.{one.Method.Name} takes the nearest of some units, and never asks whether it is dead: who has fallen lies there for a while, and a ruin for ever";

        bool Asks(MethodBase method, int depth)
        {
            if (!read.TryGetValue(method.DeclaringType!, out var bodies))
                read[method.DeclaringType!] = bodies = Instruction.Of(method.DeclaringType!).ToLookup(one => one.Method);
            var named = bodies[method].Select(one => one.Operand).OfType<MemberInfo>().ToArray();
            return named.Any(member => asked.Contains(member.Name))
                || depth < deepest && named.OfType<MethodInfo>().Any(called => (called.ReturnType != typeof(void) || called.Name[0] == '<') && Instruction.Program.Contains(called.DeclaringType?.Assembly) && Asks(called, depth + 1));
        }
    }
}
