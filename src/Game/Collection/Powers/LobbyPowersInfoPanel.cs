using Ruckus.Engine;
using Power = Ruckus.Game.GameVars.LobbyAbility;

namespace Ruckus.Game;

/// <summary>One of the powers that every hero can have, up close: what it does, in figures, and the way to take it along.</summary>
public static class LobbyPowersInfoPanel
{
    [Page("Lobby power")]
    static Element Example() => Make(Power.shield, _ => { }, isEquipped: false);

    public static void SetUp(Power lobbyID, Action<Power> equip, bool isEquipped) => GuiOrganize.instance.OrNull()?.Put(Make(lobbyID, equip, isEquipped));

    static Sheet Make(Power power, Action<Power> equip, bool isEquipped)
    {
        Sheet? sheet = null;
        var take = new Button
        {
            Name = $"take {power}", Key = "power_equip", MinSize = new(200, 62), Sound = SoundType.BATTLE_SPELL_CLICK_EQUIP, IsActive = !isEquipped,
            Clicked = () =>
            {
                equip(power);
                sheet!.Close();
            },
        };
        return sheet = new($"{power}Name", new Stand($"power_{power}", 0x6B5BA8), new Column
        {
            Gap = 12, Children =
            [
                new Label { Key = $"{power}Description", Height = 74, Fits = true, Style = Theme.Body with { Size = 20 } },
                new Label(string.Join("  ·  ", Figures(power).Select(figure => string.Format(Localization.Localize(figure.Text), figure.Value))))
                {
                    Back = Theme.Well, Padding = (16, 10), Style = Theme.Body with { Colour = Theme.Gold },
                },
            ],
        }, null, take);
    }

    /// <summary>As the power's own page in the match tells them. What it heals grows in the course of the match.</summary>
    static IEnumerable<(string Text, string Value)> Figures(Power power)
    {
        var entry = GameVars.varsJSON?["LobbyPowers"][power == Power.rangedHealth ? "lobby_healing" : $"{power}"]["weapon3"] ?? new();
        if (power == Power.shield)
        {
            yield return ("power_shield", Write(ShieldEffect.totalShieldValue));
            yield return ("power_lasts", Write(entry["duration"].Float));
        }
        if (power == Power.reflectDamage)
        {
            yield return ("power_reflects", Write(entry["specialParameters"]["totalReflectPercent"][0].Float * 100));
            yield return ("power_lasts", Write(entry["specialParameters"]["durationTime"][0].Float));
        }
        yield return ("ability_cooldown", string.Join(" / ", entry["specialParameters"]["soonerBy"].Select(sooner => Write(entry["cooldown"].Float - sooner.Float))));
    }

    static string Write(float value) => Localization.Number(value, "0.#");
}
