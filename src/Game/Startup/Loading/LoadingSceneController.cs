namespace Ruckus.Game;

/// <summary>Part of what has to be there before a loading screen may open.</summary>
public interface IFinished
{
    event Action<IFinished>? Finished;
}

/// <summary>Tells when all parts that were announced to it are there.</summary>
public sealed class LoadingSceneController : IFinished
{
    readonly List<IFinished> controllers = [];

    public static LoadingSceneController Instance { get; } = new();

    public event Action<IFinished>? Finished;

    /// <summary>Nothing is awaited.</summary>
    public bool IsReady => controllers.Count == 0;

    public void RegisterController(IFinished part)
    {
        controllers.Add(part);
        part.Finished += ControllerFinished;
    }

    void ControllerFinished(IFinished part)
    {
        part.Finished -= ControllerFinished;
        if (controllers.Remove(part) && IsReady)
            Finished?.Invoke(this);
    }
}
