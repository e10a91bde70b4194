using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>What the items fire that every hero can buy with elixir.</summary>
static class ActionItems
{
    public static IEnumerable<Template> All =>
    [
        Item("recall", "Effect.Lobby.LongTeleport"), Item("paraglyder", "Effect.ActionItem.Paraglyder"),
        Item("healing", "Effect.ActionItem.HealingSalve"), Item("respawn", "Effect.ActionItem.Respawn"),
    ];

    static Template Item(string name, string effect) => new(name, () =>
    {
        var item = new SceneObject(name);
        HeroKit.Cast(item, effect, new() { IsImmediate = true });
        return item;
    });
}
