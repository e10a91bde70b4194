using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The third ability, chosen before the match.</summary>
static class LobbyPowers
{
    public static IEnumerable<Template> All =>
    [
        Power(GameVars.LobbyAbility.rangedHealth, "Effect.Lobby.HealthRegeneration", GameVars.TypeOfCategory.lobby_healing, heals: 230),
        Power(GameVars.LobbyAbility.shield, "Effect.Lobby.Shield", GameVars.TypeOfCategory.shield),
        Power(GameVars.LobbyAbility.reflectDamage, "Effect.Lobby.ReflectDamage", GameVars.TypeOfCategory.reflectDamage),
    ];

    static Template Power(GameVars.LobbyAbility power, string effect, GameVars.TypeOfCategory category, float heals = 0) => new(power.ToString(), () =>
    {
        var item = new SceneObject();
        var weapon = HeroKit.Cast(item.Child("weapon"), effect, new() { IsImmediate = true, Stats = { Buff = heals } });
        (weapon._info.Index, weapon._info.CategoryType, weapon._info.AnimationIndex) = (3, category, GameVars.noAnimationIndex);
        (weapon._info.NameLocalizationKey, weapon._info.DescriptionLocalizationKey, weapon._info.WeaponImage) = ($"{power}Name", $"{power}Description", $"power_{power}");
        return item;
    });
}
