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
    static readonly List<Copy> copies = [];

    readonly Copy copy;

    internal Peer(string name)
    {
        Name = name;
        var test = TestContext.Current.Test!.UniqueID;
        if (copies.Where(copy => copy.Test != test).OrderByDescending(copy => copy.Roles.Contains(Role)).FirstOrDefault() is { } free)
            copy = free;
        else
            copies.Add(copy = new());
        copy.Test = test;
        copy.Roles.Add(Role);
        Do(Settings.BeginAnew);
    }

    public string Name { get; }

    /// <summary>Rooms and services run other code than players do.</summary>
    string Role => Name.Split(' ')[0] is ("room" or "services" or "lobby") and var role ? role : "player";

    /// <summary>What it logged, such as "Warning: ...".</summary>
    public List<string> Logged { get; } = [];

    /// <summary>Its program is over: the next one may run in the same copy.</summary>
    internal void End() => copy.Test = "";

    public void Do(Action step) => Call(step);
    public T Ask<T>(Func<T> question) => (T)Call(question)!;

    /// <summary>The copy's own version of a static method, for those that are called again and again.</summary>
    internal Action Bind(Action method) => copy.Of(method.Method).CreateDelegate<Action>();

    object? Call(Delegate code)
    {
        Dictionary<object, object> carried = [];
        var target = code.Target is null ? null : Carry(code.Target, carried);
        try
        {
            return copy.Of(code.Method).Invoke(target, BindingFlags.DoNotWrapExceptions, null, null, null);
        }
        finally
        {
            foreach (var (mine, theirs) in carried)
                foreach (var field in copy.Of(mine.GetType()).Fields)
                    if (field.IsPlain)
                        field.Mine.SetValue(mine, field.Theirs.GetValue(theirs));
        }
    }

    /// <summary>The local variables of a lambda are fields of an object: a copy of it, and of those of the blocks around.</summary>
    object Carry(object closure, Dictionary<object, object> carried)
    {
        if (carried.TryGetValue(closure, out var known))
            return known;
        var (type, fields) = copy.Of(closure.GetType());
        var made = carried[closure] = RuntimeHelpers.GetUninitializedObject(type);
        foreach (var (mine, theirs, isPlain) in fields)
            if (mine.GetValue(closure) is { } value)
                if (isPlain)
                    theirs.SetValue(made, value);
                else if (value is Enum)
                    theirs.SetValue(made, Enum.ToObject(theirs.FieldType, value));
                else if (mine.FieldType.IsDefined(typeof(CompilerGeneratedAttribute)))
                    theirs.SetValue(made, Carry(value, carried));
        return made;
    }

    /// <summary>Our assemblies once more. Most of what a peer costs is that their code runs there for the first time, so a copy serves one test after the other.</summary>
    sealed class Copy : AssemblyLoadContext
    {
        readonly string folder = Path.Combine(AppContext.BaseDirectory, "peers", $"{copies.Count + 1}");
        readonly Dictionary<MethodInfo, MethodInfo> methods = [];
        readonly Dictionary<Type, (Type, Field[])> types = [];

        public string Test { get; set; } = "";

        /// <summary>What has run there already, and needn't be compiled again.</summary>
        public HashSet<string> Roles { get; } = [];

        public MethodInfo Of(MethodInfo method) => methods.TryGetValue(method, out var known) ? known
            : methods[method] = (MethodInfo)Find(method.DeclaringType!).Module.ResolveMethod(method.MetadataToken)!;

        public (Type Type, Field[] Fields) Of(Type type)
        {
            const BindingFlags any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
            if (types.TryGetValue(type, out var known))
                return known;
            var theirs = Find(type);
            return types[type] = (theirs, [.. type.GetFields(any).Select(field => new Field(field, theirs.GetField(field.Name, any)!, !field.IsInitOnly && !Names(field.FieldType)))]);
        }

        Type Find(Type type) => LoadFromAssemblyName(type.Assembly.GetName()).GetType(type.FullName!)!;

        static bool Names(Type type) =>
            IsOurs(type.Assembly.GetName()) || type.GetGenericArguments().Any(Names) || type.GetElementType() is { } part && Names(part);

        static bool IsOurs(AssemblyName assembly) => assembly.Name!.StartsWith("Ruckus");

        protected override Assembly? Load(AssemblyName assembly) => IsOurs(assembly) ? LoadFromAssemblyPath(LinkTo(assembly.Name + ".dll")) : null;

        /// <summary>
        /// A name of its own for each copy: code compiled ahead serves whoever loads a file first, and all others would compile it anew.
        /// </summary>
        string LinkTo(string file)
        {
            var link = Path.Combine(Directory.CreateDirectory(folder).FullName, file);
            try
            {
                if (!File.Exists(link))
                    File.CreateSymbolicLink(link, Path.Combine("..", "..", file)); // also when all has been moved or copied
            }
            catch (IOException) when (File.Exists(link))
            {
                // Another process of tests has made it at the same moment.
            }
            return link;
        }
    }

    /// <param name="IsPlain">Its value means the same on both sides.</param>
    sealed record Field(FieldInfo Mine, FieldInfo Theirs, bool IsPlain);
}
