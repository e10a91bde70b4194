/*
 * Asks the service to start a room and hands the caller a request to wait on. The number the
 * service gave ties that request to the message that comes back: a start completes it with the
 * instance id, an error fails it, and so does the timer. Both messages count only from a starter's
 * link.
 */
using System.Net;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Has rooms started, and learns when they run.</summary>
public sealed class StartInstanceManager : ManagerBase
{
    /// <summary>A room that hasn't come by then won't.</summary>
    internal const float Patience = 30;

    public required InstanceService Service { get; init; }

    /// <param name="match">What the room is for; it gets its instance id and key here.</param>
    public StartInstanceRequest StartInstance(string zoneId, LobbyMatch match)
    {
        var request = new StartInstanceRequest(this, zoneId, Service.StartInstance(match));
        AddRequest(request);
        // With number 0 the caller gets a request that is already done and failed. Otherwise the
        // timer may still fire after a success, where Fail does nothing because isDone is set.
        if (request.ShoalgateRequestId == 0)
            request.Fail();
        else
            request.FailAfter(Patience);
        return request;
    }

    [Message(Sender.Trusted)]
    void Shoalgate_OnInstanceStarted(int request, string instance, string address, int port, LinkPeer from)
    {
        if (from.Account is not InstanceService.Starter)
            return;
        Log.Info($"[~] Shoalgate started instance <reqID: {request} @ {address}:{port}>");
        if (FindRequest<StartInstanceRequest>(one => one.ShoalgateRequestId == request) is not { } pending)
        {
            // Nobody waits for this room any more.
            Log.Error($"[!] unable to find pending StartInstanceRequest with Shoalgate request ID {request}");
            // A request fails after 30 seconds and leaves the list, so a room reported at 31 is
            // told to stop.
            from.StopInstance(instance);
            return;
        }
        // Set before the request ends, because InstanceReady prefers this address; text that
        // doesn't parse leaves it as it was.
        if (Service.Find(instance) is { } room && IPAddress.TryParse(address, out var given))
            room.Address = given;
        pending._MakeDone(instance);
    }

    [Message(Sender.Trusted)]
    void Shoalgate_OnError(int request, string error, LinkPeer from)
    {
        if (from.Account is not InstanceService.Starter)
            return;
        Log.Error($"[!] Shoalgate Error: {error}");
        FindRequest<StartInstanceRequest>(one => one.ShoalgateRequestId == request)?.Fail();
    }
}

public sealed class StartInstanceRequest(ManagerBase owner, string zone, int request) : RequestBase(owner)
{
    string _instanceId = "";

    public string zoneId => zone;
    public int ShoalgateRequestId => request;

    /// <summary>
    /// A failed request is done too and gives the empty string here, so check HasFailed first.
    /// </summary>
    public string GetInstanceId() => Told(_instanceId);

    internal void _MakeDone(string instanceId)
    {
        MakeDoneBase();
        _instanceId = instanceId;
    }

    protected override string MembersToString() => $"zoneId: {zone}, ShoalgateRequestId: {request}";
}
