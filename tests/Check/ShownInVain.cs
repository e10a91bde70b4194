using System.Reflection;
using System.Reflection.Emit;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>
/// Finds what is played or shown where nobody hears or sees it, or by something that only the room ever learns. Who plays alone has one process that
/// decides and shows; with others it is the room that decides, and it has neither ears nor a screen.
/// </summary>
sealed class ShownInVain : ICheck
{
    /// <summary>What each player's own program does in another place.</summary>
    internal static readonly string[] shownThere =
    [
        "vkf_base.Start", // HeroInfo.strike
        "HeroInfo.heroGoesDown", // HeroInfo.setRespawnTimer
        "RangeWeapon.MakeProjectile", // ObjectActor.fireProjectile
        "DirectWeapon.attack", // ObjectActor.castEffect
        "ActionItem.Action", // nobody sees it, and it is gone at once
        "MinionCreation.MakeProxy", // a mark for bots
        "PracticeKeys.Started", // they work for nobody but who plays alone
    ];

    /// <summary>What is done by other means, or never needed, where somebody plays alone.</summary>
    static readonly string[] shownOtherwise =
    [
        "HookUpEffect.TargetCatched", "ObjectActor.updateLevelInfo", "ObjectActor.fireProjectile", "ObjectActor.castEffect", "HeroInfo.MarkAsBOT", "DetonationManager.SetBomber",
    ];

    /// <summary>Folders of what happens in a match of either kind.</summary>
    static readonly string[] rules = ["Abilities/", "Actors/", "Arena/", "Combat/", "Items/"];

    internal static bool IsRule(MethodBase method) => rules.Any(SourceFiles.Of(method).StartsWith);

    public IEnumerable<string> Run()
    {
        var (code, ways) = (Instruction.All, Ways.OfProgram);
        var (room, player) = (ways.Walk(new(Decides: true, IsAlone: false)), ways.Walk(new(Decides: false, IsAlone: false)));
        var alone = ways.Walk(new(Decides: true, IsAlone: true));
        for (var at = 0; at < code.Count; at++)
        {
            if (room[at] == player[at] && player[at] == alone[at] || code[at].Operand is not MethodInfo shown)
                continue;
            var place = Instruction.NameOf(code[at].Method);
            if (room[at] && !player[at] && (Shows(shown, code[at - 1]) || OnlyShows(shown) && !Instruction.OfMethod(code[at].Method).Any(one => one.Text == shown.Name)) && !shownThere.Contains(place))
                yield return $"{place} calls {Instruction.NameOf(shown)}, but only the room comes there, which nobody sees or hears: in a match with others it would be missing. "
                    + "Each player's program has to do it, outside of what is only done if IsServerOrDebug, or in a [Remote(From.Server)] method that the room calls"
                    + (Makes(shown) ? ". Utils.NetworkCreate and MakeForAll make a thing for everybody" : "");
            else if (player[at] && !alone[at] && IsRule(code[at].Method) && Shows(shown, code[at - 1]) && !shownOtherwise.Contains(place))
                yield return $"{place} calls {Instruction.NameOf(shown)}, and who plays alone never comes there: no room calls him, so the program has to call it itself if IsDebug";
            else if (player[at] != alone[at] && shown.DeclaringType == typeof(SoundManager) && !Ways.IsOnlyAlone(code[at].Method))
                yield return $"{place} calls {Instruction.NameOf(shown)}, and it is heard only {(alone[at] ? "by who plays alone" : "in matches with others, never by who plays alone")}";
        }

        var written = Enumerable.Range(0, code.Count).Where(at => WrittenAt(code[at]) is not null).ToLookup(at => WrittenAt(code[at])!);
        for (var at = 0; at < code.Count; at++)
            if (player[at] && ReadAt(code[at]) is { } kept && written[kept].Any(other => room[other]) && written[kept].All(other => !player[other])
                && IsRule(code[at].Method) && (AskedOfTheRoom.OnlyShows(at) || Switches(at)))
                yield return $"{Instruction.NameOf(code[at].Method)} shows something by {((MemberInfo)code[at].Operand!).Name.Replace("get_", "")}, which only {string.Join(" and ", written[kept].Select(other => Instruction.NameOf(code[other].Method)).Distinct())} writes, "
                    + "where it is decided: in a match with others no player's program ever learns it. Go by what the room tells them, in a [Remote(From.Server)] method or by WriteState and ReadState";
    }

    /// <param name="before">What it is told last.</param>
    internal static bool Shows(MethodInfo method, Instruction before) => Makes(method) || method.ReturnType == typeof(void) && !method.DeclaringType!.IsAssignableTo(typeof(NetworkBehaviour))
        && (method.DeclaringType.IsAssignableTo(typeof(Element)) || seen.Contains(method.DeclaringType) || SourceFiles.Of(method).StartsWith("Ui/")
            || method.Name == nameof(SceneObject.SetActive) && before.Code == OpCodes.Ldc_I4_1)
        || method.DeclaringType == typeof(SoundManager);

    /// <summary>A unit's own method that does nothing else with what it is given, such as to write it over its head. Without any values it only looks up how things stand.</summary>
    static bool OnlyShows(MethodInfo method, int depth = 0)
    {
        if (depth > 1 || method.GetParameters().Length == 0 || method.ReturnType != typeof(void) || method.IsVirtual || !method.DeclaringType!.IsAssignableTo(typeof(NetworkBehaviour)))
            return false;
        var all = Instruction.OfMethod(method).ToList();
        var deeds = Enumerable.Range(0, all.Count).Where(at => all[at].Code == OpCodes.Stfld || all[at].Operand is MethodInfo { ReturnType: var given } && given == typeof(void)).ToList();
        return deeds.Count > 0 && deeds.TrueForAll(at => all[at].Operand is MethodInfo deed && (Shows(deed, all[at - 1]) || OnlyShows(deed, depth + 1)));
    }

    /// <summary>What is made for this process alone.</summary>
    static bool Makes(MethodInfo method) => method.DeclaringType == typeof(Template) && method.Name == nameof(Template.Make)
        || method.DeclaringType == typeof(GameObjectPoolManager) && method.Name == nameof(GameObjectPoolManager.AcquireOrCreate);

    static readonly Type[] seen = [typeof(Particles), typeof(AudioSource), typeof(Beam), typeof(Badge), typeof(Figure), typeof(GroundMark), typeof(Camera)];

    /// <summary>A field, or a property that keeps what it is given. Whoever makes a thing knows nothing yet.</summary>
    static MemberInfo? WrittenAt(Instruction one) => one.Method.IsConstructor ? null
        : one.Code == OpCodes.Stfld && one.Operand is FieldInfo { Name: not ['<', ..] } field && !IsHandler(field) ? field : Kept(one, "set_");

    static MemberInfo? ReadAt(Instruction one) => one.Code == OpCodes.Ldfld && one.Operand is FieldInfo { Name: not ['<', ..] } field && !IsHandler(field) ? field : Kept(one, "get_");

    /// <summary>"mark.SetActive(box != null)".</summary>
    static bool Switches(int at) => Instruction.All.Skip(at + 1).TakeWhile(one => one.At > 0 && one.Code.FlowControl is FlowControl.Next or FlowControl.Call)
        .FirstOrDefault(one => one.Operand is MethodInfo { ReturnType: var given } && given == typeof(void)).Calls(nameof(SceneObject.SetActive));

    static bool IsHandler(FieldInfo field) => field.FieldType.IsAssignableTo(typeof(Delegate));

    static FieldInfo? Kept(Instruction one, string how) => one.Operand is MethodInfo { IsSpecialName: true, IsStatic: false } called && called.Name.StartsWith(how)
        ? called.DeclaringType!.GetField($"<{called.Name[4..]}>k__BackingField", BindingFlags.Instance | BindingFlags.NonPublic) : null;
}
