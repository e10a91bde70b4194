using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Marks plain objects that have routines run for them.</summary>
public interface ICoroutine;

/// <summary>Runs routines for objects that are no part of the scene. They end with it.</summary>
public sealed class ExecuteCoroutine : Component
{
    protected override void Created() => EnumaratorOnStandardClass.RegisterIenumaratorExecute(null, this);

    public Routine _Start(Func<Action, IEnumerator<Wait>> Definition, Action Result) => Run(Definition(Result));
    public void StopCoroutineInstant(Routine handle) => Stop(handle);
}

public static class EnumaratorOnStandardClass
{
    static ExecuteCoroutine? _IenumaratorExecute;

    public static void RegisterIenumaratorExecute(this ICoroutine? IE, ExecuteCoroutine IenumaratorExecute) => _IenumaratorExecute = IenumaratorExecute;

    /// <summary>The newest that lives; one is made where there is none.</summary>
    public static ExecuteCoroutine Coroutine(this ICoroutine Co) => _IenumaratorExecute.OrNull() ?? new SceneObject("routines").Add<ExecuteCoroutine>();
}

/// <summary>Says something two seconds after it was made.</summary>
public sealed class Test2 : ICoroutine
{
    public Test2() => this.Coroutine()._Start(Later, () => { });

    static IEnumerator<Wait> Later(Action done)
    {
        yield return Wait.Seconds(2);
        Log.Info("Pozvano posle 2 sekunde!");
        done();
    }
}
