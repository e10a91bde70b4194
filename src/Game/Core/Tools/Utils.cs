using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Makes and removes things in the same way in local play, on the game server and on a client.</summary>
public static class Utils
{
    /// <summary>On every peer when this one decides; null on a client, which waits for the server's.</summary>
    public static SceneObject? NetworkCreate(Template template, Vector3 place, Quaternion turned, params object?[] values) =>
        NetworkUtils.IsDebug ? template.Make(place, turned)
        : NetworkUtils.IsServer ? Network.Create(template.Name, place, turned, Network.Me, values)
        : null;

    public static void NetworkDestroy(SceneObject item)
    {
        if (NetworkUtils.IsServer && item.Get<NetworkView>() is { } view)
            Network.Destroy(view);
        else if (NetworkUtils.IsServerOrDebug)
            item.Destroy();
    }

    public static void DestroyObjects(IEnumerable<Component> components)
    {
        foreach (var component in components)
            component.Object.Destroy();
    }

    /// <summary>The same items in random order. The given list is emptied.</summary>
    public static List<T> ShuffleList<T>(List<T> list)
    {
        List<T> shuffled = [];
        while (list.Count > 0)
        {
            var at = Chance.Range(0, list.Count);
            shuffled.Add(list[at]);
            list.RemoveAt(at);
        }
        return shuffled;
    }
}
