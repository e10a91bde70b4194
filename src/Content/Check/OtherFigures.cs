using System.Reflection;
using System.Text.RegularExpressions;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>A figure that is handed on under a name, or shown under a text, by which another figure beside it is meant.</summary>
sealed class OtherFigures : ICheck
{
    static readonly Type[] figures = [typeof(int), typeof(float), typeof(double), typeof(long)];

    public IEnumerable<string> Run()
    {
        var code = Instruction.All;
        var texts = Resources.Names.Where(name => name.StartsWith("Texts/") && name.EndsWith("/English")).SelectMany(name => Localization.Read(Resources.Bytes(name)))
            .Where(text => text.Value.Contains("{0")).ToDictionary(text => text.Key, text => text.Value);
        for (var at = 0; at + 2 < code.Count; at++)
            if (Read(code[at]) is { } given && Written(code[code[at + 1].Code.Name!.StartsWith("conv") ? at + 2 : at + 1]) is { } to && to.DeclaringType != given.DeclaringType
                && Better(given, to.Name) is { } meant)
                yield return $"{Where(at)} takes {Name(given)} for {Plain(to)}: is it {meant}?";
            else if (code[at].Text is { } key && texts.TryGetValue(key, out var text))
            {
                var shown = Shown(at);
                foreach (var figure in shown)
                    if (Better(figure, text) is { } other && !shown.Exists(one => Plain(one) == other))
                        yield return $"{Where(at)} shows {Name(figure)} in the text {key}, \"{text}\": is it {other}?";
            }

        string Where(int at) => SourceFiles.Outermost(code[at].Method.DeclaringType!).Name;
        static string Name(MemberInfo member) => $"{member.DeclaringType!.Name}.{Plain(member)}";
    }

    static string Plain(MemberInfo member) => member.Name.Replace("get_", "").Replace("set_", "");

    /// <summary>The figures that are given to this text.</summary>
    static List<MemberInfo> Shown(int key)
    {
        List<MemberInfo> shown = [];
        for (var at = key + 1; at < Math.Min(key + 60, Instruction.All.Count) && Instruction.All[at].Method == Instruction.All[key].Method; at++)
            if (Instruction.All[at].Operand is MethodBase called && called.GetParameters() is [.., { ParameterType: var last }] && last == typeof(object[]))
                return shown;
            else if (Read(Instruction.All[at]) is { } figure)
                shown.Add(figure);
        return [];
    }

    /// <summary>Of somebody else: what was kept of its own, it gives back.</summary>
    static MemberInfo? Read(Instruction one) => Figure(one) is { } figure && Instruction.Program.Contains(figure.DeclaringType!.Assembly)
        && SourceFiles.Outermost(figure.DeclaringType) != SourceFiles.Outermost(one.Method.DeclaringType!) ? figure : null;

    static MemberInfo? Figure(Instruction one) => one switch
    {
        { IsLoad: true, Operand: FieldInfo { IsStatic: false } field } when figures.Contains(field.FieldType) => field,
        { Operand: MethodInfo { IsSpecialName: true, IsStatic: false } getter } when getter.Name.StartsWith("get_") && getter.GetParameters().Length == 0 && figures.Contains(getter.ReturnType) => getter,
        _ => null,
    };

    static MemberInfo? Written(Instruction one) => one switch
    {
        { IsLoad: false, Operand: FieldInfo field } => field,
        { Operand: MethodInfo { IsSpecialName: true } setter } when setter.Name.StartsWith("set_") => setter,
        _ => null,
    };

    static string? Better(MemberInfo given, string name)
    {
        var words = Words(name).Except(Words(given.DeclaringType!.Name)).ToHashSet(); // as in Weapon.weaponLevel
        var shared = Words(given.Name).Intersect(words).Count();
        var type = given is FieldInfo field ? field.FieldType : ((MethodInfo)given).ReturnType;
        return given.DeclaringType!.GetProperties(all).Where(one => one.PropertyType == type && one.GetMethod != given).Select(one => one.Name)
            .Concat(given.DeclaringType.GetFields(all).Where(one => one.FieldType == type && one != given && !one.Name.StartsWith('<')).Select(one => one.Name))
            .FirstOrDefault(other => Words(other) is var others && others.Intersect(words).Count() is var more && more > shared && (shared == 0 || others.IsSubsetOf(words)));
    }

    const BindingFlags all = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>These are in names of all kinds.</summary>
    static readonly string[] vague = ["value", "index", "max", "get", "set"];

    static HashSet<string> Words(string name) => [.. Regex.Split(name, "(?=[A-Z])|[^A-Za-z]").Select(word => Regex.Replace(word.ToLowerInvariant(), "(?<=[hosx])es$|s$", "")).Where(word => word.Length > 2).Except(vague)];
}
