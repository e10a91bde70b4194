using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What the passives document names for a hero, acting for certain instead of now and then.</summary>
public class PassiveTests : InWorld
{
    /// <summary>What each passive is for; its hero and the one it strikes, as they are when it begins and right after. Others may do any good.</summary>
    static readonly Dictionary<string, Func<Look, float>> gains = new()
    {
        ["SlowActive"] = look => -look.Victim.Speed.Value,
        ["StunActive"] = look => -look.Victim.Speed.Value,
        ["SilencePassive"] = look => look.Victim.IsSilenced ? 1 : 0,
        ["SilenceActive"] = look => look.Victim.IsSilenced ? 1 : 0,
        ["Shroud"] = look => -look.Victim.armor,
        ["Curse"] = look => -look.Victim.armor,
        ["Speed"] = look => look.Hero.Speed.Value,
        ["Excite"] = look => look.Hero.Speed.Value,
        ["LifeSteal"] = look => look.Hero.health / blow,
        ["Heal"] = look => look.Hero.health / blow,
        ["Sacrafice"] = look => look.Hero.weapons[0]!.damage,
        ["Invisibility"] = look => look.Hero.invisible ? 1 : 0,
        ["CooldownReset"] = look => look.Hero.weapons[1]!.CurrentState == WeaponStateEnum.Ready ? 1 : 0,
    };

    /// <summary>They take health for a while.</summary>
    static readonly string[] givesBack = ["Curse"];

    const float blow = 100;

    static float AnyGood(Look look) => Strength(look.Hero) + look.Hero.health / blow + (look.Victim == look.Hero ? 0 : look.Victim.gameTeam == look.Hero.gameTeam ? Strength(look.Victim) : -Strength(look.Victim));

    static float Strength(ObjectActor unit) => unit.ActorAttributes.Where(attribute => attribute is not (Health or Experience)).Sum(attribute => attribute.Value)
        + ((unit as HeroInfo)?.GetCurrentShieldValue() ?? 0) / blow + (unit.invisible ? 1 : 0) - (unit.IsSilenced ? 1 : 0) - (unit.IsDisabled ? 1 : 0);

    /// <summary>What texts call the slots of a hero.</summary>
    static readonly string[] causes = ["basic attack", "first ability", "second ability"];

    sealed record Look(HeroInfo Hero, ObjectActor Victim);

    [Theory]
    [MemberData(nameof(AbilityTests.Heroes), MemberType = typeof(AbilityTests))]
    public void Each_passive_does_its_hero_good(string hero)
    {
        var wrong = "";
        new Wire().Add("yard", () =>
        {
            GameVars.passivesVars = "<PassivesDocument><Passives/></PassivesDocument>"; // each acts only once, when the test attaches it
            AbilityTests.Enter(hero);
        }).Do(() => wrong = string.Join(", ", Wrong()));
        Assert.True(wrong == "", $"{hero}: {wrong}");
    }

    static IEnumerable<string> Wrong()
    {
        var (hero, victim) = (AbilityTests.Hero, AbilityTests.Dummies[1]);
        hero.maxHealth = 50000;
        hero.health = 40000;
        hero.healthRegenrationValue = 0;
        hero.lifeSteal = 0;
        var friend = AbilityTests.Dummies[0];
        friend.gameTeam = hero.gameTeam;
        (friend.maxHealth, friend.health, friend.healthRegenrationValue) = (50000, 40000, 0);
        HeroInfo[] foes = [victim, AbilityTests.Dummies[2]];
        foreach (var foe in foes)
            (foe.maxHealth, foe.health, foe.healthRegenrationValue) = (50000, 50000, 0);
        var (last, health) = ("", new[] { 0f, 0f });
        var sides = new Sides(hero, [friend, .. foes]);
        HashSet<string> good = [], tooLittle = [];
        Dictionary<string, int> firstBy = [];
        var used = 0;
        List<Action> looks = [];
        var passives = PassivesDocument.Parse(Resources.Text("Passives")!).Of(hero.heroType)!.Passives;
        foreach (var passive in passives)
        {
            var effect = PassiveWeaponEffectFactory.Create(passive.Name)!;
            effect.Started += (_, affected) =>
            {
                last = passive.Name;
                var (look, gain) = (new Look(hero, affected[0]), gains.GetValueOrDefault(passive.Name, AnyGood));
                var (before, felt) = (gain(look), new[] { new Felt(hero), new Felt(affected[0]) });
                firstBy.TryAdd(passive.DisplayName, used);
                (ObjectActor Unit, float State)[] all = [.. affected.Select(one => (one, State(one)))];
                looks.Add(() =>
                {
                    if (gain(look) > before + Felt.Least)
                        good.Add(passive.Name);
                    var unmoved = all.Where(one => State(one.Unit) == one.State).ToArray();
                    if (unmoved.Length > 0 && unmoved.Length < all.Length)
                        tooLittle.Add($"{passive.Name} is for {all.Length}, and {unmoved.Length} of them feel nothing: does its loop act on each of them?");
                    foreach (var one in felt)
                    {
                        one.Look();
                        tooLittle.UnionWith(one.TooLittle().Select(what => $"{passive.Name}: {what}"));
                    }
                });
            };
            passive.Chance = [100];
            effect.Setup(hero, passive);
        }

        Approach();
        hero.AttackActor(victim, 0);
        Watch(10);
        foreach (var slot in (int[])[1, 1, 1, 2])
        {
            Approach();
            hero.weapons[slot]!.RemoveCooldown();
            Watch(0.6);
            used = slot;
            if (!hero.ActorsAround.Contains(friend))
                hero.ActorsAround.Add(friend); // he has changed sides since they were noticed
            PracticeCast.Cast(hero, slot, victim);
            Watch(3);
        }
        return passives.Select(passive => passive.Name).Where(name => !good.Contains(name))
            .Select(name => $"{name} does him no good{(gains.ContainsKey(name) ? "" : $". If it does, write into {nameof(gains)} of {nameof(PassiveTests)} what it is for")}")
            .Concat(firstBy.Where(one => !Localization.Localize($"{one.Key}_text").Contains(causes[one.Value], StringComparison.OrdinalIgnoreCase))
                .Select(one => $"the {causes[one.Value]} brings {one.Key}, and {one.Key}_text doesn't say so"))
            .Concat(tooLittle);

        void Approach()
        {
            AbilityTests.PutInPlace(hero, victim.meshTransform.Position - new System.Numerics.Vector3(0, 0, 2));
            AbilityTests.PutInPlace(friend, victim.meshTransform.Position - new System.Numerics.Vector3(3, 0, 3));
        }

        static float State(ObjectActor unit) => Strength(unit) + unit.health / blow;

        void Watch(double seconds)
        {
            for (var end = Clock.Now + seconds; Clock.Now < end;)
            {
                World.Run(0.1);
                var begun = looks.ToArray();
                looks.Clear();
                World.Run(0.1);
                Array.ForEach(begun, look => look());
                CompareSides();
            }
        }

        void CompareSides()
        {
            tooLittle.UnionWith(sides.Wrong(last));
            if (friend.health < 40000 - 1)
                tooLittle.Add($"{last} hurts a friend");
            if (!givesBack.Contains(last) && foes.Zip(health).Any(foe => foe.Second > 0 && foe.First.health > foe.Second))
                tooLittle.Add($"{last} heals an enemy");
            health = [.. foes.Select(foe => foe.health)];
        }
    }
}
