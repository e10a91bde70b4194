using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The third ability, chosen before the match; and recall, flash and others, which nobody can choose there but the yard and items may use.</summary>
static class LobbyPowers
{
    public static IEnumerable<Template> All =>
    [
        Power(nameof(GameVars.LobbyAbility.rangedHealth), "Effect.Lobby.HealthRegeneration", GameVars.TypeOfCategory.lobby_healing, heals: 230,
            tells: weapon => [("power_heals", RangedHealthRegenerationEffect.HealOf(weapon))]),
        Power(nameof(GameVars.LobbyAbility.shield), "Effect.Lobby.Shield", GameVars.TypeOfCategory.shield,
            tells: weapon => [("power_shield", ShieldEffect.totalShieldValue), ("power_lasts", weapon.weaponStats.Duration)]),
        Power(nameof(GameVars.LobbyAbility.reflectDamage), "Effect.Lobby.ReflectDamage", GameVars.TypeOfCategory.reflectDamage,
            tells: weapon =>
            [
                ("power_reflects", weapon.GetSpecialParameters("totalReflectPercent") * 100),
                ("power_lasts", weapon.GetSpecialParameters("durationTime"))
            ]),
        Power("recall", "Effect.Lobby.LongTeleport", GameVars.TypeOfCategory.lobby_recall),
        Power("flash", "Effect.Lobby.QuickTeleport", GameVars.TypeOfCategory.lobby_flash, hasCharges: true),
        Power("umbrella", "Effect.Hipster.OpenUmbrella", GameVars.TypeOfCategory.lobby_flash),
        Power("stun", "Effect.StunArea", GameVars.TypeOfCategory.lobby_flash),
        Power("regeneration", "Effect.Lobby.Regeneration", GameVars.TypeOfCategory.lobby_healing),
    ];

    static Template Power(string power, string effect, GameVars.TypeOfCategory category, float heals = 0, bool hasCharges = false,
        Func<Weapon, (string, float)[]>? tells = null) => new(power, () =>
    {
        var item = new SceneObject();
        var weapon = HeroKit.Cast(item.Child("weapon"), effect, new() { IsImmediate = true, HasRecharge = hasCharges, Stats = { Buff = heals } });
        weapon._info.Index = 3;
        weapon._info.CategoryType = category;
        weapon._info.AnimationIndex = GameVars.noAnimationIndex;
        weapon._info.NameLocalizationKey = $"{power}Name";
        weapon._info.DescriptionLocalizationKey = $"{power}Description";
        weapon._info.WeaponImage = $"power_{power}";
        weapon._info.Tells = tells ?? (_ => []);
        return item;
    });
}
