/*
 * Holds the pending requests of the managers built on it, which listen on the link from Created to
 * Destroyed. A request that ends, well or badly, takes itself off the list through RemoveRequest.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Keeps requests until the message comes that each waits for.</summary>
public abstract class ManagerBase : Component
{
    readonly List<RequestBase> _pendingRequests = [];

    /// <summary>Where the messages come from.</summary>
    public required Link Link { get; init; }

    /// <summary>
    /// Must come before the request can end, since ending removes it and warns if it isn't listed.
    /// </summary>
    public void AddRequest(RequestBase request) => _pendingRequests.Add(request);

    public void RemoveRequest(RequestBase request)
    {
        if (!_pendingRequests.Remove(request))
            Log.Warning($"Unable to remove pending {request.GetType().Name}. {request} could not be found.");
    }

    protected T? FindRequest<T>(Func<T, bool> test) where T : RequestBase => _pendingRequests.OfType<T>().FirstOrDefault(test);

    protected override void Created()
    {
        base.Created();
        Link.Listen(this);
    }

    protected override void Destroyed()
    {
        Link.Ignore(this);
        base.Destroyed();
    }
}
