using System.Reflection;
using System.Reflection.Emit;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// Finds who sets by himself what <see cref="OwedChanges"/> lends of a unit: its speed, its protection, its silence. Tried alone it looks right; but whoever
/// sets it back also ends what others have done to the unit meanwhile, or makes it last for ever.
/// </summary>
sealed class SetNotLent : ICheck
{
    /// <summary>Instructions between a unit and what is done to it.</summary>
    const int near = 30;

    static readonly string[] rules = ["Abilities/", "Actors/", "Ai/", "Arena/", "Combat/", "Items/"];

    /// <summary>Nobody lends these: what is added to them or taken stays so.</summary>
    static readonly Type[] kept = [typeof(Health), typeof(Level), typeof(Experience)];

    public IEnumerable<string> Run()
    {
        var code = Instruction.All;
        var deeds = typeof(OwedChanges).GetNestedTypes(BindingFlags.NonPublic).Append(typeof(OwedChanges)).SelectMany(Instruction.Of).Select(one => one.Operand).OfType<MethodInfo>()
            .Where(deed => deed.ReturnType == typeof(void) && deed.DeclaringType!.IsAssignableTo(typeof(ObjectActor)) && deed.Name != nameof(ObjectActor.ShowStatus)).ToList(); // that ends by itself
        // By any name: hero.SetAttackable(false), hero.invulnerable = true; hero.Speed.Value = 0, hero.speed = 0.
        HashSet<object> lent =
        [
            .. deeds, .. deeds.SelectMany(Instruction.OfMethod).Where(IsSet).Select(one => one.Operand!),
            .. typeof(ObjectActor).GetProperties().Select(one => one.SetMethod).OfType<MethodInfo>().Where(set => Instruction.OfMethod(set).Any(IsLent)),
        ];
        return from at in Enumerable.Range(0, code.Count)
               let one = code[at]
               where (one.Operand is { } set && lent.Contains(set) && !one.IsLoad || one.Calls("ActorAttributeBase.set_Value") || one.Calls("Speed.changeSpeed")) && rules.Any(SourceFiles.Of(one.Method).StartsWith)
               let owner = SourceFiles.Outermost(one.Method.DeclaringType!)
               where owner != typeof(OwedChanges) && !owner.IsAssignableTo(typeof(ObjectActor)) && IsOfUnit(at)
               select $"{ShownInVain.NameOf(one.Method)} changes a unit by itself, with {((MemberInfo)one.Operand!).Name.Replace("set_", "")} ({SourceFiles.LineOf(one)}): whoever sets it back ends what others do to the unit meanwhile, or makes it last for ever. "
                   + "Lend it, as unit.Owed.Protect() or unit.Owed.ScaleSpeed(0.2f) do, and call Return() of what they give you when it is over. What nobody returns lasts until its death. "
                   + "How a new unit begins is set in the method that makes it";
    }

    static bool IsSet(Instruction one) => one.Code == OpCodes.Stfld || one.Operand is MethodInfo { IsSpecialName: true } set && set.Name.StartsWith("set_");
    static bool IsLent(Instruction one) => one.Operand is MethodInfo { ReturnType: var given } && given.IsAssignableTo(typeof(ActorAttributeBase)) && !kept.Contains(given);

    /// <summary>Buildings and plants have what they have: nobody lends them anything.</summary>
    static bool IsOfUnit(int deed) => Enumerable.Range(Math.Max(0, deed - near), Math.Min(near, deed)).Any(at => TextFlow.Follow(Instruction.All, at) is (not ParameterInfo, var taken) && taken == deed
        && (IsLent(Instruction.All[at]) ? IsOfUnit(at) : LeftBehind.TypeOf(Instruction.All[at]) is { } type && (type == typeof(ObjectActor) || type.IsAssignableTo(typeof(HeroInfo))) && !IsNew(at)));

    /// <summary>Nobody has lent anything yet to a unit that this method has just made, as in "var boss = template.Make(place).Get&lt;HeroInfo>()".</summary>
    static bool IsNew(int unit)
    {
        const int nearby = 8;
        var code = Instruction.All;
        for (var part = unit; ; part--) // "mini.Info", and then "mini"
        {
            if (IsMaking(code[part]) || Before(part).Any(at => !code[at].IsLoad && IsSamePlace(code[at], code[part]) && Before(at).Take(nearby).Any(made => IsMaking(code[made]))))
                return true;
            if (code[part].Operand is not MemberInfo || code[part].At == 0)
                return false;
        }

        // All that stands before it in its method, the nearest first.
        IEnumerable<int> Before(int at)
        {
            while (code[at].At > 0)
                yield return --at;
        }

        static bool IsSamePlace(Instruction put, Instruction taken) => taken.Local is { } place ? put.Local == place : taken.Operand is FieldInfo field && field.Equals(put.Operand);
        static bool IsMaking(Instruction one) => one.Operand is MethodInfo { Name: "Make" or "Create" or "NetworkCreate" } made && made.ReturnType == typeof(SceneObject);
    }
}
