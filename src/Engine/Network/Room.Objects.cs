using System.Numerics;

namespace Ruckus.Engine;

/// <summary>Spawned objects, which exist on every peer.</summary>
sealed partial class Room
{
    /// <summary>The thickest fight has some hundreds. With many more a client could only stand still.</summary>
    const int MostViews = 3000;

    int lastId = NetworkView.LastFixed;

    internal SceneObject Create(string template, Vector3 place, Quaternion turned, Player owner, object?[] values)
    {
        if (!IsServer)
            throw new InvalidOperationException($"Only the server creates objects over the network, such as {template}.");
        if (!Network.Knows(template))
            throw new InvalidOperationException($"{template} was never registered.");
        var (id, name) = (NextId(), Names.Of(template));
        message.Clear().PutByte((int)Say.Create);
        message.PutCount((uint)id);
        message.PutCount((uint)name);
        message.Write(owner).Write(place).Write(turned);
        var head = message.Length;
        message.WriteAll(values);

        // Told before it is made here, so that what its hooks call comes after it.
        foreach (var other in others)
            Send(other, name);
        Keep(id, name, isCreation: true);
        var given = Packet.Rent().Open(message.Written[head..]);
        try
        {
            return Make(id, template, place, turned, owner, given);
        }
        catch
        {
            Forget(id);
            throw;
        }
        finally
        {
            Packet.Return(given);
        }
    }

    internal void Destroy(NetworkView view)
    {
        if (!IsServer)
            throw new InvalidOperationException($"Only the server destroys objects over the network, such as {view.Object}.");
        Forget(view.Id);
        Network.TakeBack(view);
    }

    /// <summary>A view leaves this peer. What the server has created is then gone for all, however it was destroyed.</summary>
    internal void Gone(NetworkView view)
    {
        if (IsServer && IsOpen && view.Template != "")
            Forget(view.Id);
    }

    internal void OwnerChanged(NetworkView view)
    {
        if (!IsServer || !IsOpen || NetworkView.Find(view.Id) != view)
            return;
        message.Clear().PutByte((int)Say.Owner);
        message.PutCount((uint)view.Id);
        message.Write(view.Owner);
        foreach (var other in others)
            Send(other, NoName);
        kept.RemoveAll(one => one.call.View == view.Id && one.name == NoName);
        Keep(view.Id, NoName, isCreation: false);
    }

    void Forget(int id)
    {
        message.Clear().PutByte((int)Say.Destroy);
        message.PutCount((uint)id);
        foreach (var other in others)
            Send(other, NoName);
        kept.RemoveAll(one => one.call.View == id);
    }

    void HearCreation(Connection from, Packet creation)
    {
        var (id, template) = ((int)creation.TakeCount(), from.Names.Find(creation.TakeCount()).Text);
        var (owner, place, turned) = (creation.Read<Player>(), creation.Read<Vector3>(), creation.Read<Quaternion>());
        if (id is <= NetworkView.LastFixed or > NetworkView.LastCreated || NetworkView.Find(id) is not null || NetworkView.All.Count >= MostViews)
            throw new BadPacketException($"{template} can't have the id {id}");
        var given = Packet.Rent().Open(creation.Rest);
        try
        {
            Make(id, template, place, turned, owner, given);
        }
        catch (Exception error)
        {
            from.Report($"Creating {template} over the network", error, Time);
        }
        Packet.Return(given);
    }

    void HearDestruction(int id)
    {
        foreach (var one in held.FindAll(one => one.View == id))
        {
            one.IsOutdated = true;
            held.Remove(one);
        }
        sink.Forget(id);
        var view = NetworkView.Find(id);
        if (view != null)
            Network.TakeBack(view);
    }

    static SceneObject Make(int id, string template, Vector3 place, Quaternion turned, Player owner, Packet values)
    {
        var item = World.Build(() =>
        {
            var made = Network.Supply(template, place, turned);
            var view = made.Get<NetworkView>() ?? made.Add(new NetworkView());
            view.Identify(id, template, owner);
            if (Network.IsHidden(view.Group))
                made.IsActive = false;
            return made;
        });
        foreach (var one in item.GetAll<NetworkBehaviour>(alsoInactive: true))
        {
            values.Rewind();
            try
            {
                one.CreatedOverNetwork(values);
            }
            catch (Exception error)
            {
                Log.Failure($"{item}, {one.GetType().Name}.{nameof(NetworkBehaviour.CreatedOverNetwork)}", error);
            }
        }
        return item;
    }

    /// <summary>Ids come back only after all others have been used, when nobody speaks of the old object any more.</summary>
    int NextId()
    {
        do
            lastId = lastId < NetworkView.LastCreated ? lastId + 1 : NetworkView.LastFixed + 1;
        while (NetworkView.Find(lastId) is not null);
        return lastId;
    }
}
