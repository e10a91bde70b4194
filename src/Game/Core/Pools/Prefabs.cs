using System.Collections;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The scene's templates by name.</summary>
public sealed class Prefabs : Component
{
    public StringGameObjectDictionary Heroes { get; init; } = [];
    public StringGameObjectDictionary LobbyPowers { get; init; } = [];
    public StringGameObjectDictionary PowerUps { get; init; } = [];
    public StringGameObjectDictionary WeaponEffects { get; init; } = [];
    public StringGameObjectDictionary WeaponProjectiles { get; init; } = [];
    public StringGameObjectDictionary VisualEffects { get; init; } = [];
    public StringGameObjectDictionary HitEffects { get; init; } = [];
    public StringGameObjectDictionary Plants { get; init; } = [];
    public StringGameObjectDictionary Gliders { get; init; } = [];
    public StringGameObjectDictionary ActonItems { get; init; } = [];

    public static Prefabs? Instance
    {
        get
        {
            var found = World.Only<Prefabs>();
            if (found is null)
                Log.Warning("NO Prefabs in the scene!");
            return found;
        }
    }
}

/// <summary>Templates by their names. An unknown name gives the first one, so that a match goes on with something to show.</summary>
public sealed class StringGameObjectDictionary : IEnumerable<Template>
{
    readonly OrderedDictionary<string, Template> templates = [];

    public int Count => templates.Count;

    public Template this[string key]
    {
        get
        {
            if (templates.TryGetValue(key, out var template))
                return template;
            var missing = new KeyNotFoundException($"There is no template {key}.");
            if (templates.Count == 0)
                throw missing;
            Log.Failure(templates.GetAt(0).Key + " stands in", missing);
            return templates.GetAt(0).Value;
        }
    }

    public bool Has(string key) => templates.ContainsKey(key);
    public void Add(Template template) => templates.Add(template.Name, template);
    public void Add(IEnumerable<Template> several)
    {
        foreach (var template in several)
            Add(template);
    }

    public IEnumerator<Template> GetEnumerator() => templates.Values.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
