using System.Reflection;
using Ruckus.Engine;
using Xunit.v3;

[assembly: Ruckus.Tests.Faults]

namespace Ruckus.Tests;

/// <summary>
/// An exception that the engine catches and logs, so that the rest can go on, fails the test in which it comes, whoever's program it was:
/// a routine, a listener or an answer has ended there, and players never get what would have come after it.
/// </summary>
[AttributeUsage(AttributeTargets.Assembly)]
sealed class FaultsAttribute : BeforeAfterTestAttribute
{
    static readonly List<string> heard = [];

    static readonly Action<string, string, LogKind> hear = (message, stack, kind) => Hear("", $"{message}\n{stack}", kind);

    /// <summary>Again for each test: each begins without listeners.</summary>
    internal static void Listen()
    {
        Log.Written -= hear;
        Log.Written += hear;
    }

    /// <param name="peer">Whose program it was, if there are several.</param>
    internal static void Hear(string peer, string message, LogKind kind)
    {
        if (kind == LogKind.Exception)
            lock (heard)
                heard.Add(peer == "" ? message : $"{peer}: {message}");
    }

    /// <summary>What fails while the world of the last test is taken down, nobody meets.</summary>
    internal static void Forget()
    {
        lock (heard)
            heard.Clear();
    }

    public override void Before(MethodInfo method, IXunitTest test) => Listen();

    public override void After(MethodInfo method, IXunitTest test)
    {
        string[] faults;
        lock (heard)
            faults = [.. heard.Distinct()];
        Forget();
        var meant = (method.GetCustomAttribute<ProvokesAttribute>() ?? method.DeclaringType!.GetCustomAttribute<ProvokesAttribute>())?.Fault;
        Found.Nothing(faults.Where(fault => meant is null || !fault.Contains(meant)).Take(3)
            .Select(fault => $"{fault}\nThis was only logged, but whatever should have come after it never does. If the test is about that: [Provokes(\"words of the message\")]"));
    }
}

/// <summary>The test, or all of its class, brings about faults whose messages have these words, and sees what becomes of the rest. Whoever says anything at all to a program brings about any.</summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Class)]
sealed class ProvokesAttribute(string fault = "") : Attribute
{
    public string Fault => fault;
}
