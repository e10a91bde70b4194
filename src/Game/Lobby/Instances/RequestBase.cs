using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Waits for something that happens elsewhere. Whoever began it waits until it is done, then reads what came of it.</summary>
public abstract class RequestBase
{
    readonly ManagerBase _owner;

    protected RequestBase(ManagerBase owner) => _owner = owner;

    public bool isDone { get; private set; }

    /// <summary>The request is over, but nothing came of it: time ran out, or there was an error.</summary>
    public bool HasFailed { get; private set; }

    public Routine WaitUntilDone() => _owner.Run(UntilDone());

    /// <summary>Gives up.</summary>
    public void Fail()
    {
        if (isDone)
            return;
        HasFailed = true;
        MakeDoneBase();
    }

    /// <summary>Gives up if it isn't done after so many seconds.</summary>
    public void FailAfter(float seconds) => _owner.After(seconds, Fail);

    public override string ToString()
    {
        var members = MembersToString();
        return $"{GetType().Name} {{isDone: {isDone}{(members == "" ? "" : ", ")}{members}}}";
    }

    protected virtual string MembersToString() => "";

    protected void MakeDoneBase()
    {
        isDone = true;
        _owner.RemoveRequest(this);
    }

    /// <summary>What came of it, which nobody reads too early.</summary>
    protected T Told<T>(T? result) => isDone ? result! : throw new InvalidOperationException($"{GetType().Name} has not finished yet.");

    IEnumerator<Wait> UntilDone()
    {
        yield return Wait.Until(() => isDone);
    }
}
