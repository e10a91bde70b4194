using System.Text;
using System.Text.RegularExpressions;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Abilities cast in the practice yard, on three dummies.</summary>
public class AbilityTests : InWorld
{
    const float health = 40000;

    /// <summary>Seconds after which nobody thinks any more of an ability that has let go of him.</summary>
    const float longAgo = 2;

    /// <summary>So many sounds of one name are no fault yet.</summary>
    const int most = 6;

    public static TheoryData<string> Heroes => [.. Enum.GetNames<GameVars.TypeOfHero>().Where(hero => hero != nameof(GameVars.TypeOfHero.undefined))];

    /// <summary>Whether it runs its course, its hero or a victim dies on the way, something frees the victim of it, or the hero leaves the match. Nor does it betray a victim who hides.</summary>
    [Theory]
    [MemberData(nameof(Heroes))]
    public void What_abilities_take_they_give_back(string hero)
    {
        var report = "";
        new Wire().Add("yard", () => EnterWithPassives(hero)).Do(() => report = TryAll());
        Assert.True(report == "", report);
    }

    /// <summary>The same for those that only the yard offers.</summary>
    [Theory]
    [InlineData("butcher")]
    [InlineData("thief")]
    [InlineData("hipster")]
    [InlineData("chimney")]
    [InlineData("foodini")]
    [InlineData("zedu")]
    public void And_so_do_the_others(string hero)
    {
        var report = "";
        new Wire().Add("yard", () => Enter(hero, otherAbilities: true)).Do(() => report = TryAll());
        Assert.True(report == "", report);
    }

    /// <summary>
    /// What the middle dummy suffers from an ability whose damage is 100, next to a basic attack of 100, both at level 1:
    /// the damage, and the least share of its speed that it is left with.
    /// </summary>
    static readonly Dictionary<string, (float Damage, float Speed)> suffered = new()
    {
        ["butcher_1"] = (300, 1), // three turns
        ["joffrey_1"] = (100, 1),
        ["grandma_1"] = (100, 1),
        ["grandma_2"] = (300, 0.75f), // once a second for three seconds
        ["chimney_2"] = (100, 1),
        ["fisherman_1"] = (1000, 1), // a share of its health
        ["thief_2"] = (100, 0.5f),
        ["cop_1"] = (160, 1), // the toaster has a damage of its own
        ["ninja_1"] = (150, 0.75f), // one and a half basic attacks
        ["joffrey_2"] = (100, 0.7f), // in all, whatever the time it takes
        ["chimney_1"] = (180, 1), // at once, and 80 while it bleeds
        ["hipster_2"] = (100, 1),
        ["amy_1"] = (100, 0.75f), // twenty times five
        ["amy_2"] = (400, 1), // half of it eight times in four seconds
        ["mimi_1"] = (100, 1),
        ["mimi_2"] = (80, 0.5f), // walls have a damage of their own
        ["bo_ban_1"] = (300, 1), // so near, all three rockets meet it
        ["foodini_2"] = (400, 1), // once a second for four seconds
        ["invalidos_1"] = (100, 0.7f),
        ["fisherman_2"] = (100, 1),
        ["thief_1"] = (100, 1),
    };

    [Theory]
    [MemberData(nameof(Heroes))]
    public void Abilities_hurt_and_slow_as_much_as_they_are_meant_to(string hero)
    {
        List<string> problems = [];
        foreach (var slot in (int[])[1, 2])
            new Wire().Add("yard", () => Enter(hero)).Do(() =>
            {
                var (now, meant) = (Suffer(slot), suffered.GetValueOrDefault($"{hero}_{slot}", (0, 1)));
                if (now != meant)
                    problems.Add($"{hero}_{slot}: of an ability with a damage of 100 an enemy suffers {now.Damage} and keeps {now.Speed} of his speed, not {meant.Item1} and {meant.Item2}. Is he struck too often, or too seldom? If it's meant so, change the row in {nameof(suffered)}");
            });
        Found.Nothing(problems);
    }

    static (float Damage, float Speed) Suffer(int slot)
    {
        Hero.weapons[0]!.PermanentDisable = true; // plain blows have effects of their own
        var victim = Dummies[1];
        victim.maxHealth = 50000;
        victim.health = health;
        victim.magicResistance = 0;
        victim.armor = 0;
        (Hero.criticalStrike, Hero.magicPenetration, Hero.weapons[0]!.damage, Hero.weapons[slot]!.damage) = (0, 0, 100, 100);
        PutInPlace(Hero, new(0, 0, 1.5f));
        World.Run(0.2);
        var (full, least, damage) = (victim.Speed.Value, victim.Speed.Value, 0f);
        victim.DamageRecieved += (_, blow) => damage += blow._DamageType == DamageType.Magic ? blow.Damage : 0;
        PracticeCast.Cast(Hero, slot, victim);
        for (var step = 0; step < 300; step++)
        {
            World.Run(1 / 30.0);
            least = MathF.Min(least, victim.Speed.Value);
        }
        return (MathF.Round(damage), MathF.Round(least / full, 2));
    }

    /// <summary>Seconds at the ability's third level, for the middle dummy.</summary>
    [Theory]
    [InlineData("butcher", 2, "held", 1.4f)]
    [InlineData("amy", 1, "held", 1.2f)]
    [InlineData("fisherman", 2, "rooted", 1.6f)]
    [InlineData("foodini", 1, "disarmed", 1.6f)]
    [InlineData("ninja", 1, "slow", 2)]
    [InlineData("joffrey", 2, "slow", 3)]
    [InlineData("invalidos", 1, "slow", 2)]
    [InlineData("mimi", 2, "slow", 4.9f)] // until the walls fall
    public void What_abilities_do_lasts_as_long_as_their_level_says(string hero, int slot, string what, float seconds)
    {
        var lasted = 0f;
        new Wire().Add("yard", () => Enter(hero)).Do(() => lasted = Last(slot, what));
        Assert.Equal(seconds, lasted, 0.1f);
    }

    static float Last(int slot, string what)
    {
        var (victim, steps) = (Dummies[1], 0);
        Hero.weapons[0]!.PermanentDisable = true;
        Hero.weapons[slot]!.weaponLevel = 3;
        (victim.maxHealth, victim.health) = (50000, 50000);
        PutInPlace(Hero, new(0, 0, 1.5f));
        World.Run(0.2);
        var speed = victim.Speed.Value;
        PracticeCast.Cast(Hero, slot, victim);
        for (var step = 0; step < 300; step++)
        {
            World.Run(1 / 30.0);
            steps += what switch
            {
                "held" => victim.IsDisabled, "rooted" => victim.IsRooted, "disarmed" => victim.IsDisabledAttack, _ => victim.Speed.Value < speed,
            } ? 1 : 0;
        }
        return steps / 30f;
    }

    /// <summary>Figures of texts that it takes a blow or a walk to feel; a second press is tried.</summary>
    static readonly string[] later =
    [
        "hipster_1 slowPercent*100", "hipster_1 slowSpeedDuration", "hipster_2 numberOfEnemies-1", "hipster_2 damageReduction*100", "hipster_2 damageReductionDuration",
        "chimney_1 bleedDuration", "chimney_1 bleedDamage", "chimney_2 durationBetweenCast", "invalidos_2 numberOfPosts", "invalidos_2 bonusDamageOnHero",
        "fisherman_1 damagePercentPerUnit*100", "cop_1 explosionDamage", "cop_2 slowDownPercent*100", "cop_2 slowDownDuration", "cop_2 damageReductionPercent*100", "cop_2 damageReductionDuration", "foodini_2 duration", "zedu_1 Duration",
        "thief_1 hero", "thief_2 hero", "invalidos_2 hero", "thief_1_other hero", "hipster_2_other hero", "cop_2_2 hero", "Range hero",
    ];

    /// <summary>
    /// Cast on an enemy, with a friend beside: somebody feels each figure of the text, healing and shields are as large as told, no friend suffers, no enemy gains,
    /// the second use, by the other team, does the same, and minions in place of the heroes feel whatever the text doesn't keep for heroes.
    /// </summary>
    [Theory]
    [MemberData(nameof(Heroes))]
    public void Abilities_do_what_their_texts_tell_to_friend_and_foe_of_either_team(string hero) => DoAsTold(hero, "");

    [Theory]
    [InlineData("butcher")]
    [InlineData("bo_ban")]
    [InlineData("thief")]
    [InlineData("hipster")]
    [InlineData("chimney")]
    [InlineData("foodini")]
    [InlineData("zedu")]
    public void And_so_do_those_that_only_the_yard_offers(string hero) => DoAsTold(hero, "_other");

    static void DoAsTold(string hero, string form)
    {
        List<string> problems = [];
        new Wire().Add("yard", () =>
        {
            GameVars.passivesVars = "<PassivesDocument><Passives/></PassivesDocument>";
            Enter(hero, otherAbilities: form != "");
        }).Do(() =>
        {
            Try(form);
            foreach (var pair in Hero.weapons.OfType<CompositeWeapon>())
                pair.Become(1);
            Try($"{form}_2"); // what is there in their place at times, as in the cop's tape
        });
        Found.Nothing(problems);

        void Try(string form)
        {
            foreach (var slot in (int[])[1, 2])
                if (Texts.Find($"{hero}_{slot}{form}_text") is var text && !text.EndsWith("_text"))
                    problems.AddRange(Wrong(hero, slot, $"{hero}_{slot}{form}", text).Select(what => $"{hero}_{slot}{form}: {what}"));
        }
    }

    static IEnumerable<string> Wrong(string hero, int slot, string name, string text)
    {
        const int level = 3;
        Hero.weapons[slot]!.weaponLevel = level;
        var (felt, problems) = Use(name, text, () => Cast(slot, level));
        foreach (var problem in problems)
            yield return problem;

        var pieces = text.Split("$$");
        var told = Enumerable.Range(0, pieces.Length / 2).Select(index => (Formula: pieces[2 * index + 1], Unit: Regex.Match(pieces[2 * index + 2], @"^\s(s|%)(?!\w)").Groups[1].Value,
                IsForEach: Regex.IsMatch($"{Regex.Split(pieces[2 * index], @"\\n|·")[^1]} {Regex.Split(pieces[2 * index + 2], @"\\n|·")[0]}", @"\beach\b", RegexOptions.IgnoreCase)))
            .Select(one => (one.Formula, one.Unit, one.IsForEach, Value: HeroToolTipsParser.SplitStringFunc(Hero.heroType, slot, one.Formula, 1, level, 0))).ToArray();
        List<string> wrong = [];
        var pressedAgain = new Lazy<Dictionary<(string Who, string What, string Unit), float>>(() => Feel(() =>
        {
            Cast(slot, level);
            World.Run(1.5);
            PutInPlace(Hero, new(4, 0, 1.8f));
            Hero.ActivateWeapon(slot);
        }, GameVars.GameTeam.TeamA, GameVars.GameTeam.TeamB, wrong));
        foreach (var (formula, unit, isForEach, value) in told.Where(one => !later.Contains($"{hero}_{slot} {one.Formula}")))
            if (!felt.Any(one => one.Key.Unit == unit && IsTold(one.Value, value, isForEach)) && !pressedAgain.Value.Any(one => one.Key.Unit == unit && IsTold(one.Value, value, isForEach)))
            {
                yield return $"its text tells {value:0.##} {unit} ($${formula}$$), and nothing of that size happens{(felt.Count == 0 ? ", nor anything else" : $", but: {string.Join(", ", felt.Select(Tell))}")}. What comes once for each of two enemies says \"each\" beside the figure; what comes only with a blow or a step belongs to the list \"{nameof(later)}\"";
                wrong.Clear(); // it was pressed again in vain
            }
        foreach (var problem in wrong)
            yield return $"pressed again, {problem}";
        foreach (var one in felt.Where(one => pieces.Length > 1 && one.Key is (_, "healed", "%") or (_, "shield", "")))
            if (!told.Any(figure => IsTold(one.Value, figure.Value, figure.IsForEach) || IsTold(felt.GetValueOrDefault(one.Key with { Unit = "" }), figure.Value, figure.IsForEach)))
                yield return $"{Tell(one)}, and its text tells no such figure";

        static bool IsTold(float value, float figure, bool isForEach) => IsNear(value, figure) || isForEach && IsNear(value, 2 * figure);
        static bool IsNear(float value, float meant) => MathF.Abs(value - meant) <= 0.03f * meant + 0.04f;
    }

    static void Cast(int slot, int level)
    {
        Hero.weapons[slot]!.weaponLevel = level;
        Hero.weapons[slot]!.RemoveCooldown();
        World.Run(0.1);
        PracticeCast.Cast(Hero, slot, Dummies[1]);
    }

    /// <summary>Whatever can be used in a fight helps its own side, harms the other, and does the same for both teams, again and again.</summary>
    [Fact]
    public void Power_ups_plants_and_chosen_powers_are_good_for_their_own_side_whichever_it_is()
    {
        List<string> problems = [];
        new Wire().Add("yard", () =>
        {
            GameVars.passivesVars = "<PassivesDocument><Passives/></PassivesDocument>";
            Enter("butcher");
            new SceneObject().Add(new PowerupLevelManager()).SetState(2, 2);
        }).Do(() =>
        {
            foreach (var type in Enum.GetValues<PowerupBox.PowerupType>().Where(type => type is not (PowerupBox.PowerupType.none or PowerupBox.PowerupType.COUNT)))
                Try($"{type}", $"powerup_{type}_text", () =>
                {
                    Hero.powerupReceived(type);
                    World.Run(0.1);
                    PracticeCast.Cast(Hero, ObjectActor.PowerUpSlot, Dummies[1]);
                });
            foreach (var type in Enum.GetValues<PlantFactory.PlantType>().Where(type => type is not (PlantFactory.PlantType.none or PlantFactory.PlantType.COUNT)))
                Try($"{type}", $"{type}Description", () => Prefabs.Instance!.Plants[$"{type}"].Make(new System.Numerics.Vector3(-0.5f, 0, type == PlantFactory.PlantType.CatapultRange ? -4 : 3)).Get<Plant>()!.SetOwner(Hero));
        });
        foreach (var power in Enum.GetValues<GameVars.LobbyAbility>().Where(power => power != GameVars.LobbyAbility.none))
            new Wire().Add("yard", () =>
            {
                TestMatch.Prepare();
                GameVars.passivesVars = "<PassivesDocument><Passives/></PassivesDocument>";
                LocalMatch.Begin(GameVars.TypeOfHero.butcher, power: power);
                Scenes.Load(Practice.Name);
                World.Run(6);
            }).Do(() => Try($"{power}", $"{power}Description", () => Cast(3, 1)));
        Found.Nothing(problems);

        void Try(string name, string text, Action use)
        {
            var (felt, wrong) = Use(name, Texts.Find(text), use);
            if (felt.Count == 0 && name is not (nameof(PlantFactory.PlantType.Tank) or nameof(GameVars.LobbyAbility.reflectDamage))) // these wait for a blow
                problems.Add($"{name}: nobody feels anything of it");
            problems.AddRange(wrong.Select(problem => $"{name}: {problem}"));
            if (StrikeBack(Texts.Find(text), use) is { } unnamed)
                problems.Add($"{name}: {unnamed}");
        }
    }

    /// <summary>Who strikes the hero or his plant, and loses or gains health by that, as one sentence of the text says; a text that names nobody means all.</summary>
    static string? StrikeBack(string text, Action use)
    {
        (GameVars.TypeOfActor Kind, string Name)[] kinds = [(GameVars.TypeOfActor.hero, "hero"), (GameVars.TypeOfActor.minion, "minion"), (GameVars.TypeOfActor.building, "tower|building")];
        var striker = Dummies[1];
        use();
        World.Run(1.5);
        var felt = kinds.Where(one => World.FindAll<Plant>().Prepend<ObjectActor>(Hero).Any(struck =>
        {
            (striker.type, striker.health) = (one.Kind, striker.maxHealth / 2);
            struck.hit(50, striker, EffectTypes.Type.shotStrike, 0, DamageType.Physical);
            return MathF.Abs(striker.health - striker.maxHealth / 2) > 0.1f;
        })).Select(one => one.Name).ToArray();
        striker.type = GameVars.TypeOfActor.hero;
        World.FindAll<Plant>().ForEach(plant => plant.Die());
        World.Run(8);
        var named = text.Split('.').Select(sentence => kinds.Select(one => one.Name).Where(name => Regex.IsMatch(sentence, $@"\b({name})", RegexOptions.IgnoreCase)).ToArray()).Where(names => names.Length > 0).ToArray();
        return felt.Length == 0 || named.Length == 0 || named.Any(names => felt.All(names.Contains)) ? null
            : $"who strikes it feels that himself: {string.Join(", ", felt.Select(name => name.Split('|')[0]))}. No sentence of its text speaks of all these. Does it ask who has struck (IsHero, IsMinion, IsBuilding)?";
    }

    /// <summary>By one team, by the other with everybody in another order in all lists, and with minions in place of all other heroes.</summary>
    static (Dictionary<(string Who, string What, string Unit), float>, List<string>) Use(string name, string text, Action use)
    {
        List<string> problems = [];
        var felt = Feel(use, GameVars.GameTeam.TeamA, GameVars.GameTeam.TeamB, problems);
        Reverse();
        var again = Feel(use, GameVars.GameTeam.TeamB, GameVars.GameTeam.TeamA, problems, walksAway: true);
        Reverse();
        var takesWhoeverIsFirst = Alone(felt) is { } first && Alone(again) is { } second && first != second;
        var changing = takesWhoeverIsFirst ? [] : Differing(again, felt).ToArray();
        foreach (var what in changing)
            problems.Add($"the second use, by the other team and with the others in another order, brings {Tell(new(what, again.GetValueOrDefault(what)))}, and the first {Tell(new(what, felt.GetValueOrDefault(what)))}. Does it remember the first use, ask for a team by name, or go by who stands first in a list?");
        foreach (var one in felt.Where(one => one.Key.Who.EndsWith("enemy") ? one.Key.What is "healed" or "shield" or "hidden" or "faster" or "strikes faster" or "armour more"
            : one.Key.What is "hurt" or "slower" or "strikes slower" or "armour less" || one.Key is ("friend", "held" or "rooted" or "silenced" or "disarmed", _)))
            problems.Add($"harms its own side, or does an enemy good: {Tell(one)}");
        problems.AddRange(felt.Where(one => one.Value < Least(one.Key)).Select(one => $"too little to be felt, {Tell(one)}, where others bring {Least(one.Key)} or more. Has its figure the right scale?"));

        if (felt.Keys.Any(one => one.What == "healed"))
        {
            var scratched = Feel(use, GameVars.GameTeam.TeamA, GameVars.GameTeam.TeamB, problems, health: 0.998f);
            problems.AddRange(from who in (string[])["caster", "friend"]
                              let most = Gains(felt, who)
                              where Gains(scratched, who) > 1.03f * most + 1
                              select $"health and shield of the {who} grow by {most:0} when he is half dead, and by {Gains(scratched, who):0} when he lacks next to nothing: does the same count twice? What he lacks is asked before he is healed");
        }
        if (Regex.IsMatch(text, @"\bfriends?\b") && !felt.Keys.Any(one => one.Who == "friend") && !later.Contains($"{name} friend"))
            problems.Add($"its text speaks of friends, and the one beside him feels nothing. What comes only with a blow, a press or a step belongs to the list \"{nameof(later)}\", as \"{name} friend\"");

        if (MissedBeside(felt, use) is { Length: > 0 } missed)
            problems.Add($"if the caster walks away after a second, his victim feels the same as before, and who stands beside the victim isn't {string.Join(" and ", missed)}, or less so: it looks for others around the caster (owner, {nameof(ObjectActor.ActorsAround)}), and should look around the victim, among {nameof(GameVars)}.{nameof(GameVars.heroesList)}");

        if (AddedUp(felt, use) is { Length: > 0 } more)
            problems.Add($"whoever steps out of it and in again is hurt no more than who stays, and yet has more of the rest: {string.Join(", ", more)}. What is lent to whoever comes in ({nameof(AreaEffect)}.ActorEntered) he gives back when he leaves (ActorLeft), or it is lent to him only once");

        if (felt.Keys.Any(one => one.Who.EndsWith("enemy")) && GainedLate(use) is { Length: > 0 } gained)
            problems.Add($"its victim has felt nothing of it for {longAgo} s and dies, and the caster still gains by that: {string.Join(", ", gained)}. Who listens to a victim's death (OnDeath +=) stops (OnDeath -=) when he is free again, and not only when the effect ends; what is meant to last longer shows a mark on him (Owed.Show)");

        var heroes = GameVars.heroesList;
        var others = Dummies;
        foreach (var weapon in Hero.weapons)
            weapon?.weaponStats.MinionDamageReduction = 0;
        GameVars.heroesList = [Hero];
        Array.ForEach(others, other => other.type = GameVars.TypeOfActor.minion);
        var minions = Feel(use, GameVars.GameTeam.TeamA, GameVars.GameTeam.TeamB, problems);
        Array.ForEach(others, other => other.type = GameVars.TypeOfActor.hero);
        GameVars.heroesList = heroes;
        var differing = Differing(minions, again).Where(what => what.Unit != "%" || what.What is not ("hurt" or "healed")).ToArray();
        if (!Regex.IsMatch(text, @"\bhero(es)?\b", RegexOptions.IgnoreCase))
            problems.AddRange(differing.Where(what => what.Who != "friend" && !changing.Contains(what)) // a friend may be a player
                .Select(what => $"with minions in place of the other heroes it brings {Tell(new(what, minions.GetValueOrDefault(what)))}, with heroes {Tell(new(what, again.GetValueOrDefault(what)))}, and its text doesn't speak of heroes. Does it ask who is a hero (IsHero), or is it otherwise with its third use, which this was?"));
        else if (differing.Length == 0 && !Regex.IsMatch(text, @"\bminions?\b", RegexOptions.IgnoreCase) && !later.Contains($"{name} hero"))
            problems.Add($"its text speaks of heroes, and with minions in their place all is the same. Does it ask who is a hero (IsHero)? What comes only with a blow, a press or a step belongs to the list \"{nameof(later)}\", as \"{name} hero\"");
        return (felt, problems);

        // What is meant to be around the caster leaves the victim too, or never reaches who is farther away than the victim.
        static string[] MissedBeside(Dictionary<(string Who, string What, string Unit), float> felt, Action use)
        {
            if (!felt.Keys.Any(one => one.Who == "enemy") || !felt.Keys.Any(one => one.Who == "another enemy"))
                return [];
            var left = Differing(felt, Try(() =>
            {
                use();
                Hero.After(1, () => PutInPlace(Hero, new(0, 0, -25))); // out of sight
            })).Where(one => one.Who.EndsWith("enemy")).ToArray();
            return left.Any(one => one.Who == "enemy") || left.Length > 0 && !Try(() =>
            {
                PutInPlace(Dummies[2], new(1, 0, 4.2f));
                use();
            }).Keys.Any(one => one.Who == "another enemy") ? [] : [.. left.Select(one => one.What).Distinct()];

            static Dictionary<(string Who, string What, string Unit), float> Try(Action use) => Feel(use, GameVars.GameTeam.TeamA, GameVars.GameTeam.TeamB, []);
        }

        // What adds up on who steps out and in again. Where each touch hurts anew, as that of a wall, each may slow anew, too.
        static string[] AddedUp(Dictionary<(string Who, string What, string Unit), float> felt, Action use)
        {
            var lent = felt.Where(one => one.Key is (not "caster", not ("hurt" or "healed"), not "s")).ToArray();
            if (lent.Length == 0)
                return [];
            Routine? walk = null;
            var walked = Feel(() =>
            {
                use();
                walk = Hero.Run(StepOutAndIn());
            }, GameVars.GameTeam.TeamA, GameVars.GameTeam.TeamB, []);
            walk!.Stop();
            return [.. lent.Where(one => walked.GetValueOrDefault(one.Key) > 1.03f * one.Value + 0.1f && !IsHurtMore(one.Key.Who))
                .Select(one => $"{Tell(new(one.Key, walked[one.Key]))} in place of {one.Value:0.##}")];

            bool IsHurtMore(string who) => walked.GetValueOrDefault((who, "hurt", "")) > felt.GetValueOrDefault((who, "hurt", "")) + 0.1f;

            static IEnumerator<Wait> StepOutAndIn()
            {
                var places = Dummies.Select(hero => (hero, hero.meshTransform.Position)).ToArray();
                for (var isOut = true; ; isOut = !isOut)
                {
                    yield return Wait.Seconds(0.5f);
                    foreach (var (hero, place) in places)
                        PutInPlace(hero, isOut ? place with { Z = -20 } : place);
                }
            }
        }

        // What the caster has more of when his victim dies long after he was free again.
        static string[] GainedLate(Action use)
        {
            string[] gained = [];
            Routine? fall = null;
            Feel(() =>
            {
                PutInPlace(Dummies[2], new(0, 0, -25)); // out of the way
                use();
                fall = Hero.Run(Fall(Dummies[1]));
            }, GameVars.GameTeam.TeamA, GameVars.GameTeam.TeamB, []);
            fall!.Stop();
            for (var seconds = 0; seconds < 60 && Dummies[1].dead; seconds++)
                World.Run(1);
            return gained;

            IEnumerator<Wait> Fall(HeroInfo victim)
            {
                var (health, touched) = (victim.health, double.MaxValue);
                while (Clock.Now < touched + longAgo)
                {
                    if (victim.Owed.Count > 0 || victim.health != health)
                        (health, touched) = (victim.health, Clock.Now);
                    yield return Wait.Next;
                }
                var had = Has(Hero);
                victim.InvokeOnDeath(); // by nobody's hand, so nobody is rewarded for a kill
                gained = [.. Has(Hero).Zip(had).Where(one => one.First.Value > one.Second.Value + 0.1f).Select(one => one.First.What)];
            }

            static (string What, float Value)[] Has(HeroInfo hero) =>
                [.. hero.ActorAttributes.Select(attribute => (attribute.Tag, attribute.Value)), ("shield", hero.GetCurrentShieldValue()), ("gold", hero.ServerShop!.goldInPot),
                    .. hero.weapons.OfType<Weapon>().Take(3).Select(weapon => ($"a shorter wait for ability {weapon.GUIicon}", -weapon.activationTime))];
        }

        static float Gains(Dictionary<(string Who, string What, string Unit), float> felt, string who) => felt.GetValueOrDefault((who, "healed", "")) + felt.GetValueOrDefault((who, "shield", ""));

        static string? Alone(Dictionary<(string Who, string What, string Unit), float> felt) =>
            felt.Keys.Select(one => one.Who).Where(who => who.EndsWith("enemy")).Distinct().ToArray() is [var alone] ? alone : null;

        static void Reverse() => ((List<SceneObject>)World.Roots).Reverse();

        static IEnumerable<(string Who, string What, string Unit)> Differing(Dictionary<(string Who, string What, string Unit), float> one, Dictionary<(string Who, string What, string Unit), float> other) =>
            one.Keys.Union(other.Keys).Where(what => MathF.Abs(one.GetValueOrDefault(what) - other.GetValueOrDefault(what)) > 0.01f);
    }

    /// <summary>Of what is done to health, and of its time. Whoever is moved is held for a moment.</summary>
    static float Least((string Who, string What, string Unit) what) => what switch
    {
        (_, "hurt" or "healed" or "shield", "") => 30,
        (_, not "held", "s") => 0.5f,
        _ => 0,
    };

    static string Tell(KeyValuePair<(string Who, string What, string Unit), float> one) => FormattableString.Invariant($"{one.Key.Who} {one.Key.What} {one.Value:0.##} {one.Key.Unit}").TrimEnd();

    /// <summary>What one use beside the middle dummy brings to whom: seconds, percent, and amounts without a unit.</summary>
    static Dictionary<(string Who, string What, string Unit), float> Feel(Action use, GameVars.GameTeam team, GameVars.GameTeam other, List<string> problems, bool walksAway = false, float? health = null)
    {
        const float step = 1 / 30f, most = 10000;
        Dictionary<(string, string, string), float> felt = [];
        var dummies = Dummies;
        (string Name, HeroInfo Hero)[] all = [("caster", Hero), ("friend", dummies[0]), ("enemy", dummies[1]), ("another enemy", dummies[2])];
        (Hero.gameTeam, dummies[0].gameTeam, dummies[1].gameTeam, dummies[2].gameTeam) = (team, team, other, other);
        Hero.weapons[0]!.PermanentDisable = true;
        foreach (var (name, hero) in all)
        {
            hero.maxHealth = name == "friend" ? most / 2 : most; // a share of his health is another amount
            (hero.health, hero.healthRegenrationValue, hero.lifeSteal) = (hero.maxHealth * (health ?? (name is "friend" or "enemy" ? 0.2f : 0.6f)), 0, 0); // some abilities do more for the badly hurt
            (hero.armor, hero.magicResistance, hero.criticalStrike) = (0, 0, 0);
        }
        PutInPlace(Hero, new(0, 0, 1.5f));
        PutInPlace(dummies[0], new(-1.5f, 0, 2));
        PutInPlace(dummies[1], new(0, 0, 4));
        PutInPlace(dummies[2], new(0.3f, 0, 2.8f)); // in the way
        Chance.Seed(1);
        World.Run(0.2);
        var before = all.Select(one => (one.Hero.Speed.Value, Strikes: one.Hero.AttackSpeed.Value, Armour: one.Hero.Armor.Value)).ToArray();
        var last = all.Select(one => one.Hero.health).ToArray();
        var own = all.Select(one => Own(one.Hero)).ToArray();
        var lent = all.Select(one => new Felt(one.Hero)).ToArray();
        List<(string Who, string Kind, float Seconds)> told = [];
        HashSet<(string Who, ObjectActor? By)> strikers = [];
        foreach (var (name, hero) in all)
            hero.OnStatus += (kind, seconds, _) => told.Add((name, kind, seconds));
        use();
        for (var time = 0f; time < 10; time += step)
        {
            World.Run(step);
            foreach (var (index, (name, hero)) in all.Index())
            {
                var change = hero.health - last[index];
                last[index] = hero.health;
                if (change < 0)
                    strikers.Add((name, hero.hitOwner is Plant plant ? plant.GetHeroOwner() : hero.hitOwner));
                Add(change > 0 ? "healed" : "hurt", "", MathF.Abs(change));
                Add(change > 0 ? "healed" : "hurt", "%", MathF.Abs(change) * 100 / hero.maxHealth);
                foreach (var (what, isSo) in ((string, bool)[])[("held", hero.IsDisabled), ("rooted", hero.IsRooted), ("silenced", hero.IsSilenced), ("disarmed", hero.IsDisabledAttack), ("hidden", hero.invisible && !hero.IsDisabled)])
                    Add(what, "s", isSo ? step : 0);
                Change("faster", "slower", "%", 100 * (hero.Speed.Value / before[index].Value - 1));
                Change("strikes faster", "strikes slower", "%", 100 * (hero.AttackSpeed.Value / before[index].Strikes - 1));
                Change("armour more", "armour less", "", hero.Armor.Value - before[index].Armour);
                Change("shield", "shield", "", hero.GetCurrentShieldValue());
                lent[index].Look();

                void Add(string what, string unit, float amount)
                {
                    if (amount > 0.001f)
                        felt[(name, what, unit)] = felt.GetValueOrDefault((name, what, unit)) + amount;
                }

                void Change(string more, string less, string unit, float by)
                {
                    if (MathF.Abs(by) < 0.1f)
                        return;
                    var what = by > 0 ? more : less;
                    felt[(name, what, unit)] = MathF.Max(felt.GetValueOrDefault((name, what, unit)), MathF.Abs(by));
                    Add(what, "s", step);
                }
            }
        }
        problems.AddRange(all.Zip(lent).SelectMany(one => one.Second.TooLittle().Select(what => $"the {one.First.Name}'s {what}")).Except(problems));
        problems.AddRange((from status in told
                          let lasts = felt.Where(one => one.Key.Item1 == status.Who && one.Key.Item3 == "s" && one.Value > 0.5f).Select(one => one.Value).ToArray()
                          where status.Seconds > 0 && lasts.Length > 0 && !lasts.Any(seconds => MathF.Abs(seconds - status.Seconds) < 0.25f)
                          select FormattableString.Invariant($"the {status.Who}'s player sees {status.Kind} run for {status.Seconds:0.#} s, and what he feels lasts {string.Join(" or ", lasts.Select(seconds => $"{seconds:0.#}"))}: ShowStatus is told how long it really is")).Except(problems));
        problems.AddRange(strikers.Where(one => one.By != Hero).Select(one => $"{one.Who} hurt by {(one.By is null ? "nobody" : all.FirstOrDefault(other => other.Hero == one.By).Name ?? one.By.GetType().Name)}, and not by the caster, "
            + "who would get neither the kill nor its coins: hit(...) is told who strikes, and that is the effect's owner").Except(problems));
        if (walksAway)
        {
            for (var index = 0; index < all.Length; index++)
                PutInPlace(all[index].Hero, new(index * 3, 0, -14));
            World.Run(0.2);
        }
        World.FindAll<Plant>().ForEach(plant => plant.Die());
        World.Run(5); // until lava is cold, too
        foreach (var (index, (name, hero)) in all.Index())
            foreach (var (was, now) in own[index].Zip(Own(hero)).Where(one => MathF.Abs(one.First.Value - one.Second.Value) > 0.1f))
                problems.Add($"it is over, and the {name}{(walksAway ? ", who had walked away," : "")} goes on with {was.What} {now.Value:0.#} in place of {was.Value:0.#}. What is lent goes through his ledger, {nameof(HeroInfo.Owed)}, and has to be returned also when the giver is gone");
        return felt;
    }

    /// <summary>What no fight changes for good.</summary>
    static (string What, float Value)[] Own(HeroInfo hero) =>
        [.. hero.ActorAttributes.Where(attribute => attribute is not (Health or Experience)).Select(attribute => (attribute.Tag, attribute.Value)),
            .. hero.weapons.OfType<Weapon>().Take(3).Select(weapon => ($"seconds between uses of ability {weapon.GUIicon}", weapon.CooldownWithoutEffect)),
            ("reach", hero.weapons[0]!.range), ("shield", hero.GetCurrentShieldValue()), ("most health", hero.maxHealth), ("bonds or veils", hero.IsDisabled || hero.IsRooted || hero.IsSilenced || hero.IsDisabledAttack || hero.invisible || hero.invulnerable ? 1 : 0)];

    /// <summary>A second press, a good second later, from four units to the side.</summary>
    [Theory]
    [InlineData("zedu", 1, "0 2, ready again in 13, reaches 7")] // back to the paint
    [InlineData("hipster", 2, "0 4, ready again in 13, reaches 2.4")] // to the enemy whom the lightning struck
    [InlineData("amy", 2, "4 2, ready again in 22, reaches 7.5")] // the ray stops, at the price of another cooldown
    public void Some_abilities_do_something_else_when_pressed_again(string hero, int slot, string expected)
    {
        var (soon, late) = ("", "");
        new Wire().Add("yard", () => Enter(hero)).Do(() => (soon, late) = PressTwice(slot));
        Assert.True(expected == soon, $"{hero}_{slot}, pressed again after a second: he is at {soon}, and not at {expected}. If its cooldown or reach was tuned, that is no fault: write into this row what it is now");
        Assert.DoesNotContain("ready again in 22", late);
    }

    static (string, string) PressTwice(int slot)
    {
        PutInPlace(Hero, new(0, 0, 1.8f));
        World.Run(0.2);
        PracticeCast.Cast(Hero, slot, Dummies[1]);
        World.Run(2);
        PutInPlace(Hero, new(4, 0, 1.8f));
        Hero.ActivateWeapon(slot);
        World.Run(0.5);
        var soon = Tell();
        PutInPlace(Hero, new(0, 0, -6));
        World.Run(25);
        return (soon, Tell());

        string Tell() =>
            FormattableString.Invariant($"{MathF.Abs(MathF.Round(Hero.meshTransform.Position.X))} {MathF.Round(Hero.meshTransform.Position.Z)}, ready again in {Hero.weapons[slot]!.cooldown:0.#}, reaches {Hero.weapons[0]!.range:0.#}");
    }

    internal static HeroInfo Hero => GameManager.Instance!.playerHeroInfo!;
    internal static HeroInfo[] Dummies => [.. World.FindAll<HeroInfo>().Where(hero => hero.playerID < 0)];

    /// <summary>They are drawn at each use: at every one, here.</summary>
    internal static void EnterWithPassives(string hero)
    {
        TestMatch.Prepare();
        GameVars.passivesVars = Regex.Replace(Resources.Text("Passives")!, "Chance=\"[^\"]*\"", $"Chance=\"{string.Join(' ', Enumerable.Repeat(100, 12))}\"");
        PassivesInfoUI.ReadPassiveString();
        Enter(hero);
    }

    internal static void Enter(string hero, bool otherAbilities = false)
    {
        Practice.OtherAbilities = otherAbilities;
        TestMatch.InYard(Enum.Parse<GameVars.TypeOfHero>(hero));
        World.Run(6); // until the match has begun
        // Whatever could be taken from a hero, he has. No coin falls.
        new SceneObject("coins").Add(new GoldInstantiateManager()).SetGoldActive(false);
        foreach (var one in Dummies.Append(Hero))
        {
            one.ServerShop!.pot.SetCoinsInPot(300);
            one.elixirManager?.SetElixirAmmount(1000);
        }
        foreach (var dummy in Dummies)
            dummy.powerupReceived(PowerupBox.PowerupType.airStrike);
    }

    static string TryAll()
    {
        var (report, looks) = (new StringBuilder(), new Appearance());
        SoundManager.Open(Soundbook.Clips);
        Log.Written += (message, stack, kind) => report.Append(kind == LogKind.Error ? $"{message}\n{stack}\n" : "");
        foreach (var slot in (int[])[1, 2])
            foreach (var ending in (string[])["its victim dies a second later", "it runs its course", "its owner dies", "its victim dies",
                "its victim is freed of it", "its victim hides", "its owner takes another hero"])
                if (Tried(slot, ending) is not "" and var problem)
                {
                    report.Append(problem);
                    break; // what is left over would show in the next ones
                }
        return report.ToString();

        string Tried(int slot, string ending)
        {
            try
            {
                return Try(slot, ending, looks);
            }
            catch (InvalidOperationException fault)
            {
                return $"{Hero.heroType}_{slot}, when {ending}, and what should come after it never does: {fault.Message} A list that changes while somebody goes through it is gone through as a copy, [.. list]\n{fault.StackTrace}\n";
            }
        }
    }

    static string Try(int slot, string ending, Appearance looks)
    {
        HeroInfo[] all = [Hero, .. Dummies];
        var name = $"{Hero.heroType}_{slot}, when {ending}";
        foreach (var hero in all)
            (hero.maxHealth, hero.health) = (50000, health);
        PutInPlace(Hero, new(0, 0, 1.5f));
        for (var dummy = 0; dummy < Dummies.Length; dummy++)
            PutInPlace(Dummies[dummy], new(dummy * 4 - 4, 0, 4));
        Hero.weapons[slot]!.RemoveCooldown();
        World.Run(0.2);
        var before = all.Select(State).ToArray();
        var (fired, touched, hurt) = (false, false, 0f);
        var friend = Dummies[0];
        if (ending == "it runs its course")
            friend.gameTeam = Hero.gameTeam;
        friend.DamageRecieved += (_, blow) => hurt += friend.gameTeam == Hero.gameTeam ? blow.Damage : 0;
        Hero.weapons[slot]!.WeaponFired += (_, _) => fired = true;
        PracticeCast.Cast(Hero, slot, Dummies[1]);
        var (seen, changed, steps) = (new HashSet<SceneObject>(), new HashSet<string>(), 0);
        for (var step = 0; step < 60 && !touched; step++)
        {
            Look();
            touched = fired && ending switch
            {
                "its victim dies a second later" => ++steps > 30, "its victim hides" => ++steps > 10, _ => all.Any(hero => hero.Owed.Count > 0),
            };
        }
        World.Run(0.1);
        if (ending.Contains(" dies"))
            (ending == "its owner dies" ? Hero : Dummies[1]).hit(1e9f, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
        if (ending == "its victim is freed of it")
            Dummies[1].KnockOffEffects(); // as a cop's shock does
        var betraying = ending == "its victim hides" ? Follow(Dummies[1]) : [];
        if (ending == "its owner takes another hero")
            GameManager.Instance!.ChangeHero(Hero.heroType);
        if ((Hero.heroType, slot) != (GameVars.TypeOfHero.mimi, 1)) // her hammer waits for the next blow
            Hero.WalkTo(new(6, 0, -6));
        for (var step = 0; step < 30 && ending == "it runs its course"; step++)
            Look();
        var crowds = new HashSet<string>();
        for (var second = 0; second < 20; second++, World.Run(1))
            crowds.UnionWith(Sound.Voices.GroupBy(voice => voice.Clip.Name).Where(same => same.Count() > most).Select(same => same.Key));
        PutInPlace(Hero, Hero.Transform.Position); // or its plain attacks go on, and with them its passives
        World.Run(5);
        all[0] = Hero;
        var report = fired ? "" : $"{name}: nothing happened, the ability was never fired\n";
        report += string.Concat(changed.Select(one => $"{name}: {one}\n"));
        report += string.Concat(betraying.Select(sound => $"{name}: his foes hear {sound} wherever he goes, and so they find him. Ask for hero.invisible before each sound\n"));
        report += hurt == 0 ? "" : $"{name}: it hurts a friend by {hurt:0.#}. Does it ask whose side he is on?\n";
        report += string.Concat(crowds.Select(sound => $"{name}: the sound {sound} begins again and again, so that more than {most} of it are heard at once\n"));
        report += string.Concat(Sound.Voices.Where(voice => voice.Loops && voice.Source.Reach > 0).Select(voice => $"{name}: the sound {voice.Clip.Name} never stops\n"));
        friend.gameTeam = Dummies[1].gameTeam;
        for (var index = 0; index < all.Length; index++)
            if (before[index].Zip(State(all[index])).Where(one => !one.First.Equals(one.Second)).Select(one => $"{one.First.What} {one.Second.Now} in place of {one.First.Now}").ToArray() is { Length: > 0 } kept)
                report += $"{name}: 25 seconds later {(index == 0 ? "its owner" : index == 2 ? "its victim" : "a hero beside its victim")} goes on with {string.Join(", ", kept)}. "
                    + "What an effect changes it lends by Lend(hero.Owed...), which gives it back however the effect ends; what outlasts the effect ends by Hero.After(seconds, Hero.Owed...Return)\n";
        return report;

        void Look()
        {
            World.Run(1 / 30.0);
            foreach (var item in World.FindAll<WeaponEffect>().Concat<Component>(World.FindAll<ProjectileWeapon>()).Select(part => part.Object))
                if (seen.Add(item) || looks.IsNew(item))
                    changed.UnionWith(looks.Changes(item));
        }
    }

    /// <returns>What is heard again and again where a hidden hero is, though he has gone elsewhere. A single blast may be.</returns>
    static IEnumerable<string> Follow(HeroInfo hidden)
    {
        var hiding = hidden.Owed.Hide();
        PutInPlace(hidden, new(6, 0, 6));
        World.Run(0.1);
        var (known, heard) = (Sound.Voices.ToHashSet(), new List<string>());
        for (var step = 0; step < 30; step++)
        {
            World.Run(0.1);
            heard.AddRange(Sound.Voices.Where(voice => (known.Add(voice) || voice.Loops) && voice.At is { } place && System.Numerics.Vector3.Distance(place, hidden.meshTransform.Position) < 1.5f)
                .Select(voice => voice.Clip.Name));
        }
        hiding.Return();
        return heard.CountBy(sound => sound).Where(one => one.Value > 1).Select(one => one.Key);
    }

    internal static void PutInPlace(HeroInfo hero, System.Numerics.Vector3 place)
    {
        hero.Vkf.Agent!.Warp(place);
        hero.SetTargetPosition(place);
        (hero.autoAttack, hero.AttackTarget2) = (false, null);
    }

    static (string What, object Now)[] State(HeroInfo hero) =>
    [
        ("speed", MathF.Round(hero.Speed.Value, 1)), ("blows' speed", MathF.Round(hero.AttackSpeed.Value, 1)), ("armour", MathF.Round(hero.Armor.Value, 1)), ("reach", MathF.Round(hero.weapons[0]!.range, 1)),
        ("shield", MathF.Round(hero.GetCurrentShieldValue())), ("entries in his ledger", hero.Owed.Count), ("ended effects in his listOfCancelableWeapons, out of which AtEnd takes them:", hero.listOfCancelableWeapons.Count),
        ("held", hero.IsDisabled), ("rooted", hero.IsRooted), ("silenced", hero.IsSilenced), ("disarmed", hero.IsDisabledAttack), ("frozen", hero.freezed), ("invisible", hero.invisible), ("invulnerable", hero.invulnerable),
        ("able to walk", hero.Vkf.Agent!.IsOn), ("allowed to walk", hero.AgentEnableAlowed), ("on the ground", hero.meshTransform.Position.Y < 0.3f),
        ("figures shown", hero.mesh.GetAll<Figure>().Count(figure => figure.IsOn && figure.Object.Tag != Tags.VFX)),
    ];
}
