using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.Loader;
using Ruckus.Engine;

namespace Ruckus.Tests;

/// <summary>
/// One peer of a multiplayer test: its own copy of our assemblies, so its own static state. What it is told runs inside the copy.
/// Such a lambda may use and set local variables of plain types; objects of ours stay on their side.
/// </summary>
public sealed class Peer
{
    const BindingFlags Any = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly List<Game> games = [];

    readonly Copies copies;

    internal Peer(string name)
    {
        Name = name;
        var test = TestContext.Current.Test!.UniqueID;
        var game = games.Find(game => game.Test != test);
        if (game is null)
            games.Add(game = new());
        game.Test = test;
        copies = game.Copies;
        if (game.PutBack is null)
            game.PutBack = Bind(Settings.PutBack);
        else
            Do(World.Reset);
        Do(Settings.Forget);
        game.PutBack();
    }

    public string Name { get; }

    /// <summary>What it logged, such as "Warning: ...".</summary>
    public List<string> Logged { get; } = [];

    public void Do(Action step) => Call(step);
    public T Ask<T>(Func<T> question) => (T)Call(question)!;

    /// <summary>The copy's own version of a static method, for those that are called again and again.</summary>
    internal Action Bind(Action method) => Copy(method.Method).CreateDelegate<Action>();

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
    Type Copy(Type type) => copies.LoadFromAssemblyName(type.Assembly.GetName()).GetType(type.FullName!)!;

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

    static bool IsPlain(FieldInfo field) => !field.IsStatic && !field.IsInitOnly && !Names(field.FieldType);

    static bool Names(Type type) =>
        IsOurs(type.Assembly.GetName()) || type.GetGenericArguments().Any(Names) || type.GetElementType() is { } part && Names(part);

    static bool IsOurs(AssemblyName assembly) => assembly.Name!.StartsWith("Ruckus");

    /// <summary>Most of what a peer costs is that the game's code runs there for the first time. So its copy serves one test after the other.</summary>
    sealed class Game
    {
        public Copies Copies { get; } = new(null);
        public string Test { get; set; } = "";
        public Action? PutBack { get; set; }
    }

    /// <summary>Our assemblies once more: those of the game, or only the tests, which then use that copy of the game.</summary>
    sealed class Copies(Copies? game) : AssemblyLoadContext
    {
        static int count;

        readonly string folder = Path.Combine(AppContext.BaseDirectory, "peers", $"{++count}");

        protected override Assembly? Load(AssemblyName assembly) =>
            !IsOurs(assembly) ? null
            : game is null || assembly.Name == typeof(Copies).Assembly.GetName().Name ? LoadFromAssemblyPath(LinkTo(assembly.Name + ".dll"))
            : game.LoadFromAssemblyName(assembly);

        /// <summary>
        /// A name of its own for each copy: code compiled ahead serves whoever loads a file first, and all others would compile it anew.
        /// </summary>
        string LinkTo(string file)
        {
            var link = Path.Combine(Directory.CreateDirectory(folder).FullName, file);
            try
            {
                if (!File.Exists(link))
                    File.CreateSymbolicLink(link, Path.Combine(AppContext.BaseDirectory, file));
            }
            catch (IOException) when (File.Exists(link))
            {
                // Another process of tests has made it at the same moment.
            }
            return link;
        }
    }
}
