using System.Reflection;
using System.Reflection.Emit;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Finds whoever takes the nearest of some units, and never asks whether it lives: a ruin or a fallen hero stays where he was.</summary>
sealed class NearestOfTheDead : ICheck
{
    const int deepest = 3;

    /// <summary>An area forgets who falls in it.</summary>
    static readonly string[] asked = ["get_dead", nameof(ObjectActor.dead), "IsAttackable", nameof(AreaEffect.GetObjectActorsAround)];

    /// <summary>What does somebody good.</summary>
    static readonly string[] helps = [nameof(ObjectActor.addHealth), $"get_{nameof(ObjectActor.Health)}", nameof(OwedChanges.Shield)];

    /// <summary>Whoever builds the arena does it before anybody fights there. What passives are given lives.</summary>
    public IEnumerable<string> Run()
    {
        Dictionary<Type, ILookup<MethodBase, Instruction>> read = [];
        foreach (var one in Instruction.All.Where(one => one.Method.Module != typeof(Instruction).Module && one.Operand is MethodInfo { Name: "MinBy" or "OrderBy", IsGenericMethod: true } pick
            && pick.GetGenericArguments()[0].IsAssignableTo(typeof(ObjectActor)) && (pick.Name == "MinBy" || TakesFirst(one.Method))))
        {
            var place = ShownInVain.NameOf(one.Method);
            if (!one.Method.DeclaringType!.IsAssignableTo(typeof(IPassiveEffect)) && !Asks(one.Method, 0))
                yield return $"{place} takes the nearest or weakest of some units, and never asks whether it is dead: who has fallen lies there for a while, and a ruin for ever";
            var measure = Instruction.OfMethod(one.Method).TakeWhile(before => before.At < one.At).LastOrDefault(before => before.Code == OpCodes.Ldftn).Operand as MethodBase;
            var asks = measure is null ? [] : Instruction.OfMethod(measure).ToList(); // it may be handed on
            if (asks.Exists(ask => ask.Calls("get_health")) && !asks.Exists(ask => ask.Calls("get_maxHealth")) && Instruction.All.Any(deed => SourceFiles.Outermost(deed.Method.DeclaringType!) == SourceFiles.Outermost(one.Method.DeclaringType!) && helps.Any(deed.Calls)))
                yield return $"{place} helps whoever has the least health, and that may be a slender hero who is well, beside a strong one who is about to fall: go by health / maxHealth";
        }

        // Of some that others have chosen, these know whether they live.
        static bool TakesFirst(MethodBase method) => Array.TrueForAll(method.GetParameters(), given => !given.ParameterType.IsGenericType)
            && Instruction.OfMethod(method).Any(one => one.Calls("Enumerable.First") || one.Calls("Enumerable.FirstOrDefault"));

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
