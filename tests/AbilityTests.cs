using System.Text;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Abilities cast in the practice yard, on three dummies.</summary>
public class AbilityTests : InWorld
{
    const float health = 40000;

    public static TheoryData<string> Heroes => [.. Enum.GetNames<GameVars.TypeOfHero>().Where(hero => hero != nameof(GameVars.TypeOfHero.undefined))];

    /// <summary>Whether it runs its course, or its hero or a victim dies on the way.</summary>
    [Theory]
    [MemberData(nameof(Heroes))]
    public void What_abilities_take_they_give_back(string hero)
    {
        var report = "";
        new Wire().Add("yard", () => Enter(hero)).Do(() => report = TryAll());
        Assert.True(report == "", report);
    }

    static HeroInfo Hero => GameManager.Instance!.playerHeroInfo!;
    static HeroInfo[] Dummies => [.. GameVars.heroesList.Where(hero => hero.playerID < 0)];

    static void Enter(string hero)
    {
        Documents.Add();
        LoadVars.loadVars();
        Practice.Register();
        MatchOptions.Hero = Enum.Parse<GameVars.TypeOfHero>(hero);
        Scenes.Load(Practice.Name);
        World.Run(3);
    }

    static string TryAll()
    {
        var report = new StringBuilder();
        Log.Written += (message, stack, kind) => report.Append(kind == LogKind.Error ? $"{message}\n{stack}\n" : "");
        foreach (var slot in (int[])[1, 2])
            foreach (var dies in (string[])["nobody", "owner", "victim"])
                report.Append(Try(slot, dies));
        return report.ToString();
    }

    static string Try(int slot, string dies)
    {
        HeroInfo[] all = [Hero, .. Dummies];
        foreach (var hero in all)
            (hero.maxHealth, hero.health) = (50000, health);
        PutInPlace(Hero, new(0, 0, 1.5f));
        for (var dummy = 0; dummy < Dummies.Length; dummy++)
            PutInPlace(Dummies[dummy], new(dummy * 4 - 4, 0, 4));
        Hero.weapons[slot]!.RemoveCooldown();
        World.Run(0.2);
        var before = all.Select(State).ToArray();
        var (fired, touched) = (false, false);
        Hero.weapons[slot]!.WeaponFired += (_, _) => fired = true;
        PracticeCast.Cast(Hero, slot, Dummies[1]);
        for (var step = 0; step < 60 && !touched; step++)
        {
            World.Run(1 / 30.0);
            touched = all.Any(hero => hero.Owed.Count > 0);
        }
        World.Run(0.1);
        if (dies != "nobody")
            (dies == "owner" ? Hero : Dummies[1]).hit(1e9f, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
        World.Run(25);
        var report = fired ? "" : $"{slot}, {dies} dies: nothing happened\n";
        for (var index = 0; index < all.Length; index++)
            if (State(all[index]) is var after && after != before[index])
                report += $"{slot}, {dies} dies, {all[index].heroName}:\n  {before[index]}\n  {after}\n";
        return report;
    }

    static void PutInPlace(HeroInfo hero, System.Numerics.Vector3 place)
    {
        hero.Vkf.Agent!.Warp(place);
        hero.SetTargetPosition(place);
        (hero.autoAttack, hero.AttackTarget2) = (false, null);
    }

    static string State(HeroInfo hero) =>
        $"speed {hero.Speed.Value:0.#} strikes {hero.AttackSpeed.Value:0.#} armour {hero.Armor.Value:0.#} reach {hero.weapons[0]!.range:0.#} shield {hero.GetCurrentShieldValue():0} owed {hero.Owed.Count}"
        + $" held {hero.IsDisabled} {hero.IsRooted} {hero.IsSilenced} {hero.IsDisabledAttack} {hero.freezed} walks {hero.Vkf.Agent!.IsOn} {hero.AgentEnableAlowed} {hero.meshTransform.Position.Y < 0.3f}"
        + $" seen {!hero.invisible} {!hero.invulnerable} {hero.mesh.GetAll<Figure>().Count(figure => figure.IsOn && figure.Object.Tag != Tags.VFX)}";
}
