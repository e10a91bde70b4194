using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Shows on the screen what has struck the own hero: cream, scratches, feathers. Plain hits have <see cref="HitEdge"/>.
/// </summary>
public sealed class ImageEffectsFactory : ElementComponent
{
    readonly Dictionary<string, ImageEffect> shown = [];

    /// <summary>Makes the pictures of an effect by its name. The content says how each one looks.</summary>
    public static IReadOnlyDictionary<string, Func<CombinedImageEffect>> Database { get; set; } = new Dictionary<string, Func<CombinedImageEffect>>();

    /// <summary>What strikes again and again shows once at a time.</summary>
    public void CreateWeaponEffect(string key)
    {
        if (shown.ContainsKey(key) || !Database.TryGetValue(key, out var make))
            return;
        var effect = shown[key] = make();
        effect.OnDestroyed += _ => shown.Remove(key);
        Element.Put(effect.Element);
        effect.Execute();
    }

    [Page]
    static Element Example()
    {
        var screen = new Pane { Dock = Dock.Fill, PassesPointer = true };
        var factory = screen.Add<ImageEffectsFactory>();
        var buttons = Database.Keys.Select(key => new Button { Name = key, Text = key, Clicked = () => factory.CreateWeaponEffect(key) });
        return new Element
        {
            Dock = Dock.Fill,
            Children = [screen, new Row { Dock = Dock.BottomCentre, Position = new(0, 20), Gap = 6, Children = [.. buttons] }]
        };
    }
}
