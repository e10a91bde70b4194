using System.Reflection;
using System.Reflection.Emit;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>One instruction of the built program, for checks that hold code and data together.</summary>
/// <param name="At">Where it stands in its method.</param>
/// <param name="Operand">The text, field or method that it names, or the places to which it may jump, if any.</param>
/// <param name="Local">The place of the method in which it keeps a value, or from which it takes one.</param>
/// <param name="Argument">The same of what the method was given.</param>
public readonly record struct Instruction(MethodBase Method, int At, OpCode Code, object? Operand, int? Local, int? Argument)
{
    const BindingFlags own = BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Dictionary<short, OpCode> codes =
        typeof(OpCodes).GetFields(BindingFlags.Static | BindingFlags.Public).Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    /// <summary>Rules, content, services, and what they have agreed on: all who read documents and ask for texts.</summary>
    public static Assembly[] Program { get; } =
        [typeof(GameVars).Assembly, typeof(Instruction).Assembly, typeof(Currency).Assembly, Assembly.Load("Ruckus.Services")];

    static readonly Lazy<List<Instruction>> program = new(() => [.. Program.SelectMany(assembly => assembly.GetTypes()).SelectMany(Of)]);
    static List<Instruction>? tried;

    /// <summary>The program's instructions in their order.</summary>
    public static IReadOnlyList<Instruction> All => tried ?? program.Value;

    /// <summary>Looks at the program as if it had these types as well: known faults, by which tests see that no check is blind.</summary>
    public static T With<T>(IEnumerable<Type> faulty, Func<T> look)
    {
        tried = [.. program.Value, .. faulty.SelectMany(Of)];
        try
        {
            return look();
        }
        finally
        {
            tried = null;
        }
    }

    public static IEnumerable<Instruction> Of(Type type) => type.GetMethods(own).Concat<MethodBase>(type.GetConstructors(own)).SelectMany(Read);
    public static IEnumerable<Instruction> OfMethod(MethodBase method) => Read(method);

    /// <summary>Lambdas and routines stand in types of their own.</summary>
    public static Type Outermost(Type type) => type.DeclaringType is { } outer ? Outermost(outer) : type;

    /// <summary>What its developer calls a method: "Bomb.Throw" in place of "&lt;Throw&gt;d__13.MoveNext".</summary>
    public static string NameOf(MethodBase method)
    {
        var (type, name) = (method.DeclaringType!, method.Name);
        var inner = name.StartsWith('<') ? name : type.Name;
        return $"{Outermost(type).Name}.{(inner.StartsWith('<') && inner.IndexOf('>') is > 1 and var end ? inner[1..end] : name)}";
    }

    public string? Text => Operand as string;

    /// <summary>Of the services, which alone pay and count.</summary>
    public bool IsRule => Method.Module.Name == "Ruckus.Services.dll";
    public bool IsLoad => Code.Name!.StartsWith("ld");

    /// <param name="method">Its name, with or without its class.</param>
    public bool Calls(string method) => Operand is MethodBase called && (called.Name == method || method.EndsWith(called.Name, StringComparison.Ordinal) && $"{called.DeclaringType?.Name}.{called.Name}" == method);

    /// <summary>Where a jump of the instruction at <paramref name="at"/> leads.</summary>
    public static int Find(int at, int place)
    {
        while (All[at].At > place)
            at--;
        while (All[at].At < place)
            at++;
        return at;
    }

    static IEnumerable<Instruction> Read(MethodBase method)
    {
        var bytes = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        for (var at = 0; at < bytes.Length;)
        {
            var isLong = bytes[at] == 0xFE;
            var (code, begin) = (codes[isLong ? (short)(0xFE00 | bytes[at + 1]) : bytes[at]], at);
            at += isLong ? 2 : 1;
            yield return new(method, begin, code, code.OperandType is OperandType.InlineString or OperandType.InlineField or OperandType.InlineMethod
                ? Resolve(method, code.OperandType, BitConverter.ToInt32(bytes, at)) : Jumps(code.OperandType, bytes, at),
                PlaceOf("loc", code, bytes, at), PlaceOf("arg", code, bytes, at));
            at += code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(bytes, at),
                _ => 4,
            };
        }
    }

    static int[]? Jumps(OperandType kind, byte[] bytes, int at)
    {
        switch (kind)
        {
            case OperandType.ShortInlineBrTarget: return [at + 1 + (sbyte)bytes[at]];
            case OperandType.InlineBrTarget: return [at + 4 + BitConverter.ToInt32(bytes, at)];
            case OperandType.InlineSwitch:
                var many = BitConverter.ToInt32(bytes, at);
                return [.. Enumerable.Range(1, many).Select(place => at + 4 + 4 * many + BitConverter.ToInt32(bytes, at + 4 * place))];
            default: return null;
        }
    }

    /// <summary>"stloc.1" and "ldloc.s" with a number behind it.</summary>
    static int? PlaceOf(string kind, OpCode code, byte[] bytes, int at) => !code.Name!.Contains(kind) || code == OpCodes.Localloc || code == OpCodes.Arglist ? null
        : code.OperandType switch
        {
            OperandType.InlineNone => code.Name[^1] - '0', OperandType.ShortInlineVar => bytes[at], _ => BitConverter.ToUInt16(bytes, at),
        };

    static object? Resolve(MethodBase method, OperandType kind, int token)
    {
        var (ofType, ofMethod) = (method.DeclaringType!.GetGenericArguments(), method.IsGenericMethod ? method.GetGenericArguments() : []);
        return kind switch
        {
            OperandType.InlineString => method.Module.ResolveString(token),
            OperandType.InlineField => method.Module.ResolveField(token, ofType, ofMethod),
            _ => method.Module.ResolveMethod(token, ofType, ofMethod),
        };
    }
}
