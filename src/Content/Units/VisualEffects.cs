using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What shows on a unit for a while.</summary>
static class VisualEffects
{
    public static IEnumerable<Template> All =>
    [
        Show("stunned", "mark_stars", 10), Show("VFX.Speed", "mark_walk", 1), Show("VFX.Slow", "mark_area", 1), Show("VFX.Healling", "mark_walk", 2), Show("VFX.LevelUp", "mark_walk", 1.5f),
        Show("VFX.RangedHeal", "mark_walk", 1), Show("VFX.RangeHeal", "mark_walk", 1), Show("VFX.LongTeleport", "mark_area", 5), Show("VFX.QuickTeleport", "mark_area", 1),
        Show("VFX.Spin", "mark_area", 1.1f), Show("VFX.Jump", "mark_area", 0.8f), Show("VFX.Sensitivity", "mark_walk", 2),
    ];

    static Template Show(string name, string figure, float seconds) => new(name, () =>
    {
        var item = new SceneObject(name);
        item.Add(new VisualEffect { lifetime = seconds });
        item.Prop(figure);
        if (name == "VFX.Healling")
            item.Heard("heal");
        return item;
    });
}
