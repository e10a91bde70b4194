using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What a hero is there for, as a sign and a word.</summary>
public sealed class RoleSign : Row
{
    public RoleSign(GameVars.TypeOfHero hero, TextStyle style)
    {
        var role = HeroStatsUtils.GetHeroRole(hero);
        Gap = 6;
        Children =
        [
            new Image(HeroStatsUtils.GetRoleSprite(role)) { Size = new(style.Size + 5), PassesPointer = true },
            new Label { Key = $"role_{role}", Style = style, PassesPointer = true },
        ];
    }
}
