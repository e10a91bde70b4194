using System.Reflection;
using System.Reflection.Emit;

namespace Ruckus.Content;

/// <summary>Finds a limit that asks how often one player has done something, and counts it for another one: "if (account.Today.Gifts &lt; 5) other.Today.Gifts++" holds nobody back.</summary>
sealed class LimitOfAnother : ICheck
{
    public IEnumerable<string> Run()
    {
        var code = Instruction.All;
        var uses = from at in Enumerable.Range(2, code.Count - 2)
                   where code[at].Operand is MethodInfo { IsStatic: false, IsSpecialName: true } read && read.Name.StartsWith("get_") && read.ReturnType == typeof(int)
                       && read.Module.Name == "Ruckus.Services.dll"
                   let isCounted = code[at - 1].Code == OpCodes.Dup // "account.Kills++"
                   select (At: at, IsCounted: isCounted, Whose: WhoseIs(isCounted ? at - 2 : at - 1));
        return from counter in uses.GroupBy(one => (code[one.At].Method, code[one.At].Operand))
               let counted = counter.Where(one => one.IsCounted).Select(one => one.Whose).ToHashSet()
               let asked = counter.Where(one => !one.IsCounted).ToArray()
               where counted.Count > 0 && asked.Length > 0 && !asked.Any(one => counted.Contains(one.Whose)) && counter.All(one => IsAccount(code[one.At].Method, one.Whose))
               select $"{ShownInVain.NameOf(counter.Key.Method)} asks one player for {((MethodInfo)counter.Key.Operand!).Name[4..]}, and counts it for another one: who has had enough goes on getting more. Ask him for whom it counts";

        // "account.Today.Kills" is the account's.
        (object?, int?, int?) WhoseIs(int at)
        {
            while (code[at].Operand is MethodInfo { IsStatic: false, IsSpecialName: true })
                at--;
            return (code[at].Operand, code[at].Local, code[at].Argument);
        }

        // Of something else that was kept before, as in "var today = account.Today", nobody can tell here whose it is.
        static bool IsAccount(MethodBase method, (object? Field, int? Local, int? Argument) whose) => "Account" == (whose.Field is FieldInfo field ? field.FieldType
            : whose.Local is { } place ? method.GetMethodBody()!.LocalVariables[place].LocalType
            : whose.Argument is { } given && given >= (method.IsStatic ? 0 : 1) ? method.GetParameters()[given - (method.IsStatic ? 0 : 1)].ParameterType : null)?.Name;
    }
}
