using System.Reflection;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Counts what is asked of the store.</summary>
class CountedBackend : DispatchProxy
{
    /// <summary>Because of a client's words, and by the lobby itself.</summary>
    internal static int ForClients, ForLobby;

    FakeBackend asked = null!;

    internal static IBackend Of(FakeBackend asked)
    {
        var counted = Create<IBackend, CountedBackend>();
        ((CountedBackend)(object)counted).asked = asked;
        return counted;
    }

    protected override object? Invoke(MethodInfo? method, object?[]? values)
    {
        if (!method!.ReturnType.IsAssignableTo(typeof(Task)))
            return method.Invoke(asked, values);
        if (asked.Asker() == "")
            ForLobby++;
        else
            ForClients++;
        return method.Invoke(asked, values);
    }
}
