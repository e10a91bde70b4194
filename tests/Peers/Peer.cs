using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.Loader;
using Ruckus.Engine;

namespace Ruckus.Tests;

/// <summary>
/// One peer of a multiplayer test: its own copy of our assemblies, so its own static state. What it is told runs inside the copy.
/// Such a lambda may use and set local variables of plain types; objects of ours stay on their side.
/// </summary>
public sealed class Peer : AssemblyLoadContext
{
    const BindingFlags Any = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly List<Peer> all = [];
    readonly int number = all.Count;
    string? test, story;

    /// <summary>What it logged, such as "Warning: ...".</summary>
    public List<string> Logged { get; private set; } = [];

    public new string Name { get; private set; } = "";

    internal static Peer Take(string name, bool mayBeUsed)
    {
        var (test, story) = (TestContext.Current.Test!.UniqueID, TestContext.Current.TestClass!.UniqueID);
        var peer = mayBeUsed ? all.Find(peer => peer.test != test && peer.story == story) : null;
        if (peer is null)
            all.Add(peer = new());
        else
            peer.Do(World.Reset);
        peer.test = test;
        peer.story = story;
        peer.Name = name;
        peer.Logged = [];
        return peer;
    }

    public void Do(Action step) => Call(step);
    public T Ask<T>(Func<T> question) => (T)Call(question)!;

    /// <summary>The copy's own version of a static method, for those that are called again and again.</summary>
    internal Action Bind(Action method) => Copy(method.Method).CreateDelegate<Action>();

    protected override Assembly? Load(AssemblyName assembly) =>
        IsOurs(assembly) ? LoadFromAssemblyPath(LinkTo(assembly.Name + ".dll")) : null;

    /// <summary>
    /// A name of its own for each peer's copy: code compiled ahead serves whoever loads a file first, and all others would compile it anew.
    /// </summary>
    string LinkTo(string file)
    {
        var link = Path.Combine(Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "peers", $"{number}")).FullName, file);
        if (!File.Exists(link))
            File.CreateSymbolicLink(link, Path.Combine(AppContext.BaseDirectory, file));
        return link;
    }

    object? Call(Delegate code)
    {
        Dictionary<object, object> carried = [];
        var target = code.Target is null ? null : Carry(code.Target, carried);
        try
        {
            return Copy(code.Method).Invoke(target, BindingFlags.DoNotWrapExceptions, null, null, null);
        }
        finally
        {
            foreach (var (mine, copy) in carried)
                foreach (var field in mine.GetType().GetFields(Any))
                    if (IsPlain(field))
                        field.SetValue(mine, copy.GetType().GetField(field.Name, Any)!.GetValue(copy));
        }
    }

    MethodBase Find(MethodBase method) => Copy(method.DeclaringType!).Module.ResolveMethod(method.MetadataToken)!;
    MethodInfo Copy(MethodInfo method) => (MethodInfo)Find(method);
    Type Copy(Type type) => LoadFromAssemblyName(type.Assembly.GetName()).GetType(type.FullName!)!;

    /// <summary>The local variables of a lambda are fields of an object: a copy of it, and of those of the blocks around.</summary>
    object Carry(object closure, Dictionary<object, object> carried)
    {
        if (carried.TryGetValue(closure, out var known))
            return known;
        var copy = carried[closure] = RuntimeHelpers.GetUninitializedObject(Copy(closure.GetType()));
        foreach (var field in closure.GetType().GetFields(Any))
            if (field.GetValue(closure) is { } value && !field.IsStatic)
                if (IsPlain(field))
                    copy.GetType().GetField(field.Name, Any)!.SetValue(copy, value);
                else if (value is Enum && copy.GetType().GetField(field.Name, Any) is { } own)
                    own.SetValue(copy, Enum.ToObject(own.FieldType, value));
                else if (field.FieldType.IsDefined(typeof(CompilerGeneratedAttribute)))
                    copy.GetType().GetField(field.Name, Any)!.SetValue(copy, Carry(value, carried));
        return copy;
    }

    static bool IsOurs(AssemblyName assembly) => assembly.Name!.StartsWith("Ruckus");

    static bool IsPlain(FieldInfo field) => !field.IsStatic && !field.IsInitOnly && !Names(field.FieldType);

    static bool Names(Type type) =>
        IsOurs(type.Assembly.GetName()) || type.GetGenericArguments().Any(Names) || type.GetElementType() is { } part && Names(part);
}
