using System.Reflection;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Costly work that can wait for a step of its own.</summary>
public abstract class TS_Task
{
    public bool Executed { get; protected set; }

    /// <summary>False when nothing was done, so that another task may have the step.</summary>
    public abstract bool Execute();
}

/// <summary>One call of a method, which is known by its name.</summary>
public sealed class TS_SingleTask : TS_Task
{
    readonly object target;
    readonly MethodInfo? method;
    readonly object?[] arguments;

    public TS_SingleTask(object target, string methodName, params object?[] arguments)
    {
        (this.target, this.arguments) = (target, arguments);
        method = target.GetType().GetMethod(methodName, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);
        if (method is null)
            Log.Error($"Wrong method name! : \"{methodName}\"");
    }

    public override bool Execute()
    {
        Executed = true;
        if (target is Component component && component == null)
            return false;
        try
        {
            method?.Invoke(target, arguments);
            return true;
        }
        catch (Exception error)
        {
            Log.Failure(target.GetType().Name, error.InnerException ?? error);
            return false;
        }
    }
}

/// <summary>Several tasks, one at each turn.</summary>
public sealed class TS_TaskList : TS_Task
{
    readonly Queue<TS_Task> tasks = [];

    public void AddTask(params ReadOnlySpan<TS_Task> added)
    {
        foreach (var task in added)
            tasks.Enqueue(task);
    }

    public override bool Execute()
    {
        var hasWork = tasks.TryDequeue(out var task);
        task?.Execute();
        Executed = tasks.Count == 0;
        return hasWork;
    }
}
