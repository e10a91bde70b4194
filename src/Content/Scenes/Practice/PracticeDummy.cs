/*
 * Makes a hero that doesn't attack by itself and writes each blow it receives above it, with type,
 * damage and the key of the ability.
 */
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Stands, takes blows, and tells what they were.</summary>
sealed class PracticeDummy : Component
{
    public static readonly Template Template = new("practice_dummy", () =>
    {
        var root = HeroTemplates.Make<HeroInfo>(GameVars.TypeOfHero.grandma, 1);
        root.Add<PracticeDummy>();
        return root;
    });

    protected override void Started()
    {
        var hero = Get<HeroInfo>()!;
        hero.autoAttack = false;
        hero.DamageRecieved += (_, blow) =>
        {
            // Counts from 1, with 0 for no hero or no active weapon, which leaves the key out.
            // Slot 1 is therefore the first ability key, and the power-up key follows the last.
            var slot = (blow.Attacker as HeroInfo)?.ActiveWeapon?.GUIicon ?? 0;
            var text = $"{blow._DamageType} {blow.Damage:0}{(slot > 0 ? $" ({ActionKeys.Abilities.Append(ActionKeys.PowerUp).ElementAtOrDefault(slot - 1)})" : "")}";
            hero.setMessageHud(text, 1, Palette.Colour.Yellow, 1);
        };
    }
}
