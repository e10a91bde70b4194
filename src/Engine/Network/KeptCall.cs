namespace Ruckus.Engine;

/// <summary>A call or a creation that the server kept for late joiners.</summary>
public sealed class KeptCall
{
    KeptCall() { }

    /// <summary>Creates an object, as opposed to calling one.</summary>
    public bool IsCreation { get; }

    /// <summary>Don't run it now. Whoever holds it calls <see cref="Run"/> later, or never.</summary>
    public void Hold() { }
    public void Run() { }
}
